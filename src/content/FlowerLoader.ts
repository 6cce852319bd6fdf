import type Phaser from 'phaser';
import { AbstractLoader } from './AbstractLoader';
import type { CustomLoader } from './CustomLoader';
import { isPackaged, pathTo } from './contentPlaces';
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

  async loadAllPacksJSONs(start = true) {
    for (const { key, path, pack } of this.flowerPackManager.getJSONsForLoading())
      this.queue('flowers', pack, 'json', key, path);
    if (start || this.instant) await this.startBoth();
  }

  setCurrentPackData() {
    const key = `flower_pack_${this.flowerPackManager.currentFlowerPack}`;
    this.flowerPackManager.currentPackData = this.game.cache.json.get(key) ?? undefined;
  }

  addCreaturesToQueue() {
    for (const { key, image, binary, pack } of this.flowerPackManager.getAllCreaturesForLoading()) {
      if (this.game.textures.exists(key)) continue;
      const loader = this.loaderFor('flowers', pack);
      loader?.image(key, pathTo('flowers', pack, image));
      loader?.binary(key, pathTo('flowers', pack, binary));
    }
  }

  async loadAllCreatures() {
    this.addCreaturesToQueue();
    if (this.instant) await this.startBoth();
  }

  addCurrentFlowerToQueue(flower: SkeletonFiles | undefined = this.flowerPackManager.getCurrentFlowerForLoading()) {
    if (!flower) return;
    const { key, pack, json, atlas, texture } = flower;
    const at = (file: string) => pathTo('flowers', pack, file);
    if (isPackaged('flowers', pack)) queueSkeleton(this.dynamicLoader, key, at(json), at(atlas));
    else this.customLoader?.load.spine(key, at(texture), at(json), at(atlas));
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
