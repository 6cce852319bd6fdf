import { bird, effect, filter, leaves, random, water, wind } from '../../../workshop/sound';

/** Morning in the valley: wind in the meadow, a brook somewhere, and six birds who know each other. */
export default effect(
  {
    length: 60,
    family: 'ambience',
    loop: true,
    formats: ['ogg', 'mp3'],
    low: 110,
    warm: 0,
  },
  desk => {
    const r = random('morning');
    desk.bed(wind(64, { seed: 3, tone: 700, gusts: 0.5 }), { over: 4, gain: -20 });
    desk.bed(filter(water(64, { seed: 2, dense: 40 }), 'low', 2000), { over: 4, gain: -30, hall: 0.3 });
    desk.bed(filter(leaves(64, { seed: 4, dense: 70 }), 'low', 3000), { over: 4, gain: -26 });
    /** Pitch, side, loudness, notes, and when it sings; each has one phrase of its own. */
    const birds = [
      [2600, -0.5, -17, 4, [2, 7.4, 18.2, 31.5, 36.9, 52]],
      [3100, 0.5, -20, 3, [4.1, 9.6, 20.4, 34, 54.3]],
      [3500, 0.1, -26, 5, [12.5, 26.8, 43.2]],
      [2300, 0.8, -25, 2, [15, 16.6, 40.1, 41.8, 57.5]],
      [2850, -0.85, -28, 6, [23.5, 47]],
      [2050, -0.2, -29, 3, [28.6, 45.3, 49.8]],
    ] as const;
    for (const [pitch, pan, gain, notes, times] of birds) {
      for (const time of times) {
        const song = bird(random(`bird${pitch}`), { f: pitch, notes });
        desk.add(song, { at: time + r.gauss(0.1), pan, gain: gain + r.gauss(0.8), hall: 0.4 - gain / 60 });
      }
    }
  },
);
