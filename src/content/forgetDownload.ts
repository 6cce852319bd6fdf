import type { Game } from '../Game';

type Hub = Pick<Game, 'playerData' | 'collection'>;

/** Where a downloaded file lies says what it belongs to. */
const PLACE = /\b(chapters|flowers|collection)\/\D+(\d+)\//;

/** A level can be played without it. */
export const isDispensable = (key: string) => /_(thumbnail|conversation\d+)$/.test(key);

/**
 * A chapter, flower pack or card segment of which a file can't be read counts as missing, and so is fetched again. A
 * chapter that can be played all the same only counts as outdated: it stays open without a connection.
 */
export function forgetDownload({ playerData, collection }: Hub, key: string, path: string) {
  const [, folder, digits] = PLACE.exec(path) ?? [];
  const number = Number(digits);
  const local = playerData.getLocal();
  if (folder === 'chapters')
    local.downloaded_chapters = local.downloaded_chapters.flatMap(entry => {
      if (entry.chapter !== number) return entry;
      return isDispensable(key) ? { ...entry, version: 0 } : [];
    });
  if (folder === 'flowers')
    local.downloaded_flower_packs = local.downloaded_flower_packs.filter(({ flowerPack }) => flowerPack !== number);
  if (folder === 'collection' && collection.local.exists(number)) collection.local.remove(number);
  playerData.save();
}
