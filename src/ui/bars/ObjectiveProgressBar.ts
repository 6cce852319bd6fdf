import { TextStyles } from '../texts/TextStyles';
import { VerdaText } from '../texts/VerdaText';
import { FillBar, type FillBarConfig } from './FillBar';

export interface ObjectiveProgressBarConfig extends FillBarConfig {
  achievmentValue: number;
  milestoneValue: number;
}

/** How far something has come, as a bar and as "3/10". */
export class ObjectiveProgressBar extends FillBar {
  achievmentValue: number;
  readonly milestoneValue: number;
  private readonly countText: VerdaText;

  constructor(config: ObjectiveProgressBarConfig) {
    super({ color: FillBar.Color.PANEL, hasBackground: true, shouldGlow: false, ...config });
    this.achievmentValue = config.achievmentValue;
    this.milestoneValue = config.milestoneValue;
    this.countText = new VerdaText(
      config.scene,
      0,
      0,
      this.progress,
      config.textStyle ?? TextStyles.SCENES.HIDDEN_SMALL,
    );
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
