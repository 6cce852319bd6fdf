/*
 * A wooden knock and a faint creak open the lid, then glitter and one celesta note come out of it.
 */
import { celesta, effect, glitter, shape, tone, wood } from '../../../workshop/sound';

/** A lid creaks, and it glitters inside. */
export default effect({ length: 0.9, low: 180, fade: 0.35 }, desk => {
  // The pitch rises from 240 to about 308 and shakes by 40 either way, some fifteen times a
  // second.
  const creak = tone(at => 240 + 260 * at + 40 * Math.sin(95 * at), 0.26, [1, 0.5, 0.35, 0.2]);
  desk.add(wood('E4', { vel: 0.5, bright: -0.6 }), { gain: -3, room: 0.1 });
  desk.add(shape(creak, [0, 0], [0.05, 1], [0.26, 0]), { gain: -20, room: 0.15 });
  const light = ['A5', 'C6', 'E6', 'G6', 'A6'];
  desk.add(glitter(0.4, light, { seed: 5, dense: 18, vel: 0.4 }), { at: 0.2, gain: -2, hall: 0.3 });
  desk.add(celesta('A5', { vel: 0.5 }), { at: 0.27, room: 0.3 });
});
