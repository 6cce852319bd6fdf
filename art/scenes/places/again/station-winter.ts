import { again } from '../../again';
import { morning } from '../../lights';
import { surface, thing } from '../../place';
import { newSky, snowedUnder, snowfall } from '../../weather';
import station from '../station';

/** The train is late. The snow is early. */
export default again(station, {
  name: 'Station in the first snow',
  season: 'winter',
  light: morning([1090, 250], snowfall),
  sky: newSky('#8FB8EC', '#D0E2F8', '#FFEAE0', 0.9),
  gone: ['chestnut-cart', 'leaves'],
  redrawn: { trees: snowedUnder, meadow: snowedUnder, platform: snowedUnder },
  guests: [
    surface('floor', 60, 900, 1920, { depth: 40, scale: [0.85, 0.85], fill: 0.2 }),
    thing('penguin-skater', 560, 980),
    thing('reindeer-lights', 1640, 1040, { scale: 0.75 }),
    thing('luggage-tall', 1080, 1000, { scale: 0.9 }),
  ],
  tags: ['station', 'snow'],
  colours: ['coral', 'teal', 'gold', 'white'],
});
