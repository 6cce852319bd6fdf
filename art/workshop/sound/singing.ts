import { filter } from './filters';
import type { Touch } from './pluck';
import { add, type Chance, clamp, hz, type Mono, noise, random, rate, sec, shape, silence } from './signal';
import { falling, read, waveTable } from './waveTable';

/** A note of a phrase: when it begins, how long it's held, and whether it's bound to the one before. */
export interface Sung {
  note: string | number;
  at?: number;
  dur?: number;
  vel?: number;
  slur?: boolean;
}

export interface Breath {
  seed?: number | string;
  /** How much of the player's vibrato and air is heard: 1 is as usual. */
  vibrato?: number;
  breath?: number;
}

/** An instrument that is blown or bowed. */
interface Voice {
  /** Harmonics at low and at full breath. */
  soft: readonly number[];
  loud: readonly number[];
  /** Seconds to speak and to end. */
  rise: number;
  fall: number;
  vibrato: { speed: number; cents: number; swell: number };
  /** Breath noise: decibels under the tone, at which multiple of it, how narrow. */
  air: { decibels: number; at: number; q: number };
  /** Noise and bend of a fresh start. */
  chiff: number;
  scoop: number;
  body?: readonly (readonly [frequency: number, decibels: number])[];
}

const fluteVoice: Voice = {
  soft: [1, 0.36, 0.16, 0.05, 0.02],
  loud: [1, 0.66, 0.4, 0.2, 0.1, 0.05, 0.02],
  rise: 0.07,
  fall: 0.1,
  vibrato: { speed: 5, cents: 13, swell: 0.1 },
  air: { decibels: -27, at: 4, q: 0.6 },
  chiff: 0.5,
  scoop: 22,
};
const whistleVoice: Voice = {
  soft: [1, 0.14, 0.06, 0.02],
  loud: [1, 0.28, 0.16, 0.05, 0.02],
  rise: 0.035,
  fall: 0.07,
  vibrato: { speed: 5.6, cents: 10, swell: 0.06 },
  air: { decibels: -27, at: 1, q: 4 },
  chiff: 0.6,
  scoop: 35,
};
const clarinetVoice: Voice = {
  soft: [1, 0.015, 0.22, 0.015, 0.05],
  loud: [1, 0.04, 0.52, 0.05, 0.3, 0.06, 0.14, 0.05, 0.06, 0.03],
  rise: 0.045,
  fall: 0.08,
  vibrato: { speed: 4.8, cents: 4, swell: 0.03 },
  air: { decibels: -38, at: 3, q: 1 },
  chiff: 0.2,
  scoop: 12,
};
const oboeVoice: Voice = {
  soft: [0.6, 1, 0.7, 0.3, 0.15, 0.06],
  loud: [0.55, 0.9, 1, 0.7, 0.4, 0.3, 0.2, 0.12, 0.08, 0.05],
  rise: 0.05,
  fall: 0.07,
  vibrato: { speed: 5.2, cents: 12, swell: 0.08 },
  air: { decibels: -42, at: 4, q: 1 },
  chiff: 0.2,
  scoop: 15,
  body: [
    [1150, 3],
    [3000, 4],
  ],
};
const hornVoice: Voice = {
  soft: [1, 0.35, 0.12, 0.04],
  loud: [1, 0.85, 0.6, 0.42, 0.28, 0.18, 0.1, 0.06, 0.04],
  rise: 0.07,
  fall: 0.12,
  vibrato: { speed: 4.6, cents: 3, swell: 0.02 },
  air: { decibels: -40, at: 2, q: 1 },
  chiff: 0.3,
  scoop: 25,
};
const trumpetVoice: Voice = {
  soft: [1, 0.7, 0.45, 0.25, 0.12, 0.06],
  loud: [0.8, 1, 0.95, 0.8, 0.62, 0.48, 0.35, 0.26, 0.18, 0.12, 0.08, 0.05],
  rise: 0.03,
  fall: 0.07,
  vibrato: { speed: 5.2, cents: 8, swell: 0.04 },
  air: { decibels: -42, at: 3, q: 1 },
  chiff: 0.3,
  scoop: 30,
};
const violinVoice: Voice = {
  soft: falling(14, 1.35),
  loud: falling(20, 1, harmonic => (harmonic % 5 ? 1 : 0.5)),
  rise: 0.1,
  fall: 0.16,
  vibrato: { speed: 5.5, cents: 15, swell: 0.07 },
  air: { decibels: -38, at: 5, q: 0.7 },
  chiff: 0.3,
  scoop: 12,
  body: [
    [290, 3],
    [500, 3],
    [2600, 3],
    [7000, -6],
  ],
};
const celloVoice: Voice = {
  soft: falling(16, 1.3),
  loud: falling(24, 1, harmonic => (harmonic % 6 ? 1 : 0.5)),
  rise: 0.12,
  fall: 0.2,
  vibrato: { speed: 5, cents: 13, swell: 0.06 },
  air: { decibels: -38, at: 6, q: 0.7 },
  chiff: 0.3,
  scoop: 12,
  body: [
    [110, 2],
    [230, 3],
    [600, 2],
    [5000, -7],
  ],
};

interface PhraseNote extends Required<Omit<Sung, 'note'>> {
  pitch: number;
}

/** How strong and how high the line is at each moment, and the noise of its starts. */
interface Line {
  strength: Mono;
  pitch: Mono;
  chiff: Mono;
}

const turn = 2 * Math.PI;
const eased = (way: number) => 0.5 - 0.5 * Math.cos(Math.PI * way);
const bound = (note: PhraseNote | undefined, before: PhraseNote | undefined): boolean =>
  Boolean(note && before && note.slur && note.at - (before.at + before.dur) < 0.04);

/** Draws one note into the line: how it speaks, swells, wavers and ends. */
function sing(voice: Voice, line: Line, notes: PhraseNote[], index: number, vibrato: number, r: Chance): void {
  const note = notes[index]!;
  const last = notes[index - 1];
  const next = notes[index + 1];
  const slurred = bound(note, last);
  const goesOn = bound(next, note);
  const start = sec(note.at);
  const end = goesOn ? sec(next!.at) : Math.min(line.pitch.length, sec(note.at + note.dur + voice.fall * 1.6));
  const held = sec(note.dur);
  const from = slurred ? line.strength[start - 1] || 0 : 0;
  const rise = sec(slurred ? 0.05 : voice.rise * (1.5 - 0.8 * note.vel));
  const fall = sec(voice.fall) * 1.6;
  const drift = r.range(-3, 3);
  const late = r.range(0.18, 0.32);
  const bend = slurred ? 1200 * Math.log2(last!.pitch / note.pitch) : 0;
  let phase = r() * turn;
  for (let i = start; i < end; i++) {
    const t = i - start;
    const seconds = t / rate;
    const full = note.vel * (1 + 0.1 * Math.sin(Math.PI * Math.min(1, t / Math.max(held, 1))));
    let strength = from + (full - from) * eased(Math.min(1, t / rise));
    if (slurred && t < sec(0.06)) strength *= 1 - 0.22 * Math.sin((Math.PI * t) / sec(0.06));
    if (!goesOn && t > held) strength *= 1 - eased(Math.min(1, (t - held) / fall));
    phase += (turn * voice.vibrato.speed * (1 + 0.05 * Math.sin(seconds * 2.1 + drift))) / rate;
    const waver = Math.sin(phase) * clamp((seconds - late) / 0.5, 0, 1) * vibrato;
    const glide = slurred ? bend * Math.max(0, 1 - t / sec(0.028)) ** 2 : -voice.scoop * Math.exp(-seconds / 0.03);
    line.strength[i] = strength * (1 + waver * voice.vibrato.swell);
    line.pitch[i] = note.pitch * 2 ** ((drift + waver * voice.vibrato.cents + glide) / 1200);
  }
  if (slurred) return;
  const chiff = shape(noise(sec(0.07), r), [0, 0], [0.012, 1], [0.07, 0, 2]);
  add(line.chiff, filter(chiff, 'band', note.pitch * 2.5, 1.5), start, voice.chiff * note.vel * 0.07);
}

/** Noise of the breath, at the loudness that the voice wants. */
function airOf({ air }: Voice, length: number, pitch: number, r: Chance): Mono {
  const breath = filter(noise(length, r, 'pink'), 'band', clamp(pitch * air.at, 300, 7000), air.q);
  const power = breath.reduce((sum, value) => sum + (value * value) / length, 0);
  const level = (10 ** (air.decibels / 20) * 0.134) / Math.sqrt(power);
  return breath.map(value => value * level);
}

/** A blown or bowed instrument plays a note, or a whole phrase in one breath. */
function voiced(name: string, voice: Voice) {
  return (phrase: string | number | readonly Sung[], options: Breath & Touch = {}): Mono => {
    const { seed = 1, vibrato = 1, breath = 1 } = options;
    const r = random(`${name}${seed}`);
    const sung: readonly Sung[] = typeof phrase === 'object' ? phrase : [{ ...options, note: phrase }];
    const notes = sung.map(({ note, at = 0, dur = 1, vel = 0.6, slur = true }) => {
      return { at, dur, vel, slur, pitch: hz(note) };
    });
    const out = silence(Math.max(...notes.map(note => note.at + note.dur)) + voice.fall * 2 + 0.05);
    const line = { strength: out.slice(), pitch: out.slice(), chiff: out.slice() };
    notes.forEach((_, i) => {
      sing(voice, line, notes, i, vibrato, r);
    });
    const middle = notes.reduce((sum, note) => sum + note.pitch, 0) / notes.length;
    const air = airOf(voice, out.length, middle, r);
    let [soft, loud]: Mono[] = [];
    let [phase, seen] = [0, 0];
    for (let i = 0; i < out.length; i++) {
      const pitch = line.pitch[i];
      if (!pitch) continue;
      if (Math.abs(pitch - seen) > seen * 0.02) {
        soft = waveTable(voice.soft, pitch);
        loud = waveTable(voice.loud, pitch);
        seen = pitch;
      }
      phase = (phase + pitch / rate) % 1;
      const strength = line.strength[i]!;
      const quiet = read(soft!, phase);
      const tone = quiet + clamp(strength * 1.15 - 0.1, 0, 1) * (read(loud!, phase) - quiet);
      out[i] = strength ** 1.25 * tone * 0.19 + air[i]! * strength * breath;
    }
    add(out, line.chiff, 0, breath);
    for (const [frequency, decibels] of voice.body ?? []) {
      const shelf = frequency > 4500;
      filter(out, shelf ? 'highshelf' : 'peak', frequency, shelf ? 0.7 : 1.6, decibels);
    }
    return out;
  };
}

export const flute = voiced('flute', fluteVoice);
export const whistle = voiced('whistle', whistleVoice);
export const clarinet = voiced('clarinet', clarinetVoice);
export const oboe = voiced('oboe', oboeVoice);
export const horn = voiced('horn', hornVoice);
export const trumpet = voiced('trumpet', trumpetVoice);
export const violin = voiced('violin', violinVoice);
export const cello = voiced('cello', celloVoice);
