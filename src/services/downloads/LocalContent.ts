import { CollectionLoader } from '../../collections/CollectionLoader';
import { ChallengeLevelLoader } from '../../content/ChallengeLevelLoader';
import { ChapterLevelLoader } from '../../content/ChapterLevelLoader';
import { FlowerLoader } from '../../content/FlowerLoader';
import type { BaseScene } from '../../core/BaseScene';

const TAG = '[Download Scene] -';

/** Loads what the next screens want to know: flowers, the chapter, the levels of the day and the cards. */
export class LocalContent {
  constructor(private readonly scene: BaseScene) {}

  private get game() {
    return this.scene.game;
  }

  /** The chapter that the story has come to is loaded, or has to be waited for. */
  get isComplete() {
    const { currentChapterData, currentChapter, isWaiting } = this.game.chapterManager;
    return currentChapterData?.chapter === currentChapter || isWaiting;
  }

  /** Rejects when the story can't go on. Anything else that can't be read only stays away, and is fetched again. */
  async load() {
    const { chapterManager, flowerPackManager } = this.game;
    chapterManager.continueStory();
    flowerPackManager.continueGrowing();
    await Promise.all([this.loadFlowers(), this.loadChapter(), this.loadChallenge(), this.loadCollection()]);
  }

  async loadFlowers() {
    const loader = new FlowerLoader(this.scene);
    await loader.loadAllPacksJSONs().catch(() => console.error(TAG, 'Some flower packs are missing.'));
    loader.setCurrentPackData();
    // At a start they come with all else that the valley needs.
    if (!this.game.isColdStarted)
      await loader.loadAllCreatures().catch(() => console.error(TAG, 'Some flowers are missing.'));
    loader.destroy();
  }

  async loadChapter(): Promise<void> {
    const { chapterManager } = this.game;
    const chapter = chapterManager.currentChapter;
    if (chapterManager.isWaiting) return;
    const loader = new ChapterLevelLoader(this.scene);
    try {
      await loader.loadChapterConfig(chapter);
      loader.setData(chapter);
      await loader.loadEvents(chapter).catch(() => console.error(TAG, 'Some conversations are missing.'));
    } catch {
      console.error(TAG, `Files of chapter ${chapter} are missing.`);
      if (chapterManager.isChapterInApk(chapter)) return; // fetching it can't help
      throw new Error(`Chapter ${chapter} can't be read.`);
    } finally {
      loader.destroy();
    }
    chapterManager.catchUp();
    if (chapterManager.currentChapter !== chapter && chapterManager.isChapterOnDevice(chapter + 1))
      await this.loadChapter();
  }

  /** What the levels of the day are taken from. */
  async loadChallenge() {
    const loader = new ChallengeLevelLoader(this.scene);
    await loader.loadChallengeConfigs().catch(() => console.error(TAG, 'Some levels of the day are missing.'));
    loader.destroy();
  }

  /** Cards whose list can't be read stay away; what the player has of them is kept. */
  async loadCollection() {
    const { collection, playerData } = this.game;
    const loader = new CollectionLoader(this.scene);
    await loader.loadDataJsons().catch(() => console.error(TAG, 'Some cards are missing.'));
    loader.addSegments();
    loader.destroy();
    const { collection: saved, global_level } = playerData.getGlobal();
    if (!collection.isLoaded()) collection.loadSaved(saved); // later it knows more than the last save
    collection.update(global_level);
  }
}
