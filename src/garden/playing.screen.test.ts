import { expect, test, vi } from 'vitest';
import { LevelAssetLoader } from '../content/LevelAssetLoader';
import { play } from '../engine/stage';
import { silenceLog } from '../ui/popups/popupStage';
import { gardenStage } from './gardenStage';

/** A garden from which the next level could be played for 30 suns. */
async function playingFrom(suns: number, hub: object = {}) {
  silenceLog();
  const { garden, game, global } = await gardenStage();
  const left = vi.fn(() => new Promise(() => {}));
  game.resourceManager.updateResource('suns', suns - global.resources.suns);
  Object.assign(game, {
    ...{ economy: { ...game.economy, getValue: () => 30 }, network: { isOnline: () => false } },
    ...{ chapterManager: { currentChapter: 1, isAllPlayed: false, isChapterOnDevice: () => true } },
    transition: { ...game.transition, in: left },
    ...hub,
  });
  await play(100);
  return { garden, game, global, left };
}

test('a level whose files are out of reach costs nothing, and the player hears why', async () => {
  const { garden, game, global, left } = await playingFrom(100);
  const isThere = vi.spyOn(LevelAssetLoader.prototype, 'isLevelThere').mockResolvedValue(false);
  const press = async () => {
    garden.gui.btn_play_level.buttonCallback!();
    await play(2500);
    return [global.resources.suns, left.mock.calls.length, game.inPopUp, game.input.enabled];
  };
  expect(await press()).toEqual([100, 0, true, true]);
  isThere.mockResolvedValue(true);
  expect((await press()).slice(0, 2)).toEqual([70, 1]);
});

test.each([
  ['plays', 30, {}, true],
  ['is short of suns', 29, {}, false],
  ['has a thirsty flower in the valley', 30, { flowerNeedsToBeWatered: true }, false],
])('the way on is pointed out only to who can take it: one who %s', async (_, suns, valley, isShown) => {
  const { garden, game } = await playingFrom(suns, valley);
  vi.spyOn(garden, 'tendingPending', 'get').mockReturnValue(false);
  Object.assign(game, { getSunsToCollect: () => 0 });
  expect(garden.thereIsNothingToDoInGarden).toBe(isShown);
});

test.each([
  ['wait', 5, 'collectSuns'],
  ['are still to come', 4, 'visitShop'],
] as const)('who lacks suns hears what helps: that enough of them %s', async (_, waiting, word) => {
  const { garden, game } = await playingFrom(25);
  Object.assign(game, { getSunsToCollect: () => waiting });
  garden.gui.btn_play_level.buttonCallback!();
  await play(100);
  const popups = garden.gui.children.list as { config?: { messageText?: string } }[];
  expect(popups.findLast(({ config }) => config?.messageText)?.config?.messageText).toBe(
    game.localization.garden.play[word],
  );
});

test('"Play Level" beside the first flower is answered, also while the valley has a thirsty one', async () => {
  const { garden, game, global } = await playingFrom(100, { flowerNeedsToBeWatered: true });
  global.firstFlowerPlanted = false;
  garden.emitter.emit('flower_picked', 'rose');
  garden.emitter.emit('flower-position-requested', 3);
  garden.gui.btn_plantConfirm!.buttonCallback!();
  await play(6000);
  const tooltip = garden.children.list.find(child => 'button2' in child) as { button2?: { buttonCallback(): void } };
  tooltip.button2!.buttonCallback();
  await play(100);
  const popups = garden.gui.children.list as { config?: { messageText?: string } }[];
  expect(popups.findLast(({ config }) => config?.messageText)?.config?.messageText).toBe(
    game.localization.mainMenu.play.waterFirst,
  );
});

test('a garden that can not be had leads back to the one before, and locks none', async () => {
  const transition = { in: async () => {}, out: async () => {} };
  const { garden, game, global } = await playingFrom(100, { transition, report: () => {} });
  const [first] = global.gardenData.gardens;
  global.gardenData.gardens = [0, 1, 2].map(id => ({ ...first!, id, background_id: id }));
  garden.additionalConfig[2]!.background_key = 'nowhere';
  vi.spyOn(game.textures, 'remove').mockReturnThis(); // they couldn't be had again here
  await garden.changeTo(1);
  await play(1000);
  expect([garden.selectedGardenId, game.inPopUp]).toEqual([1, false]);
  await garden.changeTo(2);
  while (!game.inPopUp) await play(100); // the engine looks for the files first
  expect([garden.selectedGardenId, global.gardenData.selectedGardenId]).toEqual([1, 1]);
});
