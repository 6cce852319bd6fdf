import { expect, inject } from 'vitest';
import { LevelMode } from '../src/core/LevelMode';
import type { HiddenObjectScene } from '../src/levels/HiddenObjectScene';
import { test as journey, newPhone } from './journey';
import { Player } from './player';

const knowsValley = { global_level: 2, walkthrough: [{ id: 0, name: 'menuWalkthrough', isDone: true }] };

/** One player, who is taken to all these levels. The clock stands: on a busy machine the seconds for an item are soon over. */
const test = journey.extend('hunter', { scope: 'file' }, async ({ browser }) => {
  const phone = await newPhone(browser);
  const hunter = await new Player(await phone.newPage(), inject('address')).openValley(knowsValley);
  await hunter.page.evaluate(() => void globalThis.game.hold('clock', globalThis.game));
  return hunter;
});

test('a new player is greeted, and finds the first thing where the arrow points', async ({ player }) => {
  const { page } = await player.open();
  await player.start();
  await player.play();
  await player.levelIsOpen();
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

test.for(Object.values(LevelMode))(
  'a level in the mode "$name" can be played to its last find',
  async (mode, { hunter }) => {
    await hunter.toLevel(mode);
    if (mode !== LevelMode.NORMAL) await hunter.cancel(); // the mode has introduced itself
    await hunter.findAll(mode);
    await hunter.page.waitForFunction(
      key => (globalThis.game.scene.getScene(key) as HiddenObjectScene).levelCompleted,
      mode.key,
    );
    expect(hunter.errors).toEqual([]);
  },
);

test('a hint leads to something that is still hidden', async ({ hunter }) => {
  await hunter.toLevel();
  const [found] = await Promise.all([
    hunter.page.waitForFunction(() => {
      const { hiddenScene } = globalThis.game.scene.getScene('levelScene') as HiddenObjectScene;
      const item = hiddenScene.stagedItems.find(({ isGlowing }) => isGlowing); // for a moment only
      return item && { id: item.item_id, ...hiddenScene.itemOnScreen(item.item_id)! };
    }),
    hunter.tap(({ display }) => display?.hint?.hint_btn),
  ]);
  const { id, x, y } = (await found.jsonValue())!;
  await hunter.page.touchscreen.tap(x, y);
  const collected = await hunter.page.evaluate(() => {
    const { hiddenService } = globalThis.game.scene.getScene('levelScene') as HiddenObjectScene;
    return hiddenService.collected_items.map(item => item.id);
  });
  expect(collected).toEqual([id]);
  expect(hunter.errors).toEqual([]);
});
