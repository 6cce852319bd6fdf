import type { DailyChallengeSlot, GlobalSave } from '../core/save/defaultSave';
import type { Game } from '../Game';
import type { ChapterConfig } from './ContentTypes';

type Hub = Pick<Game, 'playerData' | 'constant' | 'deviceType' | 'cache'>;

/** Where daily levels come from: a pack made for them, or a chapter of the story. */
export type Source = Pick<DailyChallengeSlot, 'fromDownloaded' | 'isFromChapter'> & { fromChapter: number };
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
const FIRST: Source = { fromChapter: 1, isFromChapter: false, fromDownloaded: false };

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

/** The pack first, then the story as far as the player has come, and again from the start. */
export function nextSource({ playerData, constant, deviceType }: Hub, { fromChapter, isFromChapter }: Source): Source {
  const next = isFromChapter ? fromChapter + 1 : 1;
  const isPackaged = constant.chapters_in_apk.includes(next);
  if (next > playerData.getGlobal().current_chapter || (deviceType.isDesktop() && !isPackaged)) return FIRST;
  return { fromChapter: next, isFromChapter: true, fromDownloaded: !isPackaged };
}

export function isOnDevice({ playerData }: Pick<Hub, 'playerData'>, { fromDownloaded, fromChapter }: Source): boolean {
  return !fromDownloaded || playerData.getLocal().downloaded_chapters.some(({ chapter }) => chapter === fromChapter);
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
  let { levelFromChapter: level, numberOfLevels: most } = last;
  let source: Source = last;
  while (levels.length < count) {
    level += 1;
    if (level > most) {
      source = nextSource(game, source);
      const known = levelsOf(game, source);
      if (!known) source = FIRST;
      most = known ?? PACK_LEVELS;
      level = 1;
    }
    const { fromChapter: chapter, isFromChapter, fromDownloaded } = source;
    if (!isSkipped(isFromChapter, chapter, level)) levels.push({ level, chapter, fromDownloaded, isFromChapter });
  }
  return levels;
}
