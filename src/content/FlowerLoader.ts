import type Phaser from 'phaser';
import { AbstractLoader } from './AbstractLoader';
import type { CustomLoader } from './CustomLoader';
import type { FlowerPackManager, SkeletonFiles } from './FlowerPackManager';
import { queueSkeleton, skeletonAtlases } from './skeletonFiles';

/** Loads the descriptions of the flower packs, the flowers the player can own and the one that is growing. */
export class FlowerLoader extends AbstractLoader {
  readonly flowerPackManager: FlowerPackManager;

  constructor(scene: Phaser.Scene, dynamicLoader?: Phaser.Loader.LoaderPlugin, customLoader?: CustomLoader) {
    super(scene, dynamicLoader, customLoader);
    this.TAG = '[ FlowerLoader ] -';
    this.flowerPackManager = this.game.flowerPackManager;
  }

  override setCustomLoaderPath() {
    this.useFolder('flowers/');
  }

  async loadAllPacksJSONs(start = true) {
    this.setCustomLoaderPath();
    for (const { key, url, loadFromStandard } of this.flowerPackManager.getJSONsForLoading()) {
      if (this.game.cache.json.exists(key)) console.log(this.TAG, `${key} already exists`);
      else if (loadFromStandard) this.dynamicLoader.json(key, url);
      else this.customLoader?.load.json(key, url);
    }
    if (start || this.instant) await this.startBoth();
  }

  setCurrentPackData() {
    const key = `flower_pack_${this.flowerPackManager.currentFlowerPack}`;
    this.flowerPackManager.currentPackData = this.game.cache.json.get(key) ?? undefined;
  }

  /** True when some of the flowers come from the folder of downloads. */
  addCreaturesToQueue(): boolean {
    this.setCustomLoaderPath();
    let fromDownloads = false;
    for (const { key, image, binary, loadFromStandard } of this.flowerPackManager.getAllCreaturesForLoading()) {
      if (this.game.textures.exists(key)) {
        console.log(this.TAG, `${key} already exists`);
      } else if (loadFromStandard) {
        this.dynamicLoader.image(key, image);
        this.dynamicLoader.binary(key, binary);
      } else if (this.customLoader) {
        this.customLoader.load.image(key, image);
        this.customLoader.load.binary(key, binary);
        fromDownloads = true;
      }
    }
    return fromDownloads;
  }

  async loadAllCreatures() {
    this.addCreaturesToQueue();
    if (this.instant) await this.startBoth();
  }

  addCurrentFlowerToQueue(flower: SkeletonFiles | undefined = this.flowerPackManager.getCurrentFlowerForLoading()) {
    if (!flower) return;
    const { key, jsonURL, atlasURL, imageURL, loadFromStandard } = flower;
    console.log(this.TAG, `spine ${key} loading from ${loadFromStandard ? 'dynamic' : 'custom'} loader`);
    if (loadFromStandard) {
      queueSkeleton(this.dynamicLoader, key, jsonURL, atlasURL);
      return;
    }
    this.setCustomLoaderPath();
    this.customLoader?.load.spine(key, imageURL, jsonURL, atlasURL);
  }

  get currentFlowerIsLoaded(): boolean {
    const { cache, textures } = this.game;
    const { key = '' } = this.flowerPackManager.currentFlowerData ?? {};
    return skeletonAtlases(cache).exists(key) && cache.json.exists(key) && textures.exists(`${key}.png`);
  }

  /** Their pictures are large, and only the current one grows. */
  unloadOtherFlowers() {
    const { cache, textures } = this.game;
    const atlases = skeletonAtlases(cache);
    for (const key of atlases.getKeys()) {
      if (key === this.flowerPackManager.currentFlowerData?.key) continue;
      if (textures.exists(`${key}.png`)) textures.remove(`${key}.png`);
      cache.json.remove(key);
      cache.text.remove(`${key}.atlas`);
      atlases.remove(key);
    }
  }

  async loadCurrentFlower() {
    const flower = this.flowerPackManager.getCurrentFlowerForLoading();
    if (!flower) return;
    if (this.currentFlowerIsLoaded) {
      console.log(this.TAG, `spine with key: ${flower.key} already exists`);
      return;
    }
    this.addCurrentFlowerToQueue(flower);
    if (this.instant) await this.startBoth();
  }
}
