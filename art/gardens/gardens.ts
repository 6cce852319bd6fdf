import type { GardenConfig } from '../../src/content/ContentTypes';
import type { Garden } from './garden';

/** The gardens that are drawn, in the order in which players get them: the name of its file in `plots/`, and its own. */
export const gardens: [file: string, name: string][] = [
  ['cottage', 'Cottage Garden'],
  ['greenhouse', 'Greenhouse'],
  ['pond', 'Pond Garden'],
  ['terrace', 'Roof Terrace'],
  ['orchard', 'Walled Orchard'],
  ['beach', 'Beach Garden'],
];

export const openGarden = async (file: string): Promise<Garden> => (await import(`./plots/${file}.ts`)).default;

/** So many gardens can be owned. Those that aren't drawn are the first ones mirrored, at another hour. */
const LOOKS = 12;
const tint = (topLeft: string, topRight: string, bottomLeft: string, bottomRight: string) => ({
  ...{ topLeft, topRight, bottomLeft, bottomRight },
});
const evening = tint('0xfff0b4', '0xffd07e', '0xffffff', '0xffffff');
const tints = [
  evening,
  tint('0xbbccff', '0xbbccff', '0xeeffff', '0xeeffff'),
  tint('0xffffff', '0xddb3ff', '0xdcc08a', '0xdcc08a'),
  evening,
  tint('0xffea8a', '0xffea8a', '0xffffff', '0xffffff'),
  evening,
];

export const folderOf = (garden: number) => `dynamic/images/garden/garden${garden}`;
export const dirtOf = (garden: number) =>
  `${folderOf(garden)}/spritesheet/dirtSpritesheetGarden${garden}/dirtSpritesheetGarden${garden}`;

/** The list of looks. */
export async function layoutsOf(files: typeof gardens): Promise<GardenConfig[]> {
  const pots = await Promise.all(files.map(async ([file]) => (await openGarden(file)).pots.length));
  return Array.from({ length: LOOKS }, (_, id): GardenConfig => {
    const garden = id % files.length;
    const flip = id >= files.length;
    return {
      id,
      key: `garden${id}`,
      script_key: `garden${garden}_script`,
      flip,
      background_key: `garden${garden}`,
      spritesheet_key: `dirtSpritesheetGarden${garden}`,
      garden_path: `assets/${folderOf(garden)}`,
      name: files[garden]![1],
      flower_count: pots[garden]!,
      unlocks_on_level: 1,
      ...(flip ? { tint: tints[garden % tints.length]! } : {}),
    };
  });
}
