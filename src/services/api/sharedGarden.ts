import type { GlobalSave } from '../../core/save/defaultSave';

/** A state that the server holds, and when it was saved there. */
interface Stored {
  game_state: GlobalSave;
  updated_at?: number;
}

/** What a player would miss. Suns grow again, and Play has just taken some; by a mere look nothing of this changes. */
export function listBelongings(garden: Partial<GlobalSave>) {
  const { current_chapter, current_level, rewardsToClaim, gardenData } = garden;
  const { suns: _, ...resources } = garden.resources ?? {};
  const flowers = gardenData?.gardens?.map(({ flowers }) => flowers.map(({ flower_id }) => flower_id));
  return JSON.stringify([current_chapter, current_level, resources, rewardsToClaim, flowers]);
}

/** From now on this garden may take the place of the server's: it comes from there, or the player has chosen between the two. */
export function settle(garden: GlobalSave, { game_state, updated_at = 0 }: Stored) {
  garden.settled = { at: updated_at, garden: listBelongings(game_state) };
  return garden;
}

/** The other one has nothing that isn't here, too: this one comes from it, or is the same. */
export const hasAllOf = (garden: GlobalSave, other: GlobalSave) =>
  [garden.settled?.garden, listBelongings(garden)].includes(listBelongings(other));

/**
 * Which garden has changed since the two were the same? That was when they settled, or when this device saved last, of
 * which only the server knows for sure: `own` is what it got then.
 */
export function findChanged(here: GlobalSave, there: GlobalSave, own: Partial<GlobalSave>) {
  const hasSavedSince = (own.settled?.at ?? 0) === here.settled.at;
  const before = hasSavedSince ? listBelongings(own) : here.settled.garden;
  if (listBelongings(here) === before || hasAllOf(there, here)) return 'there';
  return listBelongings(there) === before ? 'here' : 'both';
}
