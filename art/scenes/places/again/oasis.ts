import { again } from '../../again';
import { night } from '../../lights';
import { surface, thing } from '../../place';
import { nightSky, withoutSun } from '../../weather';
import oasis from '../oasis';

/** The desert cools down, and everybody comes out to look up. */
export default again(oasis, {
  name: 'Oasis under the stars',
  mirrored: true,
  light: night([760, 460]),
  sky: nightSky([1340, 170]),
  redrawn: { sky: withoutSun },
  gone: ['hippo-bather'],
  guests: [
    surface('ground', 60, 900, 1920, { depth: 40, scale: [0.85, 0.85], fill: 0.2 }),
    thing('giraffe-gazing', 330, 1050, { on: 'ground', scale: 0.72 }),
    thing('mole-astronomer', 1480, 990, { on: 'ground', scale: 0.95 }),
    thing('campfire', 900, 1010, { on: 'ground', scale: 0.9 }),
  ],
  tags: ['desert', 'stars', 'beach'],
  colours: ['violet', 'gold', 'coral', 'teal'],
});
