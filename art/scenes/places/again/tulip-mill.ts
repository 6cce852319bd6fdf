import { again } from '../../again';
import { evening } from '../../lights';
import { surface, thing } from '../../place';
import { newSky } from '../../weather';
import tulipMill from '../tulip-mill';

/** Even the tulips wear the colours of the leaves. The mill grinds tea. */
export default again(tulipMill, {
  name: 'Tulip mill in autumn',
  season: 'autumn',
  mirrored: true,
  light: evening([720, 190]),
  sky: newSky('#8FA0DC', '#FFD0A8', '#FFE8BC', 0.85),
  guests: [
    surface('ground', 60, 900, 1920, { depth: 40, scale: [0.85, 0.85], fill: 0.2 }),
    thing('scarecrow', 1500, 930, { on: 'ground', scale: 0.9 }),
    thing('goat-shirt', 560, 960, { on: 'ground', scale: 0.9 }),
    thing('leaf-heap', 1040, 1010, { on: 'ground' }),
  ],
  tags: ['farm', 'forest', 'market'],
  colours: ['coral', 'gold', 'brick', 'cream'],
});
