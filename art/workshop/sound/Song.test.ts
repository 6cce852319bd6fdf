import { expect, test } from 'vitest';
import { scoreOf } from './notes';
import { readSong } from './Song';

const song = (...lines: string[]) =>
  readSong(
    [
      'title Test',
      'tempo 60',
      'loose 0',
      'parts',
      '  harp harp from C4',
      '  flute flute',
      '  drum shaker',
      ...lines,
    ].join('\n'),
  );

/** The notes of a part as `key@beat+beats`. */
const notes = (part: string, ...lines: string[]) =>
  scoreOf(song('A', ...lines)).parts[part]?.map(({ key, beat, beats }) => `${key}@${beat}+${beats}`);

test.each([
  ['a bar is shared evenly, - holds and . rests', '| C4 - . E4 |', ['60@0+2', '64@3+1']],
  ['[ ] shares out a step, + joins notes', '| C4+G4 [D4 E4] |', ['60@0+2', '67@0+2', '62@2+1', '64@3+1']],
  [
    'numbers are the tones of the chord, upwards from the lowest note',
    '| 1 2 3 4 |',
    ['60@0+1', '64@1+1', '67@2+1', '72@3+1'],
  ],
  ['R T F are root, third and fifth', '| R T F . |', ['60@0+1', '64@1+1', '67@2+1']],
  ['% repeats the bar before', '| G4 - - - | % |', ['67@0+4', '67@4+4']],
])('%s', (_, line, expected) => {
  expect(notes('harp', '  chords | C | C |'.slice(0, line.includes('%') ? undefined : -4), `  harp ${line}`)).toEqual(
    expected,
  );
});

test('= strikes the chord anew whenever it changes', () => {
  expect(notes('harp', '  chords | C F |', '  harp | = |')).toEqual([
    ...[60, 64, 67, 72].map(key => `${key}@0+2`),
    ...[60, 65, 69, 72].map(key => `${key}@2+2`),
  ]);
});

test('a section takes the lines of another one, and the form sets the order', () => {
  const { parts, bars, length } = scoreOf(
    song('A', '  chords | C |', '  harp | C4 |', 'B = A', '  harp | D4 |', 'form B A B'),
  );
  expect([parts.harp?.map(note => note.key), bars, length]).toEqual([[62, 60, 62], 3, 12]);
});

test.each([
  ['an unknown chord', ['A', '  chords | H |'], '"H"'],
  ['an unknown part', ['A', '  oboe | C4 |'], 'line 9, "oboe | C4 |": no part oboe'],
  ['an unknown instrument', ['parts', '  kazoo kazoo'], 'no instrument kazoo'],
  ['an unknown section', ['A', '  chords | C |', 'form A B'], 'no section B'],
  ['a setting that is no number', ['tempo fast'], '"fast" is no number'],
])('%s is told', (_, lines, reason) => {
  expect(() => scoreOf(song(...lines))).toThrow(reason);
});
