import { again } from '../../again';
import { morning } from '../../lights';
import { surface, thing } from '../../place';
import fair from '../fair';

/** The bakery sells flowers. They taste of sugar. */
export default again(fair, {
  name: 'Fair in blossom',
  season: 'blossom',
  light: morning([1150, 160]),
  dyes: { coral: 'teal', teal: 'rose' },
  gone: ['pig-pretzels'],
  guests: [
    surface('ground', 60, 900, 1920, { depth: 40, scale: [0.85, 0.85], fill: 0.2 }),
    thing('bear-balloons', 560, 1010, { on: 'ground', scale: 0.8 }),
    thing('horse-coconuts', 1060, 1030, { on: 'ground', scale: 0.62 }),
    thing('duck-crank', 1560, 1030, { on: 'ground', scale: 0.9 }),
  ],
  tags: ['fair', 'sweets', 'toys'],
  colours: ['rose', 'teal', 'gold', 'white'],
});
