import type { DailyChallengeSlot, GlobalSave } from '../core/save/defaultSave';
import type { Game } from '../Game';
import type { ChapterConfig } from './ContentTypes';
import { isPackaged } from './contentPlaces';

type Hub = Pick<Game, 'playerData' | 'constant' | 'deviceType' | 'cache'>;

/** Where daily levels come from: a pack made for them, or a chapter of the story. */
export type Source = Pick<DailyChallengeSlot, 'isFromChapter'> & { fromChapter: number };
/** A level of one day: the pack or chapter that it's taken from, and its number there. */
export interface ChallengeLevel {
  chapter: number;
  level: number;
  fromDownloaded: boolean;
  isFromChapter: boolean;
}
type LastLevel = GlobalSave['dailyChallenge']['lastCompletedLevel'];

/** In the pack that comes with the game. */
export const PACK_LEVELS = 18;
const FIRST: Source = { fromChapter: 1, isFromChapter: false };

/** Chapter and level: they would be too easy to know again. */
const SKIPPED = [
  [2, 3],
  [4, 5],
  [6, 5],
];

export const isSkipped = (isFromChapter: boolean, source: number, level: number) =>
  isFromChapter && SKIPPED.some(([chapter, skipped]) => chapter === source && skipped === level);

export const dataKey = ({ fromChapter, isFromChapter }: Pick<Source, 'fromChapter' | 'isFromChapter'>) =>
  `challenge${fromChapter}_data_${isFromChapter ? 'chapter' : 'challenge'}`;

/** It comes with the game. A save can't tell: a later version brings chapters that had to be fetched once. */
export const isSourcePackaged = ({ isFromChapter, fromChapter }: Source) =>
  !isFromChapter || isPackaged('chapters', fromChapter);

/** The player has come there. A damaged save can also name a source that there never was. */
function isReached(game: Hub, { fromChapter, isFromChapter }: Source) {
  const last = isFromChapter ? game.playerData.getGlobal().current_chapter : FIRST.fromChapter;
  return fromChapter >= 1 && fromChapter <= last;
}

/** The pack first, then the story as far as the player has come, and again from the start. */
export function nextSource(game: Hub, { fromChapter, isFromChapter }: Source): Source {
  const next = { fromChapter: isFromChapter ? fromChapter + 1 : 1, isFromChapter: true };
  return isReached(game, next) && (isSourcePackaged(next) || !game.deviceType.isDesktop()) ? next : FIRST;
}

export function isOnDevice(game: Pick<Hub, 'playerData'>, source: Source): boolean {
  const { downloaded_chapters } = game.playerData.getLocal();
  return isSourcePackaged(source) || downloaded_chapters.some(({ chapter }) => chapter === source.fromChapter);
}

/** How many levels a source has; nothing when nobody knows. */
export function levelsOf({ cache, constant, playerData }: Hub, source: Source): number | undefined {
  const config: ChapterConfig | null = cache.json.get(dataKey(source));
  if (config) return config.number_of_levels;
  if (!source.isFromChapter) return PACK_LEVELS;
  const known = [...constant.apkChaptersInfo, ...playerData.getLocal().chapters_info];
  return known.find(({ chapter }) => chapter === source.fromChapter)?.number_of_levels;
}

/** What follows the level that was played last, day after day. */
export function levelsAfter(game: Hub, last: LastLevel, count: number): ChallengeLevel[] {
  const levels: ChallengeLevel[] = [];
  let { levelFromChapter: level } = last;
  let most = levelsOf(game, last) ?? last.numberOfLevels;
  let source: Source = isReached(game, last) ? last : FIRST;
  while (levels.length < count) {
    level += 1;
    if (level > most) {
      source = nextSource(game, source);
      const known = levelsOf(game, source);
      if (!known) source = FIRST;
      most = known ?? PACK_LEVELS;
      level = 1;
    }
    const { fromChapter: chapter, isFromChapter } = source;
    if (isSkipped(isFromChapter, chapter, level)) continue;
    levels.push({ level, chapter, fromDownloaded: !isSourcePackaged(source), isFromChapter });
  }
  return levels;
}
