import { again } from '../../again';
import { night } from '../../lights';
import { surface, thing } from '../../place';
import { nightSky } from '../../weather';
import kitchen from '../kitchen';

/** At midnight the pots are drums, and nobody sleeps. */
export default again(kitchen, {
  name: 'Midnight kitchen',
  mirrored: true,
  light: night([860, 420]),
  sky: nightSky([1010, 300]),
  dyes: { teal: 'plum', straw: 'sage', coral: 'mustard' },
  guests: [
    thing('lamp', 1000, 684, { on: 'table', scale: 0.9 }),
    surface('floor', 30, 900, 1980, { depth: 40, scale: [0.85, 0.85], fill: 0.15 }),
    thing('octopus-drums', 400, 1040, { scale: 0.95 }),
    thing('hen-diva', 1660, 1040),
    thing('frog-choir', 1330, 1070, { scale: 0.9 }),
  ],
  tags: ['kitchen', 'music'],
  colours: ['plum', 'mustard', 'sage', 'cream'],
});
