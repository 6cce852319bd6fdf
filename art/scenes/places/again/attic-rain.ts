import { again } from '../../again';
import { evening } from '../../lights';
import { surface, thing } from '../../place';
import { newSky, rain } from '../../weather';
import attic from '../attic';

/** Rain on the roof, and everybody is here to try on hats. */
export default again(attic, {
  name: 'Attic in the rain',
  light: evening([1024, 400]),
  sky: newSky('#5A6AA8', '#8C9CC8', '#B8B8D8', 0.92) + rain[1],
  dyes: { violet: 'brick', plum: 'wood' },
  gone: ['armchair'],
  guests: [
    surface('floor', 60, 900, 1920, { depth: 40, scale: [0.85, 0.85], fill: 0.2 }),
    thing('dressing-table', 470, 1000, { scale: 0.72 }),
    thing('rhino-princess', 1040, 1010, { scale: 0.75 }),
    thing('goose-guide', 1600, 1040, { scale: 0.8 }),
  ],
  tags: ['attic', 'home', 'toys', 'puppets'],
  colours: ['brick', 'teal', 'gold', 'cream'],
});
