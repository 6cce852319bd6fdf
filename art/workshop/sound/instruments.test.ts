import { expect, test } from 'vitest';
import { transform } from './fourier';
import { type Instrument, isSinger, players, singers } from './instruments';
import { hz, type Mono, rate, type Sound } from './signal';

/** How many hundredths of a half tone the strongest tone near a pitch is off. */
function cents(sound: Mono, pitch: number): number {
  const size = 65536;
  const real = new Float64Array(size);
  const length = Math.min(sound.length, size);
  for (let i = 0; i < length; i++) real[i] = sound[i]! * (0.5 - 0.5 * Math.cos((2 * Math.PI * i) / length));
  const imaginary = new Float64Array(size);
  transform(real, imaginary);
  const level = (bin: number) => Math.hypot(real[bin]!, imaginary[bin]!);
  const bins = Array.from({ length: size / 2 }, (_, bin) => bin).filter(
    bin => Math.abs((bin * rate) / size / pitch - 1) < 0.05,
  );
  const top = bins.reduce((best, bin) => (level(bin) > level(best) ? bin : best), bins[0]!);
  const [below, at, above] = [top - 1, top, top + 1].map(bin => Math.log(level(bin))) as [number, number, number];
  const exact = top + (0.5 * (below - above)) / (below - 2 * at + above);
  return 1200 * Math.log2((exact * rate) / size / pitch);
}

const play = (instrument: Instrument, note: string): Sound =>
  isSinger(instrument) ? singers[instrument](note, { dur: 1.4, vibrato: 0 }) : players[instrument](note, { dur: 1.4 });

test.each<[Instrument, string, string]>([
  ['guitar', 'E2', 'E5'],
  ['harp', 'C2', 'C7'],
  ['ukulele', 'C4', 'A5'],
  ['pizzicato', 'C3', 'D6'],
  ['bass', 'E1', 'G3'],
  ['marimba', 'C3', 'C6'],
  ['celesta', 'C4', 'C7'],
  ['musicbox', 'C5', 'C7'],
  ['glock', 'G5', 'C7'],
  ['vibes', 'F3', 'F6'],
  ['bell', 'A4', 'A6'],
  ['piano', 'C2', 'C6'],
  ['flute', 'C4', 'C6'],
  ['whistle', 'D4', 'D6'],
  ['clarinet', 'E3', 'C6'],
  ['oboe', 'C4', 'G5'],
  ['horn', 'F2', 'F4'],
  ['trumpet', 'C4', 'G5'],
  ['violin', 'G3', 'C6'],
  ['cello', 'C2', 'D4'],
])('%s is in tune from %s to %s', (instrument, ...notes) => {
  for (const note of notes) {
    const sound = play(instrument, note);
    if (!(sound instanceof Float32Array)) throw new Error('a single voice is mono');
    expect(Math.abs(cents(sound, hz(note)))).toBeLessThan(4);
  }
});
