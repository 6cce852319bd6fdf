import { again } from '../../again';
import { night } from '../../lights';
import { surface, thing } from '../../place';
import { nightSky } from '../../weather';
import musicRoom from '../music-room';

/** The piano has a cold and stays in bed. The others play quietly. */
export default again(musicRoom, {
  name: 'Music room at night',
  mirrored: true,
  light: night([800, 430]),
  sky: nightSky([705, 323]),
  dyes: { coral: 'violet', teal: 'plum' },
  gone: ['grand-piano'],
  guests: [
    surface('floor', 60, 900, 1920, { depth: 40, scale: [0.85, 0.85], fill: 0.2 }),
    thing('bear-cello', 1080, 970, { scale: 0.85 }),
    thing('frog-choir', 640, 1000, { scale: 0.9 }),
    thing('snake-flute', 1560, 1030, { scale: 0.75 }),
  ],
  tags: ['music', 'home'],
  colours: ['violet', 'gold', 'coral', 'cream'],
});
