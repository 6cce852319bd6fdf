/*
 * Strews fourteen faint wooden taps over muffled leaves.
 */
import { effect, filter, leaves, random, wood } from '../../../../workshop/sound';

/** Seeds shift in a cloth bag. */
export default effect({ length: 0.45, family: 'foley', volume: 1.3, low: 150, fade: 0.15 }, desk => {
  // One generator serves pitch, time and pan in that order, so an extra draw changes all the taps
  // after it.
  const r = random('seeds');
  desk.add(filter(leaves(0.42, { dense: 380, seed: 3 }), 'low', 2400));
  for (let i = 0; i < 14; i++) {
    const seed = wood(r.pick(['C6', 'D6', 'E6', 'G6']), { vel: 0.2, seed: i });
    desk.add(seed, { at: r.range(0, 0.28), gain: -7, pan: r.range(-0.3, 0.3) });
  }
});
