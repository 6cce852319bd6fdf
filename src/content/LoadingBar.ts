import Phaser from 'phaser';
import { FillBar } from '../ui/bars/FillBar';
import { moveDots } from '../ui/texts/moveDots';
import { TextStyles } from '../ui/texts/TextStyles';
import { VerdaText } from '../ui/texts/VerdaText';

interface LoadingBarConfig {
  scene: Phaser.Scene;
  x: number;
  y: number;
  width: number;
  shouldAnimateThreeDots: boolean;
}

/** What is said while the player waits. */
export const WAITING_WORDS = { ...TextStyles.VERSION, fontSize: '42px' };

/** How far the loading has come, with a line of text below. */
export class LoadingBar extends Phaser.GameObjects.Container {
  readonly image: FillBar;
  readonly line: VerdaText;
  private text = '';
  private notice = '';
  private readonly timer?: Phaser.Time.TimerEvent;

  constructor({ scene, x, y, width, shouldAnimateThreeDots }: LoadingBarConfig) {
    super(scene, x, y);
    this.image = new FillBar({ scene, x: 0, y: 0, width, hasBackground: true, shouldGlow: false });
    this.line = new VerdaText(scene, 0, 64, '', WAITING_WORDS).setOrigin(0.5);
    this.add([this.image, this.line]);
    if (shouldAnimateThreeDots) this.timer = moveDots(scene, this.line, () => (this.notice ? '' : this.text));
  }

  setValue(percent: number) {
    this.image.setValue(Phaser.Math.Clamp(percent, 0, 100));
  }

  setText(text: string) {
    this.text = text;
    this.line.setText(this.notice || text);
  }

  /** Stands in place of the text, until it's taken back. */
  setNotice(notice = '') {
    this.notice = notice;
    this.setText(this.text);
  }

  override destroy(fromScene?: boolean) {
    this.timer?.remove();
    super.destroy(fromScene);
  }
}
