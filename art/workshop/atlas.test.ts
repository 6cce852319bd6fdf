import { mkdtemp, readFile, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import sharp from 'sharp';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { make } from './atlas';

let folder: string;
beforeEach(async () => {
  folder = await mkdtemp(join(tmpdir(), 'atlas-'));
});
afterEach(() => rm(folder, { recursive: true }));

async function frame(name: string, width: number, height: number, fill: string) {
  const drawing = join(folder, `${name}.svg`);
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}"><rect width="${width}" height="${height}" fill="${fill}"/></svg>`;
  await writeFile(drawing, svg);
  return { name, drawing };
}

test('every frame is found where the layout says, whole and in its own size', async () => {
  const sizes = { red: [30, 12], lime: [7, 50], blue: [1, 1] } as const;
  const frames = await Promise.all(Object.entries(sizes).map(([name, [w, h]]) => frame(name, w, h, name)));
  await make({ atlas: 'gui/flags', frames }, folder);
  const layout = JSON.parse(await readFile(join(folder, 'gui/flags.json'), 'utf8'));
  expect(layout.meta.image).toBe('flags.webp');
  for (const [name, [width, height]] of Object.entries(sizes)) {
    const { x, y, w, h } = layout.frames[name].frame;
    expect([w, h]).toEqual([width, height]);
    const piece = sharp(join(folder, 'gui/flags.webp')).extract({ left: x, top: y, width, height });
    const { channels } = await sharp(await piece.png().toBuffer()).stats();
    expect(channels[['red', 'lime', 'blue'].indexOf(name)]!.min).toBeGreaterThan(225);
    expect(channels[3]!.min).toBe(255);
  }
});

test('frames that do not fit on a sheet are refused', async () => {
  const frames = [await frame('a', 2040, 1200, 'red'), await frame('b', 2040, 1200, 'red')];
  await expect(make({ atlas: 'big', frames }, folder)).rejects.toThrow('do not fit');
});
