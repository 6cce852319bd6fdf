import { again } from '../../again';
import { morning, shafts } from '../../lights';
import { surface, thing } from '../../place';
import { clouds, newSky } from '../../weather';
import observatory from '../observatory';

/** There is nothing to see in the sky, so somebody looks the other way. */
export default again(observatory, {
  name: 'Observatory at noon',
  mirrored: true,
  light: morning([1196, 320], shafts('#FFF0B8', 0.18, 'M1080 60H1320L1200 1152H380Z')),
  sky: newSky('#2F8CDC', '#6CBCEC', '#BCE4F0', 0.96) + clouds([1090, 250, 0.9], [900, 480, 0.7], [1250, 520, 1]),
  dyes: { violet: 'teal', dusk: 'wood' },
  gone: ['moon-phases'],
  guests: [
    surface('floor', 60, 900, 1920, { depth: 40, scale: [0.85, 0.85], fill: 0.2 }),
    thing('tiger-explorer', 480, 1010, { scale: 0.9 }),
    thing('carton-rocket', 1010, 980, { scale: 0.75 }),
    thing('fox-florist', 1440, 1030),
  ],
  tags: ['stars', 'library'],
  colours: ['teal', 'gold', 'coral', 'cream'],
});
