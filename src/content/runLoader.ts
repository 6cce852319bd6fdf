import Phaser from 'phaser';
import '../engine/loading';
import '../engine/lostConnection';
import '../engine/pictureFiles';
import { isWhatItSays } from './isWhatItSays';

const { FILE_LOAD, FILE_LOAD_ERROR, COMPLETE } = Phaser.Loader.Events;
const { SHUTDOWN, DESTROY } = Phaser.Scenes.Events;

/** Loads what a loader holds and gives the keys that failed; rejects when its scene closes first. */
export function runLoader(loader: Phaser.Loader.LoaderPlugin): Promise<string[]> {
  if (loader.list.size === 0 && !loader.isLoading()) return Promise.resolve([]);
  const arrived: Phaser.Loader.File[] = [];
  const failed: string[] = [];
  const { events } = loader.scene;
  const { json } = loader.cacheManager;
  const onLoad = (file: Phaser.Loader.File) => arrived.push(file);
  const onError = (file: Phaser.Loader.File) => failed.push(file.key);
  return new Promise((resolve, reject) => {
    const end = () => {
      loader.off(FILE_LOAD, onLoad).off(FILE_LOAD_ERROR, onError).off(COMPLETE, done);
      events.off(SHUTDOWN, closed).off(DESTROY, closed);
    };
    const done = () => {
      end();
      const broken = arrived.filter(file => file.state === Phaser.Loader.FILE_ERRORED || isMisfit(file, json));
      resolve([...failed, ...broken.map(file => file.key)]);
    };
    const closed = () => {
      end();
      reject(new Error('scene closed while loading'));
    };
    loader.on(FILE_LOAD, onLoad).on(FILE_LOAD_ERROR, onError).on(COMPLETE, done);
    events.once(SHUTDOWN, closed).once(DESTROY, closed);
    if (loader.isLoading()) loader.update();
    else loader.start();
  });
}

/** Data that isn't what its name says would trip whoever reads it: it counts as missing. */
function isMisfit({ type, key, url }: Phaser.Loader.File, cache: Phaser.Cache.BaseCache): boolean {
  if (type !== 'json' || !cache.has(key) || isWhatItSays(String(url), cache.get(key))) return false;
  console.error('[Loader] -', `"${key}" is not what it should be`);
  cache.remove(key);
  return true;
}
