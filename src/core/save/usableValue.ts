type Plain = string | number | boolean | null;

/** What may be nothing, though a new player's save holds something there. */
const MAY_BE_NOTHING = new Set([
  'currentChapterLevels',
  'subLocalization',
  'elementsOnCreation',
  'fromChapter',
  'levelFromChapter',
  'wasCollectedForChapter',
]);
/** There is no level 0: who stood there would be sent back to the start for ever. */
const COUNTED_FROM_ONE = new Set(['current_chapter', 'current_level', 'global_level']);

/** A stored value as far as it can be used: else one and one make eleven, or a page stays white. */
export function usableValue(key: string, stored: unknown, fallback: Plain): Plain {
  if (stored === null && MAY_BE_NOTHING.has(key)) return null;
  if (fallback === null) return isPlain(stored) ? stored : null;
  if (typeof fallback !== 'number') return typeof stored === typeof fallback ? (stored as Plain) : fallback;
  const number = typeof stored === 'string' && stored.trim() ? Number(stored) : stored;
  if (typeof number !== 'number' || !Number.isFinite(number)) return fallback;
  return COUNTED_FROM_ONE.has(key) ? Math.max(1, Math.floor(number)) : number;
}

const isPlain = (value: unknown): value is Plain => value !== undefined && typeof value !== 'object';
