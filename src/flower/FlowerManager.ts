import { FlowerLoader } from '../content/FlowerLoader';
import type { BaseScene } from '../core/BaseScene';
import { GlobalEvents } from '../ui/GlobalEvents';

/** The valley's flower for the screens that show it: which one it is, and which comes next. */
export class FlowerManager {
  static readonly WATER_FLOWER = GlobalEvents.WATER_FLOWER;
  static readonly HEAL_FLOWER = GlobalEvents.HEAL_FLOWER;
  static readonly REPLANT_FLOWER = GlobalEvents.REPLANT_FLOWER;

  private readonly loader: FlowerLoader;

  constructor(scene: BaseScene) {
    this.loader = new FlowerLoader(scene);
  }

  get currentFlowerData() {
    return this.loader.flowerPackManager.currentFlowerData;
  }

  /** Goes on to the next flower. It is done when that flower can be shown. */
  async setNextFlower() {
    this.loader.flowerPackManager.nextFlower();
    this.loader.setCurrentPackData();
    await this.loader.loadCurrentFlower().catch(() => console.error('The next flower has no picture.'));
  }

  destroy() {
    this.loader.destroy();
  }
}
