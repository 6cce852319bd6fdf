/*
 * Checks how a tally splits a move into flying points and when it takes a run as finished. count()
 * books a move and returns its shots, while land() adds the points of one shot as it arrives, so a
 * run can be decided before it is reached.
 */
import { expect, test } from 'vitest';
import { Tally } from './Tally';

const spot = { x: 1, y: 2, width: 3, height: 4 };
const points = (shots: { points: number }[]) => shots.map(shot => shot.points);

test('a long word is worth ten points a letter, in few flights; the last one that lands ends the run', () => {
  const tally = new Tally({ total_pairs: 4 });
  const words = [3, 4, 5, 7].map(pts => points(tally.count('CROSSWORD', true, { ...spot, pts })));
  expect(words).toEqual([
    [10, 10, 10],
    [20, 20],
    [10, 20, 20],
    [10, 20, 20, 20],
  ]);
  // The 12 flights carry 30 + 40 + 50 + 70 = 190 points, and the goal must not be reached before
  // the last of them.
  const landed = words.flat().map(shot => {
    tally.land(shot);
    return tally.isReached;
  });
  expect([landed.indexOf(true), tally.score_value]).toEqual([landed.length - 1, 190]);
});

test('rows of one move count together; the run is decided before the points have landed', () => {
  // The huge pair goal keeps pairs from deciding the run; the score does it, with 3 × 1 + 4 × 2 =
  // 11.
  const tally = new Tally({ total_score: 11, total_pairs: 1_000_000 });
  expect(points(tally.count('MATCH3', true, []))).toEqual([]);
  const row = (length: number) => Array(length).fill(spot);
  const shots = points(tally.count('MATCH3', true, [row(3), row(4)]));
  expect(shots).toEqual([1, 1, 1, 2, 2, 2, 2]);
  expect([tally.collected_pairs, tally.isDecided, tally.isReached]).toEqual([2, true, false]);
  for (const shot of shots) tally.land(shot);
  expect([tally.score_value, tally.isReached]).toEqual([11, true]);
});

test('cards count one by one, and two make a pair', () => {
  const tally = new Tally({ total_pairs: 2, one_pair: 2 });
  // An entry holds the shots, the pairs and the decision after that card; the miss sends no point
  // and leaves the pairs alone.
  const seen = [true, true, false, true, true].map(isHit => {
    const shots = tally.count('MEMORY', isHit, spot);
    return [shots.length, tally.collected_pairs, tally.isDecided];
  });
  expect(seen).toEqual([
    [1, 0, false],
    [1, 1, false],
    [0, 1, false],
    [1, 1, false],
    [1, 2, true],
  ]);
});
