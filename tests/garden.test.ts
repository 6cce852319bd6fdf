import { expect } from 'vitest';
import { test } from './journey';
import type { Screens } from './screens';

const FREE = 11;
const standing = (id: number, point_id: number) => ({
  ...{ flower_id: id, flowerPackId: 0, point_id, shop_bought: true, unique: false, health: 100 },
  ...{ scaleX: 0.019, scaleY: 0.019, timeFirstPlanted: 1, timeLastTended: 1, timeLastChecked: 1 },
});
const flowers = Array.from({ length: 24 }, (_, i) => standing(1 + (i % 19), i)).filter(one => one.point_id !== FREE);
const thirsty = [12, 17];

/** One pot is free, and two flowers were left thirsty at the last visit. */
const SAVE = {
  ...{ global_level: 26, current_flower_id: 2, firstGardenVisit: false, firstFlowerPlanted: true },
  unlocked_elements: { seeGarden: true },
  walkthrough: [
    { id: 0, name: 'menuWalkthrough', isDone: true },
    { id: 6, name: 'gardenWalkthrough', isDone: true },
  ],
  resources: { coins: 1000, suns: 100, stars: 75 },
  walkthroughPopups: { garden: { unplantTooltipShown: true } }, // else the first planting takes its time
  gardenData: {
    gardens: [{ id: 0, flowers, background_id: 0, firstTimeCompleted: false, unlocked: true }],
    selfPlantedFlowers: [{ id: 1, flowerPackId: 1, hasBeenPlanted: true }],
    tendTasks: { iterator: 1, waterFlowers: { growPointIndexes: thirsty, elementsOnCreation: 2 } },
  },
};

/** Where a flower can stand in the garden's picture. */
const pot = ({ garden }: Screens, i: number) =>
  garden && { scene: garden, alpha: 1, getWorldPoint: () => garden.growPoints[i]! };

test('a gardener waters, moves a flower, buys the last one, and the next garden opens', async ({ player }) => {
  const { page } = await player.openValley(SAVE);
  const garden = () =>
    page.evaluate(() => {
      const { gardenData, resources } = globalThis.game.playerData.getGlobal();
      const places = gardenData.gardens[0]!.flowers.map(({ point_id }) => point_id);
      return { places, suns: resources.suns, shown: gardenData.selectedGardenId };
    });
  const arrived = () =>
    page.waitForFunction(
      () => globalThis.game.scene.isActive('gardenScene') && !globalThis.game.transition.transitioning,
    );
  /** Hears out the gardener, until there is nothing more to say or something to answer. */
  const listen = async () => {
    await page.waitForFunction(() => globalThis.game.inPopUp);
    const hasMoreToSay = () =>
      page.evaluate(() => {
        const { game } = globalThis;
        const popups = game.scene.getScene('Gui')!.children.list as { btn_confirm?: object }[];
        return game.inPopUp && !popups.some(popup => popup.btn_confirm);
      });
    while (await hasMoreToSay()) await page.touchscreen.tap(400, 20);
  };

  await page.evaluate(() => {
    globalThis.game.playerData.getGlobal().current_chapter = 6; // only now: else its levels would be drawn first
  });
  await player.tap(({ valley }) => valley?.gui.seeGarden);
  await arrived();
  for (const i of thirsty) await player.tap(pot, i);
  await listen();
  expect((await garden()).suns).toBe(145);

  await player.tap(pot, 12);
  await player.tap(({ things }) => things.find(({ config }) => [config?.texture].flat().at(-1) === 'btn_replant'));
  await player.tap(({ garden }) => garden?.gui.btn_plantConfirm);
  await page.waitForFunction(() => !globalThis.game.flowerIsBeingPlanted);
  expect((await garden()).places).toEqual([...flowers.map(one => one.point_id).filter(i => i !== 12), FREE]);

  await player.tap(({ garden }) => garden?.gui.btn_gardenShop);
  await player.tap(({ garden }) => garden?.gui.flowerShop?.sections[0]?.cards[0]?.btn_buy);
  await player.tap(({ garden }) => garden?.gui.btn_plantConfirm);
  await listen();
  expect((await garden()).places).toHaveLength(24);
  await player.confirm();
  await page.waitForFunction(() => globalThis.game.playerData.getGlobal().gardenData.selectedGardenId === 1);
  await arrived();
  expect(player.errors).toEqual([]);
});
