import { CollectionLoader } from '../collections/CollectionLoader';
import { ChapterLevelLoader } from '../content/ChapterLevelLoader';
import { FlowerLoader } from '../content/FlowerLoader';
import { LoadingScene } from '../content/LoadingScene';
import { SceneKey } from '../core/SceneKey';
import { SyncStatus } from './api/SyncStatus';

/** Finds out what there is to play before the game goes on. Without a server that is what the device holds. */
export class DownloadScene extends LoadingScene {
  init() {
    this.buildScreen();
  }

  async create() {
    const { chapterManager, flowerPackManager } = this.game;
    this.game.timelineLogger.log('DownloadScene');
    await this.settleWithServer();
    if (!this.isAlive) return;
    chapterManager.setLastChapter([]);
    flowerPackManager.setLastFlowerPack([]);
    chapterManager.continueStory();
    flowerPackManager.continueGrowing();
    await Promise.all([this.loadFlowers(), this.loadChapter(), this.loadCollection()]);
    if (this.isAlive) this.game.changeScene(SceneKey.STATIC_LOADER);
  }

  /** Progress that is further on the server is taken over. Whatever else comes up, the device's own is good to play with. */
  private async settleWithServer() {
    const { api, playerData, facebook } = this.game;
    const { current_chapter, current_level } = playerData.getGlobal();
    try {
      const decision = await api!.init(current_chapter, current_level, 0, playerData.getGlobal(), facebook.id);
      if (decision.status !== SyncStatus.SERVER && decision.status !== SyncStatus.FORCE) return;
      playerData.replaceGlobal(decision.data);
      if (decision.status === SyncStatus.SERVER) return;
      const taken = playerData.getGlobal();
      await api!.acceptForce(taken, taken.current_chapter, taken.current_level, 0);
    } catch (reason) {
      console.log('[Download Scene] -', 'Playing without the server.', reason);
    }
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

  /** Cards whose list can't be loaded stay away; what the player has of them is kept. */
  private async loadCollection() {
    const { collection, playerData } = this.game;
    const { collection: saved, global_level } = playerData.getGlobal();
    const loader = new CollectionLoader(this);
    await loader.loadDataJsons().catch(() => console.error('Some cards are missing.'));
    loader.addSegments();
    loader.destroy();
    collection.loadSaved(saved);
    collection.update(global_level);
  }
}
