/*
 * Shapes a dense rustle into one swell, sends a whoosh across with it, and scatters seven muffled
 * brush strokes on top.
 */
import { brush, effect, filter, leaves, random, shape, travel, whoosh } from '../../../workshop/sound';

/** Many leaves rush past, come together and fall quiet: every change of scene. */
export default effect({ length: 1.6, family: 'foley', low: 180, fade: 0.5 }, desk => {
  const r = random('leaves');
  const [left, right] = filter(leaves(1.6, { dense: 420, seed: 5 }), 'low', 3400);
  const swell = [
    [0, 0.15],
    [0.5, 1],
    [0.8, 0.9],
    [1.55, 0, 1.4],
  ] as const;
  // The swell is fullest at 0.5 and silent at 1.55, just inside the effect's length of 1.6.
  desk.add([shape(left, ...swell), shape(right, ...swell)], { room: 0.15 });
  desk.add(travel(whoosh(1.4, { from: 350, peak: 1500, to: 400, at: 0.4 }), 1.2, -0.6, 0.5), { gain: -9 });
  // Strokes start between 0.35 and 1.25, so none comes before the rustle has grown.
  for (let i = 0; i < 7; i++) {
    const touch = filter(brush(0, { vel: r.range(0.2, 0.45), seed: i }), 'low', 2600);
    desk.add(touch, { at: r.range(0.35, 1.25), gain: -7, pan: r.range(-0.7, 0.7), room: 0.2 });
  }
});
