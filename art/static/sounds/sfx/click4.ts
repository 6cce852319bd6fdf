import { effect, marimba, pizzicato } from '../../../workshop/sound';

/** A letter is touched. The word climbs as it grows, so it's one short pitch. */
export default effect({ length: 0.14, family: 'touch', low: 180, warm: 0.1, fade: 0.09 }, desk => {
  desk.add(pizzicato('A4', { vel: 0.6 }));
  desk.add(marimba('A4', { vel: 0.5, dur: 0.05 }), { gain: -5 });
});
