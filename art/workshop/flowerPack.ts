import { mkdir, readFile, writeFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import type { FlowerData, FlowerPackData } from '../../src/content/ContentTypes';

/** A pack of the valley's flowers, and the drawings that grow in it. */
export interface PackOrder {
  pack: number;
  drawings: string[];
}

/**
 * Writes the list of a pack's flowers. Each drawing lies in a folder `flower_<place in the pack>` and tells its flower's
 * name (`<title>`), what the book of flowers says of it (`<desc>`) and the water it needs to bloom (`data-water`).
 */
export async function make({ pack, drawings }: PackOrder, assets: string): Promise<void> {
  const name = `flower_pack_${pack}`;
  const flowers = await Promise.all(drawings.map(drawing => flowerOf(name, drawing)));
  const data: FlowerPackData = { flowerPackId: pack, name, flowers: flowers.sort((a, b) => a.id - b.id) };
  const file = join(assets, 'dynamic/flower_packs', name, 'data.json');
  await mkdir(dirname(file), { recursive: true });
  await writeFile(file, JSON.stringify(data));
}

async function flowerOf(pack: string, drawing: string): Promise<FlowerData> {
  const svg = await readFile(drawing, 'utf8');
  const [, place, key] = /\/flower_(\d+)\/([^/]+)\.svg$/.exec(drawing) ?? [];
  const told = (pattern: RegExp) => pattern.exec(svg)?.[1]?.trim();
  const name = told(/<title>([^<]+)</);
  const description = told(/<desc>([^<]+)</);
  const maxGrow = Number(told(/<svg\b[^>]*\sdata-water="(\d+)"/));
  if (!place || !key || !name || !description || !maxGrow)
    throw new Error(`${drawing} needs a folder flower_<number>, <title>, <desc> and data-water`);

  const assets = {
    atlas: `${key}.atlas`,
    json: `${key}.json`,
    texture: `${key}.png`,
    creature_image: `${key}_character_img.webp`,
    creature_data: `${key}_character_data.creature_pack`,
  };
  const path = `/flower_${place}/`;
  const entries = Object.entries(assets).map(([kind, file]) => [kind, pack + path + file]);
  return {
    id: Number(place),
    key,
    keys: { spine: key, creature: `${key}_creature` },
    name,
    description,
    grow: 0,
    maxGrow,
    path,
    assets,
    fullPath: Object.fromEntries(entries) as typeof assets,
  };
}
