import { chromium } from 'playwright';
import { expect, inject, test } from 'vitest';
import type { MainMenuScene } from '../src/menu/MainMenuScene';
import type { MemoryMiniGame } from '../src/minigames/memory/MemoryMiniGame';
import { Player } from './player';

const save = {
  global_level: 20,
  unlocked_elements: { seeGarden: true, pinata: true, wheelComponent: true, minigames: true, challenge: true },
  walkthrough: [{ id: 0, name: 'menuWalkthrough', isDone: true }],
  minigames: { totalUnlocks: 1, memory: { wins: 1 } },
};

test('the basket in the valley opens a game of cards, which pays when all pairs are found; then it is empty', async () => {
  const browser = await chromium.launch(inject('chromium'));
  const page = await browser.newPage({ viewport: { width: 800, height: 360 }, hasTouch: true });
  page.setDefaultTimeout(120_000);
  const player = await new Player(page, inject('address')).open({ save });
  const coins = () => page.evaluate(() => globalThis.game.playerData.getGlobal().resources.coins);
  const openBasket = () =>
    player.tap(() => (globalThis.game.scene.getScene('mainMenu') as MainMenuScene).minigames?.button);

  await player.start();
  await player.bigButtonSays('PLAY');
  const before = await coins();
  await openBasket();
  const cards = await page.waitForFunction(() => {
    const { game_box } = (globalThis.game.scene.getScene('memoryMiniGame') ?? {}) as Partial<MemoryMiniGame>;
    if (!game_box?.permission_to_interact) return undefined;
    const order = game_box.cards.map(({ id }, i) => ({ id, i }));
    return order.sort((a, b) => a.id.localeCompare(b.id)).map(({ i }) => i);
  });
  for (const i of (await cards.jsonValue()) as number[]) {
    await player.tap(`() => {
      const { permission_to_interact, cards } = game.scene.getScene('memoryMiniGame').game_box;
      return permission_to_interact && cards[${i}];
    }`);
  }
  await player.claim();
  await player.bigButtonSays('PLAY');
  expect(await coins()).toBeGreaterThan(before);

  await openBasket();
  await page.waitForFunction(() => globalThis.game.inPopUp);
  expect(await page.evaluate(() => globalThis.game.transition.transitioning)).toBe(false);
  expect(player.errors).toEqual([]);
  await browser.close();
}, 400_000);
