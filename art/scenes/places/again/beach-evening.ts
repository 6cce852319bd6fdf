import { again } from '../../again';
import { evening } from '../../lights';
import { surface, thing } from '../../place';
import { newSky } from '../../weather';
import beach from '../beach';

/** It carries the lighthouse. */
const island = '<path d="M520 374Q640 322 762 326T990 374Z" fill="#9A5F92" opacity=".8"/>';

/** The tide has left a library behind. */
export default again(beach, {
  name: 'Beach in the evening',
  light: evening([1330, 392]),
  sky: newSky('#9A8CDC', '#FFB0A0', '#FFE4B0', 0.85) + island,
  gone: ['row-boat', 'sandcastle', 'deck-chair', 'net-rack', 'haze'],
  guests: [
    surface('ground', 60, 900, 1920, { depth: 40, scale: [0.85, 0.85], fill: 0.2 }),
    thing('chair-afloat', 620, 950, { on: 'ground' }),
    thing('tortoise-reader', 1080, 960, { on: 'ground' }),
    thing('palm', 1560, 930, { on: 'ground', scale: 0.9 }),
  ],
  tags: ['beach', 'sea', 'library'],
  colours: ['coral', 'violet', 'gold', 'teal'],
});
