import type { LevelSceneConfig } from '../content/startLevelScene';
import { DevCheats } from '../core/DevCheats';
import { FpsMeter } from '../core/FpsMeter';
import { LevelMode } from '../core/LevelMode';
import { HiddenObjectScene } from './HiddenObjectScene';
import { LevelLessons } from './LevelLessons';

/** The plain hunt: four items at a time, all of the level's. */
export class LevelScene extends HiddenObjectScene {
  readonly timelineName = 'Level';
  private readonly lessons = new LevelLessons(this);
  private fpsMeter?: FpsMeter;

  constructor(config: LevelSceneConfig) {
    super(config, LevelMode.NORMAL);
  }

  override create() {
    super.create();
    if (this.fromDaily) return;
    new DevCheats(this.game);
    this.fpsMeter ??= new FpsMeter(this, 'levelAverageFps'); // a replay is measured on
  }

  protected override dress() {
    this.lessons.watchForScrolling();
  }

  override async onTransitionOut() {
    await super.onTransitionOut();
    this.lessons.teachToFind();
  }

  override showWalkthrough() {
    this.lessons.remindOfScrolling();
  }

  override endScene(won = true) {
    const { game, chapter, level, levelCompleted, fromDaily } = this;
    const isEnding = levelCompleted === undefined && !fromDaily;
    if (isEnding) game.firebase.logEvent(won ? 'level_completed' : 'level_failed', { chapter, level });
    super.endScene(won);
  }
}
