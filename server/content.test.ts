import { readFile, rm, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { strFromU8, unzipSync } from 'fflate';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { buildFakeToken } from '../src/services/api/firstToken';
import { Content } from './Content';
import { makeContent } from './testing/makeContent';
import { startServer } from './testing/startServer';

const CHAPTER = { number_of_levels: 5, levels: [] };
const FILES = {
  'chapters/chapter8/data.json': CHAPTER, // comes with the app
  'chapters/chapter9/data.json': CHAPTER,
  'chapters/chapter9/levels/level1/positions.json': [1],
  'chapters/chapter11/data.json': CHAPTER, // without 10 nobody gets there
  'flowers/flower_pack_3/data.json': { flowers: [] },
  'flowers/flower_pack_4/data.json': { flowers: [] },
  'flowers/flower_pack_5/data.json': 'damaged',
  'collection/segment2/data.json': { sections: [{ id: 0, name: 'Birds', unlocksAt: 60, items: [] }] },
  'collection/segment3/data.json': { name: 'without its sections' },
  'versions.json': { chapter9: { version: 3, minimumGame: 137 }, flower_pack_4: { isPublished: false } },
};

let folder: string;
let server: Awaited<ReturnType<typeof startServer>>;

beforeAll(async () => {
  folder = await makeContent(FILES);
  server = await startServer({ contentFolder: folder });
});
afterAll(async () => {
  await server.stop();
  await rm(folder, { recursive: true });
});

const download = (path: string) => fetch(server.baseURL + path, { headers: server.createClient('me').getHeaders() });

test('games hear of all published content that they can reach', async () => {
  const flags = { version: 1, is_live: 1, allow_testing: 1 };
  const { data } = await server.createClient('me').call({ url: '/chapter/read/versions/combined', method: 'get' });
  expect(data).toEqual({
    chapters: [{ ...flags, chapter: 9, version: 3, number_of_levels: 5 }],
    flower_packs: [{ ...flags, flowerpack: 3 }],
    collection: [{ ...flags, segment: 2, sections: [{ id: 0, name: 'Birds', unlocksAt: 60 }] }],
  });
});

test('a chapter arrives as an archive with its version', async () => {
  const response = await download('chapter/read.php?chapter=9&game_version=137');
  expect(response.headers.get('x-data-version')).toBe('3');
  const archive = new Uint8Array(await response.arrayBuffer());
  expect(response.headers.get('content-length')).toBe(String(archive.length));
  const files = unzipSync(archive);
  expect(Object.keys(files).sort()).toEqual(['chapter9/data.json', 'chapter9/levels/level1/positions.json']);
  expect(strFromU8(files['chapter9/levels/level1/positions.json']!)).toBe('[1]');
});

const earlyAccess = buildFakeToken('download'.repeat(4), 'secret'.repeat(10), 'verdalune', '').trim();

test.each([
  ['what comes with the app', 'chapter/read.php?chapter=8&game_version=137', 404, 'Not found'],
  ['what is no number', 'chapter/read.php?chapter=../9&game_version=137', 400, 'Invalid request'],
  ['too much for an old game', 'chapter/read.php?chapter=9&game_version=136', 403, 'Does not meet version requirement'],
  ['what is not published', 'flowerpack/read.php?flower_pack=4&game_version=137', 403, 'Forbidden'],
  [
    'that with a made-up token',
    'flowerpack/read.php?flower_pack=4&game_version=137&download_token=a.b.c',
    403,
    'Forbidden',
  ],
  [
    'that on a test run',
    `flowerpack/read.php?flower_pack=4&game_version=137&download_token=${encodeURIComponent(earlyAccess)}`,
    200,
    undefined,
  ],
])('asked for %s, the server says %s', async (_, path, code, message) => {
  const response = await download(path);
  expect(response.status).toBe(code);
  if (message) expect(await response.json()).toMatchObject({ message });
});

const update = (name: string, data: unknown) => writeFile(join(folder, name), JSON.stringify(data));

test('a slip in the list of versions publishes nothing that was held back', async () => {
  const list = join(folder, 'versions.json');
  const content = await new Content(folder, join(folder, 'archives')).open();
  const before = content.getManifest();
  const sound = await readFile(list);
  await writeFile(list, '{"flower_pack_4": {');
  await expect(content.look()).rejects.toThrow('versions.json');
  expect(content.getManifest()).toEqual(before);
  await writeFile(list, sound);
});

test('what is made anew stays as it was until it is whole again, also for a server that starts meanwhile', async () => {
  const chapter = 'chapters/chapter9';
  const archives = join(folder, 'kept');
  const content = new Content(folder, archives);
  const offer = async (server = content) => {
    await server.look();
    const item = server.find('chapters', 9);
    const files = item && unzipSync(await readFile(server.getArchive(item)));
    const levels = files && JSON.parse(strFromU8(files['chapter9/data.json']!)).number_of_levels;
    return server.getManifest().chapters.map(({ version, number_of_levels }) => [version, number_of_levels, levels]);
  };
  await update('versions.json', {});
  await update('pieces.json', { [chapter]: false });
  expect(await offer()).toEqual([]);
  await update('pieces.json', { [chapter]: true });
  expect(await offer()).toEqual([[1, 5, 5]]);

  await update('pieces.json', { [chapter]: false });
  await update(`${chapter}/data.json`, { ...CHAPTER, number_of_levels: 6 });
  await update('versions.json', { chapter9: { version: 2 } });
  expect(await offer()).toEqual([[1, 5, 5]]);
  const another = await new Content(folder, archives).open();
  expect(await offer(another)).toEqual([[1, 5, 5]]);
  await update('versions.json', { chapter9: { version: 2, isPublished: false } });
  expect(await offer()).toEqual([]);

  await update('versions.json', { chapter9: { version: 2 } });
  await update('pieces.json', { [chapter]: true });
  expect(await offer()).toEqual([[2, 6, 6]]);
});
