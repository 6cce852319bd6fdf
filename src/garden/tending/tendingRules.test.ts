/*
 * Checks the rules of tending without a scene: which task is due, what it pays, and how it resumes
 * from the save. Each case gets its own game from a test hub, and the current time is passed in
 * where the hour matters.
 */
import { expect, test, vi } from 'vitest';
import { testHub } from '../../core/testHub';
import { dueTask, TendTask, TendTaskType } from './tendingRules';

const HOUR = 3_600_000;
const NOW = 500 * HOUR;

function gardener(tendTasks: object = {}, global: object = {}) {
  const hub = testHub({ global: { current_chapter: 5, global_level: 23, ...global } });
  // Laid over the hub's defaults, so a case names only the fields it is about.
  Object.assign(hub.global.gardenData.tendTasks, tendTasks);
  return hub.game;
}

// The iterator wraps around: 3 leaves 0 when divided by three, so the caterpillars return. One
// millisecond short of an hour is too early, the full hour is enough.
test.each([
  ['first come the caterpillars', gardener(), 3, TendTaskType.CLEAN_VERMIN],
  ['then the flowers are thirsty', gardener({ iterator: 1 }), 3, TendTaskType.WATER_FLOWERS],
  ['then it is untidy', gardener({ iterator: 2 }), 3, TendTaskType.CLEAN_DIRT],
  ['and so on', gardener({ iterator: 3 }), 3, TendTaskType.CLEAN_VERMIN],
  ['not in an empty garden', gardener(), 0, undefined],
  ['not before the fifth chapter', gardener({}, { current_chapter: 4 }), 3, undefined],
  ['not again within the hour', gardener({ timeAllTasksTended: NOW - HOUR + 1 }), 3, undefined],
  ['but after it', gardener({ timeAllTasksTended: NOW - HOUR }), 3, TendTaskType.CLEAN_VERMIN],
  ['nor before three more levels', gardener({ levelAllTasksTended: 21 }), 3, undefined],
  ['a clock that was set back stops nothing', gardener({ timeAllTasksTended: NOW + HOUR }), 3, 0],
])('%s', (_, game, flowers, task) => {
  expect(dueTask(game, flowers, NOW)).toBe(task);
});

test.each([
  [1, 44],
  [2, 45],
  [3, 44],
  [4, 45],
  [5, 42],
])('tending %d elements pays %d suns in all, however often each is tapped', (count, suns) => {
  const task = new TendTask(gardener(), TendTaskType.WATER_FLOWERS);
  const elements = Array.from({ length: count }, (_, i) => 3 * i);
  task.prepare(
    () => true,
    () => elements,
  );
  // Taps each element twice and also 1, which is never among the multiples of 3. Just the first
  // tap on each element may pass.
  const paid = elements.flatMap(element => [element, element, 1]).filter(element => task.tend(element));
  // The share still holds when nothing is pending, since it rests on the count recorded at the
  // start. Rounding makes the sums differ: two elements pay 3 times 15, five pay 6 times 7.
  expect((paid.length + 1) * task.share).toBe(suns);
});

test('a task goes on where it was left; when nothing of it is there any more, it begins anew', () => {
  vi.spyOn(console, 'warn').mockReturnValueOnce().mockReturnValueOnce();
  const game = gardener();
  // A new object each time, so whatever carries over must come from the save.
  const task = () => new TendTask(game, TendTaskType.CLEAN_VERMIN);
  const open = (canBeDone: (element: number) => boolean, choice: number[]) => {
    const opened = task();
    opened.prepare(canBeDone, () => choice);
    return [...opened.pending];
  };
  expect(open(() => true, [0, 1, 2])).toEqual([0, 1, 2]);
  // Leaves 0 and 2. Then 0 can't be done any more, so 2 remains and the offered 9 is ignored. When
  // 2 is refused as well, 7 and 8 are taken and the counts start again.
  task().tend(1);
  expect(open(element => element !== 0, [9])).toEqual([2]);
  expect(open(() => false, [7, 8])).toEqual([7, 8]);
  expect(task().record).toMatchObject({ elementsTended: 0, elementsOnCreation: 2 });
});
