/*
 * Checks the rules of the match-three board without any graphics. One test plays thousands of
 * random legal moves on boards of several sizes and looks for a state that would leave the player
 * stuck. The others lay out small boards by hand, make one swap and compare the steps it yields.
 * All randomness is seeded, so each run plays the same games.
 */
import { expect, test } from 'vitest';
import { type Field, Match3Grid, type Step } from './Match3Grid';

/** The same numbers for the same seed. */
function seeded(seed: number) {
  let state = seed;
  return () => {
    state = (state * 48_271) % 2_147_483_647;
    return state / 2_147_483_647;
  };
}

/** A board that lies as drawn, one digit a piece. */
function board(...lines: string[]) {
  const grid = new Match3Grid({ columns: lines[0]!.length, rows: lines.length, kinds: 5, random: seeded(7) });
  const cells = lines.map(line => [...line].map(kind => ({ kind: Number(kind) })));
  // The field is private and readonly only to the type checker, so it can be replaced at run time.
  // Pieces that arrive later still come from the seeded generator.
  Reflect.set(grid, 'cells', cells);
  return grid;
}

const kindsOf = (grid: Match3Grid) => grid.fields.map(field => grid.at(field)!.kind);
const rowsOf = (step: Step) => (step.type === 'match' ? step.rows.map(row => row.length) : []);

test.each([
  [5, 4],
  [7, 4],
  [8, 5],
])('after each of thousands of moves a board of %i × %i is full, at rest and playable', (columns, rows) => {
  const random = seeded(columns);
  const grid = new Match3Grid({ columns, rows, kinds: 5, random });
  // Spreading the generator is what carries the moves out; calling settle alone would change
  // nothing. A single fall means the first fill made no row and left a move.
  const opening = [...grid.settle()].map(({ type }) => type);
  expect(opening).toEqual(['fall']);
  let cleared = 0;
  for (let i = 0; i < 3500; i++) {
    const moves = grid.findMoves();
    const { from, to } = moves[Math.floor(random() * moves.length)]!;
    const steps = [...grid.swap(from, to)];
    // findMoves lists only swaps that make a row, so a match has to follow the swap.
    expect(steps[1]!.type).toBe('match');
    cleared += steps.filter(({ type }) => type === 'clear').length;
    if (!grid.isFull || grid.findRows().length || !grid.isPlayable) throw new Error(`stuck after move ${i}`);
  }
  expect(cleared).toBeLessThan(70); // the player hardly ever sees the board give up
});

// Rows along the board are listed before columns. In the corner case the 1 moves to column 1 of
// row 1, which ends a row of three and joins a column of four, so it counts in both: [3, 4].
test.each<[string, string[], Field, Field, number[]]>([
  ['five in line are one row', ['11011', '23142', '30423'], { column: 2, row: 1 }, { column: 2, row: 0 }, [5]],
  ['both moved pieces count', ['1121', '2212', '0343'], { column: 2, row: 0 }, { column: 2, row: 1 }, [4, 4]],
  ['a corner is two rows', ['0120', '1011', '2134', '3123'], { column: 1, row: 1 }, { column: 0, row: 1 }, [3, 4]],
])('%s', (_, lines, from, to, expected) => {
  const [, second] = [...board(...lines).swap(from, to)];
  expect(rowsOf(second!)).toEqual(expected);
});

test('a swap that makes no row is taken back', () => {
  const grid = board('0123', '1230', '2301');
  const before = kindsOf(grid);
  const steps = [...grid.swap({ column: 0, row: 0 }, { column: 1, row: 0 })];
  expect(steps.map(({ type }) => type)).toEqual(['swap', 'back']);
  expect(kindsOf(grid)).toEqual(before);
});

test('the pieces above a gap fall first, then new ones come', () => {
  const grid = board('230', '123', '112', '401');
  // The swap lines up three 1s in row 2, which leaves one gap in each column; the steps are swap,
  // match, fall.
  const [, , fall] = [...grid.swap({ column: 2, row: 2 }, { column: 2, row: 3 })];
  const columns = fall!.type === 'fall' ? fall!.columns : [];
  // Only the first two of each column are compared, the old pieces moving down one row; the third
  // is new and its kind is random.
  expect(columns.map(falling => falling.map(({ row, piece }) => [row, piece.kind]).slice(0, 2))).toEqual([
    [
      [2, 1],
      [1, 2],
    ],
    [
      [2, 2],
      [1, 3],
    ],
    [
      [2, 3],
      [1, 0],
    ],
  ]);
});
