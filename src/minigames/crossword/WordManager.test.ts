/*
 * Plays whole crossword games without a scene: chosen words go into a WordManager, its grid is
 * read back through markWord, and the manager judges what was spelled. The long test draws all its
 * games from one seeded generator. The shorter ones pin down single rules, such as letter case,
 * repeats, lists that can't be laid out, and how a drag becomes a direction and a length.
 */
import { expect, test } from 'vitest';
import de from '../../../art/dynamic/json/localization/de.json';
import es from '../../../art/dynamic/json/localization/es.json';
import fr from '../../../art/dynamic/json/localization/fr.json';
import pt from '../../../art/dynamic/json/localization/pt.json';
import ptBr from '../../../art/dynamic/json/localization/pt-br.json';
import { CrosswordMatrix, stepFrom } from './CrosswordMatrix';
import { CrosswordWordLists } from './CrosswordWordLists';
import { chooseWords } from './chooseWords';
import { directionOf, markWord } from './markWord';
import { WordManager } from './WordManager';

/**
 * The state stays a whole number below the modulus, so results lie between 0 and 1. Seed 11 gives
 * 530981 first, about 0.00025; a seed of 0 would stay 0 for good.
 */
function seeded(seed: number) {
  let state = seed;
  return () => {
    state = (state * 48_271) % 2_147_483_647;
    return state / 2_147_483_647;
  };
}

const tables: Record<string, string>[] = [de.words, es.words, fr.words, pt.words, ptBr.words];
/**
 * The first entry plays the lists as they are; the others look up the joined list as a key. A
 * missing key leaves one empty word, on which generateMatrix throws, so an untranslated list fails
 * the test.
 */
const languages = [(list: string) => list, ...tables.map(words => (list: string) => words[list] ?? '')];

test('in a thousand games, in all languages, every word lies in the grid and can be marked from its first letter', () => {
  const random = seeded(11);
  const { easy_list, default_list } = CrosswordWordLists;
  const games = languages.flatMap(translate =>
    easy_list.map((_, wins) => () => chooseWords({ wins, number_of_words: Math.min(wins, 12) }, translate, random)),
  );
  const themed = default_list.map(list => () => list);
  for (let round = 0; round < 10; round++) {
    for (const choose of [...games, ...themed]) {
      const manager = new WordManager(choose(), 2, random);
      const matrix = manager.generateMatrix();
      // Walks a copy, because each accepted word is spliced out of help_fields; in the live array
      // the loop would skip every second one.
      for (const { word, field, last_field } of [...matrix.help_fields]) {
        const way = [last_field.horizontal - field.horizontal, last_field.vertical - field.vertical] as const;
        expect(manager.submitedWord(markWord(matrix, field, ...way).word)).toMatchObject({ value: true });
        expect(manager.match.words.at(-1)).toBe(word);
      }
      expect([matrix.help_fields, manager.match.words.length]).toEqual([[], manager.words.length]);
      expect(manager.words.every(word => /^[A-Z]{3,8}$/.test(word))).toBe(true);
    }
  }
});

test('only a listed word counts, once, whatever its letter case', () => {
  const told: [string, boolean][] = [];
  const manager = new WordManager(['rose', ' Rose ', 'LILY', 'tulip']);
  manager.referenceClass = { submit: (word, matched) => told.push([word, matched]) };
  manager.generateMatrix();
  expect([manager.words, manager.matrix.size]).toEqual([['TULIP', 'ROSE', 'LILY'], 7]);
  expect(['Rose', 'ROSE', 'ESOR', ''].map(word => manager.submitedWord(word).msg)).toEqual([
    'sucess',
    'Already exists',
    "There's no Match",
    'There is nothing to submit',
  ]);
  expect(told.map(([, matched]) => matched)).toEqual([true, false, false, false]);
});

test('words that fit into no grid are refused; a game without words takes a list of its own', () => {
  const alphabet = [...'ABCDEFGHIJKLMNOPQRSTUVWXYZ'];
  // These are 676 words of two letters. With a growth of 0, sizes 2 to 13 are tried before the
  // manager gives up.
  const crowd = alphabet.flatMap(a => alphabet.map(b => a + b));
  expect(() => new WordManager(crowd, 0).generateMatrix()).toThrow('Too much fields extended');
  expect(() => new WordManager([' ']).generateMatrix()).toThrow('There is no words to show');
  expect(new WordManager().words).toHaveLength(10);
});

test('the finger spells along the nearest direction, and no further than the edge', () => {
  const matrix = new CrosswordMatrix(4, seeded(3));
  matrix.populate(['WORD']);
  const start = { horizontal: 2, vertical: 2 };
  const spell = (x: number, y: number) => markWord(matrix, start, x, y);
  // A drag of (1.4, 0.2) is 1.41 cells long and rounds to one step, so two letters. (2, 2)
  // measures 2.83, but a diagonal step is 1.41, which makes two steps and three letters.
  expect([spell(1.4, 0.2).letters, spell(1.6, 0).letters, spell(2, 2).letters]).toEqual([2, 3, 3]);
  expect(spell(0, 1).word).toBe(matrix.letterAt(start) + matrix.letterAt(stepFrom(start, 'S')));
  const full = spell(2, 0);
  // Four cells either way leave the grid. To the right the direction is unchanged, so the last
  // word stands; to the left it is new, so the word is empty.
  expect(markWord(matrix, start, 4, 0, full)).toEqual(full);
  expect(markWord(matrix, start, -4, 0, full).word).toBe('');
  const compass = [0, 30, 90, 140, 180, 230, 270, 300].map(degrees => (degrees * Math.PI) / 180);
  const round = compass.map(angle => directionOf(Math.cos(angle), Math.sin(angle)));
  expect(round).toEqual(['E', 'SE', 'S', 'SW', 'W', 'NW', 'N', 'NE']);
});
