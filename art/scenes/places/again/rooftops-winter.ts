import { again } from '../../again';
import { night } from '../../lights';
import { surface, thing } from '../../place';
import { snowfall } from '../../weather';
import rooftops from '../rooftops';

/** Quietly: somebody is on the way with a sack of seeds. */
export default again(rooftops, {
  name: 'Over the roofs in the snow',
  season: 'winter',
  light: night([900, 330], snowfall),
  gone: ['dragon-awake', 'dandelion-chute', 'moon-gardener'],
  guests: [
    surface('floor', 60, 900, 1920, { depth: 40, scale: [0.85, 0.85], fill: 0.2 }),
    thing('reindeer-lights', 560, 999, { scale: 0.8 }),
    thing('sledge', 1040, 1000, { scale: 0.95 }),
    thing('cat-conductor', 1520, 1010),
  ],
  tags: ['roofs', 'snow', 'home'],
  colours: ['violet', 'gold', 'coral', 'white'],
});
