/*
 * Six plucks walk from left to right over a light rustle; the squeak and the closing drop then
 * sound on the right, where the steps ended.
 */
import { drop, effect, leaves, pizzicato, shape, tone } from '../../../../workshop/sound';

/** Many small feet, one small squeak, and off it goes. */
export default effect({ length: 0.8, family: 'foley', volume: 1.1, low: 200, fade: 0.2 }, desk => {
  ['C5', 'D5', 'C5', 'E5', 'D5', 'G5'].forEach((note, i) => {
    desk.add(pizzicato(note, { vel: 0.5, seed: i }), { at: i * 0.055, gain: -2, pan: i * 0.12 - 0.3 });
  });
  desk.add(leaves(0.4, { dense: 80 }), { gain: -14 });
  // Wobble aside, it rises from 760 to 1180 at about 0.14, then drops back to about 960.
  const squeak = tone(at => 760 + 420 * Math.sin(11 * at) + 26 * Math.sin(190 * at), 0.24, [1, 0.3, 0.12]);
  desk.add(shape(squeak, [0, 0], [0.02, 1], [0.24, 0]), { at: 0.33, gain: -9, pan: 0.3, room: 0.15 });
  desk.add(drop(520, { rise: 1.8, length: 0.05 }), { at: 0.56, pan: 0.4, room: 0.2 });
});
