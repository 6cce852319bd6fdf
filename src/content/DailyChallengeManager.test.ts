/*
 * Checks which levels a day gets, when one day gives way to the next, and what is fetched and
 * deleted on the way. Tests call start for a new manager, write the state they need straight into
 * the save, move the clock where a date matters, and read the result back through the manager. The
 * clock is faked before each test and stands still in between, so midnight gives the very numbers
 * that the manager works out.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import type { GlobalSave } from '../core/save/defaultSave';
import { type HubWishes, testHub } from '../core/testHub';
import type { ChallengeLevel } from './challengeSources';
import { DailyChallengeManager } from './DailyChallengeManager';

type LastLevel = GlobalSave['dailyChallenge']['lastCompletedLevel'];

const NOON = new Date(2027, 0, 4, 12);
beforeEach(() => void vi.useFakeTimers({ now: NOON }));
afterEach(() => void vi.useRealTimers());

/**
 * A day past the end of the month rolls over, so 30 days ahead is 3 February.
 */
const midnight = (daysAhead = 0) => new Date(2027, 0, 4 + daysAhead).getTime();

function start(wishes: HubWishes = {}) {
  // The global part comes after the spread, so a test that wishes for one value of it keeps the
  // other default. Level 50 is just enough to unlock the days; 49 locks them further down.
  const made = testHub({
    textures: { getTextureKeys: () => [] },
    fileManager: { dataFolder: '', removeFolder: vi.fn(async () => '') },
    ...wishes,
    global: { global_level: 50, current_chapter: 12, ...wishes.global },
  });
  const { playerData } = made.game;
  return { ...made, days: new DailyChallengeManager(made.game), daily: playerData.getGlobal().dailyChallenge };
}

/** "p5": a level of the pack. "9.2": one of a chapter; with "!" it has to be downloaded. */
const short = (levels: ChallengeLevel[]) =>
  levels.map(({ isFromChapter, chapter, level, fromDownloaded }) =>
    isFromChapter ? `${chapter}.${level}${fromDownloaded ? '!' : ''}` : `p${level}`,
  );
const drawn = (days: DailyChallengeManager) =>
  short(
    days.modeCalculator.slots.map(slot => ({ ...slot, chapter: slot.fromChapter!, level: slot.levelFromChapter! })),
  );

/**
 * A fromChapter of 0 stands for the pack and is stored as 1. Chapters above 8 count as downloaded.
 * Day 0 is no day that the tests play, so such an entry doesn't keep a new result from being
 * noted.
 */
const lastLevel = (fromChapter: number, levelFromChapter: number, numberOfLevels: number): LastLevel => {
  const source = { isFromChapter: fromChapter > 0, fromDownloaded: fromChapter > 8 };
  return { day: 0, index: 5, fromChapter: fromChapter || 1, levelFromChapter, numberOfLevels, ...source };
};

const info = (chapter: number, number_of_levels: number) => ({ chapter, number_of_levels, version: 1 });

describe('the next five levels', () => {
  // After p18 of 18 comes 1.1, and after 1.3 comes 2.1, since the later levels of chapter 1 are
  // skipped. The last row goes back to p1 because chapters_info below has an entry for chapter 10
  // but none for 11.
  test.each([
    ['go on in the pack', lastLevel(0, 1, 18), 12, ['p2', 'p3', 'p4', 'p5', 'p6']],
    ['leave the pack for the story', lastLevel(0, 18, 18), 12, ['1.1', '1.2', '1.3', '2.1', '2.2']],
    ['skip what is known too well', lastLevel(4, 3, 5), 12, ['4.4', '5.1', '5.2', '5.3', '5.4']],
    ['come from fetched chapters', lastLevel(9, 4, 6), 12, ['9.5!', '9.6!', '10.1!', '10.2!', '10.3!']],
    ['begin again where the story stands', lastLevel(12, 4, 5), 12, ['12.5!', 'p1', 'p2', 'p3', 'p4']],
    [
      'come from the pack as it is, whatever a save says',
      lastLevel(0, 18, 1e9),
      12,
      ['1.1', '1.2', '1.3', '2.1', '2.2'],
    ],
    [
      'go on in the pack after one that never was',
      { ...lastLevel(0, 1, 18), fromChapter: 0 },
      12,
      ['p2', 'p3', 'p4', 'p5', 'p6'],
    ],
    ['begin again where nobody knows more', lastLevel(10, 6, 6), 12, ['p1', 'p2', 'p3', 'p4', 'p5']],
  ])('%s', (_, last, current_chapter, expected) => {
    const { days, daily } = start({ global: { current_chapter }, local: { chapters_info: [info(10, 6)] } });
    daily.lastCompletedLevel = last;
    expect(short(days.getNextLevels(5))).toEqual(expected);
  });

  test('never need a download on a desktop', () => {
    const { days, daily } = start({ deviceType: { isDesktop: () => true } });
    // The story stands at chapter 12, yet after 8.7 the pack begins again, as chapter 9 would have
    // to be fetched.
    daily.lastCompletedLevel = lastLevel(8, 6, 7);
    expect(short(days.getNextLevels(5))).toEqual(['8.7', 'p1', 'p2', 'p3', 'p4']);
  });
});

test('a day is played to its end, and tomorrow brings other levels', () => {
  const { days, daily, global } = start();
  days.setForDay();
  expect(days.isLocked()).toBe(false);
  const today = drawn(days);
  for (let slot = 1; slot <= 5; slot++) {
    expect([days.getLevel(), days.nextSlot]).toEqual([slot, slot]);
    days.currentLevelPlaying = slot;
    expect(days.getReward(slot === 3 ? 9 : 10, 10)).toBe(slot === 3 ? 0 : 30);
    // The slot moves on before the first await inside, so there is no need to wait. After slot 5
    // the day stays, because slot 3 still lacks one of its 10 things.
    void days.incrementLevel();
  }
  expect(days.isLocked()).toBe(false); // one thing is still to be found
  // Slot 3 is played after slot 5 here, but slot 5 stays the last completed level, so tomorrow
  // goes on behind it.
  days.currentLevelPlaying = 3;
  expect([days.getReward(10, 10), days.isLocked()]).toEqual([30, true]);
  expect([days.getReward(0, 10), days.isLocked()]).toEqual([0, true]); // lost when played again
  void days.incrementLevel();
  expect([daily.forDay, days.getLevel(), days.isLocked()]).toEqual([midnight(1), 1, true]);
  vi.setSystemTime(midnight(1) + 1);
  // Draws nothing: the levels were made when the day was finished, and their forDay is today by
  // now.
  days.setForDay();
  const tomorrow = drawn(days);
  expect([days.isLocked(), tomorrow.filter(level => today.includes(level))]).toEqual([false, []]);
  global.global_level = 49;
  expect(days.isLocked()).toBe(true);
});

test.each([
  [99, 5],
  [0, 1],
])('a save that stands at slot %d of the day goes on with slot %i', (level, slot) => {
  const { days, daily } = start();
  // The number is clamped when it is read: 99 becomes 5, and 0 becomes 1.
  Object.assign(daily, { level });
  expect([days.getLevel(), days.isMissing()]).toEqual([slot, false]);
});

test('an unfinished day is replaced when its date has passed, not earlier', () => {
  const { days, daily } = start();
  days.setForDay();
  days.currentLevelPlaying = 2;
  days.getReward(5, 10);
  const levels = daily.modes.currentModes;
  vi.setSystemTime(midnight(1) - 1);
  days.setForDay();
  expect(daily.modes.currentModes).toBe(levels);
  vi.setSystemTime(midnight(2));
  expect(days.isLocked()).toBe(true);
  days.setForDay();
  expect([days.isLocked(), daily.forDay, days.getLevel()]).toEqual([false, midnight(2), 1]);
  // Slot 2 held p2, and it counts as the last level although only 5 of 10 things were found.
  expect(drawn(days)[0]).toBe('p3');
});

test('whoever finishes a day after midnight can go on with the new one', () => {
  const { days, daily } = start();
  days.setForDay();
  Object.assign(daily, { level: 5 });
  for (const slot of daily.modes.currentModes) slot.progress = 1;
  vi.setSystemTime(midnight(1) + 1);
  // The finished day is yesterday's by now, so the new levels are for today. Levels for tomorrow
  // would keep the player out until the next midnight.
  void days.incrementLevel();
  expect([daily.forDay, days.getLevel(), days.isLocked()]).toEqual([midnight(1), 1, false]);
});

test('a clock that was a month ahead keeps nobody from the levels of today', () => {
  const { days } = start();
  vi.setSystemTime(midnight(30));
  days.setForDay();
  vi.setSystemTime(NOON);
  // forDay lies beyond tomorrow, so the levels are drawn anew. Without that upper limit the days
  // would stay locked until the date came round.
  days.setForDay();
  expect(days.isLocked()).toBe(false);
});

test('every second level is played in one of the ways that the story has introduced, once and for all', () => {
  const { days, daily } = start();
  const names = () => [1, 2, 3, 4, 5].map(slot => days.modeCalculator.getMode(slot));
  // Asking before any way is introduced fixes nothing: slots 2 and 4 can still become silhouette
  // below, and only then do they keep it.
  expect(new Set(names())).toEqual(new Set(['normal']));
  daily.modes.canPlaySilhouette = true;
  expect(names()).toEqual(['normal', 'silhouette', 'normal', 'silhouette', 'normal']);
  Object.assign(daily.modes, { canPlaySilhouette: false, canPlayOneItem: true });
  expect(names()[1]).toBe('silhouette');
});

test('a chapter that comes with a later version of the game is no longer missing on a new phone', () => {
  const { days, daily } = start();
  const slot = { fromChapter: 8, levelFromChapter: 1, isFromChapter: true, fromDownloaded: true };
  for (const mode of daily.modes.currentModes) Object.assign(mode, slot);
  daily.lastCompletedLevel = { ...lastLevel(8, 1, 7), fromDownloaded: true };
  // isMissing goes by the chapter and leaves the saved fromDownloaded aside, so chapter 8 counts
  // as packaged and 8.2 has no mark.
  expect([days.isMissing(), short(days.getNextLevels(1))]).toEqual([false, ['8.2']]);
});

test("nothing of the old day's levels stays for those of another day, however many things they had", () => {
  const keys = new Set(['level1_background', 'level1_thumbnail', 'level5_item40'].map(key => `challenge_${key}`));
  const textures = { getTextureKeys: () => [...keys, 'coin'], remove: (key: string) => keys.delete(key) };
  const { days, cached } = start({ textures, files: { challenge_level1_json: {}, challenge1_data_challenge: {} } });
  days.unloadLevel(1);
  expect([...keys]).toEqual(['challenge_level1_thumbnail', 'challenge_level5_item40']); // the board still shows it
  // The data of the source stays, because its key doesn't begin with challenge_level and a digit.
  days.unloadChallenge();
  expect([[...keys], [...cached.keys()]]).toEqual([[], ['challenge1_data_challenge']]);
});

test('chapters are fetched in time and deleted when nobody needs them any more', async () => {
  const downloaded = [9, 10, 12].map(chapter => ({ chapter, version: 1 }));
  const chapters_info = [9, 10, 11, 12].map(chapter => info(chapter, 5));
  const { days, daily, game, local } = start({ local: { downloaded_chapters: downloaded, chapters_info } });
  Object.assign(daily, { lastCompletedLevel: lastLevel(10, 2, 5), forDay: 0 });
  days.setForDay();
  expect(drawn(days)).toEqual(['10.3!', '10.4!', '10.5!', '11.1!', '11.2!']);
  // A Set, because slots 4 and 5 both put chapter 11 into the queue.
  expect([new Set(days.getQueue()), days.isMissing(3), days.isMissing(4)]).toEqual([new Set([11]), false, true]);
  for (const slot of daily.modes.currentModes) slot.progress = 1;
  daily.level = days.currentLevelPlaying = 5;
  days.getReward(1, 1);
  // The last level is now 11.2 and the story stands at 12, so chapters below 11 go unless a new
  // level needs them. Awaited, because the second folder is removed only after the first.
  await days.incrementLevel();
  expect(local.downloaded_chapters.map(({ chapter }) => chapter)).toEqual([12]);
  expect(vi.mocked(game.fileManager.removeFolder).mock.calls).toEqual([
    ['chapters', 'chapter9'],
    ['chapters', 'chapter10'],
  ]);
});
