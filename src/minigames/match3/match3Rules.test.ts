import { expect, test } from 'vitest';
import { createDefaultPlayerData } from '../../core/save/defaultSave';
import { columnsFor, countWin } from './match3Rules';

test('each shape of screen has its number of columns', () => {
  expect([2.2, 1.78, 1.5, 1.33].map(aspectRatio => columnsFor(7, aspectRatio))).toEqual([8, 7, 6, 5]);
});

test('each win asks for more points, and the tenth brings a larger board', () => {
  const record = createDefaultPlayerData().global.minigames.match3;
  const targets = Array.from({ length: 11 }, () => {
    countWin(record);
    return record.target_score;
  });
  expect(targets).toEqual([30, 45, 60, 75, 90, 90, 90, 90, 90, 90, 90]);
  expect([record.horizontal, record.vertical]).toEqual([8, 5]);
});
