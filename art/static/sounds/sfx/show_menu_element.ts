/*
 * Drop, marimba, celesta and glitter start within 0.12 of each other, so they're heard as one pop
 * that opens upwards.
 */
import { celesta, drop, effect, glitter, marimba } from '../../../workshop/sound';

/** Pop, here I am! */
export default effect({ length: 0.8, volume: 0.8, low: 200, fade: 0.4 }, desk => {
  // 440 is the pitch of A4, the note the marimba strikes next.
  desk.add(drop(440, { rise: 1.9, length: 0.05 }), { gain: -3, room: 0.1 });
  desk.add(marimba('A4', { vel: 0.6 }), { at: 0.03, gain: -3, room: 0.2 });
  desk.add(celesta('E5', { vel: 0.6 }), { at: 0.1, pan: 0.15, room: 0.3 });
  const sparks = ['A5', 'C6', 'E6', 'A6'];
  desk.add(glitter(0.3, sparks, { seed: 3, dense: 16, vel: 0.35 }), { at: 0.12, gain: -5, hall: 0.3 });
});
