/*
 * Runs a whole shop on a popup stage with textures made for the test. It checks where the cards
 * stand, that taps reach the buy and close callbacks, and that destroying the shop clears the
 * scene.
 */
import type Phaser from 'phaser';
import { expect, test, vi } from 'vitest';
import { play, texture } from '../../engine/stage';
import { popupStage, tapOn } from '../popups/popupStage';
import { ShopLayer } from './ShopLayer';

test('a plain shop shows its cards side by side, sells, and takes all with it when it closes', async () => {
  const { scene } = await popupStage();
  // Counted before the shop exists, so that the last check notices whatever `destroy` leaves in
  // the scene.
  const before = scene.children.list.length;
  texture('shelf', 1280, 720);
  texture('card', 200, 300);
  const [onBuyCallback, callback] = [vi.fn(), vi.fn()];
  const items = ['Spade', 'Rake'].map(name => ({
    name,
    price: 5,
    buyButton: 'coin',
    buyButtonIsKey: true,
    onBuyCallback,
  }));
  const shop = new ShopLayer({
    ...{ scene, name: 'tools', background: 'shelf', close: { x: 1800, y: 80, texture: 'btn_cancel', callback } },
    sections: [
      {
        ...{ name: 'all', sliderConfig: { maskWidth: 1280, maskHeight: 720 } },
        itemsConfig: { startingX: 100, startingY: 200, xOffset: 40, itemWidth: 200, backgroundKey: 'card', items },
      },
    ],
  });
  await play(20);
  const cards = shop.sections[0]!.slider.list as Phaser.GameObjects.Container[];
  // One step is 40 + 200 = 240, so the second card stands at 340; without a `yOffset` both stay at
  // 200.
  expect(cards.map(({ x, y }) => [x, y])).toEqual([
    [100, 200],
    [340, 200],
  ]);
  tapOn((cards[1] as unknown as { button: Phaser.GameObjects.Container }).button);
  tapOn(shop.closeButton);
  // Both cards share one mock, so the 1 covers sales from either.
  expect([onBuyCallback.mock.calls.length, callback.mock.calls.length]).toEqual([1, 1]);
  shop.destroy();
  expect(scene.children.list.length).toBe(before);
});
