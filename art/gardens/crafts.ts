/*
 * Lists the build jobs for the gardens without making anything itself. A garden gives three jobs,
 * for its script, its picture and its atlas of dirt, and two more cover the list of gardens and
 * the gardeners' talk. A job names the module that does the work, the order it receives, the files
 * it depends on and the files it gives.
 */
import { propsNamed } from '../scenes/crafts';
import type { AtlasOrder } from '../workshop/atlas';
import type { Craft } from '../workshop/crafts';
import type { GardenDataOrder } from './data';
import { dirtOf, gardens as drawn, folderOf, openGarden } from './gardens';
import type { GardenPictureOrder } from './picture';

const inGardens = (file: string) => `art/gardens/${file}`;

/** Each garden's table gives its picture, the places of pots and dirt, and the dirt itself; together they are a list. */
export const gardens: Craft = async sources => {
  // The position in the list becomes the number in the file names, so reordering the gardens
  // renames what they give.
  const ofEach = drawn.map(async ([garden], i) => {
    const table = inGardens(`plots/${garden}.ts`);
    const { dirt } = await openGarden(garden);
    // These names must match the labels that regionsOf gives the same spots: the third one is
    // dirt_3 in both. Two spots of one kind still get a frame each.
    const frames = dirt.map(([, , kind], k) => ({ name: `dirt_${k + 1}`, drawing: inGardens(`dirt/${kind}.svg`) }));
    const script = `${folderOf(i)}/garden${i}_script.json`;
    const picture = `${folderOf(i)}/garden${i}.webp`;
    return [
      {
        source: table,
        module: inGardens('data.ts'),
        order: { garden, target: script } satisfies GardenDataOrder,
        from: [table],
        gives: [script],
      },
      {
        source: table,
        module: inGardens('picture.ts'),
        order: { garden, picture } satisfies GardenPictureOrder,
        from: [table, ...propsNamed(sources, [table])],
        gives: [picture],
      },
      {
        source: table,
        module: 'art/workshop/atlas.ts',
        order: { atlas: dirtOf(i), frames } satisfies AtlasOrder,
        from: frames.map(({ drawing }) => drawing),
        gives: [`${dirtOf(i)}.webp`, `${dirtOf(i)}.json`],
      },
    ];
  });
  // This file depends on all the tables, not on one garden's.
  const list = 'static/images/garden/gardenSceneConfig.json';
  const talk = 'static/animations/creature/characters/characterInformationPopups/characterConversations.json';
  return [
    ...(await Promise.all(ofEach)).flat(),
    {
      source: inGardens('gardens.ts'),
      module: inGardens('data.ts'),
      order: { target: list } satisfies GardenDataOrder,
      from: drawn.map(([garden]) => inGardens(`plots/${garden}.ts`)),
      gives: [list],
    },
    {
      source: inGardens('gardeners.ts'),
      module: inGardens('data.ts'),
      order: { hasGardeners: true, target: talk } satisfies GardenDataOrder,
      from: [],
      gives: [talk],
    },
  ];
};
