import { formatOf } from '../../../src/content/formats';
import type { Format } from '../../../src/content/formats/format';
import { readFigurePack } from '../../../src/engine/figures/FigurePack';
import { reasonOf } from '../Job';
import { assetList, atlas } from './lists';
import { languageTable } from './texts';

export const isData = (file: string) => /\.(json|creature_pack)$/.test(file);

/** What keeps the game from reading a data file; its place is that below `assets/`. */
export function faultsIn(file: string, content: Uint8Array): string[] {
  try {
    if (!file.endsWith('.creature_pack')) return judgeOf(file)(JSON.parse(new TextDecoder().decode(content)));
    readFigurePack(content);
    return [];
  } catch (error) {
    return [reasonOf(error)];
  }
}

function judgeOf(file: string): Format<unknown> {
  if (/^\w+Assets(_\w+)?\.json$/.test(file)) return assetList;
  if (file.includes('/spritesheet/')) return atlas;
  const [, language] = /\/localization\/([\w-]+)\.json$/.exec(file) ?? [];
  if (language) return languageTable(language);
  return formatOf(file) ?? (() => ['nobody knows what belongs in such a file: describe it in src/content/formats/']);
}
