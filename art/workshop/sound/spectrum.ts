/** What a sound is made of: colour, roughness, and how it stands out of a song. */
import { transform } from './fourier';
import { type Mono, rate, type Stereo } from './signal';

/** Magnitudes of one windowed piece. */
export function spectrum(sound: Mono, at: number, size = 4096): Float64Array {
  const [real, imaginary] = [new Float64Array(size), new Float64Array(size)];
  const end = Math.min(size, sound.length - at);
  for (let i = Math.max(0, -at); i < end; i++)
    real[i] = sound[at + i]! * (0.5 - 0.5 * Math.cos((2 * Math.PI * i) / size));
  transform(real, imaginary);
  const out = real.subarray(0, size / 2);
  for (let k = 0; k < out.length; k++) out[k] = (Math.sqrt(real[k]! ** 2 + imaginary[k]! ** 2) * 4) / size;
  return out;
}

export const middleOf = ([left, right]: Stereo): Mono => left.map((value, i) => (value + right[i]!) / 2);

/** The centre of the spectrum in hertz, loud parts counting most. */
export function brightness(sound: Stereo): number {
  const size = 4096;
  const middle = middleOf(sound);
  let [weight, weighted] = [0, 0];
  for (let at = 0; at < Math.max(1, middle.length - size / 2); at += size / 2) {
    spectrum(middle, at, size).forEach((value, k) => {
      if (k < 2) return;
      weight += value;
      weighted += (value * k * rate) / size;
    });
  }
  return weighted / (weight || 1);
}

/** How many hundredths of the energy lie under 250 Hz and over 4 kHz. */
export function edges(sound: Stereo): { bass: number; air: number } {
  const size = 8192;
  const middle = middleOf(sound);
  let [all, low, high] = [1e-12, 0, 0];
  for (let at = 0; at + size <= middle.length; at += size) {
    spectrum(middle, at, size).forEach((value, k) => {
      const pitch = (k * rate) / size;
      all += value ** 2;
      if (pitch < 250) low += value ** 2;
      else if (pitch > 4000) high += value ** 2;
    });
  }
  return { bass: (100 * low) / all, air: (100 * high) / all };
}

type Partial = readonly [frequency: number, strength: number];

/** Beating of partials inside one critical band, after Plomp and Levelt: 0 is pure, over .12 something rubs. */
export function roughness(sound: Stereo): number {
  const size = 8192;
  const middle = middleOf(sound);
  let [sum, weight] = [0, 0];
  for (let at = 0; at + size / 2 < middle.length || !at; at += size) {
    const bins = spectrum(middle, at, size);
    const top = bins.reduce((most, value) => Math.max(most, value), 0);
    if (top < 0.001) continue;
    const partials = partialsOf(bins, top * 0.03, size);
    const power = partials.reduce((all, [, strength]) => all + strength ** 2, 0);
    if (!power) continue;
    sum += (beating(partials) / power) * top;
    weight += top;
  }
  return weight ? sum / weight : 0;
}

function partialsOf(bins: Float64Array, least: number, size: number): Partial[] {
  const found: Partial[] = [];
  for (let k = 3; k < bins.length - 2; k++) {
    if (bins[k]! > least && bins[k]! > bins[k - 1]! && bins[k]! >= bins[k + 1]!)
      found.push([(k * rate) / size, bins[k]!]);
  }
  return found.sort((a, b) => b[1] - a[1]).slice(0, 24);
}

function beating(partials: Partial[]): number {
  let sum = 0;
  for (const [low, a] of partials) {
    for (const [high, b] of partials) {
      if (high <= low) continue;
      const apart = (0.24 / (0.0207 * low + 18.96)) * (high - low);
      sum += a * b * (Math.exp(-3.51 * apart) - Math.exp(-5.75 * apart));
    }
  }
  return sum;
}

/** Power in thirds of an octave from 100 Hz up. */
function bands(bins: Float64Array, size: number): Float64Array {
  const out = new Float64Array(30);
  bins.forEach((value, k) => {
    const band = Math.floor(3 * Math.log2((k * rate) / size / 100));
    if (k >= 4 && band >= 0 && band < out.length) out[band]! += value ** 2;
  });
  return out;
}

/** By how many decibels an effect stands out of a song in its own bands, at the song's least kind moments. */
export function clearance(effect: Stereo, song: Stereo): number {
  const size = 4096;
  const [near, far] = [middleOf(effect), middleOf(song)];
  let loudest: { power: number; bands: Float64Array } = { power: 0, bands: new Float64Array(30) };
  for (let at = 0; at < Math.max(1, near.length - size / 2); at += size / 4) {
    const now = bands(spectrum(near, at, size), size);
    const power = now.reduce((sum, value) => sum + value, 0);
    if (power > loudest.power) loudest = { power, bands: now };
  }
  const moments = Array.from({ length: 60 }, (_, i) => {
    const behind = bands(spectrum(far, Math.floor((far.length * i) / 61), size), size);
    const over = [...loudest.bands].map((value, k) =>
      value > loudest.power * 0.05 ? 10 * Math.log10(value / (behind[k]! + 1e-12)) : -99,
    );
    return Math.max(...over);
  });
  return moments.sort((a, b) => a - b)[6]!;
}
