/*
 * Lays a bed of wind under six bangs. Every bang is made of filtered noise, a thump and late
 * crackling sparks, which all take their time, side and loudness from one row of the table.
 */
import { effect, filter, fire, noise, random, sec, shape, thump, wind } from '../../../../workshop/sound';

/** Fireworks over the next hill: soft bangs, and sparks that take their time. */
export default effect({ length: 7, family: 'small', volume: 0.3, loop: true, low: 90 }, desk => {
  desk.bed(wind(10, { seed: 6, tone: 600, gusts: 0.4 }), { gain: -15 });
  const bangs = [
    [0.4, -0.5, 0],
    [1.9, 0.4, -3],
    [2.6, -0.1, -1],
    [4.3, 0.6, -2],
    [5.1, -0.3, -5],
    [6.1, 0.2, -2],
  ] as const;
  for (const [at, pan, gain] of bangs) {
    // The start time doubles as the seed for noise, thump and fire, so moving a bang also changes
    // its grain.
    const bang = shape(noise(sec(0.5), random(at)), [0, 0], [0.004, 1], [0.5, 0, 5]);
    desk.add(filter(bang, 'band', 600, 0.7), { at, pan, gain: gain - 6, hall: 0.8 });
    desk.add(thump(0, { seed: at }), { at, pan, gain: gain - 16, hall: 0.8 });
    const [left, right] = filter(filter(fire(1.3, { seed: at, crackle: 60 }), 'high', 1000), 'low', 4500);
    const sparks = [
      [0, 0],
      [0.15, 1],
      [1.3, 0, 2],
    ] as const;
    // Sparks trail their bang by 0.25: the one at 0.4 crackles from 0.65 to 1.95.
    desk.add([shape(left, ...sparks), shape(right, ...sparks)], {
      at: at + 0.25,
      pan: pan / 2,
      gain: gain - 5,
      hall: 0.5,
    });
  }
});
