import type Phaser from 'phaser';
import type { Game } from '../Game';
import { ChapterLevelLoader } from './ChapterLevelLoader';

/** Loads the level the player has come to, and opens it. */
export async function openStoryLevel(scene: Phaser.Scene) {
  const { chapterManager } = scene.game as Game;
  const loader = new ChapterLevelLoader(scene);
  await loader.loadLevel(chapterManager.currentChapter, chapterManager.currentLevel).catch(() => {
    console.error('Some files of the level are missing.'); // the level looks at what it got
  });
  loader.destroy();
  return chapterManager.startScene();
}

/** Frees the pictures of the level that was loaded last. */
export function unloadLevel({ chapterManager, textures, cache }: Pick<Game, 'chapterManager' | 'textures' | 'cache'>) {
  const { chapter, level, items } = chapterManager.previousLevel;
  const key = `chapter${chapter}_level${level}`;
  const pictures = Array.from({ length: items }, (_, i) => [`${key}_item${i}`, `${key}_gui_item${i}`]).flat();
  for (const picture of [`${key}_background`, ...pictures]) if (textures.exists(picture)) textures.remove(picture);
  cache.json.remove(`${key}_json`);
}
