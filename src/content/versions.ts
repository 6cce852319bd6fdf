/** Rules that chapters and flower packs share: what is released, what was fetched, what is out of date. */

interface Released {
  is_live?: unknown;
  allow_testing?: unknown;
}

interface Stored {
  version: number;
}

declare global {
  /** Set from the console of a test build: released to testers counts as released. */
  var testingServerData: boolean | undefined;
}

const isSet = (flag: unknown) => Number(flag) === 1;

/** Everybody may have it, or testers may and this is a test run. */
export const isReleased = (record: Released) =>
  isSet(record.is_live) || Boolean(globalThis.testingServerData && isSet(record.allow_testing));

/** The highest number among the released records; none when nothing is released. */
export function lastReleased<T extends Released>(
  records: readonly T[] | null | undefined,
  numberOf: (record: T) => number,
) {
  const released = (records ?? []).filter(isReleased);
  return released.length ? Math.max(...released.map(numberOf)) : undefined;
}

/** One entry for each number, the newest; among equal versions the one that came last. */
export function newestOf<T extends Stored>(entries: readonly T[], numberOf: (entry: T) => number): T[] {
  const newest = new Map<number, T>();
  for (const entry of entries) {
    const known = newest.get(numberOf(entry));
    if (!known || entry.version >= known.version) newest.set(numberOf(entry), entry);
  }
  return [...newest.values()];
}

/** The stored version of a number; none when it was never fetched or has no version. */
export function versionOf<T extends Stored>(entries: readonly T[], isIt: (entry: T) => boolean): number | undefined {
  return entries.find(isIt)?.version || undefined;
}

export function isOutdated(stored: number | undefined, current: number): boolean {
  return stored === undefined || stored < current;
}
