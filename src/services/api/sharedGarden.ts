import type { GlobalSave } from '../../core/save/defaultSave';

// One garden on several devices. Each save names the server's state with which its game has settled last; the server
// refuses it when another device has saved since. Then nothing more is stored from here until the two settle anew, on the
// next way past the server. The player is asked only when something was earned on both sides.

/** A state that the server holds, and when it was saved there. */
interface Stored {
  game_state: GlobalSave;
  updated_at?: number;
}

/** What a player would miss, by its name. */
type Belongings = Record<string, number>;

/** What waits to be claimed belongs to the player already. Suns don't count: they grow again, and Play has just taken some. */
function count(garden: Partial<GlobalSave>): Belongings {
  const resources: Belongings = { ...garden.resources };
  const waiting = garden.rewardsToClaim?.flatMap(({ rewards }) => rewards) ?? [];
  for (const { type, value } of waiting) resources[type] = (resources[type] ?? 0) + value;
  delete resources.suns;
  const planted = garden.gardenData?.gardens?.flatMap(({ flowers }) => flowers) ?? [];
  const cards = garden.collection?.segments?.flatMap(({ sections }) => sections.flatMap(({ items }) => items)) ?? [];
  return {
    ...resources,
    levelsWon: (garden.global_level ?? 1) - (garden.lastChapterAndLevelCompleted ? 0 : 1), // a chapter that comes wins none
    grownFlowers: (garden.current_flower_pack ?? 1) * 1000 + (garden.current_flower_id ?? 1),
    plantedFlowers: planted.length,
    cards: cards.filter(({ collected }) => collected).length,
    choice: garden.settled?.chosen ?? 0, // what the player has chosen counts, however little is in it
  };
}

const hasMore = (garden: Belongings, other: Belongings) =>
  Object.entries(garden).some(([name, amount]) => amount > (other[name] ?? 0));
const isSame = (garden: Belongings, other: Belongings) => !hasMore(garden, other) && !hasMore(other, garden);
/** That it was chosen meanwhile is no news where all is as it was. */
const hasGrown = (garden: Belongings, before: Belongings) =>
  hasMore(garden, before) && !isSame({ ...garden, choice: 0 }, { ...before, choice: 0 });
/** Older servers have kept nothing of what was there, and older games haven't counted all: then it's as much as now. */
const recall = (before: Belongings, now: Belongings): Belongings => ('coins' in before ? { ...now, ...before } : now);

/**
 * From now on this garden may take the place of the server's: it comes from there, has all that was earned there, or the
 * player has chosen it instead.
 */
export function settle(garden: GlobalSave, { game_state, updated_at: at = 0 }: Stored, isChosen = false) {
  const { chosen = 0, saves = 0, found = {} } = garden.settled ?? {};
  const last = Math.max(chosen, game_state.settled?.chosen ?? 0); // it takes the place of what was chosen
  garden.settled = { at, chosen: isChosen ? at : last, garden: count(game_state), saves, found };
  return garden;
}

/**
 * Numbers a save that goes to the server. By the clock: a game that was ended with one on its way may not know how many
 * there were.
 */
export function numberSave({ settled }: GlobalSave) {
  settled.saves = Math.max(settled.saves + 1, Date.now());
}

/** With this the game begins. Should it be an old copy, only what comes from now on was played on it alone. */
export function noteFound(garden: GlobalSave) {
  const { settled } = garden;
  if (!('coins' in settled.found)) settled.found = count(garden);
}

/** This device has sent a later one: its save was lost, or an old backup has come back. */
export function isOldCopy(garden: Partial<GlobalSave>, last: Partial<GlobalSave>) {
  const copy = { at: 0, saves: 0, ...garden.settled };
  const { at = 0, saves = 0, found } = last.settled ?? {};
  return copy.at < at || (copy.at === at && copy.saves < saves && Boolean(found)); // older games forgot the last number
}

/** This one comes from the other, or is the same: there is nothing to choose. */
export function comesFrom(garden: GlobalSave, other: GlobalSave) {
  const others = count(other);
  const { garden: before = {} } = garden.settled ?? {};
  return isSame(count(garden), others) || ('coins' in before && isSame(recall(before, others), others));
}

/**
 * In which garden was something earned since the two were the same? That was when they settled, or when this device saved
 * last, of which only the server knows for sure: `own` is what it got then. Who has only spent gives way.
 */
export function findEarnings(here: GlobalSave, there: GlobalSave, own: Partial<GlobalSave>): 'here' | 'there' | 'both' {
  const [mine, others, saved] = [count(here), count(there), count(own)];
  const { at, garden, found } = here.settled;
  if (comesFrom(there, here)) return 'there';
  if (isOldCopy(here, own)) {
    if (!hasMore(mine, found) || !hasMore(mine, others)) return 'there';
    return hasGrown(others, found) ? 'both' : 'here';
  }
  const before = (own.settled?.at ?? 0) >= at ? saved : garden;
  if (!hasMore(mine, recall(before, others))) return 'there';
  const isFromHere = isSame(others, saved); // this device's own save, which came only after the two had settled
  return !isFromHere && hasGrown(others, recall(before, mine)) ? 'both' : 'here';
}
