/** A cell of the grid; columns and rows count from 1, at the upper left. */
export interface Cell {
  horizontal: number;
  vertical: number;
}

/** As a compass shows them: N is up, E is right. */
export type Direction = 'E' | 'S' | 'W' | 'N' | 'NE' | 'NW' | 'SE' | 'SW';

const DIRECTIONS: readonly Direction[] = ['E', 'S', 'W', 'N', 'NE', 'NW', 'SE', 'SW'];
const ALPHABET = 'ABCDEFGHIJKLMNOPQRSTUVWXYZ';

export interface HiddenWord {
  word: string;
  field: Cell;
  last_field: Cell;
}

const range = (from: number, to: number) => Array.from({ length: Math.max(0, to - from + 1) }, (_, i) => from + i);

const right = (direction: Direction) => Number(direction.includes('E')) - Number(direction.includes('W'));
const down = (direction: Direction) => Number(direction.includes('S')) - Number(direction.includes('N'));

/** So many cells further in a direction; it may lie outside the grid. */
export function stepFrom({ horizontal, vertical }: Cell, direction: Direction, steps = 1): Cell {
  return { horizontal: horizontal + steps * right(direction), vertical: vertical + steps * down(direction) };
}

export function shuffled<T>(list: readonly T[], random: () => number): T[] {
  const shuffle = [...list];
  for (let i = shuffle.length - 1; i > 0; i--) {
    const other = Math.floor(random() * (i + 1));
    [shuffle[i], shuffle[other]] = [shuffle[other]!, shuffle[i]!];
  }
  return shuffle;
}

/** A square of letters with words hidden in it, in all directions. */
export class CrosswordMatrix {
  /** The words not yet found. */
  readonly help_fields: HiddenWord[] = [];
  /** Row after row; empty where no word runs. */
  private readonly letters: string[];

  constructor(
    readonly size: number,
    private readonly random: () => number = Math.random,
  ) {
    this.letters = Array<string>(size ** 2).fill('');
  }

  get fields(): Cell[] {
    const sides = range(1, this.size);
    return sides.flatMap(vertical => sides.map(horizontal => ({ horizontal, vertical })));
  }

  holds({ horizontal, vertical }: Cell): boolean {
    return Math.min(horizontal, vertical) >= 1 && Math.max(horizontal, vertical) <= this.size;
  }

  letterAt(cell: Cell): string {
    return this.letters[this.indexOf(cell)]!;
  }

  /** False when one of them finds no room; the grid is then of no use. */
  populate(words: readonly string[]): boolean {
    if (!words.every(word => this.place(word))) return false;
    for (const cell of this.fields) this.letters[this.indexOf(cell)] ||= this.randomLetter();
    return true;
  }

  private place(word: string): boolean {
    for (const direction of shuffled(DIRECTIONS, this.random)) {
      for (const field of shuffled(this.startsOf(word, direction), this.random)) {
        if (!this.fits(word, field, direction)) continue;
        this.write(word, field, direction);
        return true;
      }
    }
    return false;
  }

  /** Where a word can begin without leaving the grid. */
  private startsOf({ length }: string, direction: Direction): Cell[] {
    const room = (step: number) => range(step < 0 ? length : 1, step > 0 ? this.size - length + 1 : this.size);
    return room(right(direction)).flatMap(horizontal =>
      room(down(direction)).map(vertical => ({ horizontal, vertical })),
    );
  }

  /** Words may cross where they share a letter. */
  private fits(word: string, field: Cell, direction: Direction): boolean {
    return [...word].every((letter, i) => ['', letter].includes(this.letterAt(stepFrom(field, direction, i))));
  }

  private write(word: string, field: Cell, direction: Direction) {
    for (const [i, letter] of [...word].entries()) this.letters[this.indexOf(stepFrom(field, direction, i))] = letter;
    this.help_fields.push({ word, field, last_field: stepFrom(field, direction, word.length - 1) });
  }

  private randomLetter(): string {
    return ALPHABET[Math.floor(this.random() * ALPHABET.length)]!;
  }

  private indexOf({ horizontal, vertical }: Cell): number {
    return (vertical - 1) * this.size + horizontal - 1;
  }
}
