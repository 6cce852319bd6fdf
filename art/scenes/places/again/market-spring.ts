import { again } from '../../again';
import { morning } from '../../lights';
import { surface, thing } from '../../place';
import { newSky } from '../../weather';
import market from '../market';

/** The fountain has a new bather, and the stalls have their first strawberries. */
export default again(market, {
  name: 'Market in spring',
  season: 'blossom',
  light: morning([1010, 330]),
  sky: newSky('#74BCEC', '#BCE4F4', '#FFF0D0', 0.95),
  dyes: { coral: 'gold', violet: 'teal' },
  gone: ['fountain'],
  guests: [
    surface('ground', 60, 900, 1920, { depth: 40, scale: [0.85, 0.85], fill: 0.2 }),
    thing('goose-shopper', 760, 920, { on: 'ground' }),
    thing('pig-bath', 1040, 900, { on: 'ground', scale: 0.85 }),
    thing('bear-grocer', 1330, 940, { on: 'ground' }),
  ],
  tags: ['market', 'flower'],
  colours: ['gold', 'rose', 'teal', 'white'],
});
