import { expect, test } from 'vitest';
import { FindChain } from './FindChain';
import { growthOf, hitSize, levelTime, nearest, oneItemTime, silhouetteLimit, stripWidth } from './levelRules';

test('players get less time as they go on', () => {
  expect([1, 24, 25, 49, 50, 74, 75, 300].map(level => levelTime(level, false))).toEqual([
    ...[150, 150, 120, 120, 110, 110, 90, 90],
  ]);
  expect(levelTime(3, true)).toBe(90);
  const played = (timesPlayed: number) => [{ mode: { index: 1 }, timesPlayed }];
  expect([0, 1, 5, 6, 11, 46, 1000].map(times => oneItemTime(played(times)))).toEqual([20, 20, 20, 18, 17, 10, 10]);
  expect(oneItemTime([])).toBe(20);
});

test('silhouettes begin with four', () => {
  expect([99, 150, 250, 399, 450].map(level => silhouetteLimit(level, 12))).toEqual([4, 6, 8, 10, 12]);
  expect(silhouetteLimit(1, 3)).toBe(3);
});

test('the strip beside the picture narrows on square screens', () => {
  expect([16 / 9, 20 / 9, 4 / 3].map(ratio => Math.round(stripWidth(320, ratio) * 100) / 100)).toEqual([
    320, 320, 262.65,
  ]);
});

test('small items are drawn larger and are easier to hit', () => {
  expect([hitSize(100), hitSize(140), hitSize(160), hitSize(60, 1.5)]).toEqual([150, 150, 160, 140]);
  expect([growthOf(80, 80, 1080), growthOf(80, 100, 1080), growthOf(100, 100, 1080)]).toEqual([1.5, 1.25, 1]);
  const items = [
    { id: 'left', x: 0, y: 0 },
    { id: 'right', x: 10, y: 0 },
  ];
  expect([nearest(items, { x: 6, y: 0 })?.id, nearest(items, { x: 5, y: 0 })?.id]).toEqual(['right', 'left']);
});

test('quick finds build a combo that only a miss or an empty bar ends', () => {
  const chain = new FindChain();
  expect([chain.find(), chain.find()]).toEqual([undefined, 1]);
  chain.pause();
  expect([1, 2, 3, 4, 5].map(() => chain.find())).toEqual([2, 3, 4, 5, 5]);
  chain.miss();
  expect([chain.find(), chain.find()]).toEqual([undefined, 1]);
  chain.barIsEmpty();
  chain.find();
  chain.pause();
  expect(chain.find()).toBeUndefined();
});
