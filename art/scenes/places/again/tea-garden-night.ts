import { again } from '../../again';
import { night } from '../../lights';
import { surface, thing } from '../../place';
import { fireflies, nightSky } from '../../weather';
import teaGarden from '../tea-garden';

/** One last cup together, and then the moon is high enough. */
export default again(teaGarden, {
  name: 'Tea garden by night',
  light: night([1040, 400], fireflies),
  sky: nightSky([1500, 170]),
  gone: ['gorilla-tea'],
  guests: [
    surface('floor', 60, 900, 1920, { depth: 40, scale: [0.85, 0.85], fill: 0.2 }),
    thing('moon-gardener', 1010, 960, { scale: 0.68 }),
    thing('rabbit-mooncakes', 560, 1000, { scale: 0.7 }),
    thing('lantern-stone', 1500, 1000),
  ],
  tags: ['tea', 'garden'],
  colours: ['coral', 'gold', 'violet', 'cream'],
});
