import { filter } from './filters';
import type { Touch } from './pluck';
import { add, clamp, hz, type Mono, noise, random, rate, ringInto, scale, sec, shape, silence } from './signal';

/** A bar, bell or block of wood: what it sings when it's struck. */
interface Bar {
  /** Overtones: ratio to the note, loudness, seconds to fade at 440 Hz. */
  modes: readonly (readonly [number, number, number])[];
  /** How long the mallet touches, in milliseconds: longer is softer. */
  contact: number;
  /** The strike itself: hertz, loudness. */
  knock: readonly [number, number];
  /** How much longer low notes ring. */
  slow: number;
  level?: number;
  /** Discs that turn in its tubes: times a second, and how much they take away. */
  motor?: readonly [speed: number, depth: number];
}

const marimbaBar: Bar = {
  modes: [
    [1, 1, 0.95],
    [2, 0.05, 0.4],
    [3.98, 0.5, 0.3],
    [9.6, 0.16, 0.1],
  ],
  contact: 0.25,
  knock: [900, 0.12],
  slow: 0.8,
};
const celestaBar: Bar = {
  level: 0.8,
  modes: [
    [1, 1, 1.7],
    [1.0009, 0.3, 1.5],
    [2, 0.26, 1.1],
    [3, 0.1, 0.7],
    [4.02, 0.3, 0.5],
    [8.9, 0.05, 0.12],
  ],
  contact: 0.15,
  knock: [1500, 0.05],
  slow: 0.6,
};
const musicBoxTooth: Bar = {
  level: 0.7,
  modes: [
    [1, 1, 1.5],
    [1.0016, 0.4, 1.3],
    [2.002, 0.24, 0.9],
    [3.01, 0.14, 0.6],
    [6.2, 0.3, 0.28],
    [11.2, 0.05, 0.08],
  ],
  contact: 0.08,
  knock: [4200, 0.05],
  slow: 0.6,
};
const glockenspielBar: Bar = {
  level: 0.85,
  modes: [
    [1, 1, 1.8],
    [1.0006, 0.25, 1.6],
    [2.74, 0.2, 0.7],
    [5.35, 0.08, 0.3],
    [8.9, 0.02, 0.12],
  ],
  contact: 0.15,
  knock: [3800, 0.04],
  slow: 0.5,
};
const vibraphoneBar: Bar = {
  level: 0.6,
  modes: [
    [1, 1, 3.2],
    [1.0007, 0.25, 3],
    [2, 0.08, 1.6],
    [4, 0.42, 1.1],
    [9.9, 0.09, 0.25],
  ],
  contact: 0.25,
  knock: [700, 0.06],
  slow: 0.5,
  motor: [5.2, 0.35],
};
const smallBell: Bar = {
  level: 0.6,
  modes: [
    [0.5, 0.22, 3.2],
    [1, 1, 2.6],
    [1.003, 0.3, 2.4],
    [2, 0.42, 1.5],
    [3, 0.2, 0.9],
    [4.1, 0.14, 0.5],
    [5.4, 0.08, 0.3],
  ],
  contact: 0.2,
  knock: [2600, 0.04],
  slow: 0.5,
};
const woodBlock: Bar = {
  modes: [
    [1, 1, 0.085],
    [1.58, 0.45, 0.06],
    [2.7, 0.22, 0.04],
    [4.2, 0.08, 0.02],
  ],
  contact: 0.5,
  knock: [1800, 0.28],
  slow: 0.5,
};
const goldCoin: Bar = {
  modes: [
    [1, 1, 0.34],
    [1.003, 0.25, 0.3],
    [1.73, 0.55, 0.24],
    [2.33, 0.4, 0.16],
    [3.9, 0.12, 0.07],
  ],
  contact: 0.12,
  knock: [6000, 0.05],
  slow: 0.3,
};

function waver(sound: Mono, speed: number, depth: number): void {
  for (let i = 0; i < sound.length; i++)
    sound[i]! *= 1 - depth * (0.5 - 0.5 * Math.cos((2 * Math.PI * speed * i) / rate));
}

/** A struck thing sings its overtones, each dying in its own time. Without `dur` it rings on. */
function strike(name: string, { modes, contact, knock, slow, level = 1, motor }: Bar) {
  return (note: string | number, { vel = 0.7, seed = 1, dur, bright = 0 }: Touch = {}): Mono => {
    const pitch = hz(note);
    const r = random(`${name}${seed}`);
    const stretch = (440 / pitch) ** slow;
    const longest = Math.max(...modes.map(([, , fade]) => fade)) * stretch;
    const seconds = dur ? dur + 0.25 : clamp(longest * 0.9, 0.05, 6);
    const touch = (contact / 1000) * (1.35 - 0.7 * vel) * 2 ** -bright;
    const out = silence(seconds);
    for (const [ratio, loudness, fade] of modes) {
      const frequency = pitch * ratio;
      if (frequency > 17000) continue;
      const woken = 1 / (1 + (Math.max(0, frequency - pitch) * touch * 1.6) ** 2); // a long touch wakes few highs
      const length = Math.min(out.length, sec(fade * stretch * 1.1));
      ringInto(out, frequency, loudness * woken, fade * stretch, length);
    }
    if (motor) waver(out, ...motor);
    const strikeNoise = shape(noise(sec(0.03), r), [0, 0], [0.0008, 1], [0.03, 0, 5]);
    add(out, filter(strikeNoise, 'band', knock[0], 1.2), 0, knock[1] * (0.4 + vel) * 4);
    const start = Math.max(0.0004, touch * 0.5);
    shape(out, [0, 0], [start, 1], [seconds - Math.min(0.05, seconds / 3), 1], [seconds, 0]);
    if (dur) shape(out, [0, 1], [dur, 1], [dur + 0.2, 0, 2]);
    return scale(out, 0.5 * level * vel ** 1.3);
  };
}

export const marimba = strike('marimba', marimbaBar);
export const celesta = strike('celesta', celestaBar);
export const musicbox = strike('musicbox', musicBoxTooth);
export const glock = strike('glock', glockenspielBar);
export const vibes = strike('vibes', vibraphoneBar);
export const bell = strike('bell', smallBell);
export const wood = strike('wood', woodBlock);
export const coin = strike('coin', goldCoin);
