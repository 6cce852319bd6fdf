import Phaser from 'phaser';
import { runLoader } from './runLoader';
import { queueSkeleton } from './skeletonFiles';

const { FILE_LOAD_RETRY } = Phaser.Loader.Events;

/** A loader of packaged files that belongs to one scene and can be started at any time. */
export class DynamicLoader extends Phaser.Loader.LoaderPlugin {
  constructor(scene: Phaser.Scene) {
    super(scene);
    this.on(FILE_LOAD_RETRY, (...retry: unknown[]) => scene.load.emit(FILE_LOAD_RETRY, ...retry)); // the scene tells of it
  }

  spine(key: string, jsonURL: string, atlasURL: string, preMultipliedAlpha = true) {
    queueSkeleton(this, key, jsonURL, atlasURL, preMultipliedAlpha);
    return this;
  }

  /** Loads all that is queued; rejects with the keys that failed. */
  async startLoading() {
    const failed = await runLoader(this);
    if (failed.length) throw new Error(`not loaded: ${failed.join(', ')}`);
  }

  /** The engine's loader trips when it is destroyed twice, or after its scene. */
  override destroy() {
    if (!this.systems?.events) return;
    const { boot } = this as unknown as { boot(): void };
    this.systems.events.off(Phaser.Scenes.Events.BOOT, boot, this); // the engine leaves it behind
    super.destroy();
  }
}
