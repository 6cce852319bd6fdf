/*
 * Nine harp notes climb from left to right, vibes join on some of them, and a glitter starts
 * before the run is over.
 */
import { effect, glitter, harp, vibes } from '../../../workshop/sound';

/** Warm light runs up into the counter. */
export default effect({ length: 1.3, volume: 1.1, low: 200, fade: 0.5 }, desk => {
  ['C4', 'E4', 'G4', 'A4', 'C5', 'E5', 'G5', 'A5', 'C6'].forEach((note, i) => {
    const placing = { at: i * 0.065, pan: i * 0.1 - 0.4 };
    desk.add(harp(note, { vel: 0.45 + i * 0.02 }), { ...placing, room: 0.25 });
    // Odd steps are E4, A4, E5 and A5, so the vibes ring only E and A.
    if (i % 2) desk.add(vibes(note, { vel: 0.5 }), { ...placing, gain: -4, hall: 0.25 });
  });
  const light = ['E6', 'G6', 'A6', 'C7'];
  desk.add(glitter(0.5, light, { seed: 2, dense: 14, vel: 0.3 }), { at: 0.4, gain: -6, hall: 0.3 });
});
