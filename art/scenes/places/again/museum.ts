import { again } from '../../again';
import { night } from '../../lights';
import { surface, thing } from '../../place';
import museum from '../museum';

/** At night the museum belongs to those who live there. */
export default again(museum, {
  name: 'Museum by night',
  mirrored: true,
  light: night([1024, 420]),
  dyes: { coral: 'dusk', brick: 'plum', rose: 'violet' },
  gone: ['goat-gourmet', 'mummy-shy', 'penguin-statue', 'plinth'],
  guests: [
    surface('floor', 60, 900, 1920, { depth: 40, scale: [0.85, 0.85], fill: 0.25 }),
    thing('armour-house', 420, 960, { scale: 0.75 }),
    thing('moth-lamp', 1180, 970),
    thing('elephant-ballet', 1560, 1030, { scale: 0.68 }),
  ],
  tags: ['castle', 'attic', 'desert'],
  colours: ['violet', 'gold', 'teal', 'cream'],
});
