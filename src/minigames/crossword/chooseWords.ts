import type { GlobalSave } from '../../core/save/defaultSave';
import { shuffled } from './CrosswordMatrix';
import { CrosswordWordLists } from './CrosswordWordLists';

const FIRST_WORDS = 4;
const MOST_WORDS = 10;
const MOST_GROWTH = 12;

/** Each win brings longer words, and one more of them. The player's language has its own for each list. */
export function chooseWords(
  { wins, number_of_words }: GlobalSave['minigames']['crossword'],
  translate: (list: string) => string,
  random: () => number = Math.random,
): string[] {
  const { easy_list } = CrosswordWordLists;
  const list = easy_list[Math.min(wins, easy_list.length - 1)]!;
  return shuffled(translate(list.join(' ')).split(' '), random).slice(
    0,
    Math.min(MOST_WORDS, FIRST_WORDS + number_of_words),
  );
}

export function countWin(record: GlobalSave['minigames']['crossword']) {
  record.wins++;
  if (record.number_of_words < MOST_GROWTH) record.number_of_words++;
}
