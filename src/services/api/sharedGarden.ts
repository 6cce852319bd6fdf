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
  return {
    ...resources,
    levelsWon: (garden.global_level ?? 1) - (garden.lastChapterAndLevelCompleted ? 0 : 1), // a chapter that comes wins none
    grownFlowers: (garden.current_flower_pack ?? 1) * 1000 + (garden.current_flower_id ?? 1),
    plantedFlowers: planted.length,
    choice: garden.settled?.chosen ?? 0, // what the player has chosen counts, however little is in it
  };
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
 * last, of which only the server knows for sure: `own` is what it got then. Who has only spent gives way.
 */
export function findEarnings(here: GlobalSave, there: GlobalSave, own: Partial<GlobalSave>): 'here' | 'there' | 'both' {
  const [mine, others] = [here, there].map(count) as [Belongings, Belongings];
  const { at, garden } = here.settled;
  const saved = count(own);
  const before = (own.settled?.at ?? 0) >= at ? saved : garden;
  const isKnown = 'coins' in before; // older servers have kept nothing: with them it counts who has more now
  if (!hasMore(mine, isKnown ? before : others) || comesFrom(there, here)) return 'there';
  const isFromHere = isSame(others, saved); // this device's own save, which came only after the two had settled
  return !isFromHere && hasMore(others, isKnown ? before : mine) ? 'both' : 'here';
}
