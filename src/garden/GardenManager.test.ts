import { expect, test, vi } from 'vitest';
import { gardens, layoutsOf } from '../../art/gardens/gardens';
import { FlowerPackManager } from '../content/FlowerPackManager';
import type { SavedGarden, SavedGardenFlower } from '../core/save/defaultSave';
import { testHub } from '../core/testHub';
import { GardenManager } from './GardenManager';

const layouts = await layoutsOf(gardens);
const flower = (id: number, creature: string) => ({ id, key: creature, keys: { creature }, name: creature });

/** A player who has picked the first flowers of the valley, before a shop with two. */
function managerOf(picked: number, gardenData: object = {}) {
  const files = {
    gardenSceneConfig: layouts,
    flower_pack_1: { flowerPackId: 1, flowers: [flower(1, 'iris'), flower(2, 'tulip'), flower(3, 'poppy')] },
    special_flowers: { flowerPackId: 0, flowers: [flower(1, 'rose'), flower(2, 'orchid')] },
  };
  const { game, global } = testHub({ files, global: { current_flower_id: picked + 1, current_flower_pack: 1 } });
  Object.assign(game, { flowerPackManager: new FlowerPackManager(game) });
  Object.assign(global.gardenData, gardenData);
  return { manager: new GardenManager({ game }), garden: global.gardenData };
}

const gardenOf = (look: number, flowers: number, id = 0) =>
  ({ id, background_id: look, flowers: Array<SavedGardenFlower>(flowers) }) as SavedGarden;

vi.spyOn(console, 'warn').mockReturnValue();

test('flowers can be planted once the player has them, and none is listed twice', () => {
  const { manager, garden } = managerOf(2);
  for (const _ of ['two', 'visits']) manager.setInitialAvailableFlowers();
  expect(garden.availableFlowers.map(({ id, flowerPackId }) => [flowerPackId, id])).toEqual([
    [1, 1],
    [1, 2],
    [0, 1],
    [0, 2],
  ]);
  expect(manager.getAvailableFlowersToPlant().map(({ name }) => name)).toEqual(['iris', 'tulip', 'rose', 'orchid']);
  expect(managerOf(0).manager.getAvailableFlowersToPlant()).toEqual([]);
});

test('a flower that is planted is counted down, but never below nothing', () => {
  const { manager, garden } = managerOf(1);
  const iris = { id: 1, flowerPackId: 1 };
  const [entry] = garden.availableFlowers;
  manager.deductFlowerQuantity(iris);
  manager.deductFlowerQuantity(iris);
  expect(entry!.availableQuantity).toBe(0);
  manager.incrementFlowerQuantity(iris);
  expect(entry!.availableQuantity).toBe(1);
});

test.each([
  [[gardenOf(0, 23)], false],
  [[gardenOf(0, 24), gardenOf(1, 23, 1)], false],
  [[gardenOf(0, 24), gardenOf(1, 24, 1)], true],
  [[gardenOf(4, 24)], false],
  [[gardenOf(4, 28), gardenOf(5, 25, 1)], true],
])('all gardens are full when no pot is free (case %#)', (owned, isFull) => {
  expect(managerOf(0, { gardens: owned }).manager.checkIfAllGardensAreFull()).toBe(isFull);
});

test('the garden that is shown has its own look, mirrored from the seventh on', () => {
  const { manager } = managerOf(0, { gardens: [gardenOf(0, 0), gardenOf(7, 3, 1)], selectedGardenId: 1 });
  expect(manager.getAdditionalConfigForSelectedGarden()).toMatchObject({ id: 7, script_key: 'garden1_script' });
  expect([manager.isFlipped(), manager.getNumberOfAvailableGrowPoints()]).toEqual([true, 21]);
});
