import type { GardenFlower } from './flowers/GardenFlower';
import { hasFigure } from './flowers/hasFigure';
import type { GardenScene } from './GardenScene';
import { noteAsPlanted, wasPlanted } from './selfPlanted';

/** Near the middle of every garden. */
const FIRST_POT = 12;

/** Flowers that were picked in the valley come into the garden by themselves. */
export class AutomaticPlanting {
  constructor(private readonly scene: GardenScene) {}

  /** Ends as soon as the first one stands. */
  async run(): Promise<void> {
    const { game, gui } = this.scene;
    const planted = this.plantAll();
    console.log('[GARDEN] -', 'Flower has been planted', planted.length > 0);
    if (!planted.length) return;
    void gui.hideAllElements(true, [], true);
    await game.holdWhile('input', this.scene, () => Promise.race(planted));
    void gui.showAllElements(true);
  }

  private plantAll(): Promise<GardenFlower | undefined>[] {
    const { gardenManager, gardenData } = this.scene;
    const picked = gardenManager.getAvailableFlowersToPlant().filter(flower => !flower.shop_bought);
    return picked.flatMap(flower => {
      if (wasPlanted(gardenData, flower)) return [];
      noteAsPlanted(gardenData, flower, false);
      return this.plant(flower.keys.creature) ?? [];
    });
  }

  /** Without a free pot it waits for another visit. */
  private plant(key: string) {
    const { scene } = this;
    const place = hasFigure(scene, key) && scene.getEmptyPlace(scene.firstFlowerPlanted ? undefined : FIRST_POT);
    if (!place) return undefined;
    const planted = place.pot.plantFlower(place.growPoint, key, false);
    place.growPoint.isOccupied = true; // the next one takes another
    return planted;
  }
}
