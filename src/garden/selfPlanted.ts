import type { GlobalSave, SelfPlantedFlower } from '../core/save/defaultSave';

type Planted = Pick<GlobalSave['gardenData'], 'selfPlantedFlowers'>;
type FlowerName = { id: number; flowerPackId?: number };

const find = ({ selfPlantedFlowers }: Planted, { id, flowerPackId }: FlowerName) =>
  selfPlantedFlowers.find(entry => entry.id === id && entry.flowerPackId === flowerPackId);

/** Each flower of the valley comes into a garden by itself, once in the player's whole game. */
export const wasPlanted = (data: Planted, flower: FlowerName) => find(data, flower)?.hasBeenPlanted ?? false;

export function noteAsPlanted(data: Planted, flower: FlowerName, hasBeenPlanted = true) {
  const { id, flowerPackId = 0 } = flower;
  const entry: SelfPlantedFlower | undefined = find(data, flower);
  if (entry) entry.hasBeenPlanted = hasBeenPlanted;
  else data.selfPlantedFlowers.push({ flowerPackId, id, hasBeenPlanted });
}
