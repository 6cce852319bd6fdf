import { filter } from './filters';
import { add, clamp, hz, type Mono, noise, random, rate, scale, sec, shape, silence } from './signal';

/** How a note is played: how strongly (0 to 1), how long it is held, and how bright (-1 to 1). */
export interface Touch {
  vel?: number;
  dur?: number;
  bright?: number;
  /** Another seed, another finger: repeated notes rattle otherwise. */
  seed?: number | string;
}

interface PluckedString {
  /** Seconds to fade at 220 Hz, and how much sooner the highs go. */
  fade: number;
  dull: number;
  /** Where along the string it is plucked, how round the finger is, how much skin is heard. */
  place: number;
  soft: number;
  grit: number;
  /** The knock of the wood, and the tones that the body carries: hertz, width, decibels. */
  thump: number;
  body: readonly (readonly [number, number, number])[];
}

const guitarString: PluckedString = {
  fade: 4.2,
  dull: 9,
  place: 0.19,
  soft: 0.42,
  grit: 0.2,
  thump: 0.1,
  body: [
    [104, 3, 3],
    [212, 3, 3],
    [420, 2, 1.5],
    [2600, 1, -2],
  ],
};
const harpString: PluckedString = {
  fade: 4.8,
  dull: 8,
  place: 0.4,
  soft: 0.66,
  grit: 0.06,
  thump: 0.04,
  body: [
    [190, 1.5, 2],
    [520, 1.2, 1.5],
    [3200, 0.8, -3],
  ],
};
const ukuleleString: PluckedString = {
  fade: 1.7,
  dull: 7,
  place: 0.24,
  soft: 0.46,
  grit: 0.16,
  thump: 0.1,
  body: [
    [290, 3, 4],
    [560, 2, 2],
    [2800, 1, -1],
  ],
};
const violinString: PluckedString = {
  fade: 0.62,
  dull: 5,
  place: 0.22,
  soft: 0.6,
  grit: 0.12,
  thump: 0.16,
  body: [
    [280, 2.5, 4],
    [480, 2, 3],
    [1100, 1.5, 1],
  ],
};
const bassString: PluckedString = {
  fade: 3,
  dull: 14,
  place: 0.3,
  soft: 0.94,
  grit: 0.05,
  thump: 0.14,
  body: [
    [98, 2, 2],
    [190, 1.6, 3],
    [640, 0.9, -5],
  ],
};

const turn = 2 * Math.PI;

/** What the string's loop does to each round: a low-pass (`dull`), a loss, and a length in samples. */
interface Loop {
  dull: number;
  loss: number;
  length: number;
  /** The part of a sample that the length leaves over, as an all-pass. */
  rest: number;
}

/** Solves the low-pass so that the note fades in its time and 4 kHz so much sooner, and tunes what is left. */
function tune(string: PluckedString, pitch: number, fade: number): Loop {
  const step = (turn * pitch) / rate;
  const highStep = (turn * 4000) / rate;
  const kept = 10 ** (-3 / (pitch * fade));
  const keptHigh = 10 ** ((-3 * string.dull) / (pitch * fade));
  const passes = (dull: number, at: number) => (1 - dull) / Math.sqrt(1 - 2 * dull * Math.cos(at) + dull * dull);
  let [low, high] = [0, 0.98];
  for (let i = 0; i < 30; i++) {
    const dull = (low + high) / 2;
    const tooBright = passes(dull, highStep) / passes(dull, step) > keptHigh / kept;
    if (tooBright && kept / passes(dull, step) < 0.99995) low = dull;
    else high = dull;
  }
  const period = rate / pitch - Math.atan2(low * Math.sin(step), 1 - low * Math.cos(step)) / step;
  const length = Math.floor(period - 0.4);
  const over = period - length;
  return {
    dull: low,
    loss: Math.min(0.99995, kept / passes(low, step)),
    length,
    rest: Math.sin(((1 - over) * step) / 2) / Math.sin(((1 + over) * step) / 2),
  };
}

/** The push of the finger: one period, smeared round and without a spike, heard from where it plucks. */
function push(
  { grit, soft, place }: PluckedString,
  length: number,
  pitch: number,
  vel: number,
  bright: number,
  r: () => number,
) {
  const raw = new Float32Array(length);
  for (let i = 0; i < length; i++)
    raw[i] = (i === 0 ? 3 * Math.sqrt(length) * (1 - grit) * 0.3 : 0) + (r() * 2 - 1) * grit;
  const cut = clamp((700 + 5200 * (1 - soft) + pitch * 1.5) * (0.45 + 0.9 * vel) * 2 ** bright, 300, 12000);
  const smooth = Math.exp((-turn * cut) / rate);
  const at = Math.max(1, Math.round(place * length));
  const smearIn = new Float64Array(8);
  const smearOut = new Float64Array(8);
  const out = new Float32Array(length);
  let [first, second] = [0, 0];
  for (let pass = 0; pass < 3; pass++) {
    for (let i = 0; i < length; i++) {
      let value = raw[i]! - 0.95 * raw[(i - at + length) % length]!;
      for (let j = 0; j < 8; j++) {
        const next = -0.72 * value + smearIn[j]! + 0.72 * smearOut[j]!;
        smearIn[j] = value;
        smearOut[j] = next;
        value = next;
      }
      first = value + smooth * (first - value);
      second = first + smooth * (second - first);
      out[i] = second;
    }
  }
  const mean = out.reduce((sum, value) => sum + value / length, 0);
  return out.map(value => value - mean);
}

/** A plucked string: a push that runs round a tuned, damped loop, in a wooden body. */
function pluck(name: string, string: PluckedString, ring: boolean) {
  return (note: string | number, { dur = 1.5, vel = 0.7, seed = 1, bright = 0 }: Touch = {}): Mono => {
    const pitch = hz(note);
    const r = random(`${name}${note}${seed}`);
    const fade = clamp(string.fade * (220 / pitch) ** 0.55, 0.12, 7);
    const seconds = Math.min(fade * 0.85, ring ? 9 : dur + 0.25);
    const { dull, loss, length, rest } = tune(string, pitch, fade);
    const line = push(string, length, pitch, vel, bright, r);
    const out = silence(seconds);
    const held = sec(dur);
    const choked = ring ? 1 : Math.exp(-6.9 / (pitch * 0.12));
    let [place, dulled, last, tuned] = [0, 0, 0, 0];
    for (let i = 0; i < out.length; i++) {
      out[i] = line[place]!;
      dulled = (1 - dull) * line[place]! + dull * dulled;
      tuned = rest * dulled + last - rest * tuned;
      last = dulled;
      line[place] = tuned * loss * (i > held ? choked : 1);
      place = (place + 1) % length;
    }
    return scale(inBody(out, string, seconds, r), vel ** 1.4);
  };
}

function inBody(out: Mono, { body, thump }: PluckedString, seconds: number, r: ReturnType<typeof random>): Mono {
  const start = out.subarray(0, 4000);
  const power = start.reduce((sum, value) => sum + (value * value) / start.length, 0);
  scale(out, 0.17 / Math.sqrt(power || 1));
  for (const [frequency, q, decibels] of body) filter(out, 'peak', frequency, q, decibels);
  const knock = shape(noise(sec(0.09), r), [0, 0], [0.002, 1], [0.09, 0, 4]);
  add(out, filter(knock, 'band', (body[0]?.[0] ?? 100) * 1.3, 2.5), 0, thump * 4);
  return shape(out, [0, 0], [0.0012, 1], [seconds - 0.08, 1], [seconds, 0]);
}

export const guitar = pluck('guitar', guitarString, true);
export const harp = pluck('harp', harpString, true);
export const ukulele = pluck('ukulele', ukuleleString, true);
export const pizzicato = pluck('pizzicato', violinString, true);
export const bass = pluck('bass', bassString, false);
