import { again } from '../../again';
import { morning } from '../../lights';
import { surface, thing } from '../../place';
import { clouds, newSky } from '../../weather';
import rooftops from '../rooftops';

/** Whoever sleeps at night finds the roofs taken in the morning. */
export default again(rooftops, {
  name: 'Over the roofs by day',
  mirrored: true,
  light: morning([900, 230]),
  sky:
    newSky('#74BCEC', '#BCE4F4', '#FFF0D0', 0.95) +
    clouds([260, 330, 1.1], [760, 250, 0.8], [1180, 400, 1], [1640, 270, 1.3]),
  gone: ['dragon-awake', 'dandelion-chute', 'moon-gardener', 'fireworks'],
  guests: [
    surface('floor', 60, 900, 1920, { depth: 40, scale: [0.85, 0.85], fill: 0.2 }),
    thing('bear-chimney', 520, 960, { scale: 0.8 }),
    thing('sheep-knitting', 1500, 1010, { scale: 0.9 }),
    thing('deck-chair', 1080, 1000, { scale: 0.8 }),
  ],
  tags: ['roofs', 'sky', 'home'],
  colours: ['coral', 'teal', 'gold', 'white'],
});
