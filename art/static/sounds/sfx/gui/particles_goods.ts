/*
 * Lets a glitter of five pitches travel while its fade falls from 1 to a half.
 */
import { effect, glitter, travel } from '../../../../workshop/sound';

/** A handful of sparks. */
export default effect({ length: 0.9, low: 250, fade: 0.45 }, desk => {
  const sparks = ['E5', 'A5', 'C6', 'E6', 'A6'];
  desk.add(travel(glitter(0.5, sparks, { seed: 9, dense: 20, vel: 0.45, fade: way => 1 - way / 2 }), 0.5), {
    hall: 0.3,
  });
});
