import type Phaser from 'phaser';
import { CollectionProgressBarColor, CollectionTexture, SectionCardLayout } from './look';

const { STROKE_COLOR, FILL_COLOR, BAR_COLOR, LINE_WIDTH } = CollectionProgressBarColor;
const { WIDTH, HEIGHT, RADIUS } = SectionCardLayout.PROGRESS_BAR;

/** Draws the bar that shows how far a set has come, and its filling: once for all sets. */
export class InfoBarGenerator {
  constructor(private readonly scene: Phaser.Scene) {}

  generateInfoBar() {
    const { PROGRESS_BAR, FILL_BAR } = CollectionTexture.RENDERED;
    this.draw(PROGRESS_BAR, FILL_COLOR);
    this.draw(FILL_BAR, BAR_COLOR);
  }

  private draw(key: string, fillStyle: string) {
    const { textures } = this.scene;
    if (textures.exists(key)) return;
    const bar = textures.createCanvas(key, WIDTH, HEIGHT)!;
    const { context } = bar;
    const edge = LINE_WIDTH / 2;
    context.roundRect(edge, edge, WIDTH - LINE_WIDTH, HEIGHT - LINE_WIDTH, RADIUS);
    Object.assign(context, { fillStyle, strokeStyle: STROKE_COLOR, lineWidth: LINE_WIDTH });
    context.fill();
    context.stroke();
    bar.refresh();
  }
}
