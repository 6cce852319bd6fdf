/*
 * Runs ten harp notes upwards over rustling leaves, then lets a drop lead into a chord on marimba
 * and celesta.
 */
import { celesta, drop, effect, harp, leaves, marimba, pizzicato } from '../../../../workshop/sound';

/** It stretches, unfolds leaf by leaf, and blooms. */
export default effect({ length: 2, low: 150, fade: 0.7 }, desk => {
  desk.add(leaves(1.1, { dense: 90 }), { gain: -13 });
  ['C4', 'E4', 'G4', 'A4', 'C5', 'D5', 'E5', 'G5', 'A5', 'C6'].forEach((note, i) => {
    // Each gap is 0.006 shorter than the one before: notes fall at 0, 0.117, 0.228 and so on, the
    // last at 0.837.
    const placing = { at: i * 0.12 - i * i * 0.003, pan: i * 0.08 - 0.4 };
    desk.add(harp(note, { vel: 0.4 + i * 0.03 }), { ...placing, room: 0.25 });
    // Plucks double C4, A4, E5 and C6.
    if (i % 3 === 0) desk.add(pizzicato(note, { vel: 0.5 }), { ...placing, gain: -5, room: 0.2 });
  });
  desk.add(drop(440, { rise: 1.9, length: 0.06 }), { at: 0.98, gain: -3, room: 0.2 });
  ['C5', 'G5', 'E6'].forEach((note, i) => {
    desk.add(marimba(note, { vel: 0.5 }), { at: 1.03 + i * 0.03, gain: -3, room: 0.25 });
    desk.add(celesta(note, { vel: 0.5 }), { at: 1.03 + i * 0.03, pan: 0.2, hall: 0.35 });
  });
});
