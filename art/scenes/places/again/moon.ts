import { again } from '../../again';
import { noon } from '../../lights';
import { surface, thing } from '../../place';
import moon from '../moon';

/** Everything goes up here, and takes its time to come down. */
export default again(moon, {
  name: 'Fair on the moon',
  mirrored: true,
  light: noon([900, 240]),
  gone: ['can-house', 'drops'],
  guests: [
    surface('ground', 60, 900, 1920, { depth: 40, scale: [0.85, 0.85], fill: 0.2 }),
    thing('ferris-wheel', 1240, 880, { on: 'ground', scale: 0.72 }),
    thing('cow', 560, 960, { on: 'ground', scale: 0.85 }),
    thing('jury-moon', 1620, 1020, { on: 'ground', scale: 0.75 }),
  ],
  tags: ['moon', 'stars', 'fair'],
  colours: ['violet', 'teal', 'gold', 'coral'],
});
