import Phaser from 'phaser';

const { ADD, FILE_LOAD, FILE_LOAD_ERROR, COMPLETE } = Phaser.Loader.Events;
const { SHUTDOWN, DESTROY } = Phaser.Scenes.Events;

/**
 * Loads what a loader holds and gives the keys that failed; rejects when its scene closes first.
 * Files start as soon as there is room, also while the scene is paused.
 */
export function runLoader(loader: Phaser.Loader.LoaderPlugin): Promise<string[]> {
  if (loader.list.size === 0 && !loader.isLoading()) return Promise.resolve([]);
  const arrived: Phaser.Loader.File[] = [];
  const failed: string[] = [];
  const { events } = loader.scene;
  const next = () => loader.update();
  const onLoad = (file: Phaser.Loader.File) => arrived.push(file);
  const onError = (file: Phaser.Loader.File) => failed.push(file.key);
  return new Promise((resolve, reject) => {
    const end = () => {
      for (const event of [ADD, FILE_LOAD, FILE_LOAD_ERROR]) loader.off(event, next);
      loader.off(FILE_LOAD, onLoad).off(FILE_LOAD_ERROR, onError).off(COMPLETE, done);
      events.off(SHUTDOWN, closed).off(DESTROY, closed);
    };
    const done = () => {
      end();
      const broken = arrived.filter(file => file.state === Phaser.Loader.FILE_ERRORED);
      resolve([...failed, ...broken.map(file => file.key)]);
    };
    const closed = () => {
      end();
      reject(new Error('scene closed while loading'));
    };
    loader.on(FILE_LOAD, onLoad).on(FILE_LOAD_ERROR, onError).on(COMPLETE, done);
    for (const event of [ADD, FILE_LOAD, FILE_LOAD_ERROR]) loader.on(event, next);
    events.once(SHUTDOWN, closed).once(DESTROY, closed);
    if (!loader.isLoading()) loader.start();
  });
}

/** A data file with broken text costs only itself: the engine would throw in the middle of the run. */
const { JSONFile } = Phaser.Loader.FileTypes;
const parse = JSONFile.prototype.onProcess;
JSONFile.prototype.onProcess = function (this: Phaser.Loader.FileTypes.JSONFile) {
  try {
    parse.call(this);
  } catch (error) {
    console.error(`[Loader] - "${this.key}" is not valid JSON`, error);
  }
};
