/** Turning points of a transform of one size, reckoned once. */
interface Tables {
  cos: Float64Array;
  sin: Float64Array;
  reversed: Uint32Array;
}

const known = new Map<number, Tables>();

function tablesFor(size: number): Tables {
  const found = known.get(size);
  if (found) return found;
  const bits = Math.log2(size);
  const reversed = new Uint32Array(size);
  for (let i = 0; i < size; i++) reversed[i] = (reversed[i >> 1]! >> 1) | ((i & 1) << (bits - 1));
  const tables = {
    cos: Float64Array.from({ length: size / 2 }, (_, i) => Math.cos((2 * Math.PI * i) / size)),
    sin: Float64Array.from({ length: size / 2 }, (_, i) => Math.sin((2 * Math.PI * i) / size)),
    reversed,
  };
  known.set(size, tables);
  return tables;
}

/** The fast Fourier transform, in place; the length must be a power of two. */
export function transform(real: Float64Array, imaginary: Float64Array, inverse = false): void {
  const size = real.length;
  const { cos, sin, reversed } = tablesFor(size);
  for (let i = 0; i < size; i++) {
    const j = reversed[i]!;
    if (j > i) {
      swap(real, i, j);
      swap(imaginary, i, j);
    }
  }
  const sign = inverse ? 1 : -1;
  for (let span = 2; span <= size; span *= 2) {
    const half = span / 2;
    const step = size / span;
    for (let start = 0; start < size; start += span) {
      for (let j = 0; j < half; j++) {
        const a = start + j;
        const b = a + half;
        const c = cos[j * step]!;
        const s = sign * sin[j * step]!;
        const turnedReal = real[b]! * c - imaginary[b]! * s;
        const turnedImaginary = real[b]! * s + imaginary[b]! * c;
        real[b] = real[a]! - turnedReal;
        imaginary[b] = imaginary[a]! - turnedImaginary;
        real[a]! += turnedReal;
        imaginary[a]! += turnedImaginary;
      }
    }
  }
  if (!inverse) return;
  for (let i = 0; i < size; i++) {
    real[i]! /= size;
    imaginary[i]! /= size;
  }
}

function swap(values: Float64Array, i: number, j: number): void {
  const value = values[i]!;
  values[i] = values[j]!;
  values[j] = value;
}
