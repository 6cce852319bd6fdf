import type Phaser from 'phaser';
import { MiniGameScoreBox } from '../MiniGameScoreBox';

/** The score on a plate that keeps its proportions. */
export class Match3ScoreBox extends MiniGameScoreBox {
  protected override sizeBox(box: Phaser.GameObjects.Image, scale: number) {
    box.setScale((this.config.height * scale) / box.height);
  }

  protected override get textRoom() {
    return (this.box?.displayWidth ?? this.config.width) / 2;
  }
}
