import { peaks } from './loudness';
import { clamp, gainOf, type Mono, rate, type Stereo } from './signal';

const look = 220; // samples seen ahead: the level sinks before the peak comes

/** Keeps true peaks under the ceiling (in decibels), in place; for loops it runs round the seam. */
export function limit(sound: Stereo, ceiling: number, loop = false): void {
  const top = gainOf(ceiling);
  const [left, right] = sound.map(channel => peaks(channel, loop)) as [Mono, Mono];
  const highest = left.map((value, i) => Math.max(value, right[i]!));
  if (!highest.some(value => value > top)) return;
  const gain = smoothed(recovering(lowestAhead(highest, top, loop), loop), loop);
  for (const channel of sound) for (let i = 0; i < channel.length; i++) channel[i]! *= Math.min(1, gain[i]!);
}

/** For each moment the lowest level that a peak needs within the next samples. */
function lowestAhead(highest: Mono, top: number, loop: boolean): Mono {
  const { length } = highest;
  const low = new Float32Array(length).fill(1);
  for (let i = 0; i < length + look; i++) {
    const peak = highest[loop ? i % length : i] ?? 0;
    if (peak <= top) continue;
    const needed = top / peak;
    for (let j = Math.max(0, i - look); j <= Math.min(i, length - 1); j++) if (needed < low[j]!) low[j] = needed;
  }
  return low;
}

/** Back to full level slowly. */
function recovering(low: Mono, loop: boolean): Mono {
  const back = Math.exp(-1 / (rate * 0.12));
  let level = 1;
  const follow = (needed: number) => {
    level = Math.min(needed, 1 - (1 - level) * back);
    return level;
  };
  if (loop) low.forEach(follow); // a first round, to know how the end leaves it
  return low.map(follow);
}

function smoothed(gain: Mono, loop: boolean): Mono {
  const { length } = gain;
  const at = (i: number) => gain[loop ? (i + length) % length : clamp(i, 0, length - 1)]!;
  let sum = 0;
  for (let i = -look; i < 0; i++) sum += at(i);
  return gain.map((_, i) => {
    sum += at(i) - at(i - look);
    return sum / look;
  });
}
