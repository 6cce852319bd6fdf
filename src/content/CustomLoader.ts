import type { Game } from '../Game';

export const CustomFileType = { IMAGE: 0, JSON: 1, ATLAS: 2, BINARY: 3, SPINE: 4, AUDIO: 5 } as const;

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

/** Brings downloaded files into the engine's caches. Nothing can be downloaded yet, so each file counts as missing. */
export class CustomLoader {
  readonly load = new CustomLoaderQueue();
  game: Pick<Game, 'cache' | 'textures'> | undefined;
  onFileSuccess: (key: string) => void = () => {};
  onFileError: (key: string) => void = () => {};
  onComplete: (result: { completed: number; failed: number }) => void = () => {};
  onProgress: (percent: number) => void = () => {};

  constructor(game: Pick<Game, 'cache' | 'textures'>) {
    this.game = game;
  }

  start() {
    const files = this.load.getQueue();
    this.load.reset();
    for (const { key } of files) {
      console.log(TAG, 'Failed loading asset with key:', key);
      this.onFileError(key);
    }
    this.onComplete({ completed: 0, failed: files.length });
    this.onProgress(100);
  }

  destroy() {
    this.game = undefined;
  }
}
