import { cricket, effect, filter, leaves, noise, owl, random, type Stereo, sec, wind } from '../../../workshop/sound';

const length = 60;

/** A night in the valley: soft wind, crickets near and far, and an owl who isn't in a hurry. */
export default effect(
  {
    length,
    family: 'ambience',
    loop: true,
    formats: ['ogg', 'mp3'],
    low: 110,
    warm: 0,
  },
  desk => {
    const r = random('night');
    desk.bed(wind(length + 4, { seed: 5, tone: 620, gusts: 0.5 }), { over: 4, gain: -19 });
    desk.bed(filter(leaves(length + 4, { seed: 2, dense: 60 }), 'low', 2600), { over: 4, gain: -27, hall: 0.2 });
    const field: Stereo = [noise(sec(length + 4), r), noise(sec(length + 4), r)];
    desk.bed(filter(filter(field, 'band', 3900, 7), 'band', 3900, 5), { over: 4, gain: -36 }); // hundreds, far off
    /** Pitch, seconds between calls, loudness, side, pulses. */
    const crickets = [
      [2750, 1.15, -17, -0.45, 3],
      [2980, 1.42, -20, 0.55, 3],
      [3240, 0.93, -25, 0.15, 4],
      [2860, 1.27, -26, -0.8, 3],
      [3400, 0.71, -29, 0.8, 4],
    ] as const;
    for (const [pitch, period, gain, pan, pulses] of crickets) {
      const calls = Math.round(length / period); // a whole number, so that none stumbles where the loop closes
      const start = r.range(0.2, 0.8);
      for (let i = 0; i < calls; i++) {
        const mood = Math.sin(2 * Math.PI * ((2 * i) / calls + start));
        if (mood < -0.7) continue; // now and then it listens
        const at = ((i + start + r.gauss(0.02)) * length) / calls;
        const call = cricket(pitch * (1 + r.gauss(0.002)), pulses);
        desk.add(call, { at, gain: gain + 2.5 * mood + r.gauss(0.7), pan, hall: 0.5 });
      }
    }
    desk.add(filter(owl(r, 345), 'low', 900), { at: 11.5, gain: -26, pan: -0.35, hall: 1.2 });
    desk.add(filter(owl(r, 388), 'low', 800), { at: 17.2, gain: -32, pan: 0.5, hall: 1.6 });
    desk.add(filter(owl(r, 345), 'low', 900), { at: 43, gain: -27, pan: -0.35, hall: 1.2 });
  },
);
