/*
 * Rain and water swell and fade through one shared envelope, over leaves that don't pass through
 * it.
 */
import { effect, filter, leaves, rain, shape, water } from '../../../../workshop/sound';

/** A can with a fine rose: water on leaves, then only the leaves. */
export default effect({ length: 2.7, family: 'foley', low: 170, fade: 0.6 }, desk => {
  // Both channels of both sounds take these points, so neither side drifts; they're silent at 2.5,
  // while the leaves run to 2.6.
  const pour = [
    [0, 0.1],
    [0.25, 1],
    [1.9, 0.9],
    [2.5, 0],
  ] as const;
  const [left, right] = filter(rain(2.6, { seed: 6, dense: 420, wet: 0.9 }), 'low', 3800);
  desk.add([shape(left, ...pour), shape(right, ...pour)]);
  const [low, high] = water(2.6, { seed: 3, low: 600, high: 1900, dense: 60 });
  desk.add([shape(low, ...pour), shape(high, ...pour)], { gain: -7, room: 0.1 });
  desk.add(filter(leaves(2.6, { dense: 60, seed: 8 }), 'low', 2800), { gain: -8 });
});
