import { readFigurePack } from '../../../src/engine/figures/FigurePack';
import { reasonOf } from '../Job';
import { chapter, conversation, positions } from './chapters';
import { collectionSegment } from './collections';
import { economy } from './economy';
import { flowerPack, skeleton, specialFlowers } from './flowers';
import { type Format, mapOf, size } from './format';
import { gardenerConversations, gardenLayouts, gardenScript } from './gardens';
import { assetList, atlas } from './lists';
import { languageTable } from './texts';

/** What the game expects of its data files, by their place below `assets/`; the first that goes with it counts. */
const formats: [place: RegExp, (name: string) => Format<unknown>][] = [
  [/^\w+Assets(_\w+)?\.json$/, () => assetList],
  [/\/spritesheet\/.+\.json$/, () => atlas],
  [/\/json\/soundLengths\.json$/, () => mapOf(size)],
  [/\/economyConfiguration\.json$/, () => economy],
  [/\/localization\/([\w-]+)\.json$/, languageTable],
  [/\/(?:chapter|challenge)\d+\/data\.json$/, () => chapter],
  [/\/events\/conversation\d+\/data\.json$/, () => conversation],
  [/\/level\d+\/positions\.json$/, () => positions],
  [/\bcollection\/segment\d+\/data\.json$/, () => collectionSegment],
  [/\/flower_pack_\d+\/data\.json$/, () => flowerPack],
  [/\/special_flowers\/data\.json$/, () => specialFlowers],
  [/\/flower_pack_.+\/flower_\d+\/\w+\.json$/, () => skeleton],
  [/\/gardenSceneConfig\.json$/, () => gardenLayouts],
  [/\/garden\d+_script\.json$/, () => gardenScript],
  [/\/characterConversations\.json$/, () => gardenerConversations],
];

export const isData = (file: string) => /\.(json|creature_pack)$/.test(file);

/** What keeps the game from reading a data file. */
export function faultsIn(file: string, content: Uint8Array): string[] {
  try {
    if (file.endsWith('.creature_pack')) {
      readFigurePack(content);
      return [];
    }
    const value: unknown = JSON.parse(new TextDecoder().decode(content));
    for (const [place, formatOf] of formats) {
      const [whole, name = ''] = place.exec(file) ?? [];
      if (whole !== undefined) return formatOf(name)(value);
    }
    return ['nobody knows what belongs in such a file: describe it in art/workshop/formats/'];
  } catch (error) {
    return [reasonOf(error)];
  }
}
