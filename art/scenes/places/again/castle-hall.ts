import { again } from '../../again';
import { morning, shafts } from '../../lights';
import { surface, thing } from '../../place';
import castleHall from '../castle-hall';

/** The king is on holiday. Somebody tries the throne room as a gymnasium. */
export default again(castleHall, {
  name: 'Castle hall in the morning',
  mirrored: true,
  light: morning([640, 200], shafts('#FFF0B8', 0.2, 'M560 180H760L1240 1152H420Z')),
  dyes: { brick: 'teal', coral: 'violet' },
  gone: ['king-snoring', 'armour-house', 'rhino-princess', 'milk-ladder'],
  guests: [
    surface('floor', 60, 900, 1920, { depth: 40, scale: [0.85, 0.85], fill: 0.2 }),
    thing('hamster-jogger', 470, 1010, { scale: 0.82 }),
    thing('ostrich-pail', 1010, 990, { scale: 0.9 }),
    thing('pig-landed', 1560, 1010, { scale: 0.95 }),
  ],
  tags: ['castle', 'toys', 'circus'],
  colours: ['violet', 'teal', 'gold', 'cream'],
});
