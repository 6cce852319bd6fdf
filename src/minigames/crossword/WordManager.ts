/*
 * Turns a list into capitals without duplicates, lays it into a grid that grows until everything
 * fits, then checks each marked text against the list. Building the grid comes first, since an
 * accepted word is also struck from the grid's help_fields. So words stays fixed, while
 * match.words gains what help_fields loses.
 */
import { CrosswordMatrix, shuffled } from './CrosswordMatrix';
import { CrosswordWordLists } from './CrosswordWordLists';

export interface Verdict {
  value: boolean;
  msg: string;
}

/** Who hears of every word that the player marks. */
export interface VerdictListener {
  submit(word: string, matched: boolean): void;
}

const FALLBACK_WORDS = 10;
const LARGEST_GROWTH = 10;

/** Hides the words of a game in a grid, and judges what the player marks. */
export class WordManager {
  /** Longest first. */
  readonly words: string[];
  readonly match = { words: [] as string[] };
  /**
   * Unset until generateMatrix has run; updateHelp reads it for every accepted word.
   */
  matrix!: CrosswordMatrix;
  referenceClass?: VerdictListener;
  private extra_fields_from_longest_word: number;

  constructor(
    words: readonly string[] = [],
    extraFields = 2,
    private readonly random: () => number = Math.random,
  ) {
    // An empty list falls back to a built-in one, but a list of blanks doesn't: it shrinks to one
    // empty word, which generateMatrix refuses. Sorting works on the filtered copy, so the
    // caller's array keeps its order.
    this.words = this.filterWords(words.length ? words : this.listOfWords).sort((a, b) => b.length - a.length);
    this.extra_fields_from_longest_word = Math.min(8, Math.max(0, extraFields));
  }

  private filterWords(words: readonly string[]): string[] {
    return [...new Set(words.map(filterString))];
  }

  private get listOfWords(): string[] {
    const [list] = shuffled(CrosswordWordLists.default_list, this.random);
    return shuffled(list!, this.random).slice(0, FALLBACK_WORDS);
  }

  private get theLongestWordLength(): number {
    return this.words[0]?.length ?? 0;
  }

  /** Tries ever larger grids. Throws when the words fit into none. */
  generateMatrix(): CrosswordMatrix {
    if (!this.theLongestWordLength) throw new Error('There is no words to show');
    // The growth is a field, so a later call starts from the size that last worked. A longest word
    // of 5 letters and a growth of 2 begin with a size of 7.
    for (; this.extra_fields_from_longest_word <= LARGEST_GROWTH + 1; this.extra_fields_from_longest_word++) {
      const size = this.theLongestWordLength + this.extra_fields_from_longest_word;
      this.matrix = new CrosswordMatrix(size, this.random);
      if (this.matrix.populate(this.words)) return this.matrix;
    }
    throw new Error('Too much fields extended');
  }

  submitedWord(text: string): Verdict {
    const word = filterString(text);
    const verdict = this.judge(word);
    if (verdict.value) this.match.words.push(word);
    // The listener is told of refusals too. On a hit the word is already in match.words but still
    // in help_fields, so its place can be looked up while submit runs.
    this.referenceClass?.submit(word, verdict.value);
    if (verdict.value) this.updateHelp(word);
    return verdict;
  }

  private judge(word: string): Verdict {
    if (!word) return { value: false, msg: 'There is nothing to submit' };
    if (!this.words.includes(word)) return { value: false, msg: "There's no Match" };
    if (this.match.words.includes(word)) return { value: false, msg: 'Already exists' };
    return { value: true, msg: 'sucess' };
  }

  private updateHelp(found: string) {
    const { help_fields } = this.matrix;
    const place = help_fields.findIndex(({ word }) => word === found);
    if (place >= 0) help_fields.splice(place, 1);
  }
}

const filterString = (text: string) => text.trim().toUpperCase();
