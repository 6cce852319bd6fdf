/*
 * Runs the loader in a Phaser scene over files held in memory, good and broken ones mixed. The
 * files go into MemoryFiles, a FileManager reads them, and the loader takes eight queued entries
 * into the game's textures and caches. The handlers, which have to be set before start, write what
 * they hear into two lists. At the end those lists, the caches and the save are compared with what
 * should have come of it.
 */
import Phaser from 'phaser';
import { expect, test } from 'vitest';
import type { BaseScene } from '../core/BaseScene';
import { MemoryFiles } from '../device/MemoryFiles';
import { stage } from '../engine/stage';
import { CustomLoader } from './CustomLoader';
import { FileManager } from './FileManager';
import { skeletonAtlases } from './skeletonFiles';

/**
 * Nothing is drawn, because only the size counts: the width of 4 is asked for again at the end.
 */
const picture = () => {
  const canvas = new OffscreenCanvas(4, 2);
  canvas.getContext('2d');
  return canvas.convertToBlob();
};
const text = (content: unknown) => new Blob([typeof content === 'string' ? content : JSON.stringify(content)]);

test('downloaded files are found like packaged ones, and a broken one costs only itself', async () => {
  const files = new MemoryFiles(
    Object.entries({
      'chapters/bg.jpg': await picture(),
      'chapters/broken.jpg': text('no picture'),
      'chapters/positions.json': text({ skins: [] }),
      'chapters/chapter9/data.json': text({ message: 'Sorry' }),
      'chapters/rose.json': text({ bones: [] }),
      'chapters/rose.atlas': text('rose.png\nsize: 4,2\n'),
      'chapters/rose.png': await picture(),
      'chapters/frames.json': text({ frames: { leaf: { frame: { x: 0, y: 0, w: 2, h: 2 } } } }),
    }),
  );
  // Chapter 9 stands in the save as downloaded, so that its broken data.json has an entry to lose.
  const local = { downloaded_chapters: [8, 9].map(chapter => ({ chapter, version: 1 })) };
  const { game } = (await stage(Phaser.Scene, { fileManager: new FileManager(files), local })) as BaseScene;
  const loader = new CustomLoader(game);
  const heard: string[] = [];
  loader.onFileSuccess = key => heard.push(key);
  loader.onFileError = key => heard.push(`no ${key}`);
  const progress: (number | string)[] = [];
  loader.onProgress = percent => progress.push(percent);
  loader.load.image('device-bg', 'chapters/bg.jpg');
  loader.load.image('device-broken', 'chapters/broken.jpg');
  loader.load.image('device-missing', 'chapters/missing.jpg');
  loader.load.json('device-positions', 'chapters/positions.json');
  loader.load.json('device-excuse', 'chapters/chapter9/data.json');
  loader.load.spine('rose', 'chapters/rose.png', 'chapters/rose.json', 'chapters/rose.atlas');
  loader.load.atlas('device-atlas', 'chapters/rose.png', 'chapters/frames.json');
  // An atlas in text form is no JSON, so this entry fails although its picture is fine.
  loader.load.atlas('device-no-atlas', 'chapters/rose.png', 'chapters/rose.atlas');
  loader.onComplete = ({ completed, failed }) => progress.push(`${completed} and ${failed}`);
  const lost = ['device-broken', 'device-excuse', 'device-missing', 'device-no-atlas'];
  expect((await loader.start()).sort()).toEqual(lost);
  // Sorted, because the files may finish in another order than they were queued.
  expect(heard.sort()).toEqual([
    'device-atlas',
    'device-bg',
    'device-positions',
    ...lost.map(key => `no ${key}`),
    'rose',
  ]);
  // With eight files each step is 12.5 percent, rounded down: 3 of 8 give 37. The result stands
  // before the 100 because the last file reports completion first.
  expect(progress).toEqual([0, 12, 25, 37, 50, 62, 75, 87, '4 and 4', 100]);
  expect([game.textures.get('device-atlas').has('leaf'), game.textures.exists('device-no-atlas')]).toEqual([
    true,
    false,
  ]);
  expect(game.textures.get('device-bg').getSourceImage().width).toBe(4);
  expect(game.cache.json.get('device-positions')).toEqual({ skins: [] });
  expect(game.cache.json.exists('device-excuse')).toBe(false);
  expect(game.playerData.getLocal().downloaded_chapters).toMatchObject([{ chapter: 8 }]); // the other is fetched again
  expect(skeletonAtlases(game.cache).get('rose')).toMatchObject({ preMultipliedAlpha: true });
});
