import { celesta, coin, effect, harp, marimba } from '../../../../workshop/sound';

/** Mine! A chord springs open over two coins. The game plays it half a step higher than it's written here. */
export default effect({ length: 1.1, volume: 0.5, low: 200, fade: 0.4 }, desk => {
  desk.add(marimba('G#4', { vel: 0.6 }), { room: 0.2 });
  ['G#4', 'B4', 'D#5', 'G#5', 'B5'].forEach((note, i) => {
    desk.add(harp(note, { vel: 0.6 }), { at: 0.02 + i * 0.035, gain: -2, pan: i * 0.15 - 0.3, room: 0.25 });
  });
  desk.add(coin('D#7', { vel: 0.35 }), { at: 0.17, gain: -9, pan: -0.25, room: 0.2 });
  desk.add(coin('G#6', { vel: 0.35, seed: 2 }), { at: 0.25, gain: -8, pan: 0.3, room: 0.2 });
  desk.add(celesta('D#6', { vel: 0.6 }), { at: 0.22, gain: -2, pan: 0.15, room: 0.35 });
});
