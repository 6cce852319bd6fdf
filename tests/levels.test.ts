import { expect } from 'vitest';
import { LevelMode } from '../src/core/LevelMode';
import type { GlobalSave } from '../src/core/save/defaultSave';
import type { GuiScene } from '../src/hud/GuiScene';
import type { HiddenObjectScene } from '../src/levels/HiddenObjectScene';
import { test } from './journey';

const SAVE = {
  ...{ global_level: 10, currentFlowerGrowth: 100 },
  resources: { coins: 0, stars: 0, water: 35, suns: 100 },
  walkthrough: [{ id: 0, name: 'menuWalkthrough', isDone: true }],
};

/** Runs in the page. For which level the next suns are paid, as it is written with them: a moment later they are used. */
const nextPayment = () =>
  new Promise<number>(resolve => {
    const { resourceManager, playerData } = globalThis.game;
    resourceManager.on(resourceManager.events.SAVE_RESOURCE, ({ name }) => {
      if (name === 'suns') resolve(playerData.getGlobal().usedSunsForLevel);
    });
  });

test('a lost level begins anew; won ones pay once, fill the chest and water the flower', async ({ player }) => {
  const { page } = await player.openValley(SAVE);
  await player.toLevel(LevelMode.NORMAL, 2);
  const run = () =>
    page.evaluate(() => {
      const { hiddenService, comboRewards } = globalThis.game.scene.getScene('levelScene') as HiddenObjectScene;
      return { found: hiddenService.collected_items.length, combos: [...comboRewards] };
    });
  await player.findAll(LevelMode.NORMAL, 2);
  expect((await run()).found).toBe(2);
  await page.evaluate(() => (globalThis.game.scene.getScene('Gui') as GuiScene).timer!.updateTime(-1000));
  const [paidLevel] = await Promise.all([page.evaluate(nextPayment), player.press('Replay')]);
  expect(paidLevel).toBe(10); // cut off now, it is paid
  await player.levelIsOpen();
  expect(await run()).toEqual({ found: 0, combos: [] });

  let coins = 0;
  const win = async () => {
    await player.findAll();
    const isCounted = () => (globalThis.game.scene.getScene('levelScene') as HiddenObjectScene).levelCompleted;
    expect(await page.evaluate(isCounted)).toBe(true); // with the last find: the game may be closed before its end is shown
    coins += Math.floor((await run()).combos.reduce((sum, combo) => sum + combo, 0) / 2);
  };
  let loads = 0; // the next level's picture comes at the second try only
  await page.route('**/level3/bg.jpg', route => (loads++ ? route.continue() : route.abort()));
  await win();
  const kept = await page.evaluate(() => {
    const stored = Object.values({ ...localStorage }).find(text => text.includes('rewardsToClaim'));
    return JSON.parse(stored!).data.global as GlobalSave;
  });
  const waiting = Object.fromEntries(kept.rewardsToClaim.flatMap(({ rewards }) => rewards.map(r => [r.type, r.value])));
  expect([kept.current_level, kept.resources.stars]).toEqual([3, 0]);
  expect([waiting.stars, waiting.coins ?? 0]).toEqual([3, coins]); // before any word
  await player.claim();
  await player.press('Continue');
  await player.levelIsOpen();
  expect(loads).toBe(2);
  await win();
  await player.claim();
  await player.press('Claim');
  await player.press('Continue');
  await player.levelIsOpen();
  const end = await page.evaluate(() => globalThis.game.playerData.getGlobal());
  expect([end.current_chapter, end.current_level, end.global_level, end.rewardsToClaim]).toEqual([2, 1, 12, []]);
  expect(end.resources).toMatchObject({ coins: coins + 70, stars: 6, water: 0, suns: 100 - 3 * 22 });
  expect([end.currentFlowerGrowth, player.errors]).toEqual([200, []]);
});

test('an advert gives a lost level more time; what was found stays found, and a hint on its way arrives', async ({
  player,
}) => {
  const { page } = await player.openValley(SAVE);
  await player.toLevel(LevelMode.NORMAL, 2);
  await player.findAll(LevelMode.NORMAL, 2);
  await page.evaluate(() => {
    const { game } = globalThis;
    Object.assign(game, { admob: { isReady: true, rewarded: { isLoaded: async () => {}, show: async () => {} } } });
    const { hint, timer } = game.scene.getScene('Gui') as GuiScene;
    hint!.emmitClick();
    timer!.updateTime(-1000);
  });
  await player.press(' Watch Ad 🎬');
  await page.waitForFunction(() => {
    const { popup_end_of_scene: end } = globalThis.game.scene.getScene('levelScene') as HiddenObjectScene;
    return !end?.scene;
  });
  const isHintSeen = () => {
    const { hiddenScene } = globalThis.game.scene.getScene('levelScene') as HiddenObjectScene;
    return hiddenScene.stagedItems.some(({ isGlowing }) => isGlowing);
  };
  const isGoingOn = () => {
    const { isFree, scene } = globalThis.game;
    const { timer } = scene.getScene('Gui') as GuiScene;
    return isFree && !timer!.isPaused && timer!.seconds;
  };
  const [seconds] = await Promise.all([
    page.waitForFunction(isGoingOn),
    page.waitForFunction(isHintSeen), // for a moment only
    page.touchscreen.tap(400, 100), // the level was hidden until then
  ]);
  expect(await seconds.jsonValue()).toBeGreaterThan(25);
  await page.evaluate(() => void globalThis.game.hold('clock', globalThis.game)); // on a busy machine they are soon over
  await player.findAll();
  const result = await page.evaluate(() => {
    const { hiddenService, levelCompleted } = globalThis.game.scene.getScene('levelScene') as HiddenObjectScene;
    return [levelCompleted, hiddenService.items.length];
  });
  expect([result, player.errors]).toEqual([[true, 0], []]);
});

test('after the last level of all the player hears that more are coming', async ({ player }) => {
  const { page } = await player.openValley(SAVE);
  await player.toLevel(LevelMode.NORMAL, 3);
  await player.levelIsOpen();
  await page.evaluate(() => {
    const { chapterManager, scene } = globalThis.game;
    chapterManager.lastChapter = chapterManager.currentChapter;
    chapterManager.setCurrentChapterLevels(chapterManager.currentLevel);
    (scene.getScene('levelScene') as HiddenObjectScene).endScene();
  });
  await player.claim();
  await player.press('Claim');
  await player.press('Continue');
  await page.waitForFunction(() => {
    const gui = globalThis.game.scene.getScene('EndOfSceneGui') as GuiScene;
    const { newLevelsComingSoon } = globalThis.game.localization.system;
    return (gui.children.list as { config?: { messageText?: string } }[]).some(
      popup => popup.config?.messageText === newLevelsComingSoon,
    );
  });
  expect(player.errors).toEqual([]);
});

test('a level or garden that has lost its picture sends the player home', async ({ player, phone }) => {
  const { page } = await player.openValley(SAVE);
  await phone.route(/bg\.jpg|garden\d\.webp/, route => route.fulfill({ status: 404 }));
  for (const place of ['levelScene', 'gardenScene'] as const) {
    await page.evaluate(key => {
      const { game } = globalThis;
      game.playerData.getGlobal().current_level += 1;
      game.changeScene(key);
    }, place);
    await player.confirm();
    await player.isHome();
  }
});
