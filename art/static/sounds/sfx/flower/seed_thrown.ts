/*
 * A muffled brush on the left sends off a travelling whoosh, and drop, thump and leaves make the
 * landing.
 */
import { brush, drop, effect, filter, leaves, thump, travel, whoosh } from '../../../../workshop/sound';

/** A seed flies in a bow and plops into soft soil. */
export default effect({ length: 1.1, family: 'foley', low: 130, fade: 0.3 }, desk => {
  desk.add(travel(whoosh(0.65, { from: 500, peak: 2000, to: 600, at: 0.35 }), 0.6, -0.6, 0.1), { gain: 2 });
  desk.add(filter(brush(0, { vel: 0.4 }), 'low', 3000), { gain: -6, pan: -0.5 });
  // The whoosh lasts 0.65, so a change to its length means moving all three landing sounds.
  desk.add(drop(300, { rise: 1.7, length: 0.07 }), { at: 0.66, gain: -4, room: 0.15 });
  desk.add(thump(0, { vel: 0.4 }), { at: 0.66, gain: -12 });
  desk.add(filter(leaves(0.25, { dense: 160 }), 'low', 1600), { at: 0.67, gain: -8 });
});
