import Phaser from 'phaser';
import { expect, test, vi } from 'vitest';
import type { FlowerData } from '../content/ContentTypes';
import { queueSkeleton } from '../content/skeletonFiles';
import { hubOf } from '../core/hubOf';
import { play } from '../engine/stage';
import { GlobalEvents } from '../ui/GlobalEvents';
import type { PopUpMessage } from '../ui/popups/PopUpMessage';
import { popupStage, silenceLog } from '../ui/popups/popupStage';
import { VisualExplanationPopup } from '../ui/popups/VisualExplanationPopup';
import { FlowerGrownMessage } from './FlowerGrownMessage';
import { GrowingFlower } from './GrowingFlower';

const { WATER_FLOWER, FLOWER_FINISHES_GROW } = GlobalEvents;

/** The iris of the game's first pack, at the growth that the save holds. */
async function valley(growth: number) {
  const save = {
    currentFlowerGrowth: growth,
    current_flower_pack: 1,
    current_flower_id: 1,
    walkthroughPopups: { mainMenu: { flowerGrowExplanationShown: false } },
  };
  const flowerData = { key: 'iris', name: 'Iris', grow: 0, maxGrow: 300 } as FlowerData;
  const flowerPackManager = {
    currentFlowerData: flowerData,
    get currentFlowerGrowth() {
      return save.currentFlowerGrowth;
    },
    setCurrentFlowerGrowth: vi.fn((grow: number) => {
      save.currentFlowerGrowth = Math.max(25, grow);
    }),
  };
  const { scene } = await popupStage({ flowerPackManager, playerData: { getGlobal: () => save, save() {} } });
  const folder = 'assets/dynamic/flower_packs/flower_pack_1/flower_1';
  queueSkeleton(scene.load, 'iris', `${folder}/iris.json`, `${folder}/iris.atlas`);
  await new Promise(loaded => scene.load.once(Phaser.Loader.Events.COMPLETE, loaded).start());
  Object.assign(scene, { gui: scene });
  const emitter = new Phaser.Events.EventEmitter();
  const plant = () => new GrowingFlower({ scene, emitter, flowerData, x: 600, y: 600 });
  return { scene, save, emitter, plant };
}

test('water makes the flower grow, and is kept before the flower moves', async () => {
  const { save, emitter, plant } = await valley(100);
  const { leaves, stem, bloom } = plant();
  expect([leaves!.scaleX, stem!.scaleY, bloom!.scaleX]).toEqual([1, 0.05, 0.01]);
  const finished = vi.fn();
  emitter.on(FLOWER_FINISHES_GROW, finished).emit(WATER_FLOWER, 100, true);
  expect([save.currentFlowerGrowth, stem!.scaleY]).toEqual([200, 0.05]);
  await play(1900);
  expect(finished).not.toHaveBeenCalled();
  await play(300);
  expect([leaves!.scaleX, stem!.scaleY, finished.mock.calls.length]).toEqual([1, 1, 1]);
  expect(bloom!.scaleX).toBeCloseTo(0.125);
});

test('of two pours one after the other both count, and the flower finishes once', async () => {
  const { save, emitter, plant } = await valley(25);
  plant();
  const finished = vi.fn();
  emitter.on(FLOWER_FINISHES_GROW, finished).emit(WATER_FLOWER, 100, true);
  await play(1000);
  emitter.emit(WATER_FLOWER, 100, true);
  await play(2500);
  expect([save.currentFlowerGrowth, finished.mock.calls.length]).toEqual([225, 1]);
});

test('a seed begins as a sprout; a flower shown again keeps its picture', async () => {
  const { scene, save, plant } = await valley(0);
  for (let visit = 0; visit < 2; visit++) {
    const flower = plant();
    await play(100);
    expect([save.currentFlowerGrowth, flower.spine_animation.texture.key]).toEqual([25, 'iris.png']);
    flower.destroy();
  }
  expect(scene.textures.exists('iris.png')).toBe(true);
});

test('a new flower comes up to the growth that it has in the save from the start', async () => {
  const { save, plant } = await valley(70);
  const flower = plant();
  const size = flower.leaves!.scaleX;
  void flower.sprout();
  expect([flower.leaves!.scaleX < size, save.currentFlowerGrowth]).toEqual([true, 70]);
  await play(2800);
  expect([flower.leaves!.scaleX, save.currentFlowerGrowth]).toEqual([size, 70]);
});

test('the player is congratulated on a grown flower once', async () => {
  silenceLog();
  const { scene, emitter, plant } = await valley(250);
  plant();
  const messages = () =>
    scene.children.list.filter(child => (child as PopUpMessage).config?.messageText?.endsWith(' Iris!'));
  emitter.emit(WATER_FLOWER, 100, true);
  await play(2500);
  expect(messages()).toHaveLength(1);
  (messages()[0] as PopUpMessage).onCancel();
  emitter.emit(WATER_FLOWER, 100, true);
  await play(2500);
  expect(messages()).toHaveLength(0);
});

test('whose first flower grows up at once is praised once, and then hears how it goes on', async () => {
  silenceLog();
  const { scene, emitter, plant } = await valley(250);
  const { game } = Object.assign(scene, { game: hubOf(scene) });
  Object.assign(game, { isInMainMenu: true });
  plant();
  emitter.emit(WATER_FLOWER, 100, true);
  await play(2500);
  expect(game.popUpManager.activePopups).toEqual([expect.any(FlowerGrownMessage), expect.any(VisualExplanationPopup)]);
});
