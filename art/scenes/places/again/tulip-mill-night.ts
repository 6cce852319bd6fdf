import { again } from '../../again';
import { night } from '../../lights';
import { surface, thing } from '../../place';
import { fireflies, nightSky } from '../../weather';
import tulipMill from '../tulip-mill';

/** The mill turns by itself. The tulips have made a bet. */
export default again(tulipMill, {
  name: 'Tulip mill by night',
  light: night([1200, 420], fireflies),
  sky: nightSky([420, 190]),
  gone: ['belt'],
  guests: [
    surface('ground', 60, 900, 1920, { depth: 40, scale: [0.85, 0.85], fill: 0.2 }),
    thing('moon-gardener', 560, 1010, { on: 'ground', scale: 0.62 }),
    thing('frog-choir', 1050, 1000, { on: 'ground' }),
    thing('hedgehog-socks', 1530, 1020, { on: 'ground', scale: 0.95 }),
  ],
  tags: ['tulip', 'garden', 'farm'],
  colours: ['violet', 'gold', 'rose', 'cream'],
});
