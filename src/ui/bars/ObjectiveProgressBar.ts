/*
 * Puts a count over a FillBar. The two numbers drive only the text; the fill follows `value` and
 * the inherited methods, so a caller who wants both to move updates both.
 */
import type Phaser from 'phaser';
import { TextStyles } from '../texts/TextStyles';
import { FillBar, type FillBarConfig } from './FillBar';

export interface ObjectiveProgressBarConfig extends FillBarConfig {
  achievmentValue: number;
  milestoneValue: number;
}

/** Dark, for the light fill. */
const EDGE = 8;

/** How far something has come, as a bar and as "3/10". */
export class ObjectiveProgressBar extends FillBar {
  achievmentValue: number;
  readonly milestoneValue: number;
  private readonly countText: Phaser.GameObjects.Text;

  constructor(config: ObjectiveProgressBarConfig) {
    // The caller's settings come last and win over these defaults, even a key that is present but
    // undefined: shouldGlow would then fall back to true in FillBar.
    super({ color: FillBar.Color.PANEL, hasBackground: true, shouldGlow: false, ...config });
    this.achievmentValue = config.achievmentValue;
    this.milestoneValue = config.milestoneValue;
    const style = { ...(config.textStyle ?? TextStyles.SCENES.HIDDEN), strokeThickness: EDGE };
    this.countText = config.scene.add.text(0, 0, this.progress, style).setOrigin(0.5);
    this.add(this.countText);
  }

  private get progress() {
    return `${this.achievmentValue}/${this.milestoneValue}`;
  }

  setAchievmentValue(value: number) {
    this.achievmentValue = value;
    this.countText.setText(this.progress);
  }
}
