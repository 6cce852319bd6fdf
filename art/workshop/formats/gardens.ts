import type {
  CharacterConversation,
  GardenConfig,
  GardenerTexts,
  GardenRegion,
  GardenScript,
} from '../../../src/content/ContentTypes';
import { agreeing, count, flag, listOf, mapOf, number, optional, record, size, text } from './format';

const colour = agreeing(text, value => [!/^0x[\da-f]{6}$/i.test(value) && `"${value}" is no colour`]);

const layout = agreeing(
  record<GardenConfig>({
    id: count,
    key: text,
    script_key: text,
    flip: flag,
    background_key: text,
    spritesheet_key: text,
    garden_path: text,
    name: text,
    flower_count: size,
    unlocks_on_level: size,
    tint: optional(record({ topLeft: colour, topRight: colour, bottomLeft: colour, bottomRight: colour })),
    thumbnail_key: optional(text),
    cost: optional(count),
  }),
  ({ id, key }) => [key !== `garden${id}` && `its key should be "garden${id}"`],
);

/** The looks that gardens can have. */
export const gardenLayouts = agreeing(listOf(layout), layouts => [
  !layouts.length && 'there is no garden',
  layouts.some(({ id }, i) => id !== i) && 'the gardens are not numbered from 0 in their order',
]);

/** The first flower goes into the 13th pot, and the first hint points at the 18th. */
const least = { pots: 13, growPoints: 18, dirt: 8 };

/** Where a garden's pots, flowers and dirt are. */
export const gardenScript = agreeing(
  record<GardenScript>({
    skins: record({
      default: mapOf(mapOf(record<GardenRegion>({ x: number, y: number, width: size, height: size, label: text }))),
    }),
  }),
  ({ skins }) => {
    const labels = Object.entries(skins.default).map(([name, region]) => region[name]?.label ?? '');
    const numbered = (label: RegExp) => labels.flatMap(text => label.exec(text)?.slice(1).map(Number) ?? []);
    const pots = numbered(/^(\d+)$/);
    const growing = numbered(/^(\d+)_grow_point1$/);
    const growPoints = labels.filter(label => /^\d+_grow_point\d+$/.test(label)).length;
    const dirt = numbered(/^dirt_(\d+)$/);
    const isComplete = (numbers: number[]) => numbers.every((_, i) => numbers.includes(i + 1));
    return [
      labels.includes('') && 'a region has no label, or another name than its entry',
      new Set(labels).size !== labels.length && 'two regions have the same label',
      !isComplete(pots) && 'a number is missing among the pots',
      !isComplete(dirt) && 'a number is missing among the dirt',
      pots.some(pot => !growing.includes(pot)) && 'a pot has no grow point',
      pots.length < least.pots && `it needs ${least.pots} pots`,
      growPoints < least.growPoints && `it needs ${least.growPoints} grow points`,
      dirt.length < least.dirt && `it needs ${least.dirt} places for dirt`,
    ];
  },
);

const texts = record<GardenerTexts>({
  introduction: text,
  quantityIncreased: text,
  completelyPlanted: text,
  unplantFlower_variation1: text,
  unplantFlower_variation2: text,
  unplantFlower_variation3: text,
});

/** What the gardeners say. English stands in for every language that is missing. */
export const gardenerConversations = listOf(
  agreeing(
    record<CharacterConversation>({
      name: text,
      key: text,
      homeGardenId: count,
      conversations: mapOf(record({ gardenGeneric: texts, homeGardenIdConversations: texts })),
    }),
    ({ conversations }) => [!conversations.en && 'the English texts are missing'],
  ),
);
