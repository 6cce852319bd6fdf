/*
 * Muffled paper travels across for 0.45; brush and thump both wait until 0.42, so the landing
 * meets the end of the turn.
 */
import { brush, effect, filter, paper, thump, travel } from '../../../workshop/sound';

/** A heavier page, and it lands. */
export default effect({ length: 0.65, family: 'foley', low: 130, fade: 0.2 }, desk => {
  desk.add(filter(travel(paper(0.5, { seed: 9, dense: 150 }), 0.45, 0.5, -0.5), 'low', 3200));
  desk.add(filter(brush(0, { vel: 0.4 }), 'low', 1800), { at: 0.42, gain: -4, pan: -0.3 });
  desk.add(thump(0, { vel: 0.3 }), { at: 0.42, gain: -12, pan: -0.2 });
});
