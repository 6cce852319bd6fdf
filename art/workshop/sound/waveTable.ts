export const tableSize = 1024;

const known = new Map<string, Float32Array>();

/** One wave of a pitch, without the harmonics that would fold back into the sound. */
export function waveTable(harmonics: readonly number[], pitch: number): Float32Array {
  const top = Math.min(harmonics.length, Math.max(1, Math.floor(15000 / pitch)));
  const name = harmonics.join() + top;
  const found = known.get(name);
  if (found) return found;
  const used = harmonics.slice(0, top);
  const power = Math.sqrt(used.reduce((sum, strength) => sum + strength ** 2, 0));
  const table = Float32Array.from({ length: tableSize + 1 }, (_, i) =>
    used.reduce(
      (sum, strength, k) => sum + (strength / power) * Math.sin((2 * Math.PI * (k + 1) * i) / tableSize + k * k * 0.7),
      0,
    ),
  );
  known.set(name, table);
  return table;
}

/** The table's value between two of its points; `phase` runs from 0 to 1. */
export function read(table: Float32Array, phase: number): number {
  const place = phase * tableSize;
  const index = place | 0;
  const value = table[index]!;
  return value + (place - index) * (table[index + 1]! - value);
}

/** Harmonics that get weaker evenly. */
export const falling = (count: number, steepness: number, colour: (harmonic: number) => number = () => 1) =>
  Array.from({ length: count }, (_, i) => colour(i + 1) / (i + 1) ** steepness);
