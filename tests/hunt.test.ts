import { type Browser, chromium } from 'playwright';
import { afterAll, beforeAll, expect, inject, test } from 'vitest';
import { LevelMode } from '../src/core/LevelMode';
import type { GlobalSave } from '../src/core/save/defaultSave';
import type { GuiScene } from '../src/hud/GuiScene';
import type { HiddenObjectScene } from '../src/levels/HiddenObjectScene';
import { Player } from './player';

const LOADING = 180_000; // the first time, everything up to the first level is drawn

let browser: Browser;
let player: Player;
beforeAll(async () => {
  browser = await chromium.launch(inject('chromium'));
  const page = await browser.newPage({ viewport: { width: 800, height: 360 }, hasTouch: true });
  page.setDefaultTimeout(LOADING);
  player = await new Player(page, inject('address')).open();
  await player.start();
  await player.play();
}, LOADING);
afterAll(() => browser.close());

test('a new player is greeted, and finds the first thing where the arrow points', async () => {
  await player.levelIsOpen();
  const { page } = player;
  await page.waitForFunction(
    () => globalThis.game.walkthroughManager.runningWalkthrough && globalThis.game.input.enabled,
  );
  const arrow = await page.evaluate(() => {
    const { hiddenScene } = globalThis.game.scene.getScene('levelScene') as HiddenObjectScene;
    return hiddenScene.itemOnScreen(hiddenScene.stagedItems[3]!.item_id)!;
  });
  await page.touchscreen.tap(arrow.x, arrow.y);
  await page.waitForFunction(
    () =>
      (globalThis.game.scene.getScene('levelScene') as HiddenObjectScene).hiddenService.collected_items.length === 1,
  );
  const lessons = await page.evaluate(() => globalThis.game.playerData.getGlobal().walkthrough);
  expect(lessons).toEqual([
    { id: 0, name: 'menuWalkthrough', isDone: true },
    { id: 1, name: 'levelWalkthroughOne', isDone: true },
  ]);
});

test.each(Object.values(LevelMode))('a level in the mode "$name" can be played to its last find', async mode => {
  await player.toLevel(mode);
  if (mode !== LevelMode.NORMAL) await player.cancel(); // the mode has introduced itself
  await player.findAll(mode);
  await player.page.waitForFunction(
    key => (globalThis.game.scene.getScene(key) as HiddenObjectScene).levelCompleted,
    mode.key,
  );
  expect(player.errors).toEqual([]);
});

test('a hint leads to something that is still hidden', async () => {
  await player.toLevel();
  await player.tap(() => (globalThis.game.scene.getScene('Gui') as GuiScene).hint?.hint_btn);
  const found = await player.page.waitForFunction(() => {
    const { hiddenScene } = globalThis.game.scene.getScene('levelScene') as HiddenObjectScene;
    const item = hiddenScene.stagedItems.find(({ isGlowing }) => isGlowing);
    return item && { id: item.item_id, ...hiddenScene.itemOnScreen(item.item_id)! };
  });
  const { id, x, y } = (await found.jsonValue())!;
  await player.page.touchscreen.tap(x, y);
  const collected = await player.page.evaluate(() => {
    const { hiddenService } = globalThis.game.scene.getScene('levelScene') as HiddenObjectScene;
    return hiddenService.collected_items.map(item => item.id);
  });
  expect(collected).toEqual([id]);
  expect(player.errors).toEqual([]);
});

test('a lost level begins anew; won ones pay once, fill the chest and water the flower', async () => {
  const { page } = player;
  await page.evaluate(() => {
    const { playerData, resourceManager } = globalThis.game;
    const resources = { coins: 0, stars: 0, water: 35, suns: 100 };
    Object.assign(playerData.getGlobal(), { global_level: 10, rewardsToClaim: [], currentFlowerGrowth: 100 });
    Object.assign(playerData.getGlobal().resources, resources);
    resourceManager.updateResourceValues(resources);
  });
  await player.toLevel(LevelMode.NORMAL, 2);
  const run = () =>
    page.evaluate(() => {
      const { hiddenService, comboRewards } = globalThis.game.scene.getScene('levelScene') as HiddenObjectScene;
      return { found: hiddenService.collected_items.length, combos: [...comboRewards] };
    });
  await player.findAll(LevelMode.NORMAL, 2);
  expect((await run()).found).toBe(2);
  await page.evaluate(() => (globalThis.game.scene.getScene('Gui') as GuiScene).timer!.updateTime(-1000));
  await player.press('Replay');
  await page.waitForFunction(() => globalThis.game.playerData.getGlobal().usedSunsForLevel === 10); // cut off now, it is paid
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

test('after the last level of all the player hears that more are coming', async () => {
  const { page } = player;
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
    return (gui.children.list as { messageText?: string }[]).some(popup => popup.messageText === newLevelsComingSoon);
  });
  expect(player.errors).toEqual([]);
});

test('a level that has lost its picture sends the player home', async () => {
  await player.page.route('**/bg.jpg', route => route.abort());
  await player.page.evaluate(() => {
    const { game } = globalThis;
    game.playerData.getGlobal().current_level += 1;
    game.changeScene('levelScene');
  });
  await player.confirm();
  await player.page.waitForFunction(() => globalThis.game.scene.isActive('mainMenu'));
});
