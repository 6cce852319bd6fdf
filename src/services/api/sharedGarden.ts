import type { GlobalSave } from '../../core/save/defaultSave';

/** A state that the server holds, and when it was saved there. */
interface Stored {
  game_state: GlobalSave;
  updated_at?: number;
}

/** What a player would miss, by its name. */
type Belongings = Record<string, number>;

/** Suns grow again, and Play has just taken some. */
function count({ current_chapter = 1, current_level = 1, rewardsToClaim, gardenData, ...garden }: Partial<GlobalSave>) {
  const { suns: _, ...resources } = garden.resources ?? {};
  const flowers = gardenData?.gardens?.flatMap(({ flowers }) => flowers) ?? [];
  const level = current_chapter * 1000 + current_level;
  return { ...resources, level, flowers: flowers.length, rewards: rewardsToClaim?.length ?? 0 } as Belongings;
}

const hasMore = (garden: Belongings, other: Belongings) =>
  Object.entries(garden).some(([name, amount]) => amount > (other[name] ?? 0));
const isSame = (garden: Belongings, other: Belongings) => !hasMore(garden, other) && !hasMore(other, garden);

/**
 * From now on this garden may take the place of the server's: it comes from there, has all that was earned there, or the
 * player has chosen it instead.
 */
export function settle(garden: GlobalSave, { game_state, updated_at: at = 0 }: Stored, isChosen = false) {
  const chosen = isChosen ? at : (garden.settled?.chosen ?? 0);
  garden.settled = { at, chosen, saves: 0, garden: count(game_state) };
  return garden;
}

/** This one comes from the other, or is the same: there is nothing to choose. */
export const comesFrom = (garden: GlobalSave, other: GlobalSave) =>
  [count(garden), garden.settled?.garden ?? {}].some(known => isSame(known, count(other)));

/**
 * In which garden was something earned since the two were the same? That was when they settled, or when this device saved
 * last, of which only the server knows for sure: `own` is what it got then. Who has only spent gives way, but what the
 * player has chosen counts, however little is in it.
 */
export function findEarnings(here: GlobalSave, there: GlobalSave, own: Partial<GlobalSave>): 'here' | 'there' | 'both' {
  const [mine, others] = [here, there].map(count) as [Belongings, Belongings];
  if (!own.resources) return sayWhere(hasMore(mine, others), hasMore(others, mine)); // saved by an older server: nobody knows
  const { at, chosen, garden } = here.settled;
  const hasSavedSince = (own.settled?.at ?? 0) === at;
  const before = hasSavedSince ? count(own) : garden;
  const isChosenHere = !hasSavedSince && at > 0 && chosen === at;
  const isChosenThere = !isChosenHere && (there.settled?.chosen ?? 0) !== chosen;
  const isEarnedHere = hasMore(mine, before) && !comesFrom(there, here);
  return sayWhere(isChosenHere || isEarnedHere, isChosenThere || hasMore(others, before));
}

function sayWhere(isHere: boolean, isThere: boolean) {
  if (!isHere) return 'there';
  return isThere ? 'both' : 'here';
}
