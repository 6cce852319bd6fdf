import { type Browser, chromium } from 'playwright';
import { afterAll, beforeAll, expect, inject, test } from 'vitest';
import { LevelMode } from '../src/core/LevelMode';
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
  expect(lessons).toEqual([{ id: 1, name: 'levelWalkthroughOne', isDone: true }]);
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

test('when the time has run out, the next try begins from nothing', async () => {
  await player.page.evaluate(() => {
    globalThis.game.playerData.getGlobal().global_level = 10; // a level with a clock
  });
  const { key } = LevelMode.NORMAL;
  await player.toLevel();
  const run = () =>
    player.page.evaluate(name => {
      const { hiddenService, comboRewards, levelCompleted } = globalThis.game.scene.getScene(name) as HiddenObjectScene;
      return { found: hiddenService.collected_items.length, combos: comboRewards.length, levelCompleted };
    }, key);
  for (const found of [1, 2]) {
    await player.findAll(LevelMode.NORMAL, 1);
    expect((await run()).found).toBe(found);
  }
  await player.page.evaluate(() => {
    (globalThis.game.scene.getScene('Gui') as GuiScene).timer!.updateTime(-1000);
  });
  expect(await run()).toEqual({ found: 2, combos: 1, levelCompleted: false });
  await player.confirm();
  await player.page.waitForFunction(
    name => (globalThis.game.scene.getScene(name) as HiddenObjectScene).levelCompleted === undefined,
    key,
  );
  await player.levelIsOpen();
  expect(await run()).toEqual({ found: 0, combos: 0, levelCompleted: undefined });
  expect(player.errors).toEqual([]);
});

test('after the last level of all the player hears that more are coming', async () => {
  await player.toLevel();
  await player.page.evaluate(() => {
    const { chapterManager, playerData } = globalThis.game;
    const { current_chapter, current_level } = playerData.getGlobal();
    chapterManager.lastChapter = current_chapter;
    chapterManager.setCurrentChapterLevels(current_level);
  });
  await player.findAll();
  await player.confirm();
  await player.page.waitForFunction(() => {
    const gui = globalThis.game.scene.getScene('Gui') as GuiScene;
    const { newLevelsComingSoon } = globalThis.game.localization.system;
    return (gui.children.list as { messageText?: string }[]).some(popup => popup.messageText === newLevelsComingSoon);
  });
  await player.page.waitForFunction(() => globalThis.game.input.enabled);
  await player.page.touchscreen.tap(400, 20);
  await player.page.waitForFunction(() => globalThis.game.scene.isActive('boot'));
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
