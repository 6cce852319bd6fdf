import type Phaser from 'phaser';
import { hubOf } from '../core/hubOf';
import type { Game } from '../Game';
import { ChapterLevelLoader } from './ChapterLevelLoader';

/** Loads the level the player has come to, and opens it. */
export async function openStoryLevel(scene: Phaser.Scene) {
  const { chapterManager } = hubOf(scene);
  const loader = new ChapterLevelLoader(scene);
  await loader.loadLevel(chapterManager.currentChapter, chapterManager.currentLevel).catch(() => {
    console.error('Some files of the level are missing.'); // the level looks at what it got
  });
  loader.destroy();
  const level = chapterManager.startScene();
  if (level) void loadThumbnails(level);
  return level;
}

/** The chapter's small pictures are wanted when the level is won: play needn't wait for them. */
async function loadThumbnails(level: Phaser.Scene) {
  const loader = new ChapterLevelLoader(level);
  await loader.loadChapterThumbnails(loader.chapterManager.currentChapter).catch(() => {});
  loader.destroy();
}

/** Frees what the level loaded last has brought. Its picture is named only: the screen may still show it. */
export function unloadLevel(
  { chapterManager, textures, cache }: Pick<Game, 'chapterManager' | 'textures' | 'cache'>,
  imagesToUnload: string[],
) {
  const { chapter, level, items } = chapterManager.previousLevel;
  const key = `chapter${chapter}_level${level}`;
  imagesToUnload.push(`${key}_background`);
  const pictures = Array.from({ length: items }, (_, i) => [`${key}_item${i}`, `${key}_gui_item${i}`]).flat();
  for (const picture of pictures) if (textures.exists(picture)) textures.remove(picture);
  cache.json.remove(`${key}_json`);
}
