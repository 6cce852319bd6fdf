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

  get isLoaded() {
    return this.loader.currentFlowerIsLoaded;
  }

  /** It is done when the flower can be shown. */
  async load() {
    await this.loader.loadCurrentFlower().catch(() => console.error('The flower has no picture.'));
  }

  /** Goes on to the next flower, and loads it. */
  async setNextFlower() {
    this.loader.flowerPackManager.nextFlower();
    this.loader.setCurrentPackData();
    await this.load();
  }

  /** Once no screen shows them any more. */
  forgetOtherFlowers() {
    this.loader.unloadOtherFlowers();
  }

  destroy() {
    this.loader.destroy();
  }
}
