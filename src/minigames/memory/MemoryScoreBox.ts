import type Phaser from 'phaser';
import { MiniGameScoreBox } from '../MiniGameScoreBox';

/** The score on a plate that keeps its proportions. */
export class MemoryScoreBox extends MiniGameScoreBox {
  protected override sizeBox(box: Phaser.GameObjects.Image, scale: number) {
    box.setScale((this.config.height * scale) / box.height);
  }

  protected override get textRoom() {
    return (this.box?.displayWidth ?? this.config.width) / 2;
  }

  protected override get pointStyle() {
    const shadow = { offsetX: 1, offsetY: 1, color: '#000', stroke: true, fill: true };
    return { ...super.pointStyle, shadow };
  }
}
