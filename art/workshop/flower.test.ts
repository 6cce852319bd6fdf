import { mkdtemp, readdir, readFile, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import sharp from 'sharp';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { readFigurePack } from '../../src/engine/figures/FigurePack';
import { make } from './flower';

/** It leans out to the left, and its foot isn't in the middle of the drawing. */
const drawing = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 120 200" width="120" height="200" data-origin="80 200"><defs id="style"/>
<g id="stem" data-joint="80 200"><rect x="76" y="60" width="8" height="140" fill="#86BC4E"/></g>
<g id="leaves" data-joint="80 200"><rect x="60" y="150" width="40" height="9" fill="#86BC4E"/></g>
<g id="bloom" data-parent="stem" data-joint="80 64"><circle cx="50" cy="50" r="40" fill="#A98EDC"/></g>
<metadata id="clips">{ "sway": { "length": 2, "keys": { "stem": [[0, {}], [1, { "r": 4 }], [2, {}]] } } }</metadata>
</svg>`;

let folder: string;
beforeAll(async () => {
  folder = await mkdtemp(join(tmpdir(), 'flower-'));
  await writeFile(join(folder, 'aster.svg'), drawing);
});
afterAll(() => rm(folder, { recursive: true }));

test('a flower stands in the garden on the middle of its picture, and grows only where it should', async () => {
  const assets = join(folder, 'assets');
  await make({ drawing: join(folder, 'aster.svg'), flower: 'pack/aster', grows: false }, assets);
  const garden = ['aster_character_data.creature_pack', 'aster_character_img.webp'];
  expect((await readdir(join(assets, 'pack'))).sort()).toEqual(garden);

  const picture = sharp(join(assets, 'pack', garden[1]!));
  const { data, info } = await picture.extractChannel('alpha').raw().toBuffer({ resolveWithObject: true });
  const row = (y: number) => [...data.subarray(y * info.width, (y + 1) * info.width)];
  const foot = row(info.height - 1).flatMap((alpha, x) => (alpha > 200 ? [x] : []));
  expect(info).toMatchObject({ width: 256, height: 300 });
  expect(Math.max(...row(0), ...row(1))).toBe(0);
  expect(Math.abs((foot[0]! + foot.at(-1)!) / 2 - 128)).toBeLessThan(2);

  const { clips } = readFigurePack(await readFile(join(assets, 'pack', garden[0]!)));
  expect(Object.keys(clips)).toEqual(['default', 'unhealty']);

  await make({ drawing: join(folder, 'aster.svg'), flower: 'pack/aster', grows: true }, assets);
  expect(await readdir(join(assets, 'pack'))).toEqual(
    expect.arrayContaining(['aster.atlas', 'aster.json', 'aster.png']),
  );
});
