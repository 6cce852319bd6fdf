import { filter } from './filters';
import type { Touch } from './pluck';
import { hz, random, rate, type Stereo, scale, shape, silentPair } from './signal';
import { falling, read, waveTable } from './waveTable';

/** Many players of one kind. */
interface Ensemble {
  harmonics: readonly number[];
  voices: number;
  /** How far the outermost are out of tune. */
  cents: number;
  rise: number;
  fall: number;
  /** Where the highs end, in hertz above the note. */
  cut: number;
  level: number;
}

const stringSection: Ensemble = {
  harmonics: falling(24, 1.15),
  voices: 7,
  cents: 11,
  rise: 0.35,
  fall: 0.55,
  cut: 2800,
  level: 0.42,
};
const warmPad: Ensemble = {
  harmonics: [1, 0.32, 0.16, 0.1, 0.05, 0.04, 0.02],
  voices: 5,
  cents: 7,
  rise: 0.9,
  fall: 1.3,
  cut: 1400,
  level: 0.26,
};

const turn = 2 * Math.PI;

function together({ harmonics, voices, cents, rise, fall, cut, level }: Ensemble) {
  return (note: string | number, { dur = 2, vel = 0.5, seed = 1 }: Touch = {}): Stereo => {
    const pitch = hz(note);
    const r = random(`many${note}${seed}`);
    const [left, right] = silentPair(dur + fall);
    const table = waveTable(harmonics, pitch * 1.02);
    for (let voice = 0; voice < voices; voice++) {
      const side = voice % 2 ? 1 : -1;
      const out = Math.ceil(voice / 2) / ((voices - 1) / 2);
      const pan = side * out * 0.8 * (voice % 4 < 2 ? 1 : -1);
      const part = voice ? 0.5 : 1.25;
      const toLeft = part * Math.cos(((pan + 1) * Math.PI) / 4);
      const toRight = part * Math.sin(((pan + 1) * Math.PI) / 4);
      const [slow, fast] = [r.range(0.1, 0.35), r.range(3.8, 5.6)];
      const [slowStart, fastStart] = [r() * turn, r() * turn];
      let phase = r();
      let step = 0;
      for (let i = 0; i < left.length; i++) {
        if (i % 64 === 0) {
          const seconds = i / rate;
          const drift =
            3 * Math.sin(turn * slow * seconds + slowStart) + 2.2 * Math.sin(turn * fast * seconds + fastStart);
          step = (pitch / rate) * 2 ** ((side * out * cents + drift) / 1200);
        }
        phase = (phase + step) % 1;
        const value = read(table, phase);
        left[i]! += value * toLeft;
        right[i]! += value * toRight;
      }
    }
    const risen = Math.min(rise, dur * 0.6);
    for (const channel of [left, right]) {
      filter(channel, 'low', cut * (0.6 + 0.8 * vel) + pitch, 0.6);
      shape(channel, [0, 0], [risen * 0.4, 0.45, 0.7], [risen, 1], [dur, 0.92], [dur + fall, 0, 1.8]);
      scale(channel, (level / Math.sqrt(voices)) * vel ** 1.2);
    }
    return [left, right];
  };
}

export const strings = together(stringSection);
export const pad = together(warmPad);
