import { again } from '../../again';
import { morning, shafts } from '../../lights';
import { surface, thing } from '../../place';
import library from '../library';

/** The dragon has been to the baker. Now the readers may come. */
export default again(library, {
  name: 'Library in the morning',
  mirrored: true,
  light: morning([1024, 380], shafts('#FFF0B8', 0.2, 'M900 180H1150L1420 1152H600Z')),
  dyes: { violet: 'teal', plum: 'brick' },
  gone: ['dragon-asleep'],
  guests: [
    surface('floor', 60, 900, 1920, { depth: 40, scale: [0.85, 0.85], fill: 0.2 }),
    thing('tortoise-reader', 440, 1000),
    thing('hippo-librarian', 1040, 1000, { scale: 0.95 }),
    thing('rhino-sleepover', 1580, 1030),
  ],
  tags: ['library', 'school', 'home'],
  colours: ['brick', 'teal', 'gold', 'cream'],
});
