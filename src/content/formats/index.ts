import { chapter, conversation, positions } from './chapters';
import { economy } from './economy';
import { flowerPack, skeleton, specialFlowers } from './flowers';
import { type Format, mapOf, record, size, text } from './format';

/** What the game expects of its data files, by their place; the first that goes with it counts. */
const formats: [place: RegExp, Format<unknown>][] = [
  [/\/json\/soundLengths\.json$/, mapOf(size)],
  [/\/economyConfiguration\.json$/, economy],
  [/\/localization\/[\w-]+\.json$/, record({ localization: text })],
  [/\bchapter\d+\/data\.json$/, chapter],
  [/\/events\/conversation\d+\/data\.json$/, conversation],
  [/\/level\d+\/positions\.json$/, positions],
  [/\bflower_pack_\d+\/data\.json$/, flowerPack],
  [/\bspecial_flowers\/data\.json$/, specialFlowers],
  [/\bflower_packs\/.+\/flower_\d+\/\w+\.json$/, skeleton],
];

/** How a data file has to look; nothing when nobody has told. */
export const formatOf = (file: string) => formats.find(([place]) => place.test(file))?.[1];
