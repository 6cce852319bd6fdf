import { filter } from './filters';
import type { Touch } from './pluck';
import { add, clamp, hz, type Mono, noise, random, ringInto, scale, sec, shape, silence } from './signal';

/** Two strings a note: one dies soon, one sings on. Cents off, loudness, share of the time to fade. */
const pair = [
  [-0.12, 0.62, 0.45],
  [0.13, 0.38, 1.15],
] as const;

/** A felt piano: stretched partials and a soft hammer. */
export function piano(note: string | number, { dur = 1.5, vel = 0.6, seed = 1 }: Touch = {}): Mono {
  const pitch = hz(note);
  const r = random(`piano${note}${seed}`);
  const stretch = 0.00022 * (pitch / 262) ** 1.1;
  const fade = clamp(9 * (262 / pitch) ** 0.7, 1.2, 14);
  const reach = (2.2 + 6.5 * vel) * (262 / pitch) ** 0.45;
  const seconds = dur + 0.35;
  const out = silence(seconds);
  for (let k = 1; k <= 18; k++) {
    const frequency = pitch * k * Math.sqrt(1 + stretch * k * k);
    if (frequency > 9000) break;
    const strength = (Math.exp(-(k - 1) / reach) / k ** 0.55) * (0.25 + Math.abs(Math.sin((Math.PI * k) / 8.3)));
    if (strength < 0.002) continue;
    for (const [cents, part, length] of pair) {
      const detuned = frequency * 2 ** (((cents * r.range(0.6, 1.4)) / 1200) * 2);
      ringInto(out, detuned, strength * part, (fade * length) / (1 + 0.22 * (k - 1)));
    }
  }
  const felt = shape(noise(sec(0.06), r), [0, 0], [0.004, 1], [0.06, 0, 3]);
  add(out, filter(felt, 'low', 420), 0, 0.1 + 0.12 * vel);
  shape(out, [0, 0], [0.003, 1], [dur, 1], [seconds, 0, 2]);
  return scale(out, 0.26 * vel ** 1.2);
}
