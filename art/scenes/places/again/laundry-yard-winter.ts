import { again } from '../../again';
import { morning } from '../../lights';
import { surface, thing } from '../../place';
import { newSky, snowedUnder, snowfall } from '../../weather';
import laundryYard from '../laundry-yard';

/** The shirts are frozen, and stand by themselves. */
export default again(laundryYard, {
  name: 'Laundry yard in the snow',
  season: 'winter',
  light: morning([1000, 160], snowfall),
  sky: newSky('#8FB8EC', '#D0E2F8', '#FFEAE0', 0.6),
  redrawn: { yard: snowedUnder },
  gone: ['lion-drying'],
  guests: [
    surface('floor', 60, 900, 1920, { depth: 40, scale: [0.85, 0.85], fill: 0.2 }),
    thing('dalmatian-bare', 520, 1000, { scale: 0.8 }),
    thing('yeti-sunbather', 1080, 1010, { scale: 0.7 }),
    thing('tub-foam', 1620, 1050, { scale: 0.8 }),
  ],
  tags: ['laundry', 'snow', 'home'],
  colours: ['coral', 'sky', 'gold', 'white'],
});
