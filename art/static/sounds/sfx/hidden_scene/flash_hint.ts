import { bell, effect, glitter, harp, shape, thump, whoosh } from '../../../../workshop/sound';

/** Light bursts over everything and takes three seconds to settle. Loud, as the game plays it at half its volume. */
export default effect({ length: 3, volume: 0.5, low: 120, fade: 1.2 }, desk => {
  const light = ['A6', 'G6', 'E6', 'D6', 'C6', 'A5', 'G5', 'E5'];
  const [left, right] = whoosh(1.6, { from: 900, peak: 3400, to: 900, at: 0.08, q: 0.7 });
  desk.add([shape(left, [0, 1], [1.6, 0, 2]), shape(right, [0, 1], [1.6, 0, 2])], { gain: -9, hall: 0.4 });
  desk.add(thump(0, { vel: 0.6 }), { gain: -8, hall: 0.3 });
  ['C4', 'G4', 'C5', 'E5', 'G5', 'C6'].forEach((note, i) => {
    desk.add(harp(note, { vel: 0.7 }), { at: i * 0.018, gain: -3, pan: i * 0.16 - 0.4, hall: 0.4 });
  });
  desk.add(bell('E6', { vel: 0.5 }), { at: 0.08, gain: -4, pan: 0.2, hall: 0.5 });
  const settling = (way: number) => (1 - way) ** 1.2;
  desk.add(glitter(2.2, light, { seed: 7, dense: 15, vel: 0.45, fade: settling }), { at: 0.2, gain: -3, hall: 0.4 });
});
