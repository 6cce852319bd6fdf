import { mkdir, readFile, writeFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import type { FlowerData, FlowerPackData, SpecialFlowerData, SpecialFlowersData } from '../../src/content/ContentTypes';
import { attributeOf, rootOf } from './svg';

/** A pack of the valley's flowers, or the flower shop's own, and the drawings in it. */
export interface PackOrder {
  pack: number | 'special';
  folder: string;
  drawings: string[];
}

/**
 * Writes the list of a pack's flowers. Each drawing lies in a folder `flower_<place in the pack>` and tells its flower's
 * name (`<title>`) and what the book of flowers says of it (`<desc>`). Then the root tells, of a flower
 * - that grows in the valley: `data-water`, what it needs to bloom,
 * - from the shop, whose folder lies in a `category_<number>`: `data-cost` in coins, `data-suns` that it gives, the
 *   `data-stars` from which on it's sold, and `data-ribbon` if it's "Unique" or of "Halloween".
 */
export async function make({ pack, folder, drawings }: PackOrder, assets: string): Promise<void> {
  const name = pack === 'special' ? 'special_flowers' : `flower_pack_${pack}`;
  const notes = await Promise.all(drawings.map(async drawing => new Notes(drawing, await readFile(drawing, 'utf8'))));
  notes.sort((a, b) => a.place - b.place);
  const data: FlowerPackData | SpecialFlowersData =
    pack === 'special'
      ? { flowerPackId: 0, name, flowers: notes.map(shopFlower) }
      : { flowerPackId: pack, name, flowers: notes.map(flower => valleyFlower(name, flower)) };
  const file = join(assets, folder, 'data.json');
  await mkdir(dirname(file), { recursive: true });
  await writeFile(file, JSON.stringify(data));
}

/** What a drawing tells of its flower. */
class Notes {
  readonly place: number;
  readonly key: string;

  constructor(
    private readonly drawing: string,
    private readonly svg: string,
  ) {
    const [, place, key] = /\/flower_(\d+)\/([^/]+)\.svg$/.exec(drawing) ?? [];
    this.place = Number(this.needed(place, 'a folder flower_<number>'));
    this.key = this.needed(key, 'a name');
  }

  get category(): number {
    return Number(this.needed(/\/category_(\d+)\//.exec(this.drawing)?.[1], 'a folder category_<number>'));
  }

  text(tag: 'title' | 'desc'): string {
    return this.needed(new RegExp(`<${tag}>([^<]+)<`).exec(this.svg)?.[1]?.trim(), `<${tag}>`);
  }

  attribute(name: string): string | undefined {
    return attributeOf(rootOf(this.svg), name);
  }

  number(name: string): number {
    const value = Number(this.needed(this.attribute(name), name));
    if (!Number.isInteger(value)) throw new Error(`${this.drawing}: ${name} is no whole number`);
    return value;
  }

  private needed(value: string | undefined, what: string): string {
    if (!value) throw new Error(`${this.drawing} needs ${what}`);
    return value;
  }
}

const garden = (key: string) => ({
  creature_image: `${key}_character_img.webp`,
  creature_data: `${key}_character_data.creature_pack`,
});

const within = <Files extends object>(folder: string, files: Files) =>
  Object.fromEntries(Object.entries(files).map(([kind, file]) => [kind, folder + file])) as Files;

function valleyFlower(pack: string, notes: Notes): FlowerData {
  const { place: id, key } = notes;
  const assets = { atlas: `${key}.atlas`, json: `${key}.json`, texture: `${key}.png`, ...garden(key) };
  const path = `/flower_${id}/`;
  return {
    id,
    key,
    keys: { spine: key, creature: `${key}_creature` },
    name: notes.text('title'),
    description: notes.text('desc'),
    grow: 0,
    maxGrow: notes.number('data-water'),
    path,
    assets,
    fullPath: within(pack + path, assets),
  };
}

const STARS_PER_UNLOCK = 3;

function shopFlower(notes: Notes): SpecialFlowerData {
  const { place: id, key, category } = notes;
  const assets = garden(key);
  const path = `/category_${category}/flower_${id}/`;
  return {
    id,
    category,
    key,
    keys: { creature: `${key}_creature` },
    name: notes.text('title'),
    description: notes.text('desc'),
    path,
    assets,
    fullPath: within(`special_flowers${path}`, assets),
    cost: notes.number('data-cost'),
    reward: notes.number('data-suns'),
    unlocksAt: notes.number('data-stars') / STARS_PER_UNLOCK,
    special: notes.attribute('data-ribbon'),
    shop_bought: true,
    unique: false,
    rewardDescriptionIconKey: 'sun',
    rewardDescriptionText: 'Reward',
  };
}
