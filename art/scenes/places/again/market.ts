import { again } from '../../again';
import { night } from '../../lights';
import { surface, thing } from '../../place';
import { drifts, nightSky, snowfall } from '../../weather';
import market from '../market';

/** The stalls sell warm things now, and somebody stands in for the fountain. */
export default again(market, {
  name: 'Winter market',
  season: 'winter',
  mirrored: true,
  light: night([1010, 430], snowfall),
  sky: nightSky([1560, 130]),
  ground: drifts(650),
  dyes: { coral: 'brick', violet: 'pine', teal: 'coral' },
  gone: ['fountain'],
  guests: [
    surface('ground', 560, 790, 900, { depth: 40, scale: [0.8, 0.8], fill: 0.2 }),
    thing('reindeer-lights', 800, 870, { on: 'ground', scale: 0.8 }),
    thing('snowman', 1080, 880, { on: 'ground', scale: 0.9 }),
    thing('sledge', 1280, 900, { on: 'ground', scale: 0.8 }),
    surface('ground', 40, 905, 1960, { depth: 40, scale: [0.95, 0.95], fill: 0.3 }),
  ],
  tags: ['snow', 'sweets', 'toys', 'ski'],
  colours: ['brick', 'pine', 'gold', 'white'],
});
