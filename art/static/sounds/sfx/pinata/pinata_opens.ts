/*
 * Thump, marimba and tearing paper burst together, then 24 wooden taps rattle after them from 0.16
 * on.
 */
import { effect, marimba, paper, random, thump, wood } from '../../../../workshop/sound';

/** Pop! Paper gives way, and sweets rattle down. */
export default effect({ length: 1.2, family: 'foley', low: 120, fade: 0.3 }, desk => {
  const r = random('sweets');
  desk.add(thump(0, { vel: 0.8 }), { gain: -4, room: 0.15 });
  desk.add(marimba('A4', { vel: 0.8, dur: 0.06 }), { gain: -3, room: 0.15 });
  desk.add(paper(0.4, { seed: 5, dense: 320 }), { gain: -9, room: 0.12 });
  for (let i = 0; i < 24; i++) {
    const note = r.pick(['C5', 'D5', 'E5', 'G5', 'A5', 'C6']);
    // The power crowds the sweets towards the start: a draw of 0.5 lands at about 0.43, where an
    // even spread would give 0.51.
    const placing = { at: 0.16 + r() ** 1.4 * 0.7, gain: -r.range(1, 7), pan: r.range(-0.6, 0.6), room: 0.15 };
    desk.add(wood(note, { vel: 0.5, seed: i, bright: -0.3 }), placing);
  }
});
