import Phaser from 'phaser';
import { runLoader } from './runLoader';
import { queueSkeleton } from './skeletonFiles';

/** A loader of packaged files that belongs to one scene and can be started at any time. */
export class DynamicLoader extends Phaser.Loader.LoaderPlugin {
  spine(key: string, jsonURL: string, atlasURL: string, preMultipliedAlpha = true) {
    queueSkeleton(this, key, jsonURL, atlasURL, preMultipliedAlpha);
    return this;
  }

  /** Loads all that is queued; rejects with the keys that failed. */
  async startLoading() {
    const failed = await runLoader(this);
    if (failed.length) throw new Error(`not loaded: ${failed.join(', ')}`);
  }

  /** An engine loader forgets its scene when it is destroyed, but trips when that happens twice. */
  override destroy() {
    if (this.scene) super.destroy();
  }
}
