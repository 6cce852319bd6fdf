import { again } from '../../again';
import { evening } from '../../lights';
import { surface, thing } from '../../place';
import { newSky } from '../../weather';
import laundryYard from '../laundry-yard';

/** The washing is dry, and the circus rehearses in the yard. */
export default again(laundryYard, {
  name: 'Circus in the yard',
  season: 'autumn',
  mirrored: true,
  light: evening([1000, 300]),
  sky: newSky('#5E68C0', '#E88AA0', '#FFCE90'),
  dyes: { rose: 'sage', mustard: 'coral', coral: 'violet' },
  gone: ['lion-drying'],
  guests: [
    surface('floor', 460, 860, 1120, { depth: 30, scale: [0.85, 0.85], fill: 0.2 }),
    thing('rabbit-magician', 940, 980, { scale: 0.95 }),
    thing('lion-spa', 1380, 1010, { scale: 0.85 }),
    thing('cannon-circus', 460, 1020, { scale: 0.8 }),
  ],
  tags: ['circus', 'laundry', 'fair'],
  colours: ['violet', 'gold', 'coral', 'cream'],
});
