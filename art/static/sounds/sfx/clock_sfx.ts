import { effect, marimba, wood } from '../../../workshop/sound';

/** A pocket watch held to the ear: a reminder, no alarm. */
export default effect({ length: 2, family: 'foley', low: 200, fade: 0.4 }, desk => {
  for (let i = 0; i < 8; i++) {
    const note = i % 2 ? 'C6' : 'E6';
    const placing = { at: i * 0.23, pan: i % 2 ? 0.15 : -0.15, gain: i % 2 ? -2 : 0, room: 0.15 };
    desk.add(wood(note, { vel: 0.6, seed: i, bright: -0.5 }), placing);
    desk.add(marimba(i % 2 ? 'A4' : 'C5', { vel: 0.4, dur: 0.04, seed: i }), { ...placing, gain: placing.gain - 7 });
  }
});
