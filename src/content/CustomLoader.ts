import Phaser from 'phaser';
import type { Game } from '../Game';
import { DeviceFileLoader } from './DeviceFileLoader';
import { forgetDownload } from './forgetDownload';
import { runLoader } from './runLoader';
import { queueSkeleton } from './skeletonFiles';

export const CustomFileType = { IMAGE: 0, JSON: 1, BINARY: 3, SPINE: 4, AUDIO: 5 } as const;

export interface CustomFile {
  type: (typeof CustomFileType)[keyof typeof CustomFileType];
  key: string;
  path: string;
  json_path?: string;
  atlas_path?: string;
  preMultipliedAlpha?: boolean;
}

/** The downloaded files that are to be read next. */
export class CustomLoaderQueue {
  private files: CustomFile[] = [];
  private path = '';

  setPath(prefix: string) {
    this.path = prefix;
  }

  image(key: string, path: string) {
    this.files.push({ type: CustomFileType.IMAGE, key, path: this.path + path });
  }

  json(key: string, path: string) {
    this.files.push({ type: CustomFileType.JSON, key, path: this.path + path });
  }

  binary(key: string, path: string) {
    this.files.push({ type: CustomFileType.BINARY, key, path: this.path + path });
  }

  audio(key: string, path: string) {
    this.files.push({ type: CustomFileType.AUDIO, key, path: this.path + path });
  }

  spine(key: string, image: string, json: string, atlas: string, preMultipliedAlpha = true) {
    this.files.push({
      type: CustomFileType.SPINE,
      key,
      path: this.path + image,
      json_path: this.path + json,
      atlas_path: this.path + atlas,
      preMultipliedAlpha,
    });
  }

  getQueue(): readonly CustomFile[] {
    return this.files;
  }

  getQueueLength() {
    return this.files.length;
  }

  reset() {
    this.files = [];
  }
}

const TAG = '[Custom Loader] -';

type Hub = Pick<Game, 'scene' | 'fileManager' | 'playerData' | 'collection'>;

/** Brings downloaded files into the engine's caches, where they can't be told from packaged ones. */
export class CustomLoader {
  readonly load = new CustomLoaderQueue();
  onFileSuccess: (key: string) => void = () => {};
  onFileError: (key: string) => void = () => {};
  onComplete: (result: { completed: number; failed: number }) => void = () => {};
  onProgress: (percent: number) => void = () => {};

  constructor(private readonly game: Hub) {}

  /** Each file fails for itself. */
  async start() {
    const files = this.load.getQueue();
    this.load.reset();
    console.log(TAG, `Start loading ${files.length} files...`);
    const loader = new DeviceFileLoader(this.game.scene.systemScene, this.game.fileManager);
    for (const file of files) queueFile(loader, file);
    loader.on(Phaser.Loader.Events.PROGRESS, (progress: number) => this.onProgress(Math.floor(progress * 100)));
    const errors = await runLoader(loader);
    loader.destroy();
    const failed = files.filter(({ key }) => [key, `${key}.png`, `${key}.atlas`].some(part => errors.includes(part)));
    for (const { path } of failed) forgetDownload(this.game, path);
    for (const file of files) (failed.includes(file) ? this.onFileError : this.onFileSuccess)(file.key);
    console.log(TAG, 'Finished loading files! Failed:', failed.map(({ key }) => key).join(', ') || 'none');
    this.onComplete({ completed: files.length - failed.length, failed: failed.length });
  }

  /** Nobody looks any more; who waits for the end still hears of it. */
  destroy() {
    this.onFileSuccess = this.onFileError = this.onProgress = () => {};
  }
}

function queueFile(
  loader: DeviceFileLoader,
  { type, key, path, json_path, atlas_path, preMultipliedAlpha }: CustomFile,
) {
  switch (type) {
    case CustomFileType.IMAGE:
      return loader.image(key, path);
    case CustomFileType.JSON:
      return loader.json(key, path);
    case CustomFileType.BINARY:
      return loader.binary(key, path);
    case CustomFileType.AUDIO:
      return loader.audio(key, path);
    case CustomFileType.SPINE:
      return queueSkeleton(loader, key, json_path!, atlas_path!, preMultipliedAlpha);
  }
}
