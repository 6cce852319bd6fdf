import { celesta, coin, effect, random } from '../../../../workshop/sound';

/** Coins leave on the left and land in the counter on the right, closer and closer together. */
export default effect({ length: 1.7, low: 250, air: -3 }, desk => {
  const r = random('coins');
  const notes = ['A6', 'G6', 'C7', 'A6', 'D7', 'C7', 'E7', 'D7', 'G7', 'E7'];
  let at = 0;
  notes.forEach((note, i) => {
    const way = i / (notes.length - 1);
    const pan = way - 0.5;
    desk.add(coin(note, { vel: r.range(0.35, 0.55), seed: i }), { at, pan, room: 0.18 });
    const bounce = at + r.range(0.022, 0.04);
    desk.add(coin(note, { vel: 0.25, seed: i + 50 }), { at: bounce, pan, gain: -3, room: 0.1 });
    at += 0.17 - 0.085 * way;
  });
  // the counter warms up and says thank you
  desk.add(celesta('C6', { vel: 0.4 }), { at: 0.31, pan: -0.2, gain: -3, room: 0.25 });
  desk.add(celesta('D6', { vel: 0.4 }), { at: 0.72, pan: 0.1, gain: -3, room: 0.25 });
  desk.add(celesta('A5', { vel: 0.5 }), { at, pan: 0.4, room: 0.3 });
  desk.add(celesta('E6', { vel: 0.5 }), { at: at + 0.05, pan: 0.4, room: 0.3 });
});
