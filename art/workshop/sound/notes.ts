import { type Chord, chord } from './chords';
import { isDrum, isSinger } from './instruments';
import type { Part, Section, Song } from './Song';
import { type Chance, clamp, keyOf, random } from './signal';

/** A note of the score: when and how long in beats, and how it is really played, in seconds. */
export interface Note {
  key: number;
  beat: number;
  beats: number;
  /** Cut short, so that it isn't bound to the next. */
  short: boolean;
  /** Its place within a chord struck at once. */
  rank: number;
  vel: number;
  at: number;
  dur: number;
}

export interface PlacedChord extends Chord {
  beat: number;
  beats: number;
}

export interface Score {
  parts: Record<string, Note[]>;
  chords: PlacedChord[];
  /** Seconds. */
  length: number;
  bars: number;
}

interface Step {
  sign: string;
  /** Shares of the bar. */
  at: number;
  length: number;
}

/** A bar is shared out evenly among its steps; `[a b]` shares out one step. */
function stepsOf(bar: string, at = 0, length = 1): Step[] {
  const items = bar.match(/\[[^\]]*\]|\S+/g) ?? [];
  const share = length / items.length;
  return items.flatMap((item, i) => {
    const start = at + (i * length) / items.length;
    return item.startsWith('[') ? stepsOf(item.slice(1, -1), start, share) : [{ sign: item, at: start, length: share }];
  });
}

/** Writes a song out: every note with its beat, seconds, strength and chord. */
export function scoreOf(song: Song): Score {
  const parts: Record<string, Note[]> = Object.fromEntries(Object.keys(song.parts).map(name => [name, []]));
  const chords: PlacedChord[] = [];
  const beatLengths: number[] = [];
  let bar = 0;
  for (const section of song.form.map(name => song.sections[name]!)) {
    const harmony = section.lines.chords ?? [];
    beatLengths.push(...lengthsOfBeats(song, harmony.length * song.beats));
    writeChords(chords, harmony, bar, song.beats);
    for (const [name, bars] of Object.entries(section.lines)) {
      const part = song.parts[name];
      if (part) parts[name]?.push(...writeLine({ song, section, part, bars, chords, bar, count: harmony.length }));
    }
    bar += harmony.length;
  }
  const r = random(`${song.title}${song.seed}`);
  const time = clock(beatLengths);
  for (const [name, notes] of Object.entries(parts)) perform(notes, song.parts[name]!, song, time, r);
  return { parts, chords, length: time(beatLengths.length), bars: bar };
}

/** Before the next section the song takes a breath. */
function lengthsOfBeats({ tempo, breathe }: Song, count: number): number[] {
  return Array.from({ length: count }, (_, beat) => {
    const slower = beat >= count - 2 ? (beat - count + 3) / 2 : 0;
    return (60 / tempo) * (1 + breathe * slower);
  });
}

/** Seconds at a beat. */
function clock(beatLengths: number[]): (beat: number) => number {
  const starts = [0];
  for (const length of beatLengths) starts.push(starts.at(-1)! + length);
  return beat => {
    const whole = Math.min(beatLengths.length - 1, Math.floor(beat));
    return (starts[whole] ?? 0) + (beat - whole) * (beatLengths[whole] ?? 0);
  };
}

function writeChords(chords: PlacedChord[], bars: string[], first: number, beats: number): void {
  bars.forEach((bar, i) => {
    for (const { sign, at, length } of stepsOf(bar)) {
      const last = chords.at(-1);
      if (sign !== '-') chords.push({ ...chord(sign), beat: (first + i + at) * beats, beats: length * beats });
      else if (last) last.beats += length * beats;
    }
  });
}

interface Line {
  song: Song;
  section: Section;
  part: Part;
  bars: string[];
  chords: PlacedChord[];
  /** The bar at which the section begins, and how many it has. */
  bar: number;
  count: number;
}

function writeLine({ song, section, part, bars, chords, bar, count }: Line): Note[] {
  const notes: Note[] = [];
  let open: Note[] = [];
  for (let i = 0; i < count; i++) {
    for (const step of stepsOf(bars[i % bars.length] ?? '')) {
      const beat = (bar + i + step.at) * song.beats;
      const beats = step.length * song.beats;
      const vel = section.from + ((section.to - section.from) * (i + step.at)) / count;
      if (step.sign === '.') open = [];
      else if (step.sign === '-') for (const note of open) note.beats += beats;
      else if (step.sign === '=') {
        open = [];
        notes.push(...heldChords(part, chords, beat, beats, vel));
      } else {
        open = struck(step.sign, part, chordAt(chords, beat), { beat, beats, vel });
        notes.push(...open);
      }
    }
  }
  return notes;
}

const chordAt = (chords: PlacedChord[], beat: number) => chords.findLast(chord => chord.beat <= beat + 0.001);

type Timing = Pick<Note, 'beat' | 'beats' | 'vel'>;
const noteOf = (key: number, rank: number, timing: Timing, short = false): Note => ({
  key,
  rank,
  short,
  ...timing,
  at: 0,
  dur: 0,
});

/** `=`: the chord itself, struck anew whenever it changes. */
function heldChords(part: Part, chords: PlacedChord[], beat: number, beats: number, vel: number): Note[] {
  const current = chordAt(chords, beat);
  const end = beat + beats;
  return chords
    .filter(chord => chord === current || (chord.beat + 0.001 >= beat && chord.beat < end - 0.001))
    .flatMap(chord => {
      const start = Math.max(beat, chord.beat);
      const timing = { beat: start, beats: Math.min(end, chord.beat + chord.beats) - start, vel };
      return tonesOf(chord, part, 3)
        .slice(0, part.voices)
        .map((key, rank) => noteOf(key, rank, timing));
    });
}

/** A written step: `C5+E5`, `x` the whole chord, `1 2 3` its tones, `R T F` root, third, fifth; then `! , '`. */
function struck(written: string, part: Part, harmony: Chord | undefined, { beat, beats, vel }: Timing): Note[] {
  const [, sign = '', marks = ''] = /^(.*?)([!,']*)$/.exec(written) ?? [];
  const stress = marks.includes('!') ? 1.25 : marks.includes(',') ? 0.72 : 1;
  const short = marks.includes("'");
  const timing = { beat, beats: short ? beats * 0.45 : beats, vel: clamp(vel * stress, 0.1, 1) };
  return sign
    .split('+')
    .flatMap(name => keysOf(name, part, harmony))
    .map((key, rank) => noteOf(key, rank, timing, short));
}

function keysOf(name: string, part: Part, harmony: Chord | undefined): number[] {
  if (isDrum(part.instrument)) return [60];
  if (!/^(x|\d+|[RFT])$/.test(name)) return [keyOf(name)];
  if (!harmony) throw new Error(`"${name}" stands under no chord`);
  const { bass, tones } = harmony;
  if (name === 'x') return tonesOf(harmony, part, 3).slice(0, part.voices);
  if (name === 'R') return [above(bass, part)];
  if (name === 'F') return [above(tones[2] ?? tones[1]!, part)];
  if (name === 'T') return [above(tones[1]!, part)];
  return tonesOf(harmony, part, 2).slice(Number(name) - 1, Number(name));
}

function above(step: number, { from }: Part): number {
  const lowest = keyOf(from);
  return lowest + ((((step - lowest) % 12) + 12) % 12);
}

/**
 * The chord's notes upwards from the part's lowest, so that voices move little from chord to chord. Broken chords leave
 * out half steps, held ones all seconds: close notes down there only make mud.
 */
function tonesOf({ tones }: Chord, { from }: Part, apart: number): number[] {
  const keys: number[] = [];
  for (let key = keyOf(from); keys.length < 16; key++) {
    const last = keys.at(-1);
    if (tones.includes(key % 12) && (last === undefined || key - last >= apart)) keys.push(key);
  }
  return keys;
}

/** Beats become seconds, with the looseness of hands. Breath and bow begin a little early, since they speak slowly. */
function perform(notes: Note[], part: Part, song: Song, time: (beat: number) => number, r: Chance): void {
  notes.sort((a, b) => a.beat - b.beat || a.key - b.key);
  const middle = notes.reduce((sum, note) => sum + note.key, 0) / (notes.length || 1);
  const swung = (beat: number) => time(Math.abs((beat % 1) - 0.5) < 0.01 ? beat + song.swing * 0.167 : beat);
  const late = new Map<number, number>();
  for (const note of notes) {
    if (!late.has(note.beat)) late.set(note.beat, clamp(r.gauss(0.006), -0.014, 0.014) * song.loose);
    const behind =
      (late.get(note.beat) ?? 0) - (isSinger(part.instrument) ? 0.03 : 0) + (part.lag + note.rank * part.roll) / 1000;
    const weight = note.beat % song.beats < 0.01 ? 1.06 : note.beat % 1 < 0.01 ? 1 : 0.92;
    const height = 1 + clamp((note.key - middle) * 0.008, -0.1, 0.1);
    note.at = Math.max(0, swung(note.beat) + behind);
    note.dur = Math.max(0.05, swung(note.beat + note.beats) - swung(note.beat));
    note.vel = clamp(note.vel * weight * (1 + r.gauss(0.05) * song.loose) * height, 0.08, 1);
  }
}
