/** Reads a song like homework: where voices rub, leap or leave the chord, and how the parts are balanced. */
import { isDrum, isSinger } from './instruments';
import { wholeLoudness } from './loudness';
import { type Note, type PlacedChord, scoreOf } from './notes';
import { playPart } from './playSong';
import type { Song } from './Song';

const letters = ['C', 'C#', 'D', 'Eb', 'E', 'F', 'F#', 'G', 'Ab', 'A', 'Bb', 'B'];
const nameOf = (key: number) => `${letters[key % 12]}${Math.floor(key / 12) - 1}`;

interface Voice {
  name: string;
  notes: Note[];
}

export function marksOn(song: Song): string[] {
  const { parts, chords, bars } = scoreOf(song);
  const voices = Object.entries(parts)
    .filter(([name, notes]) => notes.length && !isDrum(song.parts[name]?.instrument ?? ''))
    .map(([name, notes]) => ({ name, notes }));
  const place = (beat: number) =>
    `bar ${Math.floor(beat / song.beats) + 1} beat ${+((beat % song.beats) + 1).toFixed(1)}`;
  const marks = [
    ...voices.map(voice => describe(voice, bars * song.beats)),
    ...voices.filter(({ name }) => isSinger(song.parts[name]?.instrument ?? '')).flatMap(voice => leaps(voice, place)),
    ...voices.flatMap(voice => strangers(voice, chords, song.beats / 2, place)),
    ...voices.flatMap(voice => voices.filter(other => other !== voice).flatMap(other => rubs(voice, other, place))),
  ];
  return [...new Set(marks)];
}

function describe({ name, notes }: Voice, beats: number): string {
  const keys = notes.map(note => note.key);
  const sounding = new Set(
    notes.flatMap(note => Array.from({ length: Math.ceil(note.beats) }, (_, i) => Math.floor(note.beat + i))),
  );
  const range = `${nameOf(Math.min(...keys))} to ${nameOf(Math.max(...keys))}`;
  return `${name.padEnd(10)} ${range}, ${notes.length} notes, sounds in ${Math.round((100 * sounding.size) / beats)}% of the beats`;
}

type Place = (beat: number) => string;

const leaps = ({ name, notes }: Voice, place: Place) =>
  notes.flatMap((note, i) => {
    const next = notes[i + 1];
    const leap = next && next.beat !== note.beat && Math.abs(next.key - note.key) > 12;
    return leap ? [`  leap over an octave: ${name} ${place(next.beat)}`] : [];
  });

const strangers = ({ name, notes }: Voice, chords: PlacedChord[], long: number, place: Place) =>
  notes.flatMap(note => {
    const chord = chords.findLast(({ beat }) => beat <= note.beat + 0.01);
    if (!chord || note.beats < long || [...chord.tones, chord.bass].includes(note.key % 12)) return [];
    return [`  long ${nameOf(note.key)} is not in ${chord.name}: ${name} ${place(note.beat)}`];
  });

const rubs = (voice: Voice, other: Voice, place: Place) =>
  voice.notes.flatMap(low =>
    other.notes.flatMap(high => {
      const start = Math.max(low.beat, high.beat);
      const beats = Math.min(low.beat + low.beats, high.beat + high.beats) - start;
      if (![1, 13].includes(high.key - low.key) || beats < 1) return [];
      const where = `${voice.name} and ${other.name}, ${place(start)}`;
      return [`  ${nameOf(low.key)} rubs against ${nameOf(high.key)} for ${beats} beats: ${where}`];
    }),
  );

/** Decibels of each part under the loudest: the tune on top, the rest 4 or more below. */
export function balanceOf(song: Song): string {
  const loudness = Object.keys(song.parts)
    .map(name => ({ name, level: wholeLoudness(playPart(song, name)) }))
    .filter(({ level }) => level > -69)
    .sort((a, b) => b.level - a.level);
  const top = loudness[0]?.level ?? 0;
  return `balance    ${loudness.map(({ name, level }) => `${name} ${(level - top).toFixed(0)}`).join('   ')}`;
}
