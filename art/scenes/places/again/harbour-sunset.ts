import { again } from '../../again';
import { evening } from '../../lights';
import { surface, thing } from '../../place';
import { newSky } from '../../weather';
import harbour from '../harbour';

/** The last boat is in. The first fish stories are out. */
export default again(harbour, {
  name: 'Harbour at sunset',
  light: evening([1300, 260]),
  sky: newSky('#8C86D8', '#FFB8A0', '#FFE0A8', 0.9),
  dyes: { coral: 'teal', teal: 'mustard' },
  guests: [
    surface('ground', 60, 900, 1920, { depth: 40, scale: [0.85, 0.85], fill: 0.2 }),
    thing('pelican', 980, 950, { on: 'ground' }),
    thing('otter-float', 560, 1010, { on: 'ground' }),
    thing('frog-captain', 1520, 1010, { on: 'ground', scale: 1.05 }),
  ],
  tags: ['sea', 'market'],
  colours: ['teal', 'gold', 'coral', 'cream'],
});
