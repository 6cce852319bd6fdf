import { isRecord } from '../core/isRecord';
import type { CollectionItemSaveData, CollectionSectionSaveData } from '../core/save/defaultSave';

const newItem: CollectionItemSaveData = {
  id: 0,
  unlocked: false,
  collected: false,
  acknowledged: false,
  rewardCollected: false,
  placed: false,
  amount: 0,
  /** Nowhere. */
  locationId: -1,
  /** Never. */
  dateCollected: 0,
};

const newSection: Omit<CollectionSectionSaveData, 'items'> = {
  id: 0,
  unlocked: false,
  completed: false,
  acknowledged: false,
  rewardCollected: false,
  dateCompleted: 0,
};

export const readItem = (id: number, saved?: object) => read(newItem, id, saved);
export const readSection = (id: number, saved?: object): CollectionSectionSaveData => ({
  ...read(newSection, id, saved),
  items: [],
});

/** What a saved record lacks, or holds as something else, is as it was at first. */
function read<Data extends { id: number }>(fresh: Data, id: number, saved: object = {}): Data {
  const fields = Object.entries(saved).filter(([name, value]) => typeof value === typeof fresh[name as keyof Data]);
  const known = fields.filter(([name]) => name in fresh);
  return { ...fresh, ...Object.fromEntries(known), id };
}

/** The records of a saved list, and those of them that nothing here belongs to. */
export function sortOut<Saved extends { id: number }>(saved: Saved[] | undefined, isHere: (id: number) => boolean) {
  const records = Array.isArray(saved) ? saved.filter(isRecord) : [];
  return { records, strangers: records.filter(({ id }) => !isHere(id)) };
}
