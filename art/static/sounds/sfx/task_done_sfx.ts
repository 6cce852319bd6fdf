/*
 * After a wooden tap, marimba and celesta climb three notes, and a harp chord spreads under the
 * last.
 */
import { celesta, effect, harp, marimba, wood } from '../../../workshop/sound';

/** Ticked off: a tap, and two notes that nod. */
export default effect({ length: 1, volume: 0.7, low: 200, fade: 0.4 }, desk => {
  desk.add(wood('A5', { vel: 0.5, bright: -0.5 }), { gain: -2 });
  [
    ['D5', 0.07],
    ['G5', 0.15],
    ['C6', 0.28],
  ].forEach(([note, at]) => {
    // Rows mix text and numbers, so TypeScript sees either type in both places; Number and String
    // settle which is which.
    const placing = { at: Number(at), room: 0.25 };
    desk.add(marimba(String(note), { vel: 0.6 }), placing);
    desk.add(celesta(String(note), { vel: 0.5 }), { ...placing, gain: -4, pan: 0.2 });
  });
  // The chord starts at 0.28 together with C6, so the two times belong together.
  ['E4', 'G4', 'C5'].forEach((note, i) => {
    desk.add(harp(note, { vel: 0.5 }), { at: 0.28 + i * 0.02, gain: -6, pan: -0.25, room: 0.3 });
  });
});
