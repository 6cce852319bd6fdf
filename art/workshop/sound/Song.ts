import { type Family, families } from './families';
import { type Instrument, isPlayer, isSinger } from './instruments';

/** An instrument's place in the band. */
export interface Part {
  instrument: Instrument;
  /** Decibels; left -100 to right 100; shares of hall, room and chorus from 0 to 1. */
  gain: number;
  pan: number;
  hall: number;
  room: number;
  chorus: number;
  /** The lowest note for chord tones, and how many of them a held chord has. */
  from: string;
  voices: number;
  /** Milliseconds between the notes of a chord, and behind the beat. */
  roll: number;
  lag: number;
}

export interface Section {
  /** How strongly it's played at its start and end. */
  from: number;
  to: number;
  /** For each part and for `chords` the bars, as written. */
  lines: Record<string, string[]>;
}

/** A song as its text tells it. */
export interface Song {
  title: string;
  tempo: number;
  beats: number;
  /** Shares: of a swung eighth, and of slowing down before a new section. */
  swing: number;
  breathe: number;
  /** Human timing, 1 is natural. */
  loose: number;
  air: number;
  seed: number;
  family: Family;
  /** At which the game plays it. */
  volume: number;
  loop: boolean;
  quality?: number;
  /** Seconds, for a jingle; else as long as its bars. */
  length?: number;
  parts: Record<string, Part>;
  sections: Record<string, Section>;
  form: string[];
}

const loudness: Record<string, number> = { pp: 0.32, p: 0.42, mp: 0.52, mf: 0.62, f: 0.74, ff: 0.88 };
const plainPart = { gain: 0, pan: 0, hall: 0.2, room: 0, chorus: 0, from: 'C4', voices: 4, roll: 0, lag: 0 };

const isFamily = (name: string): name is Family => Object.hasOwn(families, name);

function number(text: string): number {
  const value = text.endsWith('%') ? Number(text.slice(0, -1)) / 100 : Number(text);
  if (text === '' || Number.isNaN(value)) throw new Error(`"${text}" is no number`);
  return value;
}

/** What the song's own settings are called, and how their words are read. */
const settings: Record<string, (song: Song, text: string) => void> = {
  title: (song, text) => {
    song.title = text;
  },
  family: (song, text) => {
    if (!isFamily(text)) throw new Error(`no family ${text}`);
    song.family = text;
  },
  loop: (song, text) => {
    song.loop = text === 'yes';
  },
  form: (song, text) => {
    song.form = text.split(/\s+/);
  },
  key: () => {}, // for the reader
  formats: () => {}, // read where the files are planned
};
for (const name of [
  'tempo',
  'beats',
  'swing',
  'breathe',
  'loose',
  'air',
  'seed',
  'quality',
  'length',
  'volume',
] as const) {
  settings[name] = (song, text) => {
    song[name] = number(text);
  };
}

/** Reads a song's text; mistakes are told with their line. */
export function readSong(text: string): Song {
  const song: Song = {
    title: '',
    tempo: 90,
    beats: 4,
    swing: 0,
    breathe: 0,
    loose: 1,
    air: 1.5,
    seed: 1,
    family: 'music',
    volume: 1,
    loop: false,
    parts: {},
    sections: {},
    form: [],
  };
  let block: Section | 'parts' | undefined;
  text.split('\n').forEach((full, i) => {
    const line = full.replace(/(^|\s)\/\/.*$/, '').trimEnd();
    if (!line.trim()) return;
    try {
      if (!/^\s/.test(line)) block = readHead(song, line);
      else if (block === 'parts') readPart(song, line.trim());
      else if (block) readLine(song, block, line.trim());
      else throw new Error('belongs to no section');
    } catch (error) {
      throw new Error(`line ${i + 1}, "${line.trim()}": ${error instanceof Error ? error.message : error}`);
    }
  });
  if (!song.form.length) song.form = Object.keys(song.sections);
  const stranger = song.form.find(name => !song.sections[name]);
  if (stranger) throw new Error(`form: no section ${stranger}`);
  return song;
}

/** A line that isn't indented: a setting, or the head of the parts or of a section. */
function readHead(song: Song, line: string): Section | 'parts' | undefined {
  const [word = '', ...rest] = line.split(/\s+/);
  if (word === 'parts') return 'parts';
  const set = settings[word];
  if (!set) return readSection(song, line);
  set(song, rest.join(' '));
  return undefined;
}

/** Such as `B = A  p < mf`: takes the lines of A, and grows louder. */
function readSection(song: Song, line: string): Section {
  const found = /^(\S+)(?:\s*=\s*(\S+))?\s*(pp|p|mp|mf|f|ff)?(?:\s*[<>]\s*(pp|p|mp|mf|f|ff))?$/.exec(line);
  if (!found) throw new Error('not understood');
  const [, name = '', model, from = 'mp', to = from] = found;
  if (model && !song.sections[model]) throw new Error(`no section ${model}`);
  const lines = model ? { ...song.sections[model]?.lines } : {};
  const section = { from: loudness[from] ?? 0, to: loudness[to] ?? 0, lines };
  song.sections[name] = section;
  return section;
}

function readPart(song: Song, line: string): void {
  const [name = '', instrument = '', ...words] = line.split(/\s+/);
  if (!isSinger(instrument) && !isPlayer(instrument)) throw new Error(`no instrument ${instrument}`);
  const part: Part = { instrument, ...plainPart };
  for (let i = 0; i < words.length; i += 2) {
    const [setting = '', value = ''] = words.slice(i, i + 2);
    if (setting === 'from') part.from = value;
    else if (setting in plainPart) part[setting as Exclude<keyof typeof plainPart, 'from'>] = number(value);
    else throw new Error(`no setting ${setting}`);
  }
  song.parts[name] = part;
}

/** `flute | C5 - D5 . |`, or `flute + | … |` to go on; `%` repeats the bar before. */
function readLine(song: Song, { lines }: Section, line: string): void {
  const [name = '', sign] = line.split(/\s+/);
  if (name !== 'chords' && !song.parts[name]) throw new Error(`no part ${name}`);
  const bars = line
    .slice(line.indexOf('|') + 1)
    .replace(/\|\s*$/, '')
    .split('|')
    .map(bar => bar.trim());
  bars.forEach((bar, i) => {
    if (bar === '%') bars[i] = bars[i - 1] ?? '';
  });
  lines[name] = sign === '+' ? [...(lines[name] ?? []), ...bars] : bars;
}
