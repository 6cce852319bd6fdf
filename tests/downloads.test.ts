import { expect } from 'vitest';
import { test } from './journey';

const progress = () => {
  const { current_chapter, current_level, global_level } = globalThis.game.playerData.getGlobal();
  return [current_chapter, current_level, global_level];
};
const dataOfChapter = () => globalThis.game.chapterManager.currentChapterData?.chapter;

test('who had played everything gets a new chapter by itself, and can play it without a connection from then on', async ({
  player,
  phone,
}) => {
  const atTheEnd = { current_chapter: 8, current_level: 7, currentChapterLevels: 7, global_level: 38 };
  const nothingBetweenLevels = { reviewPopUpShown: true, collectionData: { firstShownOnChapter: 8 } }; // so chapter 9 has no card
  await player.open({ save: { ...atTheEnd, lastChapterAndLevelCompleted: true, ...nothingBetweenLevels } });
  await player.start();
  await player.bigButtonSays('PLAY');
  expect(await player.page.evaluate(progress)).toEqual([9, 1, 39]);
  await player.play();
  await player.levelIsOpen();
  const nextPlace = ['chapters/chapter9/levels/level2', 'bg.jpg'] as const;
  await player.page.evaluate(file => globalThis.game.fileManager.removeFile(...file), nextPlace);
  await player.findAll();
  await player.page.waitForFunction(() => globalThis.game.playerData.getGlobal().global_level > 39);
  expect(await player.page.evaluate(progress)).toEqual([9, 2, 40]);
  await player.claim();
  await player.press('Continue'); // what is broken is fetched again on the way
  await player.levelIsOpen();

  await phone.route('**/api/**', route => route.abort());
  await player.page.reload();
  await player.firstScreen();
  await player.start();
  await player.page.waitForFunction(
    () => globalThis.game.scene.isActive('mainMenu') && globalThis.game.chapterManager.currentChapterData,
  );
  expect(await player.page.evaluate(dataOfChapter)).toBe(9);
  expect(player.errors).toEqual([]);
});

test('who wins a chapter in a train has the valley there, and the next chapter after the ride', async ({
  player,
  phone,
}) => {
  await phone.route('**/api/**', route => route.abort());
  const inTheTrain = { current_chapter: 9, current_level: 1, currentChapterLevels: null, global_level: 39 };
  await player.openValley({ ...inTheTrain, reviewPopUpShown: true });
  await player.bigButtonSays('PLAY');
  await phone.unroute('**/api/**');
  await player.play();
  await player.levelIsOpen();
  expect(await player.page.evaluate(progress)).toEqual([9, 1, 39]);
  expect(player.errors).toEqual([]);
});
