/*
 * A wavering squeak ends near a wooden knock, and a single drop comes after a pause.
 */
import { drop, effect, shape, tone, wood } from '../../../../workshop/sound';

/** The tap squeaks, thinks, and gives one drop. */
export default effect({ length: 1.1, family: 'foley', volume: 0.5, low: 200, fade: 0.3 }, desk => {
  // Wobble aside, the pitch rises from 560 to 890 at about 0.22 and sinks to about 788.
  const squeak = tone(at => 560 + 330 * Math.sin(7 * at) + 16 * Math.sin(170 * at), 0.34, [1, 0.3, 0.15]);
  desk.add(shape(squeak, [0, 0], [0.03, 1], [0.2, 0.6], [0.34, 0]), { gain: -12, room: 0.12 });
  desk.add(wood('A4', { vel: 0.4, bright: -1 }), { at: 0.3, gain: -6 });
  desk.add(drop(880, { rise: 1.4, length: 0.08 }), { at: 0.66, gain: -3, room: 0.45 });
});
