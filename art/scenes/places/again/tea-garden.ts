import { again } from '../../again';
import { evening } from '../../lights';
import { surface, thing } from '../../place';
import { drifts, newSky, snowfall } from '../../weather';
import teaGarden from '../tea-garden';

/** Snow on the tea house, and the bath is warm. */
export default again(teaGarden, {
  name: 'Tea house in the snow',
  season: 'winter',
  mirrored: true,
  light: evening([1000, 420], snowfall),
  sky: newSky('#8A8EDC', '#E8B0D0', '#FFE0C8', 0.85),
  ground: drifts(560, 9),
  gone: ['gorilla-tea'],
  guests: [
    thing('monkeys-bath', 1000, 900, { on: 'ground', scale: 0.85 }),
    surface('ground', 30, 900, 1980, { depth: 40, scale: [0.88, 0.88], fill: 0.25 }),
    thing('snowman', 460, 1000, { on: 'ground', scale: 0.95 }),
    thing('lantern-stone', 1440, 1000, { on: 'ground' }),
  ],
  tags: ['tea', 'snow'],
  colours: ['coral', 'violet', 'gold', 'white'],
});
