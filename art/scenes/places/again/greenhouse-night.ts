import { again } from '../../again';
import { night } from '../../lights';
import { surface, thing } from '../../place';
import { fireflies, nightSky } from '../../weather';
import greenhouse from '../greenhouse';

/** Every humming seed has sprouted. One needs no lamp any more. */
export default again(greenhouse, {
  name: 'Greenhouse by night',
  light: night([1024, 420], fireflies),
  sky: nightSky([1180, 200]),
  guests: [
    surface('floor', 60, 900, 1920, { depth: 40, scale: [0.85, 0.85], fill: 0.2 }),
    thing('glow-sprout', 620, 980),
    thing('moon-gardener', 1040, 1000, { scale: 0.62 }),
    thing('glow-sprout', 1480, 1010, { scale: 0.9 }),
  ],
  tags: ['garden', 'flower', 'plant'],
  colours: ['violet', 'teal', 'gold', 'cream'],
});
