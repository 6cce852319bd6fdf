import { again } from '../../again';
import { evening } from '../../lights';
import { surface, thing } from '../../place';
import museum from '../museum';

/** A new picture hangs there. Everybody in it looks familiar. */
export default again(museum, {
  name: 'Museum in the evening',
  light: evening([900, 160]),
  dyes: { coral: 'teal', brick: 'violet' },
  gone: ['goat-gourmet', 'mummy-shy', 'penguin-statue', 'plinth', 'cat-pharaoh'],
  guests: [
    surface('floor', 60, 900, 1920, { depth: 40, scale: [0.85, 0.85], fill: 0.2 }),
    thing('zebra-painter', 1010, 1010, { scale: 0.85 }),
    thing('puppy-bone', 480, 1000, { scale: 0.9 }),
    thing('sock-treasure', 1590, 1040, { scale: 0.9 }),
  ],
  tags: ['museum', 'library', 'castle'],
  colours: ['teal', 'gold', 'violet', 'cream'],
});
