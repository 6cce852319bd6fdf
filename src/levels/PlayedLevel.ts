import type { LevelSceneConfig } from '../content/startLevelScene';
import { BaseScene } from '../core/BaseScene';
import type { LevelMode } from '../core/LevelMode';
import { RunMeasure } from './RunMeasure';

/** Which level is played, in which mode, and what that means for clock and items. */
export abstract class PlayedLevel extends BaseScene {
  readonly fromDaily: boolean;
  readonly mode: string;
  readonly measure: RunMeasure;
  // As they were when the run began: a win moves the save on to the next level at once.
  level = 1;
  chapter?: number;
  globalLevel = 1;

  constructor(
    private readonly config: LevelSceneConfig,
    private readonly levelMode: LevelMode,
  ) {
    super({ game: config.game, key: levelMode.key });
    this.mode = levelMode.name;
    this.fromDaily = config.fromDaily ?? false;
    this.measure = new RunMeasure(config.game.tracker, this.fromDaily);
  }

  protected noteLevel() {
    const { chapterManager, playerData } = this.game;
    this.level = this.config.level ?? chapterManager.currentLevel;
    this.chapter = this.fromDaily ? undefined : chapterManager.currentChapter;
    this.globalLevel = playerData.getGlobal().global_level;
  }

  get isNormalMode() {
    return this.levelMode.index === 0;
  }

  private get isOneItem() {
    return this.levelMode.index === 1;
  }

  get challenge() {
    return this.config.challenge ?? (this.fromDaily ? this.game.dailyChallengeManager.getChallenge() : undefined);
  }

  get getCurrentChapterData() {
    return this.fromDaily ? undefined : this.game.chapterManager.currentChapterData;
  }

  get getItems(): number {
    const { dailyChallengeManager, chapterManager } = this.game;
    return (this.fromDaily ? dailyChallengeManager.getLevelItems() : chapterManager.levelItems) ?? 0;
  }

  get getSceneImage() {
    const place = this.fromDaily ? `challenge_level${this.level}` : `chapter${this.chapter}_level${this.level}`;
    return `${place}_background`;
  }

  private get isLevelWithTimer() {
    return !this.isOneItem && this.globalLevel >= this.game.constant.timerComponentAppearsInLevel;
  }

  get shouldHaveTimerInScene() {
    return this.fromDaily || this.isLevelWithTimer;
  }

  get shouldRemoveTimeOnMiss() {
    return this.isLevelWithTimer;
  }
}
