import { again } from '../../again';
import { night } from '../../lights';
import { surface, thing } from '../../place';
import { nightSky, snowfall } from '../../weather';
import treehouse from '../treehouse';

/** Up here it is warm. Down there somebody would like to come up. */
export default again(treehouse, {
  name: 'Treehouse in the snow',
  season: 'winter',
  light: night([1150, 420], snowfall),
  sky: nightSky([520, 170]),
  guests: [
    surface('ground', 60, 900, 1920, { depth: 40, scale: [0.85, 0.85], fill: 0.2 }),
    thing('bear-marshmallow', 640, 1010, { on: 'ground', scale: 0.7 }),
    thing('rabbit-ghost-story', 1560, 1010, { on: 'ground', scale: 0.95 }),
  ],
  tags: ['tree', 'forest', 'snow', 'home'],
  colours: ['brick', 'gold', 'teal', 'white'],
});
