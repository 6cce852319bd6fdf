import { again } from '../../again';
import { morning, shafts } from '../../lights';
import { surface, thing } from '../../place';
import { newSky } from '../../weather';
import toymaker from '../toymaker';

/** The rain is over, and the toys have the shop to themselves. */
export default again(toymaker, {
  name: 'Toymaker on Sunday',
  mirrored: true,
  light: morning([960, 340], shafts('#FFF0B8', 0.2, 'M860 330H1160L1480 1152H480Z')),
  sky: newSky('#7CC4F0', '#C8ECF4', '#FFF2C8', 0.96),
  dyes: { coral: 'teal', plum: 'wood' },
  gone: ['theatre', 'carousel-horse'],
  guests: [
    surface('floor', 60, 900, 1920, { depth: 40, scale: [0.85, 0.85], fill: 0.2 }),
    thing('ark', 420, 1010, { scale: 0.9 }),
    thing('slide-queue', 1090, 1030, { scale: 0.72 }),
    thing('doll-house', 1640, 1040, { scale: 0.9 }),
  ],
  tags: ['toys', 'toy', 'tool'],
  colours: ['teal', 'coral', 'gold', 'white'],
});
