/*
 * A thump, a short C4 and muffled leaves make the landing together; three harp notes follow from
 * 0.15, stepping from the left through the middle to the right.
 */
import { effect, filter, harp, leaves, marimba, thump } from '../../../../workshop/sound';

/** A pot settles into soil, and the flower looks around. */
export default effect({ length: 0.9, family: 'foley', volume: 0.6, low: 110, fade: 0.4 }, desk => {
  desk.add(thump(0, { vel: 0.7 }), { gain: -4, room: 0.1 });
  desk.add(marimba('C4', { vel: 0.6, dur: 0.06, bright: -1 }), { room: 0.1 });
  desk.add(filter(leaves(0.35, { dense: 220 }), 'low', 1800), { gain: -5 });
  ['E5', 'G5', 'C6'].forEach((note, i) => {
    desk.add(harp(note, { vel: 0.5 }), { at: 0.15 + i * 0.06, gain: -3, pan: i * 0.2 - 0.2, room: 0.3 });
  });
});
