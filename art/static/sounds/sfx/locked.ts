/*
 * Knocks three times on wood, each knock trailed 0.01 later by a coin whose gain stays 14 below
 * it, with a soft thump under the first.
 */
import { coin, effect, thump, wood } from '../../../workshop/sound';

/** A little padlock shakes its head. */
export default effect({ length: 0.35, family: 'foley', low: 150, fade: 0.12 }, desk => {
  for (const [at, note, gain] of [
    [0, 'A4', 0],
    [0.09, 'E4', -1],
    [0.17, 'A4', -6],
  ] as const) {
    desk.add(wood(note, { vel: 0.6, bright: -0.8 }), { at, gain, room: 0.08 });
    desk.add(coin('A5', { vel: 0.2 }), { at: at + 0.01, gain: gain - 14 });
  }
  desk.add(thump(0, { vel: 0.3 }), { gain: -10 });
});
