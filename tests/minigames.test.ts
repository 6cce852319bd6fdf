import { chromium } from 'playwright';
import { expect, inject, test } from 'vitest';
import type { HiddenObjectScene } from '../src/levels/HiddenObjectScene';
import type { MainMenuScene } from '../src/menu/MainMenuScene';
import type { MemoryMiniGame } from '../src/minigames/memory/MemoryMiniGame';
import { Player } from './player';

const save = {
  global_level: 20,
  unlocked_elements: { seeGarden: true, pinata: true, wheelComponent: true, minigames: true, challenge: true },
  walkthrough: [{ id: 0, name: 'menuWalkthrough', isDone: true }],
  minigames: { totalUnlocks: 1, memory: { wins: 1 } },
};

type Move = Record<'x' | 'y' | 'tweenX' | 'tweenY', number>;

/** What the rules of a game would do next; nothing while the board is busy. */
const ADVICE = {
  match3MiniGame: `({ game_box }) => game_box.interaction && game_box.showHint(false)`,
  crosswordMiniGame: `({ game_box, events }) => {
    let move;
    events.once('crossword_hint_signal', hint => (move = hint));
    game_box.showHelpCell();
    return move;
  }`,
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

test('a won level offers a new game; whoever wins it comes back to the won level, and plays on', async () => {
  const browser = await chromium.launch(inject('chromium'));
  const page = await browser.newPage({ viewport: { width: 800, height: 360 }, hasTouch: true });
  page.setDefaultTimeout(120_000);
  const wasWon = { wins: 1 }; // nothing has to be explained
  const story = { ...save, reviewPopUpShown: true, minigames: { match3: wasWon, crossword: wasWon } };
  const player = await new Player(page, inject('address')).open({ save: story });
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
    while (true) {
      const next = await page.waitForFunction(`(() => {
        const minigame = game.scene.getScene('${key}');
        if (minigame?.isDecided) return 'won';
        const { x, y, tweenX, tweenY } = (game.canLeaveGame && minigame && (${ADVICE[key]})(minigame)) || {};
        return x && { x, y, tweenX, tweenY };
      })()`);
      const move = (await next.jsonValue()) as Move | 'won';
      if (move === 'won') break;
      await player.swipe(move, { x: move.tweenX, y: move.tweenY });
    }
    const before = await page.evaluate(() => globalThis.game.playerData.getGlobal().resources.coins);
    await player.claim();
    await player.tap(`() => game.scene.isActive('levelScene') && game.popUpManager.activePopups[0]?.panel`); // where the games are found later
    await player.press('Continue');
    await player.levelIsOpen();
    expect(await page.evaluate(() => globalThis.game.playerData.getGlobal().resources.coins)).toBeGreaterThan(before);
  }
  expect(player.errors).toEqual([]);
  await browser.close();
}, 400_000);
