import type { GlobalSave, SavedGarden } from '../core/save/defaultSave';

type Owned = Pick<GlobalSave['gardenData'], 'gardens'>;

const MOST_GARDENS = 50;

export const hasMostGardens = ({ gardens }: Owned) => gardens.length >= MOST_GARDENS;

/** The next garden gets the next look; after the last one they begin again. Each full garden brings only one more. */
export function addGarden({ gardens }: Owned, looks: number): SavedGarden {
  gardens.at(-1)!.hasUnlockedAnotherGarden = true;
  const id = gardens.length;
  const garden = { id, flowers: [], background_id: id % looks, firstTimeCompleted: false, unlocked: true };
  gardens.push(garden);
  return garden;
}
