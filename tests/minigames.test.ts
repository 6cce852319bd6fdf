import { expect } from 'vitest';
import type { HiddenObjectScene } from '../src/levels/HiddenObjectScene';
import { test } from './journey';
import { playMiniGame } from './playMiniGame';

const save = {
  global_level: 20,
  unlocked_elements: { seeGarden: true, pinata: true, wheelComponent: true, minigames: true, challenge: true },
  walkthrough: [{ id: 0, name: 'menuWalkthrough', isDone: true }],
  minigames: { totalUnlocks: 1, memory: { wins: 1 } },
};

test('the basket in the valley opens a game of cards, which pays when all pairs are found; then it is empty', async ({
  player,
}) => {
  const { page } = await player.open({ save });
  const coins = () => page.evaluate(() => globalThis.game.playerData.getGlobal().resources.coins);
  const openBasket = () => player.tap(({ valley }) => valley?.minigames?.button);

  await player.start();
  await player.bigButtonSays('PLAY');
  const before = await coins();
  await openBasket();
  await playMiniGame(player, 'memoryMiniGame');
  await player.claim();
  await player.bigButtonSays('PLAY');
  expect(await coins()).toBeGreaterThan(before);

  await openBasket();
  await page.waitForFunction(() => globalThis.game.inPopUp);
  expect(await page.evaluate(() => globalThis.game.transition.transitioning)).toBe(false);
  expect(player.errors).toEqual([]);
});

test('a won level offers a new game; whoever wins it comes back to the won level, and plays on', async ({ player }) => {
  const wasWon = { wins: 1 }; // nothing has to be explained
  const story = { ...save, reviewPopUpShown: true, minigames: { match3: wasWon, crossword: wasWon } };
  const { page } = await player.open({ save: story });
  await player.start();
  await player.bigButtonSays('PLAY');
  await player.toLevel();

  for (const [key, level, totalUnlocks] of [
    ['match3MiniGame', 15, 0],
    ['crosswordMiniGame', 22, 2],
  ] as const) {
    await page.evaluate(
      ([global_level, totalUnlocks]) => {
        const { playerData, scene } = globalThis.game;
        const global = playerData.getGlobal();
        global.global_level = global_level;
        Object.assign(global.minigames, { totalUnlocks, nextUnlockOnLevel: global_level + 1 });
        (scene.getScene('levelScene') as HiddenObjectScene).endScene();
      },
      [level, totalUnlocks] as const,
    );
    await player.claim();
    await player.confirm();
    await playMiniGame(player, key);
    const before = await page.evaluate(() => globalThis.game.playerData.getGlobal().resources.coins);
    await player.claim();
    const note = await page.waitForFunction(() => {
      const { popUpManager, scene, localization } = globalThis.game;
      if (!scene.isActive('levelScene') || !popUpManager.activePopups[0]) return undefined;
      const { popup_end_of_scene: end } = scene.getScene('levelScene') as HiddenObjectScene;
      const texts = end!.list.flatMap(part => (part as Phaser.GameObjects.Container).list ?? part) as {
        text?: string;
      }[];
      return { isCalledNew: texts.some(({ text }) => text === localization.hooks.minigameAvailable) };
    });
    expect(await note.jsonValue()).toEqual({ isCalledNew: false });
    await player.tap(({ level, things }) => level && things.findLast(({ panel }) => panel)?.panel); // where the games are found later
    await player.press('Continue');
    await player.levelIsOpen();
    expect(await page.evaluate(() => globalThis.game.playerData.getGlobal().resources.coins)).toBeGreaterThan(before);
  }
  expect(player.errors).toEqual([]);
});
