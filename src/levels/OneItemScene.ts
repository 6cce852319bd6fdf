import type { LevelSceneConfig } from '../content/startLevelScene';
import { LevelMode } from '../core/LevelMode';
import { HiddenObjectScene } from './HiddenObjectScene';
import { introduceMode } from './Introduction';

const LARGE = 1.45;

/** One item at a time, each against a clock of its own. */
export class OneItemScene extends HiddenObjectScene {
  readonly timelineName = 'OneItem';
  protected override readonly wantedAtOnce = 1;

  constructor(config: LevelSceneConfig) {
    super(config, LevelMode.ONE_ITEM);
  }

  protected override get introduction() {
    return introduceMode(this.game, 'oneItem', 'explanationOneItem');
  }

  /** The clock hangs below the one label, large: it decides. */
  protected override dress() {
    const { timer, hiddenGUI, scalingContainer } = this.gui;
    const [label] = hiddenGUI?.items.list ?? [];
    if (!timer || !label) return;
    const { centerX, top, height } = (label as Phaser.GameObjects.Container).getBounds();
    scalingContainer.remove(timer);
    this.gui.add.existing(timer);
    timer.setPosition(Math.round(centerX), Math.round(top + 1.02 * height));
    timer.timer_background.setScale(0.6);
    timer.timer_text.setResolution(LARGE).x -= 30;
    timer.setScale((LARGE * timer.scale) / scalingContainer.scaleFactorHeight);
  }
}
