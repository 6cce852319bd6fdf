import { drop, effect, hz, random, shape, water } from '../../../../workshop/sound';

/** A glass fills drop by drop. The fuller the game's glass, the higher it's played: so drops glide, and nothing rings. */
export default effect({ length: 1.5, family: 'ui', volume: 0.3, low: 200, fade: 0.4 }, desk => {
  const r = random('glass');
  const [left, right] = water(1.2, { low: 450, high: 1300 });
  const pour = [
    [0, 0.6],
    [0.15, 1],
    [0.8, 1],
    [1.2, 0],
  ] as const;
  desk.add([shape(left, ...pour), shape(right, ...pour)], { gain: -14 });
  ['A4', 'C5', 'D5', 'E5', 'G5', 'A5', 'C6', 'D6', 'E6', 'A6'].forEach((note, i) => {
    const at = i * 0.1 + (i ? r.range(-0.012, 0.012) : 0);
    desk.add(drop(hz(note), { rise: 1.35, length: 0.08 }), { at, gain: -4, pan: r.range(-0.25, 0.25), room: 0.15 });
  });
  desk.add(drop(hz('A5'), { rise: 1.6, length: 0.11 }), { at: 1.05, gain: -2, room: 0.25 });
});
