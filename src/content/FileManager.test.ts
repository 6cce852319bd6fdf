import { strToU8, type Zippable, zipSync } from 'fflate';
import { expect, test } from 'vitest';
import { MemoryFiles } from '../device/MemoryFiles';
import { FileManager } from './FileManager';

const LINK = { os: 3, attrs: 0o120777 << 16 };
const levels = strToU8('{"levels":[]}');

async function unpack(archive: Uint8Array) {
  const files = new MemoryFiles();
  const manager = new FileManager(files);
  await manager.saveFile('', 'chapters', new Uint8Array(archive), 'chapter9.zip');
  const result = await manager.unzip('chapters/chapter9.zip', 'chapters').catch(() => 'refused');
  return { result, names: [...files.keys()].slice(1), manager };
}

test.each<[string, Zippable]>([
  ['climbs out', { 'chapter9/data.json': levels, '../../player.json': levels }],
  ['starts at the root', { '/etc/hosts': levels }],
  ['climbs out the Windows way', { 'chapter9\\..\\..\\player.json': levels }],
  ['is a link', { 'chapter9/data.json': levels, 'chapter9/link': [strToU8('/data'), LINK] }],
])('nothing is written of an archive with a file that %s', async (_, files) => {
  expect(await unpack(zipSync(files))).toMatchObject({ result: 'refused', names: [] });
});

const sound = zipSync({ 'chapter9/data.json': [levels, { level: 0 }], 'chapter9/more/a.json': levels });

const list = Buffer.from(sound).indexOf('PK\x01\x02'); // there the first file's size stands in bytes 24 to 27

test.each([
  ['was cut off', sound.subarray(0, -20)],
  ['has a changed byte', sound.map((byte, index) => (index === 50 ? byte ^ 1 : byte))],
  ['is a page that says sorry', strToU8('<h1>Sorry</h1>')],
  ['would fill the phone', sound.map((byte, index) => (index === list + 27 ? 0x7f : byte))],
])('nothing is written of an archive that %s', async (_, archive) => {
  expect(await unpack(archive)).toMatchObject({ result: 'refused', names: [] });
});

test('a sound archive is unpacked, and its files can be read', async () => {
  const { names, manager } = await unpack(sound);
  expect(names).toEqual(['chapter9/data.json', 'chapter9/more/a.json'].map(name => `chapters/${name}`));
  const file = await manager.getFileData('chapters/chapter9/data.json', true);
  expect(file).toEqual({ data: '{"levels":[]}', file_type: 'application/json' });
});

test('what is not there can be asked for: a file is missed, a folder counts as cleared away', async () => {
  const manager = new FileManager(new MemoryFiles());
  await expect(manager.removeFile('chapters', 'chapter9.zip')).rejects.toBe('Error getting file.');
  await expect(manager.removeFolder('chapters', 'chapter9')).resolves.toBe("Folder and it's contents removed!");
  await expect(new FileManager().getFolder('', 'chapters')).rejects.toBe('Unable to get fileSystem');
});
