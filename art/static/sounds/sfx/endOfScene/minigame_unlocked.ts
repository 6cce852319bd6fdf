import { bell, celesta, effect, harp } from '../../../../workshop/sound';

/**
 * A gate of light opens. Books and cards play it up to two whole tones higher and one lower, over songs in C: of all
 * notes only G stays with them then, and only alone.
 */
export default effect({ length: 1.3, low: 220, fade: 0.6 }, desk => {
  ['G4', 'G5', 'G4', 'G5', 'G6'].forEach((note, i) => {
    const placing = { at: i * 0.065, pan: i * 0.18 - 0.36 };
    desk.add(harp(note, { vel: 0.5 + i * 0.03 }), { ...placing, gain: -3, room: 0.25 });
    desk.add(celesta(note, { vel: 0.5 }), { ...placing, gain: -4, hall: 0.3 });
  });
  desk.add(bell('G5', { vel: 0.45 }), { at: 0.3, pan: 0.2, gain: -4, hall: 0.4 });
});
