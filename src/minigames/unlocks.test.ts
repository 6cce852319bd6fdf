import { expect, test } from 'vitest';
import { GameConstants } from '../core/GameConstants';
import { createDefaultPlayerData } from '../core/save/defaultSave';
import { isFreeToPlay, nextUnlockLevel, recordUnlock } from './unlocks';

const plan = GameConstants.minigame;

test.each([
  [1, 16],
  [16, 23],
  [199, 200],
  [200, 209],
  [209, 220],
  [214, 220],
])('after level %i the next game comes at %i', (level, next) => {
  expect(nextUnlockLevel(level, plan)).toBe(next);
});

test('a game comes once, and stays until it was won', () => {
  const record = createDefaultPlayerData().global.minigames;
  const visit = (level: number) => [recordUnlock(record, level, plan), isFreeToPlay(record, level, plan)];
  expect([visit(1), visit(15), visit(16), visit(17)]).toEqual([
    [false, false],
    [false, false],
    [true, true],
    [false, true],
  ]);
  record.hasPlayedMinigameForLevelCap = true;
  expect([visit(18), visit(40), record.totalUnlocks]).toEqual([[false, false], [true, true], 2]);
});
