/** Sounds of nature and of things. Lasting ones (wind, rain, water, fire) close to a loop when the desk beds them. */
import { filter, sweep } from './filters';
import { celesta } from './mallets';
import {
  add,
  type Chance,
  clamp,
  type Mono,
  type NoiseColour,
  noise,
  random,
  rate,
  type Stereo,
  scale,
  sec,
  shape,
  silence,
  silentPair,
  tone,
} from './signal';

const noisePair = (seconds: number, r: Chance, colour: NoiseColour): Stereo => [
  noise(sec(seconds), r, colour),
  noise(sec(seconds), r, colour),
];
const both = ([left, right]: Stereo, change: (channel: Mono) => Mono): Stereo => [change(left), change(right)];

/** Lays a short sound into a stereo one: at seconds, from the left (-1) to the right (1). */
export function put(target: Stereo, sound: Mono, at: number, pan = 0, factor = 1): Stereo {
  const angle = ((pan + 1) * Math.PI) / 4;
  add(target[0], sound, sec(at), factor * Math.cos(angle) * 1.2);
  add(target[1], sound, sec(at), factor * Math.sin(angle) * 1.2);
  return target;
}

/** Carries a sound across the room within its first seconds. */
export function travel([left, right]: Stereo, seconds: number, from = -0.7, to = 0.7): Stereo {
  const angle = (i: number) => ((from + (to - from) * Math.min(1, i / sec(seconds)) + 1) * Math.PI) / 4;
  const middle = left.map((value, i) => (value + right[i]!) / Math.SQRT2);
  return [middle.map((value, i) => value * Math.cos(angle(i))), middle.map((value, i) => value * Math.sin(angle(i)))];
}

/** A value that wanders slowly between 0 and 1 and never jumps; `speed` in changes a second. */
export function wander(r: Chance, speed = 0.3): (seconds: number) => number {
  const values = Array.from({ length: 997 }, () => r());
  return seconds => {
    const place = seconds * speed;
    const index = Math.floor(place);
    const way = place - index;
    const eased = way * way * (3 - 2 * way);
    return values[index % 997]! * (1 - eased) + values[(index + 1) % 997]! * eased;
  };
}

/** Lets a lasting noise breathe and sway from side to side. */
function gusty(sound: Stereo, r: Chance, depth: number, speed: number): Stereo {
  const strength = wander(r, speed);
  const side = wander(r, speed * 0.7);
  const [left, right] = sound;
  for (let i = 0; i < left.length; i++) {
    const now = 1 - depth + depth * strength(i / rate);
    const sway = 0.2 * (side(i / rate) - 0.5);
    left[i]! *= now * (1 + sway);
    right[i]! *= now * (1 - sway);
  }
  return sound;
}

/** Moments that come by chance, so many a second. */
function* moments(seconds: number, dense: number, r: Chance): Generator<number> {
  for (let at = 0; at < seconds; at += -Math.log(1 - r()) / dense) yield at;
}

/** A tiny piece of noise around a pitch. */
function grain(seconds: number, r: Chance, rise: number, fade: number, frequency: () => number, q: () => number): Mono {
  const sound = shape(noise(sec(seconds), r), [0, 0], [rise, 1], [seconds, 0, fade]);
  return filter(sound, 'band', frequency(), q());
}

export function wind(seconds: number, { seed = 1, tone: pitch = 420, gusts = 0.6 } = {}): Stereo {
  const r = random(`wind${seed}`);
  const air = noisePair(seconds, r, 'pink');
  const howl = wander(r, 0.25);
  for (const channel of air) {
    sweep(channel, 'low', at => pitch * (0.6 + 1.1 * howl(at)), 0.7);
    filter(channel, 'high', 110);
  }
  return both(gusty(air, r, gusts, 0.25), channel => scale(channel, 0.8));
}

/** Many small dry touches, in clusters. */
export function leaves(seconds: number, { seed = 1, dense = 90 } = {}): Stereo {
  const r = random(`leaf${seed}`);
  const out = silentPair(seconds);
  const clusters = wander(r, 2.2);
  for (const at of moments(seconds - 0.06, dense, r)) {
    const strength = clusters(at) ** 1.5;
    if (strength < 0.08) continue;
    const length = r.range(0.006, 0.045);
    const touch = grain(
      length,
      r,
      length * 0.25,
      2,
      () => r.range(1400, 4200),
      () => r.range(0.7, 1.6),
    );
    put(out, touch, at, r.range(-0.8, 0.8), strength * r.range(0.2, 0.8));
  }
  return filter(filter(out, 'low', 4600), 'low', 6500);
}

/** One drop in water: a short tone that climbs. */
export function drop(pitch: number, { rise = 1.35, length = 0.09 } = {}): Mono {
  const sound = tone(at => pitch * (1 + (rise - 1) * Math.min(1, at / length)), length * 1.6);
  return shape(sound, [0, 0], [0.003, 1], [length * 1.6, 0, 3.5]);
}

export function rain(seconds: number, { seed = 1, dense = 260, wet = 0.25 } = {}): Stereo {
  const r = random(`rain${seed}`);
  const out = noisePair(seconds, r, 'pink');
  for (const channel of out) scale(filter(filter(channel, 'high', 800), 'low', 3800), 0.3);
  for (const at of moments(seconds - 0.05, dense, r)) {
    const length = r.range(0.003, 0.012);
    const touch = grain(
      length,
      r,
      length * 0.1,
      3,
      () => r.range(1800, 6000),
      () => 1.4,
    );
    put(out, touch, at, r.range(-0.9, 0.9), r.range(0.05, 0.5) ** 1.5);
    if (r() >= wet / 10) continue;
    put(out, drop(r.range(700, 1900), { length: r.range(0.02, 0.05) }), at, r.range(-0.8, 0.8), r.range(0.02, 0.09));
  }
  return filter(out, 'low', 6000);
}

/** A brook, a tap, pouring: many bubbles. */
export function water(seconds: number, { seed = 1, low = 380, high = 1500, dense = 70 } = {}): Stereo {
  const r = random(`water${seed}`);
  const out = noisePair(seconds, r, 'pink');
  for (const channel of out) scale(filter(channel, 'band', (low + high) * 0.7, 0.5), 0.22);
  for (const at of moments(seconds - 0.1, dense, r)) {
    const bubble = drop(low * (high / low) ** r(), { length: r.range(0.015, 0.06), rise: r.range(1.1, 1.5) });
    put(out, bubble, at, r.range(-0.7, 0.7), r.range(0.05, 0.28));
  }
  return out;
}

export function fire(seconds: number, { seed = 1, crackle = 14 } = {}): Stereo {
  const r = random(`fire${seed}`);
  const out = noisePair(seconds, r, 'brown');
  for (const channel of out) scale(filter(channel, 'band', 300, 0.5), 0.45);
  gusty(out, r, 0.5, 2.5);
  for (const at of moments(seconds - 0.05, crackle, r)) {
    const length = r.range(0.002, 0.018);
    const snap = grain(
      length,
      r,
      0.0004,
      4,
      () => r.range(900, 4800),
      () => 1.1,
    );
    put(out, snap, at, r.range(-0.5, 0.5), r.range(0.1, 1) ** 3 * 1.8);
  }
  return out;
}

/** One cricket's call: a few soft pulses. A night field is many of them, far away and not in step. */
export function cricket(pitch = 4300, pulses = 3): Mono {
  const out = silence(pulses * 0.042 + 0.05);
  for (let k = 0; k < pulses; k++) {
    const pulse = tone(at => pitch * (1 - 1.2 * at), 0.03, [1, 0.05]);
    add(out, shape(pulse, [0, 0], [0.012, 1], [0.03, 0, 1.3]), sec(k * 0.042), 0.2 + 0.07 * k);
  }
  return out;
}

/** A small bird's phrase: a motif of gliding whistles, sung once or twice. */
export function bird(r: Chance, { f = 3100, notes = 4 } = {}): Mono {
  const motif = Array.from({ length: notes }, () => ({
    from: f * r.range(0.8, 1.25),
    to: f * r.range(0.8, 1.25),
    length: r.range(0.05, 0.13),
    gap: r.range(0.03, 0.09),
    trill: r() < 0.25,
  }));
  const times = r() < 0.5 ? 2 : 1;
  const out = silence(times * motif.reduce((sum, note) => sum + note.length + note.gap, 0.1) + 0.1);
  let at = 0.01;
  for (const { from, to, length, gap, trill } of Array.from({ length: times }, () => motif).flat()) {
    const glide = (now: number) => from + (to - from) * Math.sin(((Math.PI / 2) * now) / length);
    const shake = (now: number) => (trill ? 1 + 0.05 * Math.sin(2 * Math.PI * 32 * now) : 1);
    const whistle = tone(now => glide(now) * shake(now), length, [1, 0.04]);
    add(out, shape(whistle, [0, 0], [length * 0.3, 1], [length, 0, 1.3]), sec(at), r.range(0.2, 0.35));
    at += length + gap;
  }
  return out;
}

/** Hoo ... hu-hoo. */
export function owl(r: Chance, pitch = 365): Mono {
  const out = silence(2.6);
  const calls = [
    [0, 0.42, 0.3],
    [1, 0.16, 0.2],
    [1.24, 0.62, 0.34],
  ] as const;
  for (const [at, length, strength] of calls) {
    const arch = (now: number) => pitch * (1 + 0.05 * Math.sin(Math.PI * clamp(now / length, 0, 1)));
    const call = tone(arch, length, [1, 0.1, 0.03]);
    add(call, filter(noise(sec(length), r, 'pink'), 'band', pitch * 1.5, 2), 0, 0.18);
    shape(call, [0, 0], [length * 0.3, 1], [length * 0.6, 0.85], [length, 0, 1.2]);
    add(out, call, sec(at), strength);
  }
  return out;
}

/** Air moved by something light. It has no ringing pitch, so it may be played slower or faster. */
export function whoosh(
  seconds: number,
  { seed = 1, from = 500, peak = 2400, to = 700, at = 0.4, q = 1.1 } = {},
): Stereo {
  const r = random(`who${seed}`);
  const pitch = (now: number) =>
    now < seconds * at
      ? from * (peak / from) ** (now / seconds / at)
      : peak * (to / peak) ** ((now / seconds - at) / (1 - at));
  return both(noisePair(seconds, r, 'pink'), channel =>
    shape(filter(sweep(channel, 'band', pitch, q), 'high', 180), [0, 0], [seconds * at, 1, 0.6], [seconds, 0, 1.8]),
  );
}

/** A page turns: a soft sheet of air with fine crackle. */
export function paper(seconds: number, { seed = 1, dense = 220 } = {}): Stereo {
  const r = random(`pap${seed}`);
  const out = whoosh(seconds, { seed, from: 900, peak: 3000, to: 1400, at: 0.5, q: 0.5 });
  for (const at of moments(seconds - 0.02, dense, r)) {
    const length = r.range(0.001, 0.006);
    const crackle = grain(
      length,
      r,
      length * 0.2,
      3,
      () => r.range(1400, 5500),
      () => 1,
    );
    put(out, crackle, at, r.range(-0.3, 0.3), Math.sin((Math.PI * at) / seconds) * r.range(0.1, 0.6));
  }
  return filter(out, 'low', 5200);
}

interface Glitter {
  seed?: number;
  dense?: number;
  vel?: number;
  kind?: typeof celesta;
  /** How high (0 to 1) and how strong the dust is along its way (0 to 1). */
  path?: (way: number) => number;
  fade?: (way: number) => number;
}

/** Notes of a scale scattered like dust. */
export function glitter(seconds: number, notes: readonly string[], options: Glitter = {}): Stereo {
  const { seed = 1, dense = 22, vel = 0.4, kind = celesta, path = way => way } = options;
  const { fade = way => Math.sin(Math.PI * way) } = options;
  const r = random(`gli${seed}`);
  const out = silentPair(seconds + 1.5);
  let side = 1;
  let last = -1;
  for (let at = 0; at < seconds; at += r.range(0.7, 1.3) / dense) {
    const way = at / seconds;
    let index = Math.round(clamp(path(way) + r.gauss(0.07), 0, 1) * (notes.length - 1));
    if (index === last) index = Math.max(0, index - 1);
    last = index;
    side = -side;
    const strength = vel * (0.35 + 0.65 * fade(way)) * r.range(0.7, 1);
    const speck = kind(notes[index]!, { vel: strength, seed: index, bright: -0.5 });
    put(out, speck, at, side * r.range(0.1, 0.7));
  }
  return out;
}
