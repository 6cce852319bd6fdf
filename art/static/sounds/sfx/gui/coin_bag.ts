/*
 * Throws twelve quiet coins over a thump and muffled leaves.
 */
import { coin, effect, filter, leaves, random, thump } from '../../../../workshop/sound';

/** A leather bag is shaken, and something good is in it. */
export default effect({ length: 0.6, family: 'foley', low: 150, air: -3 }, desk => {
  const r = random('bag');
  desk.add(filter(leaves(0.5, { dense: 160 }), 'low', 1800), { gain: -5 });
  desk.add(thump(0, { vel: 0.4 }), { gain: -10 });
  for (let i = 0; i < 12; i++) {
    // Six coins fall within 0 to 0.11 and six within 0.19 to 0.3; the gap between makes it two
    // shakes.
    const shake = i < 6 ? 0 : 0.19;
    const note = r.pick(['A6', 'C7', 'D7', 'G6']);
    const placing = { at: shake + r.range(0, 0.11), gain: -7, pan: r.range(-0.3, 0.3), room: 0.1 };
    // The first coin is put at 0, so the sound starts without delay.
    desk.add(coin(note, { vel: r.range(0.15, 0.35), seed: i }), i ? placing : { ...placing, at: 0 });
  }
});
