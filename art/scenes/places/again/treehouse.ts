import { again } from '../../again';
import { evening } from '../../lights';
import { surface, thing } from '../../place';
import { newSky } from '../../weather';
import treehouse from '../treehouse';

/** New lodgers for the autumn; one of them only fits in with a ladder. */
export default again(treehouse, {
  name: 'Treehouse in autumn',
  season: 'autumn',
  mirrored: true,
  light: evening([1024, 360]),
  sky: newSky('#F0A070', '#FFD090', '#FFF0C0', 0.5),
  dyes: { coral: 'teal', teal: 'violet', gold: 'rose' },
  guests: [
    surface('ground', 30, 900, 1980, { depth: 40, scale: [0.88, 0.88], fill: 0.25 }),
    thing('fennec-tea', 460, 1010, { on: 'ground', scale: 0.85 }),
    thing('lion-strongman', 1380, 1020, { on: 'ground', scale: 0.9 }),
    thing('leaf-heap', 900, 1040, { on: 'ground' }),
  ],
  tags: ['tree', 'forest', 'tea'],
  colours: ['clay', 'mustard', 'teal', 'cream'],
});
