import type { DailyChallengeSlot, GlobalSave } from '../core/save/defaultSave';
import type { Game } from '../Game';
import type { ChapterConfig } from './ContentTypes';

type Hub = Pick<Game, 'playerData' | 'constant' | 'deviceType' | 'cache'>;

/** Where daily levels come from: a pack made for them, or a chapter of the story. */
export type Source = Pick<DailyChallengeSlot, 'fromDownloaded' | 'isFromChapter'> & { fromChapter: number };
/** A level of one day. */
export type ChallengeLevel = Source & { levelFromChapter: number };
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

export const dataKey = ({ fromChapter, isFromChapter }: Source) =>
  `challenge${fromChapter}_data_${isFromChapter ? 'chapter' : 'challenge'}`;

const isSame = (one: Source, other: Source) =>
  one.fromChapter === other.fromChapter && one.isFromChapter === other.isFromChapter;

/** The pack first, then the story as far as the player has come, and again from the start. */
export function nextSource({ playerData, constant, deviceType }: Hub, { fromChapter, isFromChapter }: Source): Source {
  const next = isFromChapter ? fromChapter + 1 : 1;
  const isPackaged = constant.chapters_in_apk.includes(next);
  if (next > playerData.getGlobal().current_chapter || (deviceType.isDesktop() && !isPackaged)) return FIRST;
  return { fromChapter: next, isFromChapter: true, fromDownloaded: !isPackaged };
}

export function isOnDevice({ playerData }: Hub, { fromDownloaded, fromChapter }: Source): boolean {
  return !fromDownloaded || playerData.getLocal().downloaded_chapters.some(({ chapter }) => chapter === fromChapter);
}

/** How many levels a source has; nothing when nobody knows. */
export function levelsOf({ cache, constant, playerData }: Hub, source: Source): number | undefined {
  if (!source.isFromChapter) return PACK_LEVELS;
  const config: ChapterConfig | null = cache.json.get(dataKey(source));
  if (config) return config.number_of_levels;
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
    const { fromChapter, isFromChapter, fromDownloaded } = source;
    if (isFromChapter && SKIPPED.some(([chapter, skipped]) => chapter === fromChapter && skipped === level)) continue;
    levels.push({ fromChapter, isFromChapter, fromDownloaded, levelFromChapter: level });
  }
  return levels;
}

/** Whether the levels of the coming two days reach into the next source. */
const isRunningOut = ({ levelFromChapter, numberOfLevels }: LastLevel, levelsPerDay: number) =>
  levelFromChapter + 2 * levelsPerDay >= numberOfLevels;

/** Whatever today's levels and those of the coming days are taken from, each once. */
export function sourcesNeeded(game: Hub): Source[] {
  const { lastCompletedLevel, modes } = game.playerData.getGlobal().dailyChallenge;
  const sources: Source[] = [lastCompletedLevel];
  if (isRunningOut(lastCompletedLevel, game.constant.levelsPerChallenge)) {
    sources.push(nextSource(game, lastCompletedLevel));
  }
  for (const { fromChapter, ...slot } of modes.currentModes) if (fromChapter) sources.push({ ...slot, fromChapter });
  return sources.filter((source, i) => sources.findIndex(other => isSame(source, other)) === i);
}
