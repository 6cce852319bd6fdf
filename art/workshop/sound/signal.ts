/** Basic signal tools. All sound is made offline, at 44100 samples a second. */

export type Mono = Float32Array;
export type Stereo = [left: Mono, right: Mono];
export type Sound = Mono | Stereo;

export const rate = 44100;
const turn = 2 * Math.PI;

/** Seconds as a number of samples. */
export const sec = (seconds: number) => Math.max(0, Math.round(seconds * rate));
export const silence = (seconds: number): Mono => new Float32Array(sec(seconds));
export const silentPair = (seconds: number): Stereo => [silence(seconds), silence(seconds)];
export const gainOf = (decibels: number) => 10 ** (decibels / 20);
export const decibelsOf = (gain: number) => 20 * Math.log10(Math.max(Math.abs(gain), 1e-9));
export const clamp = (value: number, low: number, high: number) => Math.min(high, Math.max(low, value));

// ---- chance, the same for the same seed ----

export interface Chance {
  (): number;
  range(low: number, high: number): number;
  pick<T>(list: readonly T[]): T;
  /** A value about 0, seldom farther than twice the spread. */
  gauss(spread: number): number;
}

export function random(seed: number | string = 1): Chance {
  let state = 2166136261;
  for (const letter of String(seed)) state = Math.imul(state ^ letter.charCodeAt(0), 16777619);
  const next = () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4294967296;
  };
  return Object.assign(next, {
    range: (low: number, high: number) => low + (high - low) * next(),
    pick: <T>(list: readonly T[]) => list[Math.floor(next() * list.length)]!,
    gauss: (spread: number) => spread * Math.sqrt(-2 * Math.log(1 - next())) * Math.cos(turn * next()),
  });
}

// ---- notes ----

const steps: Record<string, number> = { C: 0, D: 2, E: 4, F: 5, G: 7, A: 9, B: 11 };

/** The key of a note on a keyboard: 'C4' is 60, 'F#4' 66. */
export function keyOf(note: string): number {
  const [, letter = '', sign, octave] = /^([A-G])(#|b)?(-?\d)$/.exec(note) ?? [];
  const step = steps[letter];
  if (step === undefined) throw new Error(`"${note}" is no note`);
  return step + (sign === '#' ? 1 : sign === 'b' ? -1 : 0) + 12 * (Number(octave) + 1);
}

export const hertzOfKey = (key: number) => 440 * 2 ** ((key - 69) / 12);
/** A note's pitch; a number is taken as hertz. */
export const hz = (note: string | number) => (typeof note === 'number' ? note : hertzOfKey(keyOf(note)));

// ---- curves ----

/**
 * A point of a curve: seconds, value, and how the way to it bends (2: fast first, then slow; .5: slow first, then fast).
 */
export type Point = readonly [seconds: number, value: number, bend?: number];

export function env(length: number, ...points: Point[]): Mono {
  const out = new Float32Array(length);
  let [fromTime, from] = points[0] ?? [0, 1];
  for (const [time, value, bend = 1] of points.slice(1)) {
    const start = sec(fromTime);
    const end = sec(time);
    for (let i = start; i < Math.min(length, end); i++) {
      const way = (i - start) / (end - start);
      out[i] = value < from ? value + (from - value) * (1 - way) ** bend : from + (value - from) * way ** (1 / bend);
    }
    fromTime = time;
    from = value;
  }
  return out.fill(from, Math.min(length, sec(fromTime)));
}

/** Multiplies a sound by a curve, in place. */
export function shape(sound: Mono, ...points: Point[]): Mono {
  const strength = env(sound.length, ...points);
  for (let i = 0; i < sound.length; i++) sound[i]! *= strength[i]!;
  return sound;
}

export function scale(sound: Mono, factor: number): Mono {
  for (let i = 0; i < sound.length; i++) sound[i]! *= factor;
  return sound;
}

/** Adds a sound to another one, from a sample on. */
export function add(target: Mono, sound: Mono, at = 0, factor = 1): Mono {
  const length = Math.min(sound.length, target.length - at);
  for (let i = Math.max(0, -at); i < length; i++) target[at + i]! += factor * sound[i]!;
  return target;
}

// ---- sources ----

export type NoiseColour = 'white' | 'pink' | 'brown';

export function noise(length: number, random: Chance, colour: NoiseColour = 'white'): Mono {
  const out = new Float32Array(length);
  const white = () => random() * 2 - 1;
  if (colour === 'white') return out.map(white);
  let [slow, middle, fast] = [0, 0, 0];
  return out.map(() => {
    const value = white();
    if (colour === 'brown') {
      slow = 0.998 * slow + value * 0.063;
      return slow;
    }
    slow = 0.99765 * slow + value * 0.099046; // three poles make a good pink
    middle = 0.963 * middle + value * 0.2965164;
    fast = 0.57 * fast + value * 1.0526913;
    return (slow + middle + fast + value * 0.1848) * 0.25;
  });
}

/** A sum of harmonics; the pitch in hertz may move with the seconds. */
export function tone(pitch: number | ((seconds: number) => number), seconds: number, harmonics = [1]): Mono {
  const out = silence(seconds);
  let phase = 0;
  for (let i = 0; i < out.length; i++) {
    const now = typeof pitch === 'function' ? pitch(i / rate) : pitch;
    phase += (turn * now) / rate;
    harmonics.forEach((strength, k) => {
      if (strength && now * (k + 1) < 18000) out[i]! += strength * Math.sin(phase * (k + 1));
    });
  }
  return out;
}

/**
 * Adds a sine that dies away: it sounds for `length` samples and has lost 60 dB after `fade` seconds.
 */
export function ringInto(out: Mono, frequency: number, strength: number, fade: number, length = out.length): void {
  const step = (turn * frequency) / rate;
  const loss = 10 ** (-3 / (fade * rate));
  const first = 2 * loss * Math.cos(step);
  const second = loss * loss;
  let last = 0;
  let before = (-strength * Math.sin(step)) / loss;
  for (let i = 0; i < length; i++) {
    const value = first * last - second * before;
    before = last;
    last = value;
    out[i]! += value;
  }
}
