import { again } from '../../again';
import { evening } from '../../lights';
import { surface, thing } from '../../place';
import { newSky } from '../../weather';
import farmyard from '../farmyard';

/** The harvest is in. The horse gives the beat, and the sheep do what they are counted for. */
export default again(farmyard, {
  name: 'Harvest evening',
  season: 'autumn',
  mirrored: true,
  light: evening([1300, 300]),
  sky: newSky('#6C74C8', '#F59A8E', '#FFDC94'),
  dyes: { coral: 'teal' },
  gone: ['tractor', 'cow'],
  guests: [
    surface('ground', 30, 850, 1980, { depth: 40, scale: [0.85, 0.85], fill: 0.25 }),
    thing('horse-coconuts', 1640, 960, { on: 'ground', scale: 0.85 }),
    thing('hurdle-castle', 860, 930, { on: 'ground' }),
    thing('sheep-leap', 870, 830, { on: 'ground', scale: 0.95 }),
    thing('sheep-nap', 480, 980, { on: 'ground' }),
  ],
  tags: ['farm', 'market', 'forest'],
  colours: ['clay', 'mustard', 'teal', 'cream'],
});
