import { again } from '../../again';
import { night } from '../../lights';
import { surface, thing } from '../../place';
import { nightSky } from '../../weather';
import cabin from '../cabin';

/** The captain has visitors from below, and they brought their dinner. */
export default again(cabin, {
  name: 'Cabin by night',
  mirrored: true,
  light: night([1000, 520]),
  sky: nightSky([1180, 330]),
  dyes: { teal: 'brick', coral: 'gold' },
  gone: ['hammock-walrus'],
  guests: [
    surface('floor', 160, 900, 1700, { depth: 40, scale: [0.85, 0.85], fill: 0.25 }),
    thing('seal-ball', 620, 1010, { on: 'ground' }),
    thing('king-snoring', 300, 1010, { scale: 0.85 }),
    thing('penguin-tourist', 1300, 1030),
  ],
  tags: ['sea', 'castle'],
  colours: ['brick', 'gold', 'teal', 'cream'],
});
