/*
 * Plays a rising squeak that ends in a wooden knock, a long pour, and two drops after it.
 */
import { drop, effect, random, shape, tone, water, wood } from '../../../../workshop/sound';

/** The tap gives a squeak, water pours for the flower, and the last drops follow. */
export default effect({ length: 3.5, family: 'foley', volume: 0.5, low: 160, fade: 0.5 }, desk => {
  const r = random('tap');
  // The pitch climbs from 620 to about 764, with a quick wobble of 14 either way.
  const squeak = tone(at => 620 + 900 * at + 14 * Math.sin(150 * at), 0.16, [1, 0.25, 0.1]);
  desk.add(shape(squeak, [0, 0], [0.03, 1], [0.16, 0]), { gain: -19, room: 0.1 });
  desk.add(wood('A4', { vel: 0.35, bright: -1 }), { at: 0.13, gain: -8 });
  const [left, right] = water(3, { low: 350, high: 1700, dense: 110, seed: 4 });
  const flow = [
    [0, 0],
    [0.2, 1],
    [2.3, 0.9],
    [2.75, 0],
  ] as const;
  // The flow counts from its own start, so it's silent at 0.15 + 2.75 = 2.9, just before the first
  // drop at 2.95.
  desk.add([shape(left, ...flow), shape(right, ...flow)], { at: 0.15, room: 0.12 });
  for (const [at, pitch] of [
    [2.95, 900],
    [3.12, 760],
  ] as const) {
    desk.add(drop(pitch * r.range(0.98, 1.02)), { at, gain: -13, room: 0.3 });
  }
});
