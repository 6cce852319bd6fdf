import { type Browser, chromium, type Page } from 'playwright';
import { afterAll, beforeAll, expect, inject, test } from 'vitest';
import { LevelMode } from '../src/core/LevelMode';
import type { GuiScene } from '../src/hud/GuiScene';
import type { HiddenObjectScene } from '../src/levels/HiddenObjectScene';

type Point = { x: number; y: number };

const SCREEN = { width: 800, height: 360 };
const LOADING = 180_000; // the first time, everything up to the first level is drawn

let browser: Browser;
let page: Page;
const errors: Error[] = [];
beforeAll(async () => {
  browser = await chromium.launch(inject('chromium'));
  page = await browser.newPage({ viewport: SCREEN, hasTouch: true });
  page.on('pageerror', error => errors.push(error));
  await page.goto(`${inject('address')}?device=android`);
  await tap(() => (globalThis.game.scene.getScene('boot') as { play?: Button })?.play);
  await page.waitForFunction(() => globalThis.game.scene.isActive('Gui') && globalThis.game.input.enabled, null, {
    timeout: LOADING,
  });
}, LOADING);
afterAll(() => browser.close());

type Button = Phaser.GameObjects.Container;

/** Waits until the button is there to be pressed and stands still, and taps it. */
async function tap(find: () => Button | undefined) {
  let place: Point | undefined;
  for (let before = ''; !place || JSON.stringify(place) !== before; ) {
    before = JSON.stringify(place);
    const found = await page.waitForFunction(
      `(() => { const button = (${find})(); return button?.scene && button.alpha > 0.99 && game.input.enabled && button.getWorldPoint(); })()`,
    );
    place = (await found.jsonValue()) as Point;
    await page.waitForTimeout(50);
  }
  await page.touchscreen.tap(place.x, place.y);
}

const confirm = () =>
  tap(() => {
    const gui = globalThis.game.scene.getScene('Gui') as GuiScene;
    return (gui.children.list as { btn_confirm?: Button }[]).find(popup => popup.btn_confirm)?.btn_confirm;
  });

/** Opens the level in a mode that the story brings only much later. */
async function open(mode: LevelMode) {
  await page.evaluate(chosen => {
    globalThis.game.chapterManager.getMode = () => chosen;
    globalThis.game.changeScene('levelScene');
  }, mode);
  await page.waitForFunction(key => globalThis.game.scene.isActive(key) && globalThis.game.input.enabled, mode.key);
}

/** Where the wanted items are; nothing when all are found. */
const wanted = (key: string) =>
  page.evaluate(name => {
    const { hiddenService, hiddenScene } = globalThis.game.scene.getScene(name) as HiddenObjectScene;
    const items = hiddenService.items.slice(0, hiddenService.max_active_items);
    return items.map(({ id }) => {
      const { x, y } = hiddenScene.itemOnScreen(id)!;
      const { cameraFilter } = hiddenScene.stagedItems.find(({ item_id }) => item_id === id)!;
      const view = hiddenScene.cameras.cameras.find(camera => !(cameraFilter & camera.id))!;
      return { x, y, isInSight: x > view.x + 5 && x < view.x + view.width - 5 };
    });
  }, key);

async function drag(from: Point, distance: number) {
  await page.mouse.move(from.x, from.y);
  await page.mouse.down();
  await page.mouse.move(from.x + distance, from.y, { steps: 4 });
  await page.mouse.up();
}

async function findAll({ key }: LevelMode) {
  for (let items = await wanted(key); items.length; items = await wanted(key)) {
    const item = items.find(({ isInSight }) => isInSight);
    if (item) await page.touchscreen.tap(item.x, item.y);
    else await drag({ x: 300, y: 300 }, items[0]!.x < 300 ? 200 : -200);
  }
}

test.each(Object.values(LevelMode))('a level in the mode "$name" can be played to its last find', async mode => {
  await open(mode);
  if (mode !== LevelMode.NORMAL)
    await tap(() => {
      const gui = globalThis.game.scene.getScene('Gui') as GuiScene;
      return (gui.children.list as { btn_cancel?: Button }[]).find(popup => popup.btn_cancel)?.btn_cancel;
    });
  await findAll(mode);
  await page.waitForFunction(
    key => (globalThis.game.scene.getScene(key) as HiddenObjectScene).levelCompleted,
    mode.key,
  );
  expect(errors).toEqual([]);
});

test('when the time has run out, the next try begins from nothing', async () => {
  await page.evaluate(() => {
    globalThis.game.playerData.getGlobal().global_level = 10; // a level with a clock
  });
  const { key } = LevelMode.NORMAL;
  await open(LevelMode.NORMAL);
  const run = () =>
    page.evaluate(name => {
      const { hiddenService, comboRewards, levelCompleted } = globalThis.game.scene.getScene(name) as HiddenObjectScene;
      return { found: hiddenService.collected_items.length, combos: comboRewards.length, levelCompleted };
    }, key);
  for (const found of [1, 2]) {
    const item = (await wanted(key)).find(({ isInSight }) => isInSight)!;
    await page.touchscreen.tap(item.x, item.y);
    expect((await run()).found).toBe(found);
  }
  await page.evaluate(() => {
    (globalThis.game.scene.getScene('Gui') as GuiScene).timer!.updateTime(-1000);
  });
  expect(await run()).toEqual({ found: 2, combos: 1, levelCompleted: false });
  await confirm();
  await page.waitForFunction(
    name => (globalThis.game.scene.getScene(name) as HiddenObjectScene).levelCompleted === undefined,
    key,
  );
  expect(await run()).toEqual({ found: 0, combos: 0, levelCompleted: undefined });
  expect(errors).toEqual([]);
});

test('after the last level of all the player hears that more are coming', async () => {
  await open(LevelMode.NORMAL);
  await page.evaluate(() => {
    const { chapterManager, playerData } = globalThis.game;
    const { current_chapter, current_level } = playerData.getGlobal();
    chapterManager.lastChapter = current_chapter;
    chapterManager.setCurrentChapterLevels(current_level);
  });
  await findAll(LevelMode.NORMAL);
  await confirm();
  await page.waitForFunction(() => {
    const gui = globalThis.game.scene.getScene('Gui') as GuiScene;
    const { newLevelsComingSoon } = globalThis.game.localization.system;
    return (gui.children.list as { messageText?: string }[]).some(popup => popup.messageText === newLevelsComingSoon);
  });
  await page.waitForFunction(() => globalThis.game.input.enabled);
  await page.touchscreen.tap(400, 20);
  await page.waitForFunction(() => globalThis.game.scene.isActive('boot'));
  expect(errors).toEqual([]);
});

test('a level that has lost its picture sends the player back to the start', async () => {
  await page.route('**/bg.jpg', route => route.abort());
  await page.evaluate(() => {
    const { game } = globalThis;
    game.playerData.getGlobal().current_level += 1;
    game.changeScene('mainMenu');
  });
  await tap(() => {
    const children = globalThis.game.scene.getScene('levelScene')?.children.list as { btn_confirm?: Button }[];
    return children?.find(popup => popup.btn_confirm)?.btn_confirm;
  });
  await page.waitForFunction(() => globalThis.game.scene.isActive('boot'));
});
