import type { Game } from '../Game';

type Hub = Pick<Game, 'playerData' | 'collection'>;

/** Where a downloaded file lies says what it belongs to. */
const PLACE = /\b(chapters|flowers|collection)\/\D+(\d+)\//;

/** A chapter, flower pack or card segment of which a file can't be read counts as missing, and so is fetched again. */
export function forgetDownload({ playerData, collection }: Hub, path: string) {
  const [, folder, digits] = PLACE.exec(path) ?? [];
  const number = Number(digits);
  const local = playerData.getLocal();
  if (folder === 'chapters')
    local.downloaded_chapters = local.downloaded_chapters.filter(({ chapter }) => chapter !== number);
  if (folder === 'flowers')
    local.downloaded_flower_packs = local.downloaded_flower_packs.filter(({ flowerPack }) => flowerPack !== number);
  if (folder === 'collection' && collection.local.exists(number)) collection.local.remove(number);
  playerData.save();
}
