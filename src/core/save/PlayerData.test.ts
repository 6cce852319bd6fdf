import { beforeEach, expect, test, vi } from 'vitest';
import { deviceFacts } from '../../device/deviceFacts';
import { createDefaultPlayerData, type EconomyEvent, type PlayerSave, type SavedGardenFlower } from './defaultSave';
import { MemoryStore } from './deviceStore';
import { PlayerData, type SaveOwner } from './PlayerData';

const ITEM = 'qbun-thistlecove-player';
let store: MemoryStore;

beforeEach(() => {
  store = new MemoryStore();
  vi.spyOn(console, 'log').mockImplementation(() => {});
  vi.spyOn(console, 'error').mockImplementation(() => {});
});

/** A hub whose services hold nothing yet. */
function hub(): SaveOwner {
  const objectives = { getSaveData: () => ({}) };
  return {
    dataWasDeleted: false,
    resourcesToCollect: [],
    tasks: { generated: false, achievements: objectives, daily: objectives, generate: vi.fn() },
    collection: {
      isLoaded: () => false,
      getGlobalSaveData: () => ({ segments: [] }),
      loadSaved: vi.fn(),
      update: vi.fn(),
      local: { isLoaded: () => false, getSaveData: () => ({ segments: [] }) },
    },
    economy: { logger: { getLogs: () => [], loadLogs: vi.fn() }, updateResource: vi.fn() },
    resourceManager: { updateResourceValues: vi.fn() },
    calculateEconomy: vi.fn(),
  };
}

const open = (game = hub()) => new PlayerData(game, 'Thistlecove', store);
const stored = (): PlayerSave => JSON.parse(store.getItem(ITEM)!).data;

/** Puts a save into the store, changed as an older version or an accident would have left it. */
function storeSave(change: (save: PlayerSave) => void): void {
  const data = createDefaultPlayerData();
  change(data);
  store.setItem(ITEM, JSON.stringify({ data }));
}

test('what was saved is there at the next start', () => {
  const player = open();
  expect(stored().global.resources.coins).toBe(400);

  player.getGlobal().global_level = 12;
  player.getLocal().settings.music = 0;
  player.save();

  expect(open().getGlobal().global_level).toBe(12);
  expect(open().getLocal().settings.music).toBe(0);
});

test('an older save keeps its values and gains what came later, position by position in lists', () => {
  storeSave(({ global }) => {
    global.resources = { coins: 7, suns: 3 } as typeof global.resources;
    global.subLocalization = null;
    global.playedModes = global.playedModes.slice(0, 2);
    global.playedModes[0]!.timesPlayed = 4;
    Reflect.deleteProperty(global, 'flowerpedia');
    Object.assign(global, { fromAnotherVersion: 1 });
  });

  const global = open().getGlobal();

  expect(global.resources).toMatchObject({ coins: 7, suns: 3, stars: 0 });
  expect(global.subLocalization).toBeNull();
  expect(global.playedModes.map(({ mode, timesPlayed }) => [mode.index, timesPlayed])).toEqual([
    [1, 4],
    [2, 0],
    [3, 0],
    [4, 0],
  ]);
  expect(global.flowerpedia).toEqual({ visits: 0, acknowledged: [] });
  expect(global.collectionData.wasCollectedForChapter).toBeNull();
  expect(global).toHaveProperty('fromAnotherVersion', 1);
  expect(stored().global).toEqual(global);
});

test.each(['cut short: {"data":{"glo', '"text"', '[1]', 'null'])(
  'an unreadable save is kept aside and a new one begins: %s',
  text => {
    store.setItem(ITEM, text);
    expect(open().getGlobal().global_level).toBe(1);
    expect(store.getItem(`${ITEM}-unreadable`)).toBe(text);
    expect(stored().global.global_level).toBe(1);
  },
);

test('a value of the wrong kind costs only itself', () => {
  storeSave(({ global }) => {
    global.global_level = 30;
    Object.assign(global, { resources: 'many', unlocked_hints: true, wheel: [], walkthrough: { id: 1 } });
  });
  const global = open().getGlobal();
  expect(global.global_level).toBe(30);
  expect(global.resources.coins).toBe(400);
  expect(global.unlocked_hints).toEqual({ hint: false, auto_hint: false, flash_hint: false });
  expect(global.wheel).toEqual({ spins: { start: 0, end: 0 } });
  expect(global.walkthrough).toEqual([]);
});

test('plain values become what they should be, and nothing stays where nothing may be', () => {
  storeSave(({ global, local }) => {
    Object.assign(global, { current_chapter: 0, current_level: '2', global_level: 3.5, firstGardenVisit: 'yes' });
    Object.assign(global, { currentChapterLevels: null, lastGardenVisitByDay: 5, localization: null });
    Object.assign(global.resources, { coins: '400', water: null, stars: 'many' });
    Object.assign(local.settings, { SFX: 'loud' });
  });
  const player = open();
  expect(player.getGlobal()).toMatchObject({
    current_chapter: 1,
    current_level: 2,
    global_level: 3,
    firstGardenVisit: true,
    currentChapterLevels: null,
    lastGardenVisitByDay: 5,
    localization: expect.any(String),
    resources: { coins: 400, water: 0, stars: 0 },
  });
  expect(player.getLocal().settings.SFX).toBe(1);
});

test('lists lose what can not belong into them, and nothing else', () => {
  storeSave(({ global, local }) => {
    const flower = { flower_id: 3, flowerPackId: 1, point_id: 7, scaleX: -0.5 };
    const gardens = [{ ...global.gardenData.gardens[0], flowers: [null, flower] }, null, { id: 2, flowers: [flower] }];
    const [first, ...others] = global.dailyChallenge.modes.currentModes;
    Object.assign(local, {
      notifications: [null, { id: 3, time_stamp: 9 }],
      downloaded_chapters: [null, { chapter: 9 }],
    });
    Object.assign(global, { rewardsToClaim: [null, {}, { rewards: [{ type: 'coins', value: 5 }, null] }] });
    Object.assign(global.gardenData, { gardens });
    Object.assign(global.gardenData.tendTasks.cleanDirt, { dirtPointIndexes: [null, 0, {}, 4] });
    Object.assign(global.dailyChallenge.modes, { currentModes: [{ ...first, progress: 1 }, null, ...others, first] });
  });
  const player = open();
  const { gardenData, dailyChallenge, rewardsToClaim } = player.getGlobal();
  expect(player.getLocal()).toMatchObject({
    notifications: [{ id: 3, time_stamp: 9 }],
    downloaded_chapters: [{ chapter: 9, version: 0 }],
  });
  expect(rewardsToClaim.map(({ rewards }) => rewards.map(({ value }) => value))).toEqual([[], [5]]);
  expect(gardenData.gardens.map(({ id, flowers }) => [id, flowers.map(one => [one.point_id, one.scaleX])])).toEqual([
    [0, [[7, -0.5]]],
    [1, []],
    [2, [[7, -0.5]]],
  ]);
  expect(gardenData.tendTasks.cleanDirt.dirtPointIndexes).toEqual([0, 4]);
  expect(
    dailyChallenge.modes.currentModes.map(({ progress, levelFromChapter }) => [progress, levelFromChapter]),
  ).toEqual(
    [
      [1, 1],
      [0, 2],
      [0, 2],
      [0, 3],
      [0, 4],
    ], // the second one was lost
  );
});

test('a gap in the list hides no garden behind an empty one', () => {
  storeSave(({ global: { gardenData } }) => {
    gardenData.gardens[0]!.flowers = [{ flower_id: 3 } as SavedGardenFlower];
    gardenData.gardens.unshift(null as never);
  });
  expect(open().getCurrentGarden().flowers).toHaveLength(1);
});

test('numbers that nobody can have reached do no harm', () => {
  storeSave(({ global, local }) => {
    Object.assign(local.settings, { SFX: 1e300, music: -3 });
    Object.assign(global.resources, { coins: -40, suns: -1 });
    Object.assign(global.minigames.match3, { horizontal: 'wide', vertical: 1e9, different: 3.5 });
    Object.assign(global.gardenData, { timeGeneratedSun: 'soon' });
  });
  const player = open();
  expect(player.getLocal().settings).toMatchObject({ SFX: 1, music: 0.5 });
  expect(player.getGlobal()).toMatchObject({
    resources: { coins: 0, suns: 0 },
    minigames: { match3: { horizontal: 7, vertical: 4, different: 3 } },
    gardenData: { timeGeneratedSun: null },
  });
});

test('an older page of the game does not write over what a newer one has reached', () => {
  const [older, newer] = [open(), open()];
  newer.getGlobal().current_level = 2;
  newer.save();
  older.save();
  expect([stored().global.current_level, older.isOvertaken(), newer.isOvertaken()]).toEqual([2, true, false]);
});

test('a full store costs the copy, not the game', () => {
  const player = open();
  vi.spyOn(store, 'setItem').mockImplementation(() => {
    throw new Error('The quota has been exceeded');
  });
  player.getGlobal().global_level = 2;
  player.save();
  expect(player.getGlobal().global_level).toBe(2);
});

test('deleted data stays deleted, whatever still saves before the page reloads', () => {
  const game = hub();
  const player = open(game);
  game.dataWasDeleted = true;
  store.clear();
  player.save();
  player.saveDevice();
  player.saveWalkthrough('menuWalkthrough', 0, true);
  player.update('data', createDefaultPlayerData());
  expect(store.length).toBe(0);
});

test('the services follow the progress that replaces ours before anything is written', () => {
  const game = hub();
  const player = open(game);
  player.getLocal().settings.music = 0.1;
  let logs: EconomyEvent[] = [{ type: 'M', coins: 1, lvl: 5, lvl_hint: 1, lvl_time: 1, lvl_time_4: 1 }];
  game.economy.logger = { getLogs: () => logs, loadLogs: loaded => void (logs = loaded) };
  deviceFacts.uuid = 'Z9-a';

  player.replaceGlobal({ global_level: 40, resources: { coins: 5 } }, false);
  deviceFacts.uuid = null;

  expect(game.resourceManager.updateResourceValues).toHaveBeenCalledWith(expect.objectContaining({ coins: 5 }));
  expect(game.economy.updateResource).toHaveBeenCalledWith('coins', 5);
  expect(game.collection.update).toHaveBeenCalledWith(40);
  expect(stored()).toMatchObject({
    global: { global_level: 40, economy: { logs: [] }, device: { uuid: '0a-b', duuid: 'Z9-a', isVirtual: null } },
    local: { settings: { music: 0.1 } },
  });
});

test('progress that is no record replaces nothing', () => {
  const player = open();
  player.getGlobal().global_level = 9;
  for (const broken of [null, undefined, 'text', []]) player.replaceGlobal(broken);
  expect(player.getGlobal().global_level).toBe(9);
});

test('a changed amount is saved, told to the economy and queued once for its counter', () => {
  const game = hub();
  const player = open(game);
  player.saveResource({ name: 'coins', oldValue: 400, newValue: 410 });
  player.saveResource({ name: 'coins', oldValue: 410, newValue: 500 });
  player.saveResource({ name: 'water', oldValue: 130, newValue: 30, isShownElsewhere: true });
  expect(stored().global.resources).toMatchObject({ coins: 500, water: 30 });
  expect(vi.mocked(game.economy.updateResource).mock.calls.slice(1)).toEqual([
    ['coins', 500],
    ['water', 30],
  ]);
  expect(game.resourcesToCollect).toEqual([{ name: 'coins', value: 10 }]);
});

test('a walkthrough is remembered by its id, the first one too', () => {
  const player = open();
  player.saveWalkthrough('menuWalkthrough', 0, false);
  player.saveWalkthrough('menuWalkthrough', 0, true);
  player.saveWalkthrough('nameless', undefined, true);
  expect(stored().global.walkthrough).toEqual([{ id: 0, name: 'menuWalkthrough', isDone: true }]);

  const write = vi.spyOn(store, 'setItem');
  player.saveWalkthrough('menuWalkthrough', 0, true);
  expect(write).not.toHaveBeenCalled();
});

test('flowers are planted in and taken from the garden that is shown', () => {
  storeSave(({ global }) => {
    const [first] = global.gardenData.gardens;
    global.gardenData.gardens.push({ ...first!, id: 1, flowers: [] });
  });
  const player = open();
  const flower = (point: number) => ({
    id: 3,
    flowerPackId: 1,
    growPoint: { id: point },
    scaleXToSave: -0.5,
    scaleYToSave: 0.5,
    health: 100,
    timeFirstPlanted: 1,
    timeLastTended: 2,
    timeLastChecked: 3,
  });
  player.setCurrentGarden(1);
  player.saveGardenFlower(flower(7));
  player.saveGardenFlower(flower(8));
  player.deleteGardenFlower(flower(7));
  player.deleteGardenFlower(flower(99));

  const [first, second] = stored().global.gardenData.gardens;
  expect(first!.flowers).toEqual([]);
  expect(second!.flowers).toMatchObject([{ flower_id: 3, point_id: 8, scaleX: -0.5, shop_bought: false }]);
});
