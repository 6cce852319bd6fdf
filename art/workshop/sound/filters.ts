import { clamp, type Mono, rate, type Sound } from './signal';

export type FilterKind = 'low' | 'high' | 'band' | 'peak' | 'lowshelf' | 'highshelf';

/** The weights of a two-pole filter: the last three inputs, the last two outputs. */
export type Weights = readonly [number, number, number, number, number];

function weights(kind: FilterKind, frequency: number, q: number, decibels: number): Weights {
  const step = (2 * Math.PI * clamp(frequency, 5, rate * 0.49)) / rate;
  const cos = Math.cos(step);
  const width = Math.sin(step) / (2 * q);
  const lift = 10 ** (decibels / 40);
  const by = (b: [number, number, number], a: [number, number, number]): Weights => [
    b[0] / a[0],
    b[1] / a[0],
    b[2] / a[0],
    a[1] / a[0],
    a[2] / a[0],
  ];
  const plain: [number, number, number] = [1 + width, -2 * cos, 1 - width];
  switch (kind) {
    case 'low':
      return by([(1 - cos) / 2, 1 - cos, (1 - cos) / 2], plain);
    case 'high':
      return by([(1 + cos) / 2, -1 - cos, (1 + cos) / 2], plain);
    case 'band':
      return by([width, 0, -width], plain);
    case 'peak':
      return by([1 + width * lift, -2 * cos, 1 - width * lift], [1 + width / lift, -2 * cos, 1 - width / lift]);
    case 'lowshelf':
    case 'highshelf': {
      const slope = 2 * Math.sqrt(lift) * width;
      const side = kind === 'highshelf' ? -1 : 1;
      const [more, less] = [lift + 1, lift - 1];
      return by(
        [
          lift * (more - side * less * cos + slope),
          side * 2 * lift * (less - side * more * cos),
          lift * (more - side * less * cos - slope),
        ],
        [more + side * less * cos + slope, -side * 2 * (less + side * more * cos), more + side * less * cos - slope],
      );
    }
  }
}

/** Filters a sound in place. `decibels` counts for peaks and shelves only. */
export function filter<T extends Sound>(
  sound: T,
  kind: FilterKind,
  frequency: number,
  q = Math.SQRT1_2,
  decibels = 0,
): T {
  const parts: readonly Mono[] = sound instanceof Float32Array ? [sound] : sound;
  for (const part of parts) run(part, weights(kind, frequency, q, decibels));
  return sound;
}

/** Runs a sound through a filter, in place. */
export function run(sound: Mono, [b0, b1, b2, a1, a2]: Weights): Mono {
  let [in1, in2, out1, out2] = [0, 0, 0, 0];
  for (let i = 0; i < sound.length; i++) {
    const value = sound[i]!;
    const out = b0 * value + b1 * in1 + b2 * in2 - a1 * out1 - a2 * out2;
    in2 = in1;
    in1 = value;
    out2 = out1;
    out1 = Math.abs(out) < 1e-20 ? 0 : out; // numbers near nothing are slow to reckon with
    sound[i] = out;
  }
  return sound;
}

/** A filter whose frequency moves with the seconds, in place. */
export function sweep(sound: Mono, kind: 'low' | 'band' | 'high', frequency: (seconds: number) => number, q = 0.8) {
  const damping = 1 / q;
  let [low, band, g, a1, a2, a3] = [0, 0, 0, 0, 0, 0];
  for (let i = 0; i < sound.length; i++) {
    if (i % 16 === 0) {
      g = Math.tan((Math.PI * clamp(frequency(i / rate), 10, rate * 0.45)) / rate);
      a1 = 1 / (1 + g * (g + damping));
      a2 = g * a1;
      a3 = g * a2;
    }
    const value = sound[i]!;
    const rest = value - low;
    const nowBand = a1 * band + a2 * rest;
    const nowLow = low + a2 * band + a3 * rest;
    band = 2 * nowBand - band;
    low = 2 * nowLow - low;
    sound[i] = kind === 'low' ? nowLow : kind === 'band' ? damping * nowBand : value - damping * nowBand - nowLow;
  }
  return sound;
}
