import { EventEmitter } from 'eventemitter3';
import type Phaser from 'phaser';
import { hubOf } from '../core/hubOf';
import { isAlive } from '../engine/isAlive';
import { unlessGone } from '../engine/unlessGone';
import type { Game } from '../Game';
import { ChallengeLevelLoader } from './ChallengeLevelLoader';
import { ChapterLevelLoader } from './ChapterLevelLoader';
import { CustomLoader } from './CustomLoader';
import { isDispensable } from './forgetDownload';
import { runLoader } from './runLoader';

const Events = { LOAD_FOR_CHAPTER: 'load-for-chapter', LOAD_FOR_CHALLENGE: 'load-for-challenge' } as const;
const TAG = '[LevelAssetLoader]';

/**
 * Loads the level that comes next while the player still looks at something else. First it is told what to load, then
 * it is started; the outcome is told by an event, and stays in `loadedForChapter` and `loadedForChallenge`.
 */
export class LevelAssetLoader extends EventEmitter {
  static readonly Events = Events;

  loadingForChapter = false;
  loadingForChallenge = false;
  loadedForChapter = false;
  loadedForChallenge = false;
  readonly loader: Phaser.Loader.LoaderPlugin;
  readonly customLoader: CustomLoader;
  private readonly game: Game;
  private readonly loaderTracker: Game['tracker']['loader'];
  private readonly chapterLoader: ChapterLevelLoader;
  private readonly challengeLoader: ChallengeLevelLoader;
  private running?: Promise<void>;

  constructor(private readonly scene: Phaser.Scene) {
    super();
    this.game = hubOf(scene);
    this.loaderTracker = this.game.tracker.loader;
    this.loader = scene.load;
    this.customLoader = new CustomLoader(this.game);
    this.chapterLoader = new ChapterLevelLoader(scene, this.loader, this.customLoader);
    this.challengeLoader = new ChallengeLevelLoader(scene, this.loader, this.customLoader);
  }

  get isLoading() {
    return this.loadingForChallenge || this.loadingForChapter;
  }

  /** All of it in one go. Ends when that is done, unless the scene is gone; who asks meanwhile waits for the same. */
  load(withChallenge = false): Promise<void> {
    const run = async () => {
      try {
        if (withChallenge) await this.loadForChallenge();
        await this.loadForChapter();
        await this.start();
      } finally {
        this.running = undefined; // else one failure would be the answer for ever
      }
    };
    this.running ??= run();
    return this.running;
  }

  /** Whether the story can go on. What failed before is tried once more. */
  async isLevelThere(): Promise<boolean> {
    await this.running;
    if (!this.loadedForChapter) await this.load();
    return this.loadedForChapter;
  }

  /** Whether a level of the day can be opened. */
  async isChallengeThere(): Promise<boolean> {
    await this.running;
    await this.loadForChallenge();
    await this.start();
    return this.loadedForChallenge;
  }

  /** The level that the story has come to, with its chapter's conversations and small pictures. */
  async loadForChapter() {
    const { chapterManager } = this.game;
    const { currentChapter: chapter, currentLevel: level } = chapterManager;
    const isOnDevice = chapterManager.isChapterOnDevice(chapter);
    // A broken picture of the day must not cost a new chapter its data.
    if (isOnDevice && !this.chapterLoader.isChapterLoaded(chapter)) await this.loadQueued();
    this.loadedForChapter = isOnDevice;
    if (!isOnDevice) return; // it has to be fetched from the server first
    try {
      await this.chapterLoader.loadLevel(chapter, level);
      await this.chapterLoader.loadEvents(chapter, false);
      await this.chapterLoader.loadChapterThumbnails(chapter);
    } catch (error) {
      this.loadedForChapter = false;
      this.report('Load level failed with error: ', error, `Failed loading chapter${chapter} level${level}, error: `);
    }
  }

  /** A level of the day, and small pictures of all of them. While there is nothing to play, that counts as loaded. */
  async loadForChallenge(slot = this.game.dailyChallengeManager.getLevel()) {
    const { dailyChallengeManager } = this.game;
    if (dailyChallengeManager.isLocked()) {
      this.loadedForChallenge = true;
      this.loadingForChallenge = false;
      this.emit(Events.LOAD_FOR_CHALLENGE, true);
      return;
    }
    try {
      this.loadedForChallenge = !dailyChallengeManager.isMissing(slot);
      if (!this.loadedForChallenge) return; // it has to be fetched from the server first
      await this.challengeLoader.loadLevel(slot);
      await this.challengeLoader.loadThumbnails();
    } catch (error) {
      this.loadedForChallenge = false;
      const level = `challenge${dailyChallengeManager.getChallenge()} level${slot}`;
      this.report('Load challenge level failed with error: ', error, `Failed loading ${level}, error: `);
    }
  }

  async start() {
    this.loadingForChallenge = this.loadingForChapter = true;
    console.log(TAG, 'Loading started');
    await this.loadQueued();
    console.log(TAG, 'Loading ended');
    this.loadingForChallenge = this.loadingForChapter = false; // who hears the outcome may want to load again
    this.emit(Events.LOAD_FOR_CHAPTER, this.loadedForChapter);
    this.emit(Events.LOAD_FOR_CHALLENGE, this.loadedForChallenge);
  }

  private async loadQueued() {
    const runs = await unlessGone(this.scene, Promise.allSettled([this.startLoader(), this.startCustomLoader()]));
    const failed = runs.flatMap(run => (run.status === 'rejected' ? run.reason : []));
    if (failed.length) this.noteFailure(failed);
  }

  /** A daily level that can't be loaded doesn't stop the story, nor the other way round. */
  private noteFailure(reasons: unknown[]) {
    const missed = reasons.map(String).filter(reason => !isDispensable(reason));
    const isDaily = (reason: string) => reason.startsWith('challenge');
    if (missed.some(isDaily)) this.loadedForChallenge = false;
    if (!missed.every(isDaily)) this.loadedForChapter = false;
    this.report('Failed loading in LevelAssetLoader', reasons, 'Failed loading in LevelAssetLoader.\nReason: ');
  }

  /** Rejects with the files that failed. */
  async startLoader() {
    this.loaderTracker.startDynamicLoadingSession();
    try {
      const failed = await runLoader(this.loader);
      if (failed.length) throw failed;
    } finally {
      this.loaderTracker.endDynamicLoadingSession();
    }
  }

  /** Rejects with the files that failed. */
  async startCustomLoader() {
    const { customLoader, loaderTracker } = this;
    if (!customLoader.load.getQueueLength()) return;
    loaderTracker.startCustomLoadingSession();
    const failed = await customLoader.start();
    loaderTracker.endCustomLoadingSession();
    if (failed.length) throw failed;
  }

  destroy() {
    this.chapterLoader.destroy();
    this.challengeLoader.destroy();
    this.removeAllListeners();
  }

  /** A scene that closes takes its files with it: nobody needs to hear of that. */
  private report(message: string, error: unknown, description: string) {
    const [first] = [error].flat();
    if (!isAlive(this.scene)) return;
    console.error(TAG, message, error);
    this.game.api?.error.create(`v${this.game.versionNumber} - ${description}${first}`).then(
      answer => console.log(TAG, answer),
      reason => console.log(TAG, reason),
    );
  }
}
