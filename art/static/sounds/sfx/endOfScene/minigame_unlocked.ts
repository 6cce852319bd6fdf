import { bell, celesta, effect, harp } from '../../../../workshop/sound';

/** A gate of light opens. It's played at several pitches for books and cards, so it's all one note and its fifth. */
export default effect({ length: 1.3, low: 220, fade: 0.6 }, desk => {
  ['A4', 'E5', 'A5', 'E6', 'A6'].forEach((note, i) => {
    const placing = { at: i * 0.065, pan: i * 0.18 - 0.36 };
    desk.add(harp(note, { vel: 0.55 }), { ...placing, gain: -3, room: 0.25 });
    desk.add(celesta(note, { vel: 0.5 }), { ...placing, gain: -4, hall: 0.3 });
  });
  desk.add(bell('A5', { vel: 0.45 }), { at: 0.3, pan: 0.2, gain: -4, hall: 0.4 });
});
