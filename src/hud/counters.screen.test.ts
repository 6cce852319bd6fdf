import { expect, test, vi } from 'vitest';
import { play } from '../engine/stage';
import { GlobalEvents } from '../ui/GlobalEvents';
import { tapOn } from '../ui/popups/popupStage';
import { displayStage } from './displayStage';

const open = (amounts: Record<string, number>, canWaterFlower = true) =>
  displayStage({ coins: {}, water: {}, suns: { x: 260 } }, amounts, {
    flowerPackManager: { canWaterFlower: () => canWaterFlower },
  });

test('the tap pours one can over the flower, and the display makes room for it', async () => {
  const { gui, emitter, held } = await open({ water: 130 });
  const poured = vi.fn();
  emitter.on(GlobalEvents.WATER_FLOWER, poured);
  tapOn(gui.water!.tap);
  await play(600);
  tapOn(gui.water!.tap);
  expect(poured.mock.calls).toEqual([[100]]);
  expect(held('water')).toBe(30);
  expect([gui.coins!.alpha, gui.water!.alpha]).toEqual([0, 1]);
  await play(2600);
  expect(gui.water!.fill_bar.value).toBe(0);
  emitter.emit(GlobalEvents.FLOWER_FINISHES_GROW);
  await play(600);
  expect(gui.coins!.alpha).toBe(1);
});

test.each([
  ['too little water', 60, true],
  ['no flower that could drink', 200, false],
])('the tap keeps its water: %s', async (_, water, canWaterFlower) => {
  const { gui, emitter, held } = await open({ water }, canWaterFlower);
  const poured = vi.fn();
  emitter.on(GlobalEvents.WATER_FLOWER, poured);
  tapOn(gui.water!.tap);
  await play(600);
  expect([poured.mock.calls.length, held('water'), gui.coins!.alpha]).toEqual([0, water, 1]);
});

test('won water fills the glass up to its brim', async () => {
  const { gui, game, resourceManager } = await open({ water: 60 });
  game.resourcesToCollect.push({ name: 'water', value: 50 });
  resourceManager.updateResource('water', 50);
  const shown = () => gui.water!.fill_bar.value;
  expect(shown()).toBe(60);
  await play(2500);
  expect(shown()).toBe(100);
});

test('the sun hides behind a cloud when few are left', async () => {
  const { gui } = await open({ suns: 60 });
  const shown = () => gui.suns!.icon.texture.key;
  gui.suns!.setValue(51);
  expect(shown()).toBe('sun');
  gui.suns!.setValue(50);
  expect(shown()).toBe('clouded_sun');
  gui.suns!.setValue(51);
  expect(shown()).toBe('sun');
});
