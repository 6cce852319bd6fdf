import { ChapterLevelLoader } from '../content/ChapterLevelLoader';
import { FlowerLoader } from '../content/FlowerLoader';
import { LoadingScene } from '../content/LoadingScene';
import { SceneKey } from '../core/SceneKey';

/** Finds out what there is to play before the game goes on. Without a server that is what the device holds. */
export class DownloadScene extends LoadingScene {
  init() {
    this.buildScreen();
  }

  async create() {
    const { chapterManager, flowerPackManager } = this.game;
    this.game.timelineLogger.log('DownloadScene');
    chapterManager.setLastChapter([]);
    flowerPackManager.setLastFlowerPack([]);
    chapterManager.continueStory();
    flowerPackManager.continueGrowing();
    await Promise.all([this.loadFlowers(), this.loadChapter()]);
    if (this.isAlive) this.game.changeScene(SceneKey.STATIC_LOADER);
  }

  /** A list that can't be loaded costs only its flowers. */
  private async loadFlowers() {
    const loader = new FlowerLoader(this);
    await loader.loadAllPacksJSONs().catch(() => console.error('Some flower packs are missing.'));
    loader.setCurrentPackData();
    loader.destroy();
  }

  private async loadChapter() {
    const loader = new ChapterLevelLoader(this);
    const chapter = this.game.chapterManager.currentChapter;
    try {
      await loader.loadChapterConfig(chapter);
      loader.setData(chapter);
      await loader.loadEvents(chapter);
    } catch {
      console.error(`Files of chapter ${chapter} are missing.`);
    }
    loader.destroy();
  }
}
