import { beforeEach, expect, test, vi } from 'vitest';
import { createDefaultPlayerData } from '../core/save/defaultSave';
import type { Game } from '../Game';
import { ActivityTracker } from './ActivityTracker';

let { global } = createDefaultPlayerData();
let tracker: ActivityTracker;
beforeEach(() => {
  vi.useFakeTimers();
  ({ global } = createDefaultPlayerData());
  tracker = new ActivityTracker({ playerData: { getGlobal: () => global } } as unknown as Game);
});

const play = (ms: number) => {
  tracker.economy.startSession();
  vi.advanceTimersByTime(ms);
  tracker.economy.endSession();
};

test('a visit counts when the app goes away, and goes on without the pause when it comes back', () => {
  tracker.garden.startSession();
  vi.advanceTimersByTime(10_000);
  for (const one of tracker.trackers) one.pauseAllSessions();
  expect(global.activity.garden).toMatchObject({ numberOfSessions: 1, lastSessionTimeSpent: 10_000 });

  vi.advanceTimersByTime(60_000);
  for (const one of tracker.trackers) one.resumeAllSessions();
  expect(global.activity.garden).toMatchObject({ numberOfSessions: 0, lastSessionTimeSpent: null });

  vi.advanceTimersByTime(5000);
  tracker.garden.endSession();
  expect(global.activity.garden).toMatchObject({ numberOfSessions: 1, averageSessionTimeSpent: 15_000 });
});

test('the economy knows the last four levels and the levels per hint; a level left early never happened', () => {
  for (const ms of [10_000, 20_000, 30_000, 40_000, 50_000, 30_000]) play(ms);
  tracker.economy.incrementHintsUsed(3);
  const record = {
    levels: [30_000, 40_000, 50_000, 30_000],
    averageTimePerLastLevels: 37_500,
    averageLevelsPerHint: 2,
  };
  expect(global.activity.economy).toMatchObject(record);

  tracker.economy.startSession();
  vi.advanceTimersByTime(1000);
  tracker.economy.pauseSession();
  expect(global.activity.economy.levels.at(-1)).toBe(1000);
  tracker.economy.endSession(true);
  expect(global.activity.economy).toMatchObject(record);
});

test('a clock that is set back in the middle of a level changes no measure', () => {
  tracker.economy.startSession();
  vi.advanceTimersByTime(10_000);
  vi.setSystemTime(0);
  vi.advanceTimersByTime(5000);
  tracker.economy.endSession();
  expect(global.activity.economy).toMatchObject({ levels: [15_000], averageSessionTimeSpent: 15_000 });
});
