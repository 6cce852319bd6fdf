import { again } from '../../again';
import { night } from '../../lights';
import { surface, thing } from '../../place';
import { fireflies, nightSky } from '../../weather';
import jungle from '../jungle';

/** The river is full of stars, and somebody counts them wrong. */
export default again(jungle, {
  name: 'Jungle by night',
  light: night([1050, 400], fireflies),
  sky: nightSky([1150, 160]),
  guests: [
    surface('ground', 60, 900, 1920, { depth: 40, scale: [0.85, 0.85], fill: 0.2 }),
    thing('tiger-explorer', 500, 980, { on: 'ground', scale: 0.9 }),
    thing('sloth-prompter', 1060, 960, { on: 'ground', scale: 0.9 }),
    thing('lantern', 1440, 1000, { on: 'ground' }),
  ],
  tags: ['jungle', 'forest', 'garden'],
  colours: ['violet', 'gold', 'coral', 'teal'],
});
