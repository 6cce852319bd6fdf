/*
 * The chapter manager is run against a made-up game whose player data and cache can be inspected
 * directly. Each test sets a place in the story, tells the manager what the server offers or what
 * was downloaded, and checks where the player stands and what should be fetched next. The package
 * ends at chapter 8 throughout, so chapters from 9 on exist only through downloads or the server's
 * list. Later tests cover moving on after a win and the choice of a level's mode.
 */
import { describe, expect, test } from 'vitest';
import { testHub } from '../core/testHub';
import { ChapterManager } from './ChapterManager';
import type { ChapterConfig, ChapterRecord } from './ContentTypes';
import { forgetDownload } from './forgetDownload';

const live = (chapter: number, version = 1): ChapterRecord => ({ chapter, version, number_of_levels: 5, is_live: 1 });
/**
 * The returned `global`, `local` and `cached` are what the manager itself works on, so tests can
 * change them midway and read results from them.
 */
const start = (global: object = {}, local: object = {}) => {
  const made = testHub({ global, local });
  return { ...made, story: new ChapterManager(made.game) };
};

// The result is the highest of three numbers: the last packaged chapter, the player's chapter and
// the last released one, or the last downloaded one if none is known to be released. In the last
// row these are 8, 10 and 9, which gives 10.
test.each([
  ['offline, all that is packaged', {}, [], [], 8],
  ['offline in a downloaded chapter, the story does not run past it', { current_chapter: 10 }, [10], [], 10],
  ['the highest released chapter', {}, [], [live(9), live(11), { ...live(12), is_live: 0 }], 11],
  ['never less than the package holds', {}, [], [live(3)], 8],
  ['never less than the player has reached', { current_chapter: 10 }, [10], [live(9)], 10],
])('the last chapter is %s', (_, global, downloaded, records, last) => {
  const { story } = start(global, { downloaded_chapters: downloaded.map(chapter => ({ chapter, version: 1 })) });
  story.setLastChapter(records);
  expect(story.lastChapter).toBe(last);
});

test('the next chapter is fetched while its predecessor is being finished', () => {
  // Level 7 of 7 makes the next chapter due, while chapter 8 itself is packaged and needs no
  // download.
  const { story, local, cached } = start({ current_chapter: 8, current_level: 7, currentChapterLevels: 7 });
  expect(story.getChaptersQueue()).toEqual([]); // nobody knows yet whether there is one
  story.setLastChapter([live(9)]);
  expect(story.getChaptersQueue()).toEqual([9]);
  story.addToDownloadedChapters([{ chapter: 9, version: 1 }]);
  // Both keys hold the same chapter's data, one for the story and one for daily levels, so a new
  // version has to clear both.
  for (const key of ['chapter9_data', 'challenge9_data_chapter']) cached.set(key, {});
  story.addToDownloadedChapters([{ chapter: 9, version: 2 }]);
  expect([local.downloaded_chapters, cached.size]).toEqual([[{ chapter: 9, version: 2 }], 0]); // its data is read anew
  expect(story.getChaptersQueue()).toEqual([]);
  // Version 2 is already here, chapter 10 isn't here at all, and version 3 is newer: the last two
  // are listed, in the order given.
  expect(story.checkChapterVersions([live(9, 2), live(10), live(9, 3)])).toEqual([10, 9]);
});

// Chapter 9 isn't packaged, so it is open only while it is in the downloaded list. Losing a
// level's picture takes it off that list; the smaller losses leave it there but make its version
// count as outdated.
test.each([
  ['the picture of a level', 'chapter9_level2_background', false],
  ['a small picture', 'chapter9_level2_thumbnail', true],
  ['a conversation', 'chapter9_conversation1', true],
])('a chapter that has lost %s is fetched again, and stays open until then if it can', (_, key, isOpen) => {
  const { story, game } = start({}, { downloaded_chapters: [{ chapter: 9, version: 1 }] });
  forgetDownload(game, key, 'data/chapters/chapter9/some/file');
  expect([story.isChapterOnDevice(9), story.checkChapterVersions([live(9)])]).toEqual([isOpen, [9]]);
});

test('a chapter that the server does not have is waited for in the valley', () => {
  const { story } = start({ current_chapter: 10 });
  // As long as no list has been set, every chapter counts as offered, so chapter 10 is queued
  // rather than taken for the end.
  expect([story.isAllPlayed, story.getChaptersQueue()]).toEqual([false, [10]]); // the server hasn't told yet
  story.setChaptersInfo([live(9)]);
  expect([story.isAllPlayed, story.getChaptersQueue()]).toEqual([true, []]);
  story.setChaptersInfo([live(9), live(10)]);
  expect([story.isAllPlayed, story.getChaptersQueue()]).toEqual([false, [10]]);
});

test('a chapter that was only just reached can be waited for, one that was played elsewhere cannot', () => {
  const { story, global } = start({ current_chapter: 8, current_level: 7, currentChapterLevels: 7, global_level: 38 });
  story.setLastChapter([live(9)]);
  story.increaseLevel(true);
  expect(global).toMatchObject({ current_chapter: 9, current_level: 1, global_level: 39 });
  expect([story.isWaiting, story.isAllPlayed, story.getChaptersQueue()]).toEqual([true, false, [9]]);
  // A known number of levels means that the chapter's data was once read, so it is no longer new
  // and its absence is no reason to wait.
  global.currentChapterLevels = 5;
  expect(story.isWaiting).toBe(false);
  global.currentChapterLevels = null;
  story.addToDownloadedChapters([{ chapter: 9, version: 1 }]);
  expect(story.isWaiting).toBe(false);
});

describe('winning a level', () => {
  test('leads to the next one, and to the next chapter after the last', () => {
    const { story, global, cached } = start({ current_level: 2 });
    story.setLastChapter();
    const events = [{ actions: [{ id: 4 }] }];
    story.currentChapterData = { chapter: 1, events } as ChapterConfig;
    // Leaving a chapter has to remove its data and its conversations from the cache, which is
    // checked through the cache's size below.
    for (const file of ['data', 'conversation4']) cached.set(`chapter1_${file}`, {});
    story.increaseLevel(true);
    expect(global).toMatchObject({ current_chapter: 1, current_level: 3, global_level: 2 });
    story.increaseLevel(true);
    expect(global).toMatchObject({ current_chapter: 2, current_level: 1, global_level: 3, currentChapterLevels: null });
    expect([cached.size, story.currentChapterData]).toEqual([0, undefined]);
    // Entering chapter 2 set the number of levels to null, and without it a win changes nothing,
    // the global level included.
    story.increaseLevel(true); // how many levels there are is not known yet
    expect(global).toMatchObject({ current_chapter: 2, current_level: 1, global_level: 3 });
  });

  // A payment is tied to a global level. It is looked up before the count goes from 38 to 39 and
  // then moved along to 39; -1 stays untouched.
  test.each([
    ['paid', 38, 39],
    ['not paid', -1, -1],
  ])('a way on that was %s at the end of the story leads into a level that is so, too', (_, paidFor, after) => {
    const place = { current_chapter: 8, current_level: 7, currentChapterLevels: 7, global_level: 38 };
    const { story, global } = start({ ...place, lastChapterAndLevelCompleted: true, usedSunsForLevel: paidFor });
    story.addToDownloadedChapters([{ chapter: 9, version: 1 }]);
    story.setLastChapter();
    story.continueStory();
    expect([global.global_level, global.usedSunsForLevel]).toEqual([39, after]);
  });

  test('at the end of the story waits for more and counts once', () => {
    const { story, global, game } = start({
      ...{ current_chapter: 8, current_level: 7, currentChapterLevels: 7, global_level: 38 },
    });
    story.setLastChapter();
    // The first win only marks the story as finished, the second finds the mark and returns, so
    // the global level stays at 38.
    for (const _ of [1, 2]) story.increaseLevel(true);
    expect(global).toMatchObject({ current_level: 7, global_level: 38, lastChapterAndLevelCompleted: true });
    // Does nothing yet, since chapter 8 is still the last one.
    story.continueStory();
    expect(global.current_chapter).toBe(8);
    story.addToDownloadedChapters([{ chapter: 9, version: 1 }]);
    story.setLastChapter([live(9)]);
    story.continueStory();
    // The win that was held back is counted now, as one step although both reasons for counting
    // apply.
    expect(global).toMatchObject({ current_chapter: 9, current_level: 1, global_level: 39 });
    expect([global.lastChapterAndLevelCompleted, game.showNewChapterPopUp]).toEqual([false, true]);
  });
});

describe('the mode of a level', () => {
  const modes = (current_chapter: number, currentChapterLevels: number) => {
    const { story, global } = start({ current_chapter, currentChapterLevels });
    return Array.from({ length: currentChapterLevels }, (_, i) => {
      // Each level gets its own global level, otherwise it would be taken for a replay and be
      // given the earlier mode again.
      Object.assign(global, { current_level: i + 1, global_level: 100 + i });
      return story.getMode().name;
    });
  };
  // Special modes start after chapter 5. Up to chapter 14 one level is special, at 0.67 of the
  // levels rounded up: 3.35 gives 4 of 5, 4.69 gives 5 of 7. From chapter 15 two are, rounded
  // down: 3.3 and 6.7 give 3 and 6 of 10.
  test.each([
    [5, 5, {}],
    [6, 5, { 4: 'one-item' }],
    [9, 7, { 5: 'one-item' }],
    [10, 3, { 3: 'one-item' }],
    [15, 10, { 3: 'one-item', 6: 'silhouette' }],
  ])('chapter %i with %i levels', (chapter, levels, special: Record<number, string>) => {
    expect(modes(chapter, levels)).toEqual(Array.from({ length: levels }, (_, i) => special[i + 1] ?? 'normal'));
  });

  test('the special modes take turns, and a level played again keeps its own', () => {
    // Level 2 of 3 is special here, as 0.67 * 3 = 2.01 is rounded down to 2.
    const { story, global } = start({ current_chapter: 15, currentChapterLevels: 3, current_level: 2 });
    // The repeated 100 must not advance the turn; after the fourth mode, 104 starts again with the
    // first.
    const played = [100, 100, 101, 102, 103, 104].map(level => {
      global.global_level = level;
      return story.getMode().name;
    });
    expect(played).toEqual([
      ...['one-item', 'one-item', 'silhouette', 'spot-the-difference', 'black-and-white', 'one-item'],
    ]);
    expect(global.dailyChallenge.modes).toMatchObject({ canPlaySpotTheDifference: true, canPlayBlackAndWhite: true });
  });
});
