import { again } from '../../again';
import { night } from '../../lights';
import { surface, thing } from '../../place';
import { nightSky, snowfall } from '../../weather';
import skiHut from '../ski-hut';

/** The lifts stand still, and the stories grow longer. */
export default again(skiHut, {
  name: 'Ski hut in the evening',
  mirrored: true,
  light: night([1400, 480], snowfall),
  sky: nightSky([520, 180]),
  gone: ['cable-car'],
  guests: [
    surface('ground', 60, 900, 1920, { depth: 40, scale: [0.85, 0.85], fill: 0.2 }),
    thing('marmot-fondue', 520, 980, { on: 'ground', scale: 0.95 }),
    thing('bear-wrapped', 1100, 1010, { on: 'ground', scale: 0.9 }),
    thing('snowman', 1620, 980, { on: 'ground', scale: 0.8 }),
  ],
  tags: ['ski', 'snow', 'home'],
  colours: ['brick', 'gold', 'teal', 'white'],
});
