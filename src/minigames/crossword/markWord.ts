import { type Cell, type CrosswordMatrix, type Direction, stepFrom } from './CrosswordMatrix';

/** What a drag spells: from its first cell outwards. */
export interface Marked {
  word: string;
  direction: Direction;
  letters: number;
}

/** Clockwise from the right, as angles turn on the screen. */
const ROUND: readonly Direction[] = ['E', 'SE', 'S', 'SW', 'W', 'NW', 'N', 'NE'];
const EIGHTH = Math.PI / 4;

/** The nearest of the eight directions. */
export function directionOf(x: number, y: number): Direction {
  return ROUND[(Math.round(Math.atan2(y, x) / EIGHTH) + ROUND.length) % ROUND.length]!;
}

export const angleOf = (direction: Direction) => ROUND.indexOf(direction) * EIGHTH;

/** From one letter to the next, with cells of one unit. */
export const pitchOf = (direction: Direction) => (direction.length > 1 ? Math.SQRT2 : 1);

/**
 * The word between the first cell and a finger that has gone so many cells right and down. Beyond the grid's edge the
 * last word stays as it is; but after a turn there is none.
 */
export function markWord(matrix: CrosswordMatrix, start: Cell, x: number, y: number, last?: Marked): Marked {
  const direction = directionOf(x, y);
  const letters = Math.round(Math.hypot(x, y) / pitchOf(direction)) + 1;
  const cells = Array.from({ length: letters }, (_, i) => stepFrom(start, direction, i));
  if (cells.every(cell => matrix.holds(cell)))
    return { word: cells.map(cell => matrix.letterAt(cell)).join(''), direction, letters };
  if (!last || last.direction === direction) return last ?? { word: matrix.letterAt(start), direction, letters: 1 };
  return { ...last, direction, word: '' };
}
