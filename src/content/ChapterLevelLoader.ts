/*
 * Loading a level of the story starts with the chapter's data, which is handed to the chapter
 * manager and then read back from there to find folders, item counts and conversations. Every file
 * goes into the inherited queue under "chapters", with keys built from the chapter and level
 * numbers. `loadLevel` runs these steps in order for a chapter that isn't current yet, while
 * thumbnails work from the cached data alone and leave the current chapter as it is.
 */
import type Phaser from 'phaser';
import { AbstractLoader } from './AbstractLoader';
import type { ChapterManager } from './ChapterManager';
import type { ChapterConfig } from './ContentTypes';
import type { CustomLoader } from './CustomLoader';

/** Puts a chapter's data, its conversations, its small pictures and one level into the engine's caches. */
export class ChapterLevelLoader extends AbstractLoader {
  readonly chapterManager: ChapterManager;

  constructor(scene: Phaser.Scene, dynamicLoader?: Phaser.Loader.LoaderPlugin, customLoader?: CustomLoader) {
    super(scene, dynamicLoader, customLoader);
    this.TAG = '[LVL-LOADER]';
    this.chapterManager = this.game.chapterManager;
  }

  /**
   * Tells whether the chapter is the manager's current one; data that is merely cached doesn't
   * count until `setData` has run.
   */
  isChapterLoaded(chapter: number) {
    return this.chapterManager.currentChapterData?.chapter === chapter;
  }

  private cachedConfig(chapter: number): ChapterConfig | undefined {
    return this.game.cache.json.get(`chapter${chapter}_data`) ?? undefined;
  }

  async loadChapterConfig(chapter: number, start = true) {
    this.queue('chapters', chapter, 'json', `chapter${chapter}_data`, `chapter${chapter}/data.json`);
    if (start || this.instant) await this.startFor('chapters', chapter);
  }

  /**
   * Without cached data the current chapter is cleared, but the stored number of levels stays as
   * it was.
   */
  setData(chapter: number) {
    const config = this.cachedConfig(chapter);
    this.chapterManager.currentChapterData = config;
    if (config) this.chapterManager.setCurrentChapterLevels(config.number_of_levels);
  }

  async loadEvents(chapter: number, start = true) {
    const events = this.cachedConfig(chapter)?.events;
    if (!events) return;
    for (const { id, path } of events.flatMap(event => event.actions)) {
      const key = `chapter${chapter}_conversation${id}`;
      // For chapter 3, "./talk/a.json" becomes chapter3/talk/a.json.
      const file = `chapter${chapter}${path.replace('./', '/')}`;
      this.queue('chapters', chapter, 'json', key, file);
    }
    if (start || this.instant) await this.startFor('chapters', chapter);
  }

  async loadLevel(chapter: number, level: number) {
    if (!this.isChapterLoaded(chapter)) {
      await this.loadChapterConfig(chapter);
      this.setData(chapter);
      // A level can be played without its conversations, so their failure is only logged; a
      // failure of the chapter's data above still rejects.
      await this.loadEvents(chapter).catch(() => console.error(this.TAG, 'Some conversations are missing.'));
    }
    this.queueLevel(chapter, level, this.chapterManager.levelItems ?? 0);
    if (this.instant) await this.startFor('chapters', chapter);
  }

  private levelsFolder(chapter: number, config: ChapterConfig) {
    return config.levelsPath === './levels' ? `chapter${chapter}/levels` : `chapter${chapter}`;
  }

  private queueLevel(chapter: number, level: number, items: number) {
    this.chapterManager.setPreviousLoadedLevelData(chapter, level, items);
    const config = this.chapterManager.currentChapterData;
    if (!config) return;
    const folder = `${this.levelsFolder(chapter, config)}/level${level}`;
    const key = `chapter${chapter}_level${level}`;
    this.queue('chapters', chapter, 'image', `${key}_background`, `${folder}/bg.jpg`);
    this.queue('chapters', chapter, 'json', `${key}_json`, `${folder}/positions.json`);
    // Levels count from 1 but the list from 0. Items count from 0 as well: with 4 items and [1]
    // unused, the pictures of 0, 2 and 3 are queued under their own numbers, leaving a gap.
    const unused = config.levels[level - 1]?.unusedItems ?? [];
    for (let i = 0; i < items; i++) {
      if (unused.includes(i)) continue;
      this.queue('chapters', chapter, 'image', `${key}_gui_item${i}`, `${folder}/gui_item${i}.png`);
      this.queue('chapters', chapter, 'image', `${key}_item${i}`, `${folder}/item${i}.png`);
    }
  }

  /** False when the chapter's data or a picture is missing. */
  async loadChapterThumbnails(chapter: number): Promise<boolean> {
    // Started even without `instant`, because the number of levels and their folder must be known
    // before anything can be queued. A rejection here reaches the caller; only the pictures' start
    // is caught below.
    if (!this.cachedConfig(chapter)) await this.loadChapterConfig(chapter);
    const config = this.cachedConfig(chapter);
    if (!config) {
      console.warn(this.TAG, "Chapter's thumbnails not loaded because of missing chapter data", chapter);
      return false;
    }
    const folder = this.levelsFolder(chapter, config);
    for (let level = 1; level <= config.number_of_levels; level++) {
      const key = `chapter${chapter}_level${level}_thumbnail`;
      this.queue('chapters', chapter, 'image', key, `${folder}/level${level}/thumbnail.jpg`);
    }
    // True means no more than "queued" here, as the caller has yet to start the loader.
    if (!this.instant) return true;
    try {
      await this.startFor('chapters', chapter);
      return true;
    } catch (error) {
      console.warn(this.TAG, "Chapter's thumbnails not loaded because of loading error", error);
      return false;
    }
  }
}
