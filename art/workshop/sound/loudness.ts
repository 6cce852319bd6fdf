/** Loudness as people hear it (ITU-R BS.1770) and the true peak between the samples. */
import { run, type Weights } from './filters';
import { decibelsOf, type Mono, rate, type Stereo, sec } from './signal';

/** One stage of the weighting. */
function stage(frequency: number, q: number, decibels: number): Weights {
  const k = Math.tan((Math.PI * frequency) / rate);
  const lift = 10 ** (decibels / 20);
  const middle = lift ** 0.4996667741545416;
  const a0 = 1 + k / q + k * k;
  const [a1, a2] = [(2 * (k * k - 1)) / a0, (1 - k / q + k * k) / a0];
  if (!decibels) return [1, -2, 1, a1, a2];
  const [low, edge] = [lift + k * k, (middle * k) / q];
  return [(low + edge) / a0, (2 * (k * k - lift)) / a0, (low - edge) / a0, a1, a2];
}

const head = stage(1681.974450955533, 0.7071752369554196, 3.999843853973347);
const chest = stage(38.13547087602444, 0.5003270373238773, 0);

/** A sound as the ear weighs it. A loop is heard as if it had played before. */
function weighed(sound: Mono, loop: boolean): Mono {
  const before = loop ? Math.min(rate, sound.length) : 0;
  const out = new Float32Array(before + sound.length);
  out.set(sound.subarray(sound.length - before));
  out.set(sound, before);
  return run(run(out, head), chest).subarray(before);
}

/** The mean square of both sides, window by window. */
function powers([left, right]: Stereo, window: number, hop: number, loop = false): number[] {
  const a = weighed(left, loop);
  const b = right === left ? a : weighed(right, loop);
  const sums = new Float64Array(a.length + 1);
  for (let i = 0; i < a.length; i++) sums[i + 1] = sums[i]! + a[i]! ** 2 + b[i]! ** 2;
  const width = sec(window);
  if (a.length <= width) return [sums[a.length]! / width]; // a short sound: as if silence followed
  const out: number[] = [];
  for (let i = 0; i + width <= a.length; i += sec(hop)) out.push((sums[i + width]! - sums[i]!) / width);
  return out;
}

const loudnessOf = (power: number) => -0.691 + 10 * Math.log10(Math.max(power, 1e-12));
const mean = (values: number[]) => values.reduce((sum, value) => sum + value, 0) / (values.length || 1);

/** The loudness of the whole, in LUFS; pauses don't count. */
export function wholeLoudness(sound: Stereo, loop = false): number {
  const heard = powers(sound, 0.4, 0.1, loop).filter(power => loudnessOf(power) > -70);
  const gate = loudnessOf(mean(heard)) - 10;
  return loudnessOf(mean(heard.filter(power => loudnessOf(power) > gate)));
}

/** The loudness of the loudest 400 ms. */
export function momentLoudness([left, right]: Stereo): number {
  const framed = (channel: Mono) => {
    const out = new Float32Array(channel.length + sec(0.4));
    out.set(channel, sec(0.2));
    return out;
  };
  return loudnessOf(Math.max(...powers([framed(left), framed(right)], 0.4, 0.02)));
}

const taps = 16;

/** Weights that give the values at a quarter, half and three quarters between two samples. */
const between = [1, 2, 3].map(quarter =>
  Array.from({ length: taps }, (_, k) => {
    const t = k - 7 - quarter / 4;
    const value = Math.abs(t) < 1e-9 ? 1 : Math.sin(Math.PI * t) / (Math.PI * t);
    return value * (0.5 + 0.5 * Math.cos((Math.PI * t) / 8.5));
  }),
);

/** For each sample the highest level up to the next one, as a player's filter will draw it. */
export function peaks(sound: Mono, loop = false): Mono {
  const { length } = sound;
  const top = highest(sound);
  const at = (i: number) => sound[loop ? (i + length) % length : i] ?? 0;
  return sound.map((value, i) => {
    let peak = Math.abs(value);
    if (peak < top * 0.35) return peak;
    for (const weights of between) {
      let level = 0;
      for (let k = 0; k < taps; k++) level += weights[k]! * at(i + k - 7);
      peak = Math.max(peak, Math.abs(level));
    }
    return peak;
  });
}

const highest = (sound: Mono) => sound.reduce((top, value) => Math.max(top, Math.abs(value)), 0);
export const truePeak = (sound: Stereo) => decibelsOf(Math.max(...sound.map(channel => highest(peaks(channel)))));
