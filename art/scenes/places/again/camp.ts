import { again } from '../../again';
import { morning } from '../../lights';
import { surface, thing } from '../../place';
import { drifts, newSky, snowfall, withoutSun } from '../../weather';
import camp from '../camp';

/** Who camps in winter? Somebody who finds it warm. */
export default again(camp, {
  name: 'Winter camp',
  season: 'winter',
  mirrored: true,
  light: morning([1000, 260], snowfall),
  sky: newSky('#7FB0E8', '#C8DCF8', '#FFE6D8', 0.9),
  redrawn: { sky: withoutSun },
  ground: drifts(600, 4),
  gone: ['lake-monster', 'campfire', 'fireflies'],
  guests: [
    surface('ground', 300, 860, 1500, { depth: 40, scale: [0.85, 0.85], fill: 0.2 }),
    thing('yeti-sunbather', 980, 980, { on: 'ground', scale: 0.85 }),
    thing('penguin-skater', 560, 990, { on: 'ground' }),
    thing('skier-crash', 1600, 1040, { on: 'ground' }),
  ],
  tags: ['snow', 'ski', 'forest'],
  colours: ['coral', 'sky', 'white', 'gold'],
});
