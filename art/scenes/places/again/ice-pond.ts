import { again } from '../../again';
import { morning } from '../../lights';
import { surface, thing } from '../../place';
import { newSky, snowfall } from '../../weather';
import icePond from '../ice-pond';

/** The ice is fresh, and the first on it is no dancer. */
export default again(icePond, {
  name: 'Pond on a winter morning',
  mirrored: true,
  light: morning([1100, 320], snowfall),
  sky: newSky('#7FB4EC', '#CFE4FA', '#FFE8DC', 0.45),
  guests: [
    surface('ground', 60, 900, 1920, { depth: 40, scale: [0.85, 0.85], fill: 0.2 }),
    thing('cow', 620, 930, { on: 'ground', scale: 0.9 }),
    thing('polar-fisher', 1120, 980, { on: 'ground', scale: 0.85 }),
    thing('sledge', 1560, 1000, { on: 'ground', scale: 0.9 }),
  ],
  tags: ['snow', 'ski', 'toys'],
  colours: ['coral', 'sky', 'gold', 'white'],
});
