import { again } from '../../again';
import { night } from '../../lights';
import { surface, thing } from '../../place';
import { drifts, snowfall } from '../../weather';
import flowerShop from '../flower-shop';

/** The last rose of the year waits for somebody who has forgotten something. */
export default again(flowerShop, {
  name: 'Flower shop in the snow',
  season: 'winter',
  light: night([1100, 470], snowfall),
  ground: drifts(900),
  gone: ['lamp-platform', 'rain', 'puddles'],
  guests: [
    surface('floor', 60, 900, 1920, { depth: 40, scale: [0.85, 0.85], fill: 0.2 }),
    thing('elephant-bouquet', 1080, 1010, { scale: 0.8 }),
    thing('snowman', 1640, 1000, { scale: 0.75 }),
  ],
  tags: ['flower', 'garden', 'snow'],
  colours: ['rose', 'gold', 'teal', 'white'],
});
