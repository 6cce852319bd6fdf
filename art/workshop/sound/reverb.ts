import { filter } from './filters';
import { transform } from './fourier';
import { type Mono, noise, random, rate, type Stereo, scale, sec } from './signal';

/** A made room: seconds to fade, until the first echo, until it is full; and which tones its walls keep. */
const rooms = {
  room: { fade: 0.55, before: 0.006, size: 0.018, high: 6000, low: 180 },
  hall: { fade: 1.9, before: 0.024, size: 0.045, high: 5000, low: 160 },
};
export type Room = keyof typeof rooms;

/** Highs die sooner: from hertz, to hertz, share of the fading time. */
const ranges = [
  [0, 500, 1.05],
  [500, 2200, 1],
  [2200, 6000, 0.6],
  [6000, 0, 0.3],
] as const;

/** What is heard after a clap in the room, on both sides. */
function echoOf(name: Room): Stereo {
  const { fade, before, size, high, low } = rooms[name];
  const r = random(name);
  const length = sec(fade * 1.05);
  const side = () => {
    const out = new Float32Array(length + sec(before));
    for (const [from, to, share] of ranges) {
      const part = noise(length, r);
      if (from) filter(part, 'high', from, 0.6);
      if (to) filter(part, 'low', to, 0.6);
      const loss = 10 ** (-3 / (fade * share * rate));
      const full = sec(size);
      let strength = 1;
      for (let i = 0; i < length; i++) {
        const opening = i < full ? 0.25 + 0.75 * (i / full) : 1;
        out[i + sec(before)]! += part[i]! * strength * opening * Math.min(1, (length - i) / 2000);
        strength *= loss;
      }
    }
    for (let wall = 0; wall < 9; wall++) {
      const at = sec(before + size * r() ** 1.3);
      out[at]! += (r() < 0.5 ? -1 : 1) * r.range(4, 9) * (1 - wall / 12);
    }
    filter(filter(out, 'low', high, 0.6), 'high', low, 0.7);
    return scale(out, 1 / Math.sqrt(out.reduce((sum, value) => sum + value ** 2, 0)));
  };
  return [side(), side()];
}

const size = 262144;

interface Spectrum {
  real: Float64Array;
  imaginary: Float64Array;
}
interface Echo {
  length: number;
  left: Spectrum;
  right: Spectrum;
}
const echoes = new Map<Room, Echo>();

function transformed(sound: Mono): Spectrum {
  const [real, imaginary] = [new Float64Array(size), new Float64Array(size)];
  real.set(sound);
  transform(real, imaginary);
  return { real, imaginary };
}

function echoIn(room: Room): Echo {
  const found = echoes.get(room);
  if (found) return found;
  const [left, right] = echoOf(room);
  const echo = { length: left.length, left: transformed(left), right: transformed(right) };
  echoes.set(room, echo);
  return echo;
}

/** The sound of the room alone, as long as what is played in it. */
export function reverb(room: Room, [left, right]: Stereo): Stereo {
  const echo = echoIn(room);
  const block = size - echo.length;
  const out: Stereo = [new Float32Array(left.length), new Float32Array(left.length)];
  const [real, imaginary] = [new Float64Array(size), new Float64Array(size)];
  for (let start = 0; start < left.length; start += block) {
    real.fill(0).set(left.subarray(start, start + block)); // left rides in the real part, right in the imaginary
    imaginary.fill(0).set(right.subarray(start, start + block));
    transform(real, imaginary);
    answer(real, imaginary, echo);
    transform(real, imaginary, true);
    const length = Math.min(size, left.length - start);
    for (let i = 0; i < length; i++) {
      out[0][start + i]! += real[i]!;
      out[1][start + i]! += imaginary[i]!;
    }
  }
  return out;
}

/** Takes the two sides apart, gives each its echo and puts them together again. */
function answer(real: Float64Array, imaginary: Float64Array, { left, right }: Echo): void {
  for (let i = 0; i <= size / 2; i++) {
    const j = (size - i) % size;
    const leftReal = (real[i]! + real[j]!) / 2;
    const leftImaginary = (imaginary[i]! - imaginary[j]!) / 2;
    const rightReal = (imaginary[i]! + imaginary[j]!) / 2;
    const rightImaginary = (real[j]! - real[i]!) / 2;
    const wetLeft = leftReal * left.real[i]! - leftImaginary * left.imaginary[i]!;
    const wetLeftImaginary = leftReal * left.imaginary[i]! + leftImaginary * left.real[i]!;
    const wetRight = rightReal * right.real[i]! - rightImaginary * right.imaginary[i]!;
    const wetRightImaginary = rightReal * right.imaginary[i]! + rightImaginary * right.real[i]!;
    real[i] = wetLeft - wetRightImaginary;
    imaginary[i] = wetLeftImaginary + wetRight;
    real[j] = wetLeft + wetRightImaginary;
    imaginary[j] = wetRight - wetLeftImaginary;
  }
}
