import Phaser from 'phaser';
import { beforeEach, expect, test, vi } from 'vitest';
import type { BaseScene } from '../core/BaseScene';
import { stage } from '../engine/stage';
import { FlowerManager } from '../flower/FlowerManager';
import { LocalContent } from '../services/downloads/LocalContent';
import { silenceLog } from '../ui/popups/popupStage';
import { ChallengeLevelLoader } from './ChallengeLevelLoader';
import { ChapterLevelLoader } from './ChapterLevelLoader';
import { ChapterManager, type ListedLevel } from './ChapterManager';
import { CustomLoader } from './CustomLoader';
import { DailyChallengeManager } from './DailyChallengeManager';
import { DynamicLoader } from './DynamicLoader';
import { FlowerLoader } from './FlowerLoader';
import { FlowerPackManager } from './FlowerPackManager';
import { LevelAssetLoader } from './LevelAssetLoader';
import { skeletonAtlases } from './skeletonFiles';
import { unloadLevel } from './storyLevel';

const PACKAGE = /^(\.\/)?assets\/dynamic\//;
const conversation = { id: 2, name: 'Conversation', path: './events/hello/data.json' };
const chapter = (number: number, levelsPath?: string) => ({
  ...{ chapter: number, number_of_levels: 2, levelsPath },
  events: [{ id: 1, actions: [conversation] }],
  levels: [
    { id: 1, items: 3, unusedItems: [1] },
    { id: '2', items: 1 },
  ],
});
const flower = (pack: number, id: number) => {
  const key = `flower${pack}-${id}`;
  const at = (ending: string) => `flower_pack_${pack}/${key}.${ending}`;
  const fullPath = { json: at('json'), atlas: at('atlas'), texture: at('png') };
  return { id, key, fullPath: { ...fullPath, creature_image: at('webp'), creature_data: at('pack') } };
};
/** What the package holds; a file that isn't here can't be loaded. */
const files: Record<string, unknown> = {
  'chapters/chapter1/data.json': chapter(1, './levels'),
  'chapters/chapter2/data.json': chapter(2),
  'chapters/chapter1/events/hello/data.json': {},
  'flower_packs/special_flowers/data.json': { flowers: [] },
  'flower_packs/flower_pack_1/data.json': { flowers: [flower(1, 1), flower(1, 2)] },
  'flower_packs/flower_pack_2/data.json': { flowers: [flower(2, 1)] },
};
for (const ending of ['json', 'atlas', 'png']) files[`flower_packs/flower_pack_2/flower2-1.${ending}`] = ending;

/** What was fetched, in turn; a failed file is marked. */
let fetched: string[];
beforeEach(() => {
  fetched = [];
  vi.spyOn(DynamicLoader.prototype, 'start').mockImplementation(function (this: DynamicLoader) {
    for (const file of this.list) {
      const path = String(file.url).replace(PACKAGE, '');
      const isThere = path in files;
      fetched.push(isThere ? path : `no ${path}`);
      if (!isThere) this.emit(Phaser.Loader.Events.FILE_LOAD_ERROR, file);
      else if (file.type === 'json') this.cacheManager.json.add(file.key, files[path]);
      else this.emit(`filecomplete-${file.type}-${file.key}`, file.key, file.type, files[path]);
    }
    this.loadComplete();
  });
});

async function open(global: object = {}, local: object = {}) {
  const quiet = () => {};
  const loader = { startDynamicLoadingSession: quiet, endDynamicLoadingSession: quiet };
  const tracker = { loader: { ...loader, startCustomLoadingSession: quiet, endCustomLoadingSession: quiet } };
  const loaderOfLevels = (scene: Phaser.Scene) => new ChapterLevelLoader(scene);
  const hub = { global, local, tracker, loaderOfLevels, chapterManager: 0, flowerPackManager: 0 };
  const scene = (await stage(Phaser.Scene, hub)) as BaseScene;
  const { game, cache } = scene;
  for (const key of cache.json.getKeys()) cache.json.remove(key);
  game.chapterManager = new ChapterManager(game);
  game.flowerPackManager = new FlowerPackManager(game);
  return scene;
}
const queued = (loader: Phaser.Loader.LoaderPlugin) => [...loader.list].map(({ key, url }) => `${key}: ${url}`);

test('loaders that are shared only take the files of a level, without the items it leaves out', async () => {
  const scene = await open();
  scene.cache.json.add('chapter1_data', chapter(1, './levels'));
  const loader = new ChapterLevelLoader(scene, scene.load);
  loader.setData(1);
  await loader.loadLevel(1, 1);
  await loader.loadChapterThumbnails(1);
  const level = './assets/dynamic/chapters/chapter1/levels/level1';
  expect(queued(scene.load)).toEqual([
    `chapter1_level1_background: ${level}/bg.jpg`,
    `chapter1_level1_json: ${level}/positions.json`,
    `chapter1_level1_gui_item0: ${level}/gui_item0.png`,
    `chapter1_level1_item0: ${level}/item0.png`,
    `chapter1_level1_gui_item2: ${level}/gui_item2.png`,
    `chapter1_level1_item2: ${level}/item2.png`,
    `chapter1_level1_thumbnail: ${level}/thumbnail.jpg`,
    'chapter1_level2_thumbnail: ./assets/dynamic/chapters/chapter1/levels/level2/thumbnail.jpg',
  ]);
  expect(scene.load.isLoading()).toBe(false);
});

test('a downloaded level comes from its folder, as far as it is not there yet', async () => {
  const scene = await open({ current_chapter: 9, current_level: 2 });
  scene.cache.json.add('chapter9_data', chapter(9)).add('chapter9_level2_json', {});
  const downloads = new CustomLoader(scene.game);
  const loader = new ChapterLevelLoader(scene, scene.load, downloads);
  loader.setData(9);
  await loader.loadEvents(9, false);
  await loader.loadLevel(9, 2);
  const folder = 'chapters/chapter9';
  expect(downloads.load.getQueue().map(({ key, path }) => `${key}: ${path}`)).toEqual([
    `chapter9_conversation2: ${folder}/events/hello/data.json`,
    `chapter9_level2_background: ${folder}/level2/bg.jpg`,
    `chapter9_level2_gui_item0: ${folder}/level2/gui_item0.png`,
    `chapter9_level2_item0: ${folder}/level2/item0.png`,
  ]);
  expect(queued(scene.load)).toEqual([]);
});

test('a loader of its own fetches the chapter first, and fails with a missing file', async () => {
  const scene = await open();
  const loader = new ChapterLevelLoader(scene);
  await expect(loader.loadLevel(1, 1)).rejects.toBeUndefined();
  expect(fetched.slice(0, 3)).toEqual([
    'chapters/chapter1/data.json',
    'chapters/chapter1/events/hello/data.json',
    'no chapters/chapter1/levels/level1/bg.jpg',
  ]);
  expect(scene.game.chapterManager.previousLevel).toEqual({ chapter: 1, level: 1, items: 3 });
  await expect(loader.loadLevel(2, 1)).rejects.toBeUndefined();
  expect(fetched).toContain('no chapters/chapter2/level1/bg.jpg'); // nobody speaks there, but it can be played
  await expect(loader.loadLevel(3, 1)).rejects.toBeUndefined();
  expect(await loader.loadChapterThumbnails(1)).toBe(false);
  scene.game.scene.remove('stage');
  loader.destroy(); // its scene may be gone before it
});

test('the next level comes while another screen is shown; what failed can be tried again', async () => {
  silenceLog();
  const scene = await open();
  const reports: string[] = [];
  const error = { create: async (report: string) => void reports.push(report) };
  Object.assign(scene.game, { api: { error }, versionNumber: '1.2' });
  vi.spyOn(scene.load, 'start').mockImplementation(DynamicLoader.prototype.start.bind(scene.load));
  const loader = new LevelAssetLoader(scene);
  const outcomes: boolean[] = [];
  loader.on(LevelAssetLoader.Events.LOAD_FOR_CHAPTER, outcome => outcomes.push(outcome));
  const load = async () => {
    await loader.loadForChapter();
    await loader.start();
  };
  await load();
  const level = 'chapters/chapter1/levels/level1';
  const wanted = [
    'bg.jpg',
    'positions.json',
    'thumbnail.jpg',
    ...[0, 2].flatMap(i => [`item${i}.png`, `gui_item${i}.png`]),
  ];
  const paths = [...wanted.map(name => `${level}/${name}`), 'chapters/chapter1/levels/level2/thumbnail.jpg'];
  for (const path of paths) files[path] = {};
  await load();
  for (const path of paths) delete files[path];
  scene.game.playerData.getGlobal().current_chapter = 99;
  await load();
  expect(outcomes).toEqual([false, true, false]);
  expect(reports).toEqual(['v1.2 - Failed loading in LevelAssetLoader.\nReason: chapter1_level1_background']);
});

test.each([
  ['a daily level', 'challenge_level1_background', [true, false]],
  ['a level of the story', 'chapter1_level1_item0', [false, true]],
  ['a small picture', 'chapter1_level2_thumbnail', [true, true]],
  ['a conversation', 'chapter1_conversation2', [true, true]],
])("%s that can't be loaded stops nothing else", async (_, missing, outcome) => {
  const loader = new LevelAssetLoader(await open({ global_level: 50 }));
  loader.loadedForChapter = loader.loadedForChallenge = true;
  loader.loader.image(missing, 'data:image/png,broken');
  loader.customLoader.load.json('chapter9_data', 'chapter9/data.json');
  const downloads = vi.spyOn(loader.customLoader, 'start').mockResolvedValue([]);
  await loader.start();
  expect([loader.loadedForChapter, loader.loadedForChallenge]).toEqual(outcome);
  expect(downloads).toHaveBeenCalledOnce();
});

test('a broken picture of the day costs a new chapter nothing', async () => {
  silenceLog();
  const scene = await open({ global_level: 50 });
  vi.spyOn(scene.load, 'start').mockImplementation(DynamicLoader.prototype.start.bind(scene.load));
  const loader = new LevelAssetLoader(scene);
  loader.loadedForChallenge = true;
  scene.load.image('challenge_level1_background', 'broken.jpg');
  await loader.loadForChapter();
  expect([loader.loadedForChapter, loader.loadedForChallenge]).toEqual([true, false]);
});

test('a loading that broke off is tried again', async () => {
  const loader = new LevelAssetLoader(await open());
  vi.spyOn(loader, 'loadForChapter').mockRejectedValueOnce(new Error('no memory')).mockResolvedValue();
  vi.spyOn(loader, 'start').mockResolvedValue();
  const outcomes = await Promise.allSettled([loader.load(), loader.load()]);
  expect([...outcomes.map(({ status }) => status), await loader.load()]).toEqual(['rejected', 'rejected', undefined]);
});

test('a level leaves nothing behind, though its chapter may be over', async () => {
  const { game } = await open();
  game.chapterManager.setPreviousLoadedLevelData(1, 3, 2);
  const pictures = ['background', 'item0', 'gui_item0', 'gui_item1'].map(name => `chapter1_level3_${name}`);
  for (const key of [...pictures, 'chapter1_level4_item0']) game.textures.createCanvas(key);
  game.cache.json.add('chapter1_level3_json', {});
  const shown: string[] = [];
  unloadLevel(game, shown);
  const left = game.textures.getTextureKeys().filter(key => key.startsWith('chapter') && !shown.includes(key));
  expect([left, shown]).toEqual([['chapter1_level4_item0'], ['chapter1_level3_background']]);
  expect(game.cache.json.getKeys()).toEqual([]);
});

test('the list of levels tells how far the player is, and keeps no chapter in memory', async () => {
  const scene = await open({ current_chapter: 2, global_level: 4 }, { chapters_info: [{ number_of_levels: 1 }] });
  const constant = { ...scene.game.constant, chapters_in_apk: [1, 2] };
  Object.assign(scene.game, { constant, localization: { system: { level: 'Level #', chapter: 'Chapter #' } } });
  const list = await scene.game.chapterManager.getLevelList(scene);
  const look = ({ completed, locked }: ListedLevel) => (completed ? 'done' : locked ? 'locked' : 'next');
  expect(list.map(({ name, locked, levels }) => [name, locked, levels.map(look)])).toEqual([
    ['Chapter 1', false, ['done', 'done']],
    ['Chapter 2', false, ['done', 'next']],
    ['Chapter 3', true, ['locked']],
  ]);
  expect(scene.cache.json.getKeys()).toEqual(['chapter2_data']);
});

test('the flower lists are fetched once', async () => {
  const scene = await open();
  const loader = new FlowerLoader(scene);
  await loader.loadAllPacksJSONs();
  await loader.loadAllPacksJSONs();
  const packs = ['special_flowers', 'flower_pack_2', 'flower_pack_1'];
  expect(fetched).toEqual(packs.map(pack => `flower_packs/${pack}/data.json`));
  scene.textures.createCanvas('flower1-1_creature');
  new FlowerLoader(scene, scene.load).addCreaturesToQueue();
  expect([...scene.load.list].map(({ key, type }) => `${key} ${type}`)).toEqual([
    ...['flower2-1_creature image', 'flower2-1_creature binary'],
    ...['flower1-2_creature image', 'flower1-2_creature binary'],
  ]);
});

test.each([
  ['while the game runs its figures come at once, and one that is missing holds up nobody', false, true],
  ['at a start they come with the valley', true, false],
])('a new flower pack is there for the garden, too: %s', async (_, isColdStarted, isFetched) => {
  const scene = await open();
  Object.assign(scene.game, { isColdStarted });
  scene.textures.createCanvas('flower1-1_creature');
  scene.textures.createCanvas('flower1-2_creature');
  await new LocalContent(scene).loadFlowers();
  const figure = ['no flower_packs/flower_pack_2/flower2-1.webp', 'no flower_packs/flower_pack_2/flower2-1.pack'];
  expect(fetched.slice(3)).toEqual(isFetched ? figure : []);
});

test("after a pack's last flower grows the first of the next pack", async () => {
  const scene = await open({ current_flower_id: 2 });
  const loader = new FlowerLoader(scene);
  await loader.loadAllPacksJSONs();
  loader.setCurrentPackData();
  scene.game.flowerPackManager.setLastFlowerPack();
  const manager = new FlowerManager(scene);
  const atlases = skeletonAtlases(scene.cache).add('flower1-2', {});
  scene.textures.createCanvas('flower1-2.png');
  await manager.setNextFlower();
  expect(manager.currentFlowerData).toMatchObject({ key: 'flower2-1' });
  expect(atlases.get('flower2-1')).toMatchObject({ data: 'atlas' });
  expect(atlases.has('flower1-2')).toBe(true); // it is on the photograph
  manager.forgetOtherFlowers();
  expect([atlases.getKeys(), scene.textures.exists('flower1-2.png')]).toEqual([['flower2-1'], false]);
});

test.each([
  [7, ['challenge1/data.json']],
  [8, ['challenge1/data.json', 'chapters/chapter1/data.json']],
])('after level %i of the daily pack the days need %j', async (levelFromChapter, sources) => {
  const scene = await open({ current_chapter: 10 });
  const { game } = scene;
  Object.assign(game, { dailyChallengeManager: new DailyChallengeManager(game) });
  Object.assign(game.dailyChallengeManager.getData().lastCompletedLevel, { levelFromChapter });
  await new ChallengeLevelLoader(scene, scene.load).loadChallengeConfigs(false);
  const paths = [...scene.load.list].map(({ url }) => String(url).replace(/.*(daily_challenge|dynamic)\//, ''));
  expect(paths).toEqual(sources);
});
