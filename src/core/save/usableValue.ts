import type { GlobalSave, LocalSave } from './defaultSave';

type Plain = string | number | boolean | null;

/** The names of all texts and flags in a save that may be nothing. */
type WordsOrNothing<Part> = {
  [Name in keyof Part & string]-?: null extends Part[Name]
    ? NonNullable<Part[Name]> extends string | boolean
      ? Name
      : never
    : Part[Name] extends object
      ? WordsOrNothing<Part[Name]>
      : never;
}[keyof Part & string];

/** Numbers that may be nothing, though a new player's save holds something there. */
const MAY_BE_NOTHING = new Set([
  'currentChapterLevels',
  'elementsOnCreation',
  'fromChapter',
  'levelFromChapter',
  'wasCollectedForChapter',
]);
/** What is nothing at first can't tell that it's no number later. The device is described anew at each start. */
const NO_NUMBERS: Record<WordsOrNothing<Omit<GlobalSave, 'device'>> | WordsOrNothing<LocalSave>, true> = {
  subLocalization: true,
  facebookLoggedInFromSplash: true,
  leftGameAt: true,
  appleUsername: true,
  appleEmail: true,
  likedGame: true,
};
/** There is no level 0: who stood there would be sent back to the start for ever. */
const COUNTED_FROM_ONE = new Set([
  'current_chapter',
  'current_level',
  'global_level',
  'current_flower_pack',
  'current_flower_id',
]);
/** Between two of them there is no level, no small game, no task and no tile. */
const WHOLE = new Set([
  ...COUNTED_FROM_ONE,
  ...['level', 'fromChapter', 'levelFromChapter', 'totalUnlocks', 'iterator'],
  ...['horizontal', 'vertical', 'different', 'tiles_match', 'set', 'number_of_words'],
]);
/** Larger ones can't be meant: nothing would be heard or shown any more, or a list be endless. */
const LARGEST: Record<string, number> = {
  SFX: 1,
  ambience: 1,
  music: 1,
  current_chapter: 9999,
  current_flower_pack: 999,
  horizontal: 10,
  vertical: 10,
  different: 10,
  tiles_match: 10,
};
/** A time is below it for thousands of years. */
const LARGEST_OF_ALL = 1e15;

/** A stored value as far as it can be used: else one and one make eleven, or a page stays white. */
export function usableValue(key: string, stored: unknown, fallback: Plain): Plain {
  if (stored === null && (MAY_BE_NOTHING.has(key) || key in NO_NUMBERS)) return null;
  if (fallback === null && key in NO_NUMBERS) return isPlain(stored) ? stored : null;
  if (fallback !== null && typeof fallback !== 'number')
    return typeof stored === typeof fallback ? (stored as Plain) : fallback;
  const given = typeof stored === 'string' && stored.trim() ? Number(stored) : stored;
  if (typeof given !== 'number' || !(Math.abs(given) <= (LARGEST[key] ?? LARGEST_OF_ALL))) return fallback;
  const number = WHOLE.has(key) ? Math.floor(given) : given;
  if (COUNTED_FROM_ONE.has(key)) return Math.max(1, number);
  return fallback !== null && fallback < 0 ? number : Math.max(0, number); // what begins above nothing never falls below it
}

export const isPlain = (value: unknown): value is Plain => value !== undefined && typeof value !== 'object';
