import { again } from '../../again';
import { night } from '../../lights';
import { surface, thing } from '../../place';
import { nightSky } from '../../weather';
import classroom from '../classroom';

/** Those who sleep by day learn by lamplight. */
export default again(classroom, {
  name: 'Night school',
  mirrored: true,
  light: night([900, 300]),
  sky: nightSky([236, 282]),
  gone: ['foam', 'volcano', 'porcupine-teacher', 'capybara-afloat', 'guinea-pig-lab', 'moose-pupil'],
  guests: [
    surface('floor', 60, 900, 1920, { depth: 40, scale: [0.85, 0.85], fill: 0.2 }),
    thing('moth-lamp', 900, 960),
    thing('ghost-mice', 520, 990, { scale: 0.9 }),
    thing('hedgehog-socks', 1460, 1030, { scale: 0.9 }),
  ],
  tags: ['school', 'library', 'toys'],
  colours: ['teal', 'gold', 'violet', 'cream'],
});
