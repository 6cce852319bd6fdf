import { expect, test, vi } from 'vitest';
import { mouse, play } from '../../engine/stage';
import { silenceLog, tapOn } from '../../ui/popups/popupStage';
import { gardenStage } from '../gardenStage';

const OPENING = 3000;

async function openShop(coins: number) {
  silenceLog();
  const { garden, game, global } = await gardenStage();
  await play(200);
  global.resources.coins = coins;
  const picked = vi.fn(() => [game.inPopUp, game.input.enabled]);
  garden.emitter.on('flower_picked', picked);
  garden.gui.btn_gardenShop.buttonCallback!();
  const shop = garden.gui.flowerShop!;
  await play(OPENING);
  const card = shop.sections[0]!.cards[0]!;
  return { garden, game, global, shop, card, picked };
}

test('whoever can pay picks one flower, however often they press; the garden hears of it when the shop is gone', async () => {
  const { garden, game, card, picked, global } = await openShop(120);
  expect([game.inPopUp, garden.gui.coins!.alpha, garden.gui.stars!.alpha]).toEqual([true, 1, 1]);
  for (let i = 0; i < 2; i++) tapOn(card.btn_buy);
  expect(picked).not.toHaveBeenCalled();
  await play(2000);
  expect(picked.mock.results.map(({ value }) => value)).toEqual([[false, true]]);
  expect([garden.gui.flowerShop, global.resources.coins]).toEqual([undefined, 120]);
});

test('a drag that begins on a price moves the cards and buys nothing', async () => {
  const { card, shop, picked } = await openShop(120);
  const { x, y } = card.btn_buy!.getWorldPoint();
  shop.sections[0]!.slider.config.contentLength = 5000;
  mouse('mousedown', x, y);
  for (const way of [30, 60, 90]) mouse('mousemove', x - way, y);
  const moved = shop.sections[0]!.slider.x;
  mouse('mouseup', x - 90, y);
  await play(2000);
  expect([moved, picked.mock.calls.length]).toEqual([-90, 0]);
});

test('with a coin too little the shop stays open and says so', async () => {
  const { game, card, picked, shop, garden } = await openShop(119);
  tapOn(card.btn_buy);
  await play(2000);
  expect([picked.mock.calls.length, game.popUpManager.popupIsOpened, garden.gui.flowerShop]).toEqual([0, true, shop]);
});

test('the counters come home from the shop, each to its place', async () => {
  const { garden, shop } = await openShop(0);
  const { coins, suns, stars } = garden.gui;
  const home = garden.gui.scalingContainer;
  const places = [coins, suns, stars].map(counter => [counter!.x, counter!.parentContainer === home]);
  expect(places.map(([, isHome]) => isHome)).toEqual([false, false, false]);
  shop.closeConfig.callback();
  await play(3000);
  expect([coins, suns, stars].map(counter => [counter!.x, counter!.parentContainer === home])).toEqual(
    places.map(([x]) => [x, true]),
  );
  expect([coins!.alpha, suns!.alpha, stars!.alpha]).toEqual([1, 1, 0]);
});
