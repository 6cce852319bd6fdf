import Phaser from 'phaser';

const WHITE = 0xffffff;

/** Draws a box of coloured glass with a shining rim. */
export class MiniGameBoxGraphics extends Phaser.GameObjects.Graphics {
  createBox(rect: Phaser.Geom.Rectangle, borderAlpha: number, color: number, fillAlpha = 0.2): this {
    const inset = rect.height / 24;
    const { x, y, width, height } = rect;
    this.createRect(x + inset / 2, y + inset / 2, width - inset, height - inset, color, fillAlpha);
    return this.makeBorder(rect, color, borderAlpha);
  }

  private createRect(x: number, y: number, width: number, height: number, color: number, alpha: number) {
    const [more, most] = [0.2, 0.4].map(extra => Math.min(1, alpha + extra)) as [number, number];
    this.fillGradientStyle(color, WHITE, WHITE, WHITE, more, most, alpha, more).fillRect(x, y, width, height);
  }

  private makeBorder(rect: Phaser.Geom.Rectangle, color: number, alpha: number): this {
    if (!alpha) return this;
    const line = rect.height / 48;
    const [width, height] = [rect.width - line, rect.height - line];
    return this.lineStyle(line, color, alpha)
      .lineGradientStyle(line, color, 0, WHITE, color, alpha)
      .strokeRoundedRect(rect.x + line / 2, rect.y + line / 2, width, height, height / 18);
  }
}
