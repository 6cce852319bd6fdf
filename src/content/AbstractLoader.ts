import type Phaser from 'phaser';
import { hubOf } from '../core/hubOf';
import type { Game } from '../Game';
import { CustomLoader } from './CustomLoader';
import { type ContentKind, isPackaged, pathTo } from './contentPlaces';
import { DynamicLoader } from './DynamicLoader';
import { runLoader } from './runLoader';

/** Pairs the loader of packaged files with that of downloaded ones, and gives each file to the right one. */
export class AbstractLoader {
  TAG = '[ABSTRACT-LOADER]';
  /** With loaders of its own every operation starts loading; with shared ones the caller starts them. */
  readonly instant: boolean;
  readonly isDesktop: boolean;
  scene: Phaser.Scene | undefined;
  dynamicLoader!: Phaser.Loader.LoaderPlugin;
  customLoader: CustomLoader | undefined;
  protected readonly game: Game;
  private readonly loaderTracker: Game['tracker']['loader'];

  constructor(scene: Phaser.Scene, dynamicLoader?: Phaser.Loader.LoaderPlugin, customLoader?: CustomLoader) {
    this.scene = scene;
    this.game = hubOf(scene);
    this.loaderTracker = this.game.tracker.loader;
    this.isDesktop = this.game.deviceType.isDesktop();
    this.instant = !dynamicLoader && !customLoader;
    this.setupCustomLoader(customLoader);
    this.setupDynamicLoader(dynamicLoader);
  }

  setupDynamicLoader(loader?: Phaser.Loader.LoaderPlugin) {
    this.dynamicLoader = loader ?? new DynamicLoader(this.scene!);
  }

  setupCustomLoader(loader?: CustomLoader) {
    if (!this.isDesktop) this.customLoader = loader ?? new CustomLoader(this.game);
  }

  /** Takes on a file of a chapter, flower pack or segment of cards, unless it is here already. */
  protected queue(kind: ContentKind, number: number, type: 'json' | 'image', key: string, file: string) {
    if (!this.isHere(type, key)) this.loaderFor(kind, number)?.[type](key, pathTo(kind, number, file));
  }

  protected isHere(type: 'json' | 'image', key: string) {
    return (type === 'json' ? this.game.cache.json : this.game.textures).exists(key);
  }

  /** A desktop has none for what must be fetched. */
  protected loaderFor(kind: ContentKind, number: number) {
    return isPackaged(kind, number) ? this.dynamicLoader : this.customLoader?.load;
  }

  protected startFor(kind: ContentKind, number: number) {
    return isPackaged(kind, number) ? this.startDynamicLoader() : this.startCustomLoader();
  }

  addOnProgress(callback: (progress: number) => void, context?: unknown) {
    this.dynamicLoader.on('progress', callback, context);
    if (this.customLoader) this.customLoader.onProgress = callback.bind(context);
  }

  async startCustomLoader(): Promise<void> {
    const loader = this.customLoader;
    if (!loader?.load.getQueueLength()) return;
    this.loaderTracker.startCustomLoadingSession();
    const failed = await loader.start();
    this.loaderTracker.endCustomLoadingSession();
    if (failed.length) return Promise.reject(); // it has named them already
  }

  async startDynamicLoader(): Promise<void> {
    this.loaderTracker.startDynamicLoadingSession();
    const failed = await runLoader(this.dynamicLoader).catch((error: unknown) => [String(error)]);
    this.loaderTracker.endDynamicLoadingSession();
    if (!failed.length) return;
    console.warn(this.TAG, 'not loaded:', failed);
    return Promise.reject();
  }

  /** A file that one of them can't have doesn't stop the other. */
  async startBoth() {
    const runs = await Promise.allSettled([this.startDynamicLoader(), this.startCustomLoader()]);
    if (runs.some(({ status }) => status === 'rejected')) return Promise.reject();
  }

  destroy() {
    this.scene = undefined;
    if (this.dynamicLoader instanceof DynamicLoader) this.dynamicLoader.destroy();
    this.customLoader?.destroy();
    this.customLoader = undefined;
  }
}
