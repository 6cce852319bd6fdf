import { again } from '../../again';
import { evening } from '../../lights';
import { surface, thing } from '../../place';
import { newSky } from '../../weather';
import kitchen from '../kitchen';

/** A cake for the journey, with a window, so that it can see something. */
export default again(kitchen, {
  name: 'Kitchen in the evening',
  light: evening([1024, 330]),
  sky: newSky('#8A7CD0', '#FFA890', '#FFD8A0', 0.6),
  dyes: { teal: 'coral', coral: 'teal' },
  guests: [
    surface('floor', 60, 900, 1920, { depth: 40, scale: [0.85, 0.85], fill: 0.2 }),
    thing('squirrel-banker', 420, 1040, { scale: 0.9 }),
    thing('hippo-stirring', 1660, 1050, { scale: 0.72 }),
  ],
  tags: ['kitchen', 'sweets', 'tea'],
  colours: ['coral', 'teal', 'gold', 'white'],
});
