import { again } from '../../again';
import { night } from '../../lights';
import { surface, thing } from '../../place';
import { nightSky, rain } from '../../weather';
import harbour from '../harbour';

/** Rain at night: at last somebody needs eight boots. */
export default again(harbour, {
  name: 'Harbour in the rain',
  mirrored: true,
  light: night([1240, 560], rain),
  sky: nightSky([820, 170], '#1F2F6E', 0.68),
  dyes: { coral: 'teal', mustard: 'violet' },
  guests: [
    surface('ground', 30, 880, 1980, { depth: 40, scale: [0.85, 0.85], fill: 0.2 }),
    thing('octopus-boots', 900, 1010, { on: 'ground', scale: 0.9 }),
    thing('lamp-platform', 1500, 990, { scale: 0.8 }),
    thing('kangaroo-post', 1800, 1050, { scale: 0.85 }),
  ],
  tags: ['sea', 'post', 'rain'],
  colours: ['teal', 'violet', 'gold', 'tin'],
});
