import { rm } from 'node:fs/promises';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import packaged from '../../../art/boot/json/economy/economyConfiguration.json';
import { makeContent } from '../../../server/testing/makeContent';
import { startServer } from '../../../server/testing/startServer';
import { CollectionManager } from '../../collections/CollectionManager';
import { ChapterManager } from '../../content/ChapterManager';
import { FileManager } from '../../content/FileManager';
import { FlowerPackManager } from '../../content/FlowerPackManager';
import { testHub } from '../../core/testHub';
import { MemoryFiles } from '../../device/MemoryFiles';
import { ContentDownloads } from './ContentDownloads';
import type { FinishedEntry } from './Downloader';
import { DownloadStatus } from './DownloadStatus';
import { type DownloadQueues, findMissing, noQueues, noteFailed } from './missingContent';
import { reactToFailures } from './reactToFailures';

const NOTHING = { chapterVersionsQueue: [], packVersionsQueue: [], collectionVersionsQueue: [] };

let folder: string;
let server: Awaited<ReturnType<typeof startServer>>;

beforeAll(async () => {
  folder = await makeContent({
    'chapters/chapter9/data.json': { number_of_levels: 5, levels: [] },
    'chapters/chapter9/levels/level1/positions.json': [],
    'flowers/flower_pack_3/data.json': { flowers: [] },
    'collection/segment2/data.json': { sections: [{ id: 0, name: 'Birds', unlocksAt: 60 }] },
    'versions.json': { flower_pack_3: { version: 4 } },
  });
  server = await startServer({ contentFolder: folder });
});
afterAll(async () => {
  await server.stop();
  await rm(folder, { recursive: true });
});

/** A phone whose player stands at the end of what came with the app. */
function createPhone() {
  const { game, global, local } = testHub({
    global: {
      current_chapter: 8,
      current_level: 7,
      currentChapterLevels: 7,
      current_flower_pack: 2,
      current_flower_id: 5,
    },
  });
  const files = new MemoryFiles();
  const url = (path: string) => server.baseURL + path;
  const addresses = {
    chapter_url: url('chapter/read.php'),
    flowerpack_url: url('flowerpack/read.php'),
    collection_url: url('collection/read.php'),
  };
  Object.assign(game, {
    versionCode: '137',
    earlyAccessDownloadToken: 'secret.early.access',
    constant: { ...game.constant, api: { ...game.constant.api, ...addresses } },
    api: server.createClient('phone'),
    collection: new CollectionManager({ unlockValue: 55 }),
    fileManager: new FileManager(files),
    dailyChallengeManager: { getQueue: () => [] },
    failedDownloads: noQueues(),
    chapterManager: new ChapterManager(game),
    flowerPackManager: new FlowerPackManager(game),
  });
  game.flowerPackManager.currentPackData = { flowerPackId: 2, name: '', flowers: Array(5).fill({}) };
  game.collection.local.load();
  return { downloads: new ContentDownloads(game), game, files, global, local };
}

test('a new chapter, its flowers and cards come to the phone, once', async () => {
  const log = vi.spyOn(console, 'log');
  const { downloads, game, files, local } = createPhone();
  const queues = await downloads.getVersionsQueue();
  expect(queues).toEqual({ chapterVersionsQueue: [9], packVersionsQueue: [3], collectionVersionsQueue: [2] });
  const steps: string[] = [];
  const outcome = await downloads.download(queues, ({ name, description }) => steps.push(`${description} ${name}`));
  expect(outcome.failed).toEqual([]);
  expect([...files.keys()].sort()).toEqual([
    'chapters/chapter9/data.json',
    'chapters/chapter9/levels/level1/positions.json',
    'collection/segment2/data.json',
    'flowers/flower_pack_3/data.json',
  ]);
  expect([...new Set(steps)].slice(0, 3)).toEqual([
    'Downloading chapter9.zip',
    'Saving chapter9.zip',
    'Unzipping chapter9.zip',
  ]);
  expect(local.downloaded_flower_packs).toEqual([{ flowerPack: 3, version: 4 }]);
  expect(game.collection.local.getAll()).toEqual([{ id: 2, version: 1 }]);
  expect(await downloads.getVersionsQueue()).toEqual(NOTHING);
  expect(JSON.stringify(log.mock.calls)).not.toContain('secret.early.access');
});

test('what has a newer version is fetched again, what was never fetched is not', async () => {
  const { downloads, game } = createPhone();
  Object.assign(game.playerData.getGlobal(), { current_chapter: 1, current_flower_pack: 1 });
  game.flowerPackManager.addToDownloadedPacks([{ flowerPack: 3, version: 3 }]);
  expect(await downloads.getVersionsQueue()).toEqual({
    ...NOTHING,
    packVersionsQueue: [3],
    collectionVersionsQueue: [2],
  });
});

test('what has failed to come is left alone until the story needs it', async () => {
  const { downloads, game, global } = createPhone();
  noteFailed(game, await downloads.getVersionsQueue());
  expect([await downloads.getVersionsQueue(), findMissing(game)]).toEqual([NOTHING, NOTHING]);
  global.current_chapter = 9;
  expect(findMissing(game)).toEqual({ ...NOTHING, chapterVersionsQueue: [9] });
});

test('without an answer nothing is fetched, and what is there can be played', async () => {
  const { downloads, game } = createPhone();
  Object.assign(game, { api: server.createClient('phone') });
  vi.spyOn(game.api!, 'call').mockRejectedValueOnce({ code: 0, data: null });
  expect(await downloads.getVersionsQueue()).toEqual(NOTHING);
  expect(game.chapterManager.lastChapter).toBe(8);
});

test.each([
  ['take the place of our own', 33, 33],
  ['are refused when one is no number', 'free', 22],
  ['are refused when one is missing', undefined, 22],
])('prices of the server %s', async (_, price, counts) => {
  const { downloads, game } = createPhone();
  Object.assign(game, { calculateEconomy() {}, cache: { json: { get: () => packaged } } });
  const economy = structuredClone(packaged);
  const entry = economy.baseValues.values.find(({ name }) => name === 'suns_cost_per_level')!;
  Object.assign(entry, price === undefined ? { name: 'forgotten' } : { value: price });
  vi.spyOn(game.api!, 'call').mockResolvedValueOnce({ status: 'OK', message: '', data: { economy } });
  await downloads.getVersionsQueue();
  expect(game.economy.baseValues.getValue('suns_cost_per_level')).toBe(counts);
});

test('a desktop, which fetches nothing, announces no sets of cards either', async () => {
  const { downloads, game } = createPhone();
  game.deviceType.isDesktop = () => true;
  expect(await downloads.getVersionsQueue()).toEqual(NOTHING);
  expect(game.collection.data.getPartialSections()).toEqual([]);
});

test('one file that is missing keeps none of the others away', async () => {
  const { downloads, local } = createPhone();
  const outcome = await downloads.download({ ...NOTHING, chapterVersionsQueue: [12, 9] });
  expect(outcome.failed.map(({ save_as, status }) => [save_as, status])).toEqual([['chapter12.zip', 'not found']]);
  expect(local.downloaded_chapters).toEqual([{ chapter: 9, version: 1 }]);
});

const failure = (chapter: number, status: DownloadStatus): FinishedEntry => ({
  url: '',
  folder: '',
  save_as: `chapter${chapter}.zip`,
  params: { chapter, download_token: 'secret' },
  status,
});
const card = (status: DownloadStatus): FinishedEntry => ({ ...failure(2, status), params: { collection: 2 } });
const again = (...chapterVersionsQueue: number[]): DownloadQueues => ({ ...NOTHING, chapterVersionsQueue });
const { NETWORK_ERROR, DOWNLOAD_FAILED, NO_ACCESS, OLD_VERSION, FORBIDDEN, UNZIP_FAILED } = DownloadStatus;

test.each([
  [
    'no connection',
    [DOWNLOAD_FAILED, NETWORK_ERROR],
    { action: 'retry', message: 'noInternetConnectionLong', again: again(1, 2) },
  ],
  [
    'a broken server',
    [DOWNLOAD_FAILED, FORBIDDEN],
    { action: 'retry', message: 'filesFailedToDownload', again: again(1) },
  ],
  ['an old token', [NO_ACCESS, NETWORK_ERROR], { action: 'renewToken', again: again(1, 2) }],
  ['an old game', [DOWNLOAD_FAILED, OLD_VERSION], { action: 'upgrade' }],
  ['a file that is not for this player', [FORBIDDEN], { action: 'goOn' }],
])('after %s the player gets further', (_, statuses, reaction) => {
  expect(reactToFailures(statuses.map((status, index) => failure(index + 1, status)))).toEqual(reaction);
});

test('picture cards are waited for only together with something that the story needs', () => {
  const cards = [card(NETWORK_ERROR), card(DOWNLOAD_FAILED)];
  expect(reactToFailures(cards)).toEqual({ action: 'goOn' });
  expect(reactToFailures([...cards, failure(9, NETWORK_ERROR)])).toMatchObject({ action: 'retry' });
});

test('a damaged archive is reported without what may get us in', () => {
  const reaction = reactToFailures([failure(9, UNZIP_FAILED)]);
  expect(reaction).toMatchObject({ action: 'report', message: 'somethingWentReallyWrong' });
  expect(JSON.stringify(reaction)).toMatch(/chapter9\.zip/);
  expect(JSON.stringify(reaction)).not.toMatch(/secret/);
});
