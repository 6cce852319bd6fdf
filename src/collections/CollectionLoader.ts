import type Phaser from 'phaser';
import { AbstractLoader } from '../content/AbstractLoader';
import type { CustomLoader } from '../content/CustomLoader';
import type { CollectionManager } from './CollectionManager';

const dataKey = (segment: number) => `segment${segment}_data`;
const dataPath = (segment: number) => `segment${segment}/data.json`;

/** Brings the lists of cards: those of the app, and those that were downloaded. */
export class CollectionLoader extends AbstractLoader {
  readonly apk_path = 'assets/dynamic/collection/';
  private readonly collection_segments_in_apk: readonly number[];
  private readonly collection: CollectionManager;

  constructor(scene: Phaser.Scene, dynamicLoader?: Phaser.Loader.LoaderPlugin, customLoader?: CustomLoader) {
    super(scene, dynamicLoader, customLoader);
    this.TAG = '[COLLECTION LOADER]';
    this.collection_segments_in_apk = this.game.constant.collection_segments_in_apk;
    this.collection = this.game.collection;
  }

  override setCustomLoaderPath() {
    this.useFolder('collection/');
  }

  async loadDataJsons(start = true) {
    if (!this.instant && !start) return;
    await this.loadApkSegmentsData(start);
    await this.loadLocalSegmentsData(start);
  }

  async loadApkSegmentsData(start = true) {
    const missing = this.missing(this.collection_segments_in_apk);
    for (const segment of missing) this.dynamicLoader.json(dataKey(segment), this.apk_path + dataPath(segment));
    if (missing.length && (start || this.instant)) await this.startDynamicLoader();
  }

  async loadLocalSegmentsData(start = true) {
    if (!this.customLoader) return;
    this.setCustomLoaderPath();
    const missing = this.missing(this.collection.local.getAll().map(({ id }) => id));
    for (const segment of missing) this.customLoader.load.json(dataKey(segment), dataPath(segment));
    if (missing.length && (start || this.instant)) await this.startCustomLoader();
  }

  private missing(segments: readonly number[]) {
    return segments.filter(segment => !this.game.cache.json.exists(dataKey(segment)));
  }

  /** Tells the collection of all cards whose lists were loaded, the app's own first. */
  addSegments() {
    const { json } = this.game.cache;
    const downloaded = this.collection.local.getAll().map(({ id }) => id);
    for (const segment of new Set([...this.collection_segments_in_apk, ...downloaded])) {
      this.collection.addSegment(json.get(dataKey(segment)));
      json.remove(dataKey(segment));
    }
  }
}
