/*
 * Marimba and harp climb five notes together from left to right, then a celesta note and two coins
 * finish the run.
 */
import { celesta, coin, effect, harp, marimba } from '../../../workshop/sound';

/** The reward of a task drops into the pocket. */
export default effect({ length: 1.1, volume: 0.7, low: 200, fade: 0.45 }, desk => {
  ['G4', 'C5', 'D5', 'G5', 'C6'].forEach((note, i) => {
    const placing = { at: i * 0.07, pan: i * 0.14 - 0.28 };
    desk.add(marimba(note, { vel: 0.55 }), { ...placing, room: 0.2 });
    desk.add(harp(note, { vel: 0.4 }), { ...placing, gain: -5, room: 0.25 });
  });
  // 0.35 is where a sixth step of 0.07 would fall, so E6 carries on the climb in time.
  desk.add(celesta('E6', { vel: 0.5 }), { at: 0.35, gain: -2, pan: 0.2, room: 0.35 });
  desk.add(coin('G6', { vel: 0.35 }), { at: 0.4, gain: -8, pan: -0.2, room: 0.2 });
  desk.add(coin('C7', { vel: 0.3, seed: 2 }), { at: 0.47, gain: -9, pan: 0.25, room: 0.2 });
});
