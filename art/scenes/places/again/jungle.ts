import { again } from '../../again';
import { morning } from '../../lights';
import { surface, thing } from '../../place';
import { newSky } from '../../weather';
import jungle from '../jungle';

/** The jungle blooms, and the river bank is a stage. */
export default again(jungle, {
  name: 'Jungle in blossom',
  season: 'blossom',
  mirrored: true,
  light: morning([900, 160]),
  sky: newSky('#9AC8F0', '#FFD8E4', '#FFF0D8', 0.7),
  guests: [
    surface('ground', 300, 880, 1700, { depth: 40, scale: [0.88, 0.88], fill: 0.25 }),
    thing('elephant-ballet', 800, 1010, { on: 'ground', scale: 0.72 }),
    thing('bear-cello', 1420, 1000, { on: 'ground', scale: 0.9 }),
    thing('frog-choir', 1740, 1040, { on: 'ground' }),
  ],
  tags: ['jungle', 'circus', 'music', 'tea'],
  colours: ['rose', 'violet', 'gold', 'white'],
});
