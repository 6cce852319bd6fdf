import { again } from '../../again';
import { morning } from '../../lights';
import { surface, thing } from '../../place';
import flowerShop from '../flower-shop';

/** The rain is over. The first customers have come a long way. */
export default again(flowerShop, {
  name: 'Flower shop at sunrise',
  season: 'blossom',
  mirrored: true,
  light: morning([1500, 200]),
  dyes: { brick: 'cream', plum: 'sky', violet: 'straw', rose: 'teal' },
  gone: ['lamp-platform', 'rain', 'puddles'],
  guests: [
    surface('floor', 30, 880, 1980, { depth: 40, scale: [0.85, 0.85], fill: 0.3 }),
    thing('zebra-painter', 560, 1030, { on: 'ground', scale: 0.9 }),
    thing('gorilla-tea', 1480, 1040, { scale: 0.72 }),
  ],
  tags: ['flower', 'garden', 'tulip'],
  colours: ['rose', 'teal', 'gold', 'white'],
});
