import { beforeEach, expect, test, vi } from 'vitest';
import { createDefaultPlayerData } from '../../core/save/defaultSave';
import type { Game } from '../../Game';
import { ActivityTracker } from './ActivityTracker';

let { global } = createDefaultPlayerData();
let tracker: ActivityTracker;
const logEvent = vi.fn();
beforeEach(() => {
  vi.useFakeTimers();
  ({ global } = createDefaultPlayerData());
  logEvent.mockReset();
  tracker = new ActivityTracker({ playerData: { getGlobal: () => global }, firebase: { logEvent } } as unknown as Game);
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

test('a level whose clock the player had stopped stands still also after the app was away', () => {
  tracker.level.startSession();
  vi.advanceTimersByTime(10_000);
  tracker.level.pauseSession();
  for (const one of tracker.trackers) one.pauseAllSessions();
  for (const one of tracker.trackers) one.resumeAllSessions();
  vi.advanceTimersByTime(60_000);
  tracker.level.resumeSession();
  tracker.level.endSession();
  expect(global.activity.level).toMatchObject({ numberOfSessions: 1, lastSessionTimeSpent: 10_000 });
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

test('after another save has taken over, counts and averages go on from its figures', () => {
  play(10_000);
  const older = createDefaultPlayerData();
  Object.assign(older.global.activity.economy, {
    numberOfSessions: 199,
    averageSessionTimeSpent: 30_000,
    hintsUsed: 50,
  });
  ({ global } = older);
  play(30_000);
  expect(global.activity.economy).toMatchObject({
    numberOfSessions: 200,
    averageSessionTimeSpent: 30_000,
    averageLevelsPerHint: 4,
  });
});

test('a lesson, a read book and a small game each keep their own figures', () => {
  tracker.walkthrough.startSession();
  vi.advanceTimersByTime(3000);
  tracker.walkthrough.endSession(8);
  for (const pages of [2, 3]) {
    tracker.flowerpedia.startSession();
    for (let i = 0; i < pages; i++) tracker.flowerpedia.increment('lastTimePagesTurned');
    tracker.flowerpedia.endSession();
  }
  tracker.minigames.startSession('crosswordSession');
  vi.advanceTimersByTime(4000);
  tracker.minigames.endAllSessions();

  expect(global.activity.walkthrough.sessionTimeSpent[8]).toBe(3000);
  expect(global.activity.flowerpedia.averagePagesTurned).toBe(2.5);
  expect(global.activity.minigames).toMatchObject({ numberOfCrosswordSessions: 1, averageSessionCrossword: 4000 });
  expect(logEvent.mock.calls.map(([name, figures]) => [name, figures.averageSessionTimeSpent])).toEqual([
    ['walkthrough_session_start', undefined],
    ['walkthrough_session_end', 3000],
    ['flowerpedia_session_start', undefined],
    ['flowerpedia_session_start', undefined],
    ['words_session_start', undefined],
    ['words_session_end', 4000],
  ]);
});
