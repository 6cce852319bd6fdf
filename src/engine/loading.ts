import Phaser from 'phaser';
import { fileAddress } from '../core/fileAddress';

type Loader = Phaser.Loader.LoaderPlugin;
type File = Phaser.Loader.File;

const { LoaderPlugin, FILE_ERRORED, FILE_PROCESSING } = Phaser.Loader;
const { nextFile, fileProcessComplete } = LoaderPlugin.prototype;
const { load } = Phaser.Loader.File.prototype;

/**
 * The engine's loader, bent in two places. A file that isn't what it says would hold up the whole run: here it costs
 * only itself. And the next file starts as soon as there is room, not with the next frame, so also in a paused scene.
 */
Object.assign(LoaderPlugin.prototype, {
  nextFile(this: Loader, file: File, success: boolean, event?: Event) {
    take(this, file, () => nextFile.call(this, file, success, event));
  },
  fileProcessComplete(this: Loader, file: File) {
    take(this, file, () => fileProcessComplete.call(this, file));
  },
});

function take(loader: Loader, file: File, step: () => void) {
  try {
    step();
  } catch (error) {
    const isWaiting = loader.queue?.has(file);
    if (!isWaiting && file.state !== FILE_ERRORED) throw error; // not the file's fault, but that of who waited for it
    console.error('[Loader] -', `"${file.key}" is broken:`, error);
    file.state = FILE_ERRORED;
    if (isWaiting) fileProcessComplete.call(loader, file);
  }
  loader.update();
}

/** A file is asked for as it was released with this code. All others know it by its place alone. */
Phaser.Loader.File.prototype.load = function (this: File) {
  const { url } = this;
  if (typeof url === 'string') this.url = fileAddress(url);
  load.call(this);
  this.url = url;
};

/** A sound that can't be decoded fails like any other file; the engine would leave a rejection behind as well. */
Object.assign(Phaser.Loader.FileTypes.AudioFile.prototype, {
  async onProcess(this: File) {
    const { context } = this.config as { context: AudioContext };
    this.state = FILE_PROCESSING;
    try {
      this.data = await context.decodeAudioData(this.xhrLoader!.response);
    } catch {
      this.onProcessError();
      return;
    }
    this.onProcessComplete();
  },
});
