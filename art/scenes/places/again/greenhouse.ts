import { again } from '../../again';
import { evening } from '../../lights';
import { surface, thing } from '../../place';
import { newSky } from '../../weather';
import greenhouse from '../greenhouse';

/** In autumn the glasshouse is warm enough for gymnastics. */
export default again(greenhouse, {
  name: 'Greenhouse in autumn',
  season: 'autumn',
  mirrored: true,
  light: evening([1024, 420]),
  sky: newSky('#7E6AC8', '#F08E86', '#FFD08A', 0.55),
  dyes: { teal: 'brick' },
  guests: [
    surface('floor', 420, 860, 800, { depth: 30, scale: [0.8, 0.8], fill: 0.2 }),
    thing('panda-pole', 960, 900, { on: 'ground', scale: 0.85 }),
    thing('tub-foam', 1560, 1030, { scale: 0.9 }),
    thing('crocodile-brush', 300, 1040, { on: 'ground', scale: 0.9 }),
  ],
  tags: ['garden', 'flower', 'laundry'],
  colours: ['clay', 'mustard', 'brick', 'cream'],
});
