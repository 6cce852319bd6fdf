import { again } from '../../again';
import { noon } from '../../lights';
import { surface, thing } from '../../place';
import { newSky } from '../../weather';
import gardenParty from '../garden-party';

/** The cake is bigger than the table. So much the better. */
export default again(gardenParty, {
  name: 'Garden party at noon',
  season: 'blossom',
  light: noon([1024, 320]),
  sky: newSky('#74BCEC', '#BCE4F4', '#FFF0D0', 0.95),
  gone: ['lake-monster'],
  guests: [
    surface('ground', 60, 900, 1920, { depth: 40, scale: [0.85, 0.85], fill: 0.2 }),
    thing('bear-cello', 420, 1000, { on: 'ground', scale: 0.75 }),
    thing('flamingo', 1660, 1000, { on: 'ground' }),
  ],
  tags: ['garden', 'tea', 'sweets'],
  colours: ['rose', 'sky', 'gold', 'white'],
});
