import { again } from '../../again';
import { night } from '../../lights';
import { surface, thing } from '../../place';
import { drifts, nightSky, snowfall } from '../../weather';
import fair from '../fair';

/** The fair stays open in the snow, for those with a thick coat. */
export default again(fair, {
  name: 'Fair in the snow',
  season: 'winter',
  mirrored: true,
  light: night([1120, 520], snowfall),
  sky: nightSky([300, 150]),
  ground: drifts(700, 7),
  dyes: { coral: 'violet', teal: 'gold' },
  guests: [
    surface('ground', 30, 890, 1980, { depth: 40, scale: [0.88, 0.88], fill: 0.25 }),
    thing('badger-cocoa', 900, 980, { on: 'ground' }),
    thing('polar-fisher', 1300, 1020, { on: 'ground' }),
    thing('bernard', 500, 1040, { on: 'ground', scale: 0.95 }),
  ],
  tags: ['fair', 'snow', 'sweets', 'ski'],
  colours: ['violet', 'gold', 'coral', 'white'],
});
