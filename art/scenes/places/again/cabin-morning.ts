import { again } from '../../again';
import { morning, shafts } from '../../lights';
import { surface, thing } from '../../place';
import { newSky } from '../../weather';
import cabin from '../cabin';

/** Land in sight! The captain has packed for everybody. */
export default again(cabin, {
  name: 'Cabin in the morning',
  light: morning([1100, 380], shafts('#FFF0B8', 0.2, 'M980 260H1240L1500 1152H560Z')),
  sky: newSky('#74BCEC', '#BCE4F4', '#FFF0D0', 0.95),
  dyes: { coral: 'teal', plum: 'wood' },
  gone: ['hammock-walrus'],
  guests: [
    surface('floor', 60, 900, 1920, { depth: 40, scale: [0.85, 0.85], fill: 0.2 }),
    thing('penguin-tourist', 480, 1000),
    thing('dino-parcel', 1020, 1040, { scale: 0.5 }),
    thing('suitcases', 1560, 1030),
  ],
  tags: ['sea', 'station', 'home'],
  colours: ['teal', 'coral', 'gold', 'white'],
});
