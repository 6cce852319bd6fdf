import { again } from '../../again';
import { night } from '../../lights';
import { surface, thing } from '../../place';
import { fireflies, nightSky } from '../../weather';
import jungle from '../jungle';

/** Where the waterfall meets the river. */
const spray = `<g fill="#C4D2F8" opacity=".9" filter="url(#blur4)">${[840, 900, 970, 1040, 1120, 1190, 1256].map((x, i) => `<circle cx="${x}" cy="${692 + (i % 2) * 14}" r="${44 + (i % 3) * 8}"/>`).join('')}</g>`;

/** The river is full of stars, and somebody counts them wrong. */
export default again(jungle, {
  name: 'Jungle by night',
  light: night([1050, 400], fireflies),
  sky: nightSky([1150, 160]),
  redrawn: { river: art => art + spray },
  guests: [
    surface('ground', 60, 900, 1920, { depth: 40, scale: [0.85, 0.85], fill: 0.2 }),
    thing('tiger-explorer', 500, 980, { on: 'ground', scale: 0.9 }),
    thing('sloth-prompter', 1060, 960, { on: 'ground', scale: 0.9 }),
    thing('lantern', 1440, 1000, { on: 'ground' }),
  ],
  tags: ['jungle', 'forest', 'garden'],
  colours: ['violet', 'gold', 'coral', 'teal'],
});
