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
  await player.open({ save: { ...atTheEnd, lastChapterAndLevelCompleted: true } });
  await player.start();
  await player.bigButtonSays('PLAY');
  expect(await player.page.evaluate(progress)).toEqual([9, 1, 39]);
  await player.play();
  await player.levelIsOpen();
  await player.findAll();
  await player.page.waitForFunction(() => globalThis.game.playerData.getGlobal().global_level > 39);
  expect(await player.page.evaluate(progress)).toEqual([9, 2, 40]);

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
