/*
 * Reads queued files through the file manager and has them put into the textures and caches of the
 * game. Callers fill the queue, set the handlers and then call start, which takes over the queue
 * and works on all entries at once. Each entry goes through take, which turns an error into a
 * plain false, counts the outcome and tells the handlers. The counters belong to the loader and
 * not to a run, so a second start has to wait until the first has ended.
 */
import type { Game } from '../Game';
import { FileProcessor } from './FileProcessor';
import { forgetDownload } from './forgetDownload';
import { isWhatItSays } from './isWhatItSays';

export const CustomFileType = { IMAGE: 0, JSON: 1, ATLAS: 2, BINARY: 3, SPINE: 4, AUDIO: 5 } as const;

export interface CustomFile {
  type: (typeof CustomFileType)[keyof typeof CustomFileType];
  key: string;
  path: string;
  /**
   * The frames of an ATLAS, or the skeleton of a SPINE; path is the picture for both.
   */
  json_path?: string;
  atlas_path?: string;
  preMultipliedAlpha?: boolean;
}

const Type = CustomFileType;

/** The downloaded files that are to be read next. */
export class CustomLoaderQueue {
  private queue: CustomFile[] = [];

  image(key: string, path: string) {
    this.queue.push({ type: Type.IMAGE, key, path });
  }

  json(key: string, path: string) {
    this.queue.push({ type: Type.JSON, key, path });
  }

  binary(key: string, path: string) {
    this.queue.push({ type: Type.BINARY, key, path });
  }

  audio(key: string, path: string) {
    this.queue.push({ type: Type.AUDIO, key, path });
  }

  atlas(key: string, image: string, frames: string) {
    this.queue.push({ type: Type.ATLAS, key, path: image, json_path: frames });
  }

  spine(key: string, image: string, json: string, atlas: string, preMultipliedAlpha = true) {
    this.queue.push({
      type: Type.SPINE,
      key,
      path: image,
      json_path: json,
      atlas_path: atlas,
      preMultipliedAlpha,
    });
  }

  shift() {
    return this.queue.shift();
  }

  /**
   * The live array, not a copy: readonly binds only the compiler, and later additions show up in
   * it until reset.
   */
  getQueue(): readonly CustomFile[] {
    return this.queue;
  }

  getQueueLength() {
    return this.queue.length;
  }

  reset() {
    // A new array instead of an emptied one: start still holds the old one and loads from it.
    this.queue = [];
  }
}

const TAG = '[Custom Loader] -';

type Hub = Pick<Game, 'textures' | 'cache' | 'sound' | 'fileManager' | 'playerData' | 'collection'>;

/** Brings downloaded files into the engine's caches, where they can't be told from packaged ones. */
export class CustomLoader {
  readonly load = new CustomLoaderQueue();
  readonly processor: FileProcessor;
  /** Of the run, which has begun with so many files. */
  amount_of_files = 0;
  completed_files = 0;
  failed_files = 0;
  onFileSuccess: (key: string) => void = () => {};
  onFileError: (key: string) => void = () => {};
  onComplete: (result: { completed: number; failed: number }) => void = () => {};
  onProgress: (percent: number) => void = () => {};

  constructor(private readonly game: Hub) {
    this.processor = new FileProcessor(game);
  }

  /**
   * Rounded down, so 100 can't show before the last file is through: 7 of 8 give 87.
   */
  getProgress() {
    return Math.floor(((this.completed_files + this.failed_files) / this.amount_of_files) * 100);
  }

  /** All files at once, each of which fails for itself. Gives the keys of those that did. */
  async start(): Promise<string[]> {
    const files = this.load.getQueue();
    this.load.reset();
    this.amount_of_files = files.length;
    this.completed_files = this.failed_files = 0;
    console.log(TAG, `Start loading ${files.length} files...`);
    this.onProgress(this.getProgress());
    // A file that can't be loaded gives false instead of rejecting, so the others go on. The
    // results keep the order of the files, which lets the filter below match them by index.
    const areLoaded = await Promise.all(files.map(file => this.take(file)));
    return files.filter((_file, i) => !areLoaded[i]).map(({ key }) => key);
  }

  private async take(file: CustomFile): Promise<boolean> {
    const isLoaded = await this.process(file).then(
      () => true,
      error => this.lose(file, error),
    );
    if (isLoaded) this.completed_files += 1;
    else this.failed_files += 1;
    // The counts are up to date when a handler runs. It is called without a this, so a method has
    // to be bound first.
    (isLoaded ? this.onFileSuccess : this.onFileError)(file.key);
    // True only for the file that finishes last, so onComplete is heard once, and before the final
    // progress of 100.
    if (this.completed_files + this.failed_files === this.amount_of_files) this.complete();
    this.onProgress(this.getProgress());
    return isLoaded;
  }

  /** Whatever it belongs to is fetched again. */
  private lose({ key, path }: CustomFile, error: unknown): false {
    console.log(TAG, 'Failed loading asset with key:', key, error);
    forgetDownload(this.game, key, path);
    return false;
  }

  private async process({ type, key, path, json_path, atlas_path, preMultipliedAlpha = true }: CustomFile) {
    const { processor } = this;
    if (type === Type.JSON) return this.processData(key, path);
    const { data, file_type } = await this.game.fileManager.getFileData(path);
    switch (type) {
      case Type.IMAGE:
        return processor.processImage(key, data, file_type);
      case Type.BINARY:
        return processor.processBinary(key, data);
      case Type.AUDIO:
        return processor.processAudio(key, data);
      case Type.ATLAS:
        return processor.processAtlas(key, data, file_type, await this.read(json_path));
      case Type.SPINE: {
        const [skeleton, atlas] = [await this.read(json_path), await this.read(atlas_path)];
        return processor.processSpine(key, data, file_type, skeleton, atlas, preMultipliedAlpha);
      }
      default:
        console.log(TAG, 'Unsupported data type: ', type, 'Skipping file: ', key);
        // Thrown rather than passed over, so that the entry counts as failed and the total still
        // adds up.
        throw new Error('Unsupported data type');
    }
  }

  private async read(path = '') {
    return (await this.game.fileManager.getFileData(path, true)).data;
  }

  /** Data that isn't what its name says would trip whoever reads it. */
  private async processData(key: string, path: string) {
    const content = await this.processor.processJSON(key, await this.read(path), false);
    if (!isWhatItSays(path, content)) throw new Error(`"${key}" is not what it should be`);
    // Added only after the check, so an error message that was saved under the name of a data file
    // doesn't get into the cache.
    this.game.cache.json.add(key, content);
  }

  private complete() {
    const { completed_files: completed, failed_files: failed } = this;
    console.log(TAG, 'Finished loading files!', `Completed: ${completed}`, `Failed: ${failed}`);
    this.onComplete({ completed, failed });
  }

  /** Nobody looks any more; who has started it still hears of the end. */
  destroy() {
    // Loads that are under way aren't stopped: they can still fill the caches, and the promise of
    // start still resolves.
    this.onFileSuccess = this.onFileError = this.onProgress = () => {};
  }
}
