import { mkdir, mkdtemp, readFile, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { make } from './flowerPack';

let folder: string;
beforeAll(async () => {
  folder = await mkdtemp(join(tmpdir(), 'pack-'));
});
afterAll(() => rm(folder, { recursive: true }));

async function draw(place: number, name: string, more = '', { category = '', root = 'data-water="200"' } = {}) {
  const drawing = join(folder, category, `flower_${place}`, `${name.toLowerCase()}.svg`);
  await mkdir(join(drawing, '..'), { recursive: true });
  await writeFile(drawing, `<svg ${root}>\n<title>${name}</title>${more}</svg>`);
  return drawing;
}

test('a pack lists its flowers in their order, with the place of their files', async () => {
  const drawings = [await draw(10, 'Rose', '<desc>Red.</desc>'), await draw(2, 'Aster', '<desc>Blue.</desc>')];
  await make({ pack: 2, folder: 'packs', drawings }, folder);
  const pack = JSON.parse(await readFile(join(folder, 'packs/data.json'), 'utf8'));
  expect(pack.flowers).toMatchObject([
    { id: 2, key: 'aster', name: 'Aster', description: 'Blue.', maxGrow: 200 },
    { id: 10, fullPath: { json: 'flower_pack_2/flower_10/rose.json' } },
  ]);
  await expect(make({ pack: 2, folder: 'packs', drawings: [await draw(3, 'Weed')] }, folder)).rejects.toThrow('<desc>');
});

test("the shop's flowers tell their price and what they give", async () => {
  const root = 'data-cost="120" data-suns="44" data-stars="30"';
  const drawing = await draw(7, 'Lily', '<desc>White.</desc>', { category: 'category_2', root });
  await make({ pack: 'special', folder: 'packs', drawings: [drawing] }, folder);
  const { flowers } = JSON.parse(await readFile(join(folder, 'packs/data.json'), 'utf8'));
  const image = 'special_flowers/category_2/flower_7/lily_character_img.webp';
  expect(flowers).toMatchObject([{ id: 7, category: 2, cost: 120, reward: 44, unlocksAt: 10 }]);
  expect(flowers[0].fullPath.creature_image).toBe(image);
});
