import Phaser from 'phaser';
import { expect, test, vi } from 'vitest';
import { ResourceDefinitions } from '../core/economy/ResourceDefinitions';
import { ResourceManager } from '../core/economy/ResourceManager';
import { createDefaultPlayerData } from '../core/save/defaultSave';
import { play } from '../engine/stage';
import { GlobalEvents } from '../ui/GlobalEvents';
import { popupStage, tapOn } from '../ui/popups/popupStage';
import { GuiScene } from './GuiScene';

/** The valley's display of a player who owns so much. */
async function open(amounts: Record<string, number>, canWaterFlower = true) {
  const { global } = createDefaultPlayerData('en');
  Object.assign(global.resources, amounts);
  const resourceManager = new ResourceManager();
  resourceManager.createResources(ResourceDefinitions, global);
  const { scene, game } = await popupStage({
    resourceManager,
    playerData: { getGlobal: () => global, getLocal: () => ({}), save: vi.fn() },
    flowerPackManager: { canWaterFlower: () => canWaterFlower },
  });
  const emitter = new Phaser.Events.EventEmitter();
  const gui = new GuiScene({ game, emitter, parentScene: scene, coins: {}, water: {}, suns: { x: 260 } });
  game.scene.add(GuiScene.KEY, gui, true);
  await play(20);
  return { gui, emitter, global };
}

test('the tap pours one can over the flower, and the display makes room for it', async () => {
  const { gui, emitter, global } = await open({ water: 130 });
  const poured = vi.fn();
  emitter.on(GlobalEvents.WATER_FLOWER, poured);
  tapOn(gui.water!.tap);
  await play(600);
  tapOn(gui.water!.tap);
  expect(poured.mock.calls).toEqual([[100]]);
  expect(global.resources.water).toBe(30);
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
  const { gui, emitter, global } = await open({ water }, canWaterFlower);
  const poured = vi.fn();
  emitter.on(GlobalEvents.WATER_FLOWER, poured);
  tapOn(gui.water!.tap);
  await play(600);
  expect([poured.mock.calls.length, global.resources.water, gui.coins!.alpha]).toEqual([0, water, 1]);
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
