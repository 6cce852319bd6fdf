import { expect, test } from 'vitest';
import { moveOn } from './pinata/moveOn';
import { timeUntilSpin } from './wheel/wheelRules';

const HOUR = 3_600_000;

test.each([
  ['a day later there is still a moment to wait', [24 * HOUR], 1],
  ['after it the wheel turns', [24 * HOUR + 1], 0],
  ['a clock that was set back costs a day at most', [-72 * HOUR, -48 * HOUR], 1],
])('%s', (_, looks, left) => {
  const global = { lastTimeSurpriseCollected: 1e12 };
  const game = { playerData: { getGlobal: () => global }, god_mode: false } as never;
  expect(looks.map(passed => timeUntilSpin(game, 1e12 + passed)).at(-1)).toBe(left);
});

test.each([
  ['the next one', { openCount: 0, requiredLevel: 22 }, 22, { openCount: 1, requiredLevel: 29 }],
  ['one that was not passed yet', { openCount: 0, requiredLevel: 22 }, 50, { openCount: 4, requiredLevel: 60 }],
  ['one past the end of the table', { openCount: 20, requiredLevel: 204 }, 214, { openCount: 22, requiredLevel: 222 }],
])('after a pinata comes %s', (_, plan, level, next) => {
  moveOn(plan, level);
  expect(plan).toEqual(next);
});
