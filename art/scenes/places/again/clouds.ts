import { again } from '../../again';
import { night } from '../../lights';
import { surface, thing } from '../../place';
import { nightSky } from '../../weather';
import clouds from '../clouds';

/** The clouds sleep. Only the choir has another rehearsal. */
export default again(clouds, {
  name: 'Above the clouds at night',
  mirrored: true,
  light: night([1020, 520]),
  sky: nightSky([980, 170], '#2A2A7A', 0.66),
  guests: [
    surface('floor', 60, 900, 1920, { depth: 40, scale: [0.85, 0.85], fill: 0.2 }),
    thing('cat-conductor', 1040, 960),
    thing('sheep-leap', 560, 970),
    thing('wolf-serenade', 1540, 1000, { scale: 0.85 }),
  ],
  tags: ['sky', 'stars', 'music'],
  colours: ['violet', 'gold', 'sky', 'white'],
});
