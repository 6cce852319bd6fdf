import { again } from '../../again';
import { night } from '../../lights';
import { surface, thing } from '../../place';
import { nightSky } from '../../weather';
import postOffice from '../post-office';

/** After closing time the parcels unpack themselves. */
export default again(postOffice, {
  name: 'Post office at night',
  mirrored: true,
  light: night([930, 380]),
  sky: nightSky([900, 260]),
  dyes: { coral: 'plum', teal: 'brick' },
  guests: [
    surface('floor', 60, 900, 1920, { depth: 40, scale: [0.85, 0.85], fill: 0.2 }),
    thing('raccoon-bucket', 430, 1010, { scale: 0.85 }),
    thing('mouse-bigcup', 1040, 990, { scale: 0.9 }),
    thing('kitten-bandage', 1570, 1030, { scale: 0.95 }),
  ],
  tags: ['post', 'home', 'toys'],
  colours: ['plum', 'gold', 'brick', 'cream'],
});
