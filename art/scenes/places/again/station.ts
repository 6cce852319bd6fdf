import { again } from '../../again';
import { night } from '../../lights';
import { surface, thing } from '../../place';
import { nightSky, rain } from '../../weather';
import station from '../station';

/** The last train waits for somebody who has lost the ticket. */
export default again(station, {
  name: 'The last train',
  mirrored: true,
  light: night([1180, 420], rain),
  sky: nightSky([1500, 150]),
  dyes: { coral: 'violet', leaf: 'brick', pine: 'brown' },
  gone: ['chestnut-cart'],
  guests: [
    surface('floor', 640, 880, 1340, { depth: 40, scale: [0.88, 0.88], fill: 0.25 }),
    thing('dalmatian-bare', 980, 980, { scale: 0.85 }),
    thing('snail-express', 1480, 1030),
    thing('clocks-run', 760, 1060, { scale: 0.9 }),
  ],
  tags: ['station', 'clocks', 'post'],
  colours: ['violet', 'brick', 'gold', 'tin'],
});
