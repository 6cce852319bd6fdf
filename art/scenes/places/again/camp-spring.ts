import { again } from '../../again';
import { morning } from '../../lights';
import { surface, thing } from '../../place';
import { newSky } from '../../weather';
import camp from '../camp';

/** The lake monster has moved out. It left its bathing cap. */
export default again(camp, {
  name: 'Camp in blossom',
  season: 'blossom',
  light: morning([880, 420]),
  sky: newSky('#74BCEC', '#BCE4F4', '#FFF0D0', 0.95),
  gone: ['lake-monster', 'campfire', 'fireflies'],
  guests: [
    surface('ground', 60, 900, 1920, { depth: 40, scale: [0.85, 0.85], fill: 0.2 }),
    thing('gnome-fishing', 1020, 930, { on: 'ground' }),
    thing('flamingo', 620, 980, { on: 'ground', scale: 0.95 }),
    thing('rabbit-gardener', 1500, 1010, { on: 'ground' }),
    thing('bush-berries', 1500, 1060, { on: 'ground' }),
  ],
  tags: ['forest', 'garden', 'beach'],
  colours: ['rose', 'teal', 'gold', 'white'],
});
