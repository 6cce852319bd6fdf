import { isRecord } from '../isRecord';
import type { PlayerSave, SavedGarden, SavedGardenFlower } from './defaultSave';
import { isPlain } from './usableValue';

const newGarden = (id: number): SavedGarden => ({
  id,
  flowers: [],
  background_id: 0,
  firstTimeCompleted: false,
  unlocked: true,
});

const newFlower = (): SavedGardenFlower => ({
  shop_bought: false,
  unique: false,
  flower_id: 0,
  flowerPackId: 0,
  point_id: 0,
  scaleX: -1, // some are mirrored
  scaleY: 1,
  health: 100,
  timeFirstPlanted: 0,
  timeLastTended: 0,
  timeLastChecked: 0,
});

/** As many as a new player has, each at its place. */
const FIXED = ['playedModes', 'currentModes'] as const;
type Fixed = (typeof FIXED)[number];

/** The names of all lists of records in a save. */
type RecordLists<Part> = {
  [Name in keyof Part & string]-?: NonNullable<Part[Name]> extends infer Value extends object
    ? Value extends readonly (infer Entry)[]
      ? Entry extends object
        ? Name | RecordLists<Entry>
        : never
      : RecordLists<Value>
    : never;
}[keyof Part & string];

/** What the entries of a list must have, by the list's name: an empty list can't tell. Goals and cards see to their own. */
const ENTRIES: Record<Exclude<RecordLists<PlayerSave>, Fixed | 'sections' | 'items'>, (place: number) => object> = {
  chapters_info: () => ({ chapter: 0, version: 0, number_of_levels: 0 }),
  downloaded_chapters: () => ({ chapter: 0, version: 0 }),
  downloaded_flower_packs: () => ({ flowerPack: 0, version: 0 }),
  notifications: () => ({ id: 0, time_stamp: 0 }),
  rewardsToClaim: () => ({ rewards: [] }),
  rewards: () => ({ type: '', value: 0, texture: '' }),
  gardens: newGarden,
  flowers: newFlower,
  selfPlantedFlowers: () => ({ id: 0, flowerPackId: 0, hasBeenPlanted: true }),
  availableFlowers: () => ({ id: 0, flowerPackId: 0, availableQuantity: 0 }),
  walkthrough: () => ({ id: 0, name: '', isDone: true }),
  logs: () => ({ type: '', coins: 0, lvl: 0, lvl_hint: 0, lvl_time: 0, lvl_time_4: 0 }),
  objectives: () => ({}),
  segments: () => ({}),
};

/** Takes out of a stored list what can't belong into it, and tells what each entry that stays must have. */
export function tidyList(name: string, list: unknown[], defaults: readonly unknown[]): object[] {
  const newEntry = (ENTRIES as Partial<Record<string, (place: number) => object>>)[name];
  if ((FIXED as readonly string[]).includes(name)) list.length = defaults.length;
  else if (name === 'gardens') list.splice(0, list.length, ...mendGardens(list));
  else list.splice(0, list.length, ...list.filter(entry => (newEntry ? isRecord(entry) : isValue(entry))));
  return newEntry ? list.map((_, place) => newEntry(place)) : [];
}

/** One that was lost is there again, empty, unless only its place in the list was taken. */
function mendGardens(list: unknown[]): object[] {
  const gardens = list.map((garden, id) => (isRecord(garden) ? garden : { id }));
  return gardens.filter(
    ({ id }, place) => isRecord(list[place]) || !list.some(other => isRecord(other) && other.id === id),
  );
}

const isValue = (entry: unknown) => isPlain(entry) && entry !== null;
