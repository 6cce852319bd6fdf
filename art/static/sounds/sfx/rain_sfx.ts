/*
 * Fades a muffled shower in and out while single drops of random pitch fall at uneven gaps.
 */
import { drop, effect, filter, hz, rain, random, shape } from '../../../workshop/sound';

/** Warm summer rain that soon moves on, with a few round drops close by. */
export default effect({ length: 4, family: 'foley', low: 180, fade: 1.2 }, desk => {
  const r = random('rain');
  const [left, right] = filter(rain(4, { seed: 2, dense: 300, wet: 0.6 }), 'low', 4200);
  const shower = [
    [0, 0.3],
    [0.5, 1],
    [2, 0.8],
    [4, 0],
  ] as const;
  desk.add([shape(left, ...shower), shape(right, ...shower)], { room: 0.1 });
  // Gaps of 0.12 to 0.34 give somewhere between 10 and 28 drops.
  for (let at = 0.15; at < 3.4; at += r.range(0.12, 0.34)) {
    const ring = drop(hz(r.pick(['A5', 'C6', 'D6', 'E6', 'G6'])), { rise: 1.2, length: 0.05 });
    // Later drops are softer, from -17.15 for the first to about -20 near the end, as the shower
    // thins.
    desk.add(ring, { at, gain: -17 - at, pan: r.range(-0.7, 0.7), room: 0.35 });
  }
});
