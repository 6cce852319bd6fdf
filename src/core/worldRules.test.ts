import { beforeEach, expect, test, vi } from 'vitest';
import packaged from '../../art/boot/json/economy/economyConfiguration.json';
import type { Game } from '../Game';
import { Economy } from './economy/Economy';
import { GameConstants } from './GameConstants';
import { createDefaultPlayerData } from './save/defaultSave';
import { calculateEconomy, getSunsToCollect, looksLikeNight } from './worldRules';

const NOW = 1_700_000_000_000;
const MINUTE = 60_000;

let { global } = createDefaultPlayerData('en', NOW);
const save = vi.fn();
const economy = new Economy();
const game = {
  playerData: { getGlobal: () => global, save },
  constant: GameConstants,
  economy,
  resourceManager: { getResource: () => ({ value: 120 }) },
} as unknown as Game;

beforeEach(() => {
  ({ global } = createDefaultPlayerData('en', NOW));
  save.mockClear();
});

test.each([
  ['makes a sun every 40 seconds', { held: 480, waiting: 10, since: NOW - 5 * MINUTE }, 17, NOW],
  ['stops at the limit of what can be held', { held: 490, waiting: 0, since: NOW - 60 * MINUTE }, 10, NOW],
  ['waits while the player has too many', { held: 495, waiting: 10, since: NOW - 60 * MINUTE }, 10, NOW],
  ['lets a sun under way go on', { held: 0, waiting: 3, since: NOW - 30_000 }, 3, NOW - 30_000],
  ['keeps what waits when the clock is set back', { held: 0, waiting: 200, since: NOW + 1440 * MINUTE }, 200, NOW],
])('the garden %s', (_, { held, waiting, since }, expected, sinceAfter) => {
  global.resources.suns = held;
  global.sunsResourceParameters.sunsToCollect = waiting;
  global.gardenData.timeGeneratedSun = since;
  expect(getSunsToCollect(game, NOW)).toBe(expected);
  expect(global.sunsResourceParameters.sunsToCollect).toBe(expected);
  expect(global.gardenData.timeGeneratedSun).toBe(sinceAfter);
  expect(save).toHaveBeenCalledTimes(sinceAfter === NOW ? 1 : 0);
});

test('new players start by day, later every other hour is a night', () => {
  const at = (hour: number) => looksLikeNight(game, new Date(2024, 0, 1, hour));
  expect([at(0), at(22)]).toEqual([false, false]);
  global.global_level = 2;
  expect([at(0), at(13), at(22)]).toEqual([true, false, true]);
});

test('prices follow the player from level 5 on, and each change of category is noted once', () => {
  economy.loadConfig(packaged);
  Object.assign(global.activity.economy, {
    averageLevelsPerHint: 1.234,
    averageSessionTimeSpent: 190_000,
    averageTimePerLastLevels: 195_000,
  });
  calculateEconomy(game);
  expect(economy.logger.getLogs()).toEqual([]);

  global.global_level = 5;
  calculateEconomy(game);
  calculateEconomy(game);
  expect(economy.logger.getLogs()).toEqual([
    { type: 'UA', coins: 120, lvl: 5, lvl_hint: 1.23, lvl_time: 190, lvl_time_4: 195 },
  ]);
});
