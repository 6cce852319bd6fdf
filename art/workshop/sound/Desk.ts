import { type Family, loudnessFor, rulesOf } from './families';
import { filter } from './filters';
import { limit } from './limiter';
import { momentLoudness, wholeLoudness } from './loudness';
import { type Room, reverb } from './reverb';
import { add, env, gainOf, type Mono, rate, type Sound, type Stereo, scale, sec, silentPair } from './signal';

/** Where and how a sound lies on the desk. */
export interface Placing {
  /** Seconds from the start. */
  at?: number;
  /** Decibels. */
  gain?: number;
  /** Left -1, right 1. */
  pan?: number;
  /** How much is heard as space, 0 to 1. */
  room?: number;
  hall?: number;
}

export interface Finish {
  family?: Family;
  /** At which the game plays it; the file makes up for it. */
  volume?: number;
  loop?: boolean;
  /** Tape, 0 to 1: quiet stays as it is, loud peaks get round. */
  warm?: number;
  /** Seconds to fade at the end. */
  fade?: number;
  /** Hertz under which nothing is kept. */
  low?: number;
  /** Decibels more or less around 500 Hz, where most instruments crowd, and above 3 kHz. */
  body?: number;
  air?: number;
}

const ceiling = -2; // dB true peak: encoding adds up to 1
const loopGrain = 294; // samples that are a whole number at 48 kHz too
/** Samples of a loop that shall last so long. */
export const loopLength = (seconds: number) => Math.round(sec(seconds) / loopGrain) * loopGrain;
const isStereo = (sound: Sound): sound is Stereo => Array.isArray(sound);

/** The mixing desk: lays sounds on a timeline, sends some into a room, and finishes them by the family's rules. */
export class Desk {
  private readonly buses: Record<'dry' | Room, Stereo>;
  private readonly played = new Set<Room>();

  constructor(
    readonly length: number,
    tail = 3,
  ) {
    const bus = () => silentPair(length + tail);
    this.buses = { dry: bus(), room: bus(), hall: bus() };
  }

  /** All that lies here, without the rooms. */
  get dry(): Stereo {
    return this.buses.dry;
  }

  add(sound: Sound, { at = 0, gain = 0, pan = 0, room = 0, hall = 0 }: Placing = {}): this {
    const level = gainOf(gain);
    const angle = ((pan + 1) * Math.PI) / 4;
    const sides: Stereo = isStereo(sound) ? sound : [sound, sound];
    const levels = isStereo(sound)
      ? [Math.min(1, 1 - pan), Math.min(1, 1 + pan)]
      : [Math.cos(angle) * Math.SQRT2, Math.sin(angle) * Math.SQRT2];
    const send = (bus: Stereo, share: number) =>
      bus.forEach((channel, side) => {
        add(channel, sides[side]!, sec(at), level * levels[side]! * share);
      });
    send(this.buses.dry, 1);
    for (const [name, share] of [
      ['room', room],
      ['hall', hall],
    ] as const) {
      if (!share) continue;
      this.played.add(name);
      send(this.buses[name], share);
    }
    return this;
  }

  /** A lasting noise for a loop, `over` seconds longer than it: the end melts into the start. */
  bed(sound: Stereo, { over = 3, ...placing }: Placing & { over?: number } = {}): this {
    const length = sec(this.length);
    const melt = sec(over);
    const closed = (channel: Mono) => {
      const out = channel.slice(0, length + melt);
      for (let i = 0; i < melt; i++) {
        const angle = ((Math.PI / 2) * i) / melt;
        out[i]! *= Math.sin(angle);
        out[length + i]! *= Math.cos(angle);
      }
      return out;
    };
    return this.add([closed(sound[0]), closed(sound[1])], placing);
  }

  /** Mixes, closes or fades, and sets the loudness that the family wants. */
  finish({ family = 'fx', volume, loop = false, warm = 0.25, fade, low = 60, body = 0, air = 0 }: Finish = {}): Stereo {
    const mix = this.buses.dry;
    for (const room of this.played) {
      const [left, right] = reverb(room, this.buses[room]);
      add(mix[0], left);
      add(mix[1], right);
    }
    filter(mix, 'high', low, 0.6);
    if (body) filter(mix, 'peak', 500, 0.5, body);
    if (air) filter(mix, 'highshelf', 2800, 0.6, air);
    const cut = (channel: Mono) => (loop ? this.closed(channel) : this.ended(channel, fade));
    const out: Stereo = [cut(mix[0]), cut(mix[1])];
    const { measure } = rulesOf(family);
    const target = loudnessFor(family, volume);
    const missing = () => target - (measure === 'whole' ? wholeLoudness(out, loop) : momentLoudness(out));
    const setLoudness = () => {
      const gain = gainOf(missing());
      for (const channel of out) scale(channel, gain);
    };
    setLoudness();
    if (warm) tape(out, warm);
    if (!loop) centre(out);
    setLoudness();
    for (let round = 0; round < 3; round++) {
      limit(out, ceiling, loop);
      if (Math.abs(missing()) < 0.3) break;
      setLoudness();
    }
    limit(out, ceiling, loop);
    if (!loop) return out;
    return calmStart(out, family === 'ambience' ? this.length : 0.06);
  }

  /** What rings on after the end rings into the start. */
  private closed(channel: Mono): Mono {
    const length = loopLength(this.length);
    const out = channel.slice(0, length);
    for (let i = length; i < channel.length; i++) out[i % length]! += channel[i]!;
    return out;
  }

  private ended(channel: Mono, fade = Math.min(0.25, this.length * 0.3)): Mono {
    const { length } = this;
    const level = env(sec(length), [0, 1], [length - fade, 1], [length - 0.004, 0, 1.6], [length, 0]);
    return level.map((value, i) => channel[i]! * value * Math.min(1, i / 44));
  }
}

/** Rounds loud peaks as tape does, in place. */
export function tape(sound: Stereo, amount = 0.3): Stereo {
  const drive = 0.4 + 2 * amount;
  for (const channel of sound)
    for (let i = 0; i < channel.length; i++) channel[i] = Math.tanh(channel[i]! * drive) / drive;
  return sound;
}

/** Two slow voices beside the sound; for pads, guitars and bells. */
export function chorus(sound: Sound, { depth = 0.0022, speed = 0.45, mix = 0.35 } = {}): Stereo {
  const [left, right] = isStereo(sound) ? sound : [sound, sound];
  const beside = (source: Mono, phase: number) =>
    source.map((value, i) => {
      const place = i - rate * (0.011 + depth * Math.sin((2 * Math.PI * speed * i) / rate + phase));
      const index = Math.floor(place);
      if (index < 1) return value;
      const voice = source[index]! + (place - index) * (source[index + 1]! - source[index]!);
      return value * (1 - mix * 0.4) + mix * voice;
    });
  return [beside(left, 0), beside(right, 2.1)];
}

/** Takes a constant offset away. */
function centre(sound: Stereo): void {
  for (const channel of sound) {
    const mean = channel.reduce((sum, value) => sum + value / channel.length, 0);
    if (Math.abs(mean) > 1e-5) filter(channel, 'high', 20);
  }
}

/**
 * Lets a loop begin in a calm instant, as players are least sure of the first and last samples, and beside lively
 * ones: their highs hide the small errors that a codec leaves at the seam.
 */
function calmStart(sound: Stereo, range: number): Stereo {
  const { length } = sound[0];
  const near = 1200;
  const first = Math.max(0, length - sec(range));
  const power = new Float64Array(length - first + 2 * near + 1); // sums from `first - near` on
  const highs = new Float64Array(power.length);
  for (const channel of sound) {
    let [sumOfPower, sumOfHighs] = [0, 0];
    const at = (i: number) => channel[(first - near + i + length) % length]!;
    let [last, before, oldest] = [at(-1), at(-2), at(-3)];
    for (let i = 1; i < power.length; i++) {
      const value = at(i - 1);
      sumOfPower += value ** 2;
      sumOfHighs += (value - 3 * last + 3 * before - oldest) ** 2;
      power[i]! += sumOfPower;
      highs[i]! += sumOfHighs;
      [last, before, oldest] = [value, last, before];
    }
  }
  const around = (sums: Float64Array, i: number, width: number) =>
    sums[i - first + near + width]! - sums[i - first + near - width]!;
  let [calmest, start] = [Number.POSITIVE_INFINITY, 0];
  for (let i = first; i < length; i++) {
    const unrest = (around(power, i, 40) + 8 * around(power, i, 5)) / around(highs, i, near);
    if (unrest >= calmest) continue;
    calmest = unrest;
    start = i;
  }
  const turned = (channel: Mono) => {
    const out = new Float32Array(length);
    out.set(channel.subarray(start));
    out.set(channel.subarray(0, start), length - start);
    return out;
  };
  return [turned(sound[0]), turned(sound[1])];
}
