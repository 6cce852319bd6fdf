import Phaser from 'phaser';

const WHITE = 0xffffff;
const PINK = 0xff3675;
const clampSize = (size: number) => Phaser.Math.Clamp(size, 5, 1200);

interface TileTextureConfig {
  key: string;
  color?: number;
  border?: number;
  width?: number;
  height?: number;
}

interface ArcTextureConfig {
  key: string;
  color?: number;
  border?: number;
  radius?: number;
}

/** Draws the boxes of the small games, and the tiles and discs that are made of rings of shade. */
export class MiniGameBoxGraphics extends Phaser.GameObjects.Graphics {
  addToScene(): this {
    this.scene.add.existing(this);
    return this;
  }

  createBox(
    rect = new Phaser.Geom.Rectangle(0, 0, 300, 100),
    borderAlpha = 0,
    color = PINK,
    rounded = false,
    fillAlpha = 0.2,
    dark = false,
  ): this {
    const inset = rect.height / 24;
    const box = [rect.x + inset / 2, rect.y + inset / 2, rect.width - inset, rect.height - inset] as const;
    this.clear();
    this.createRect(...box, rounded, color, fillAlpha, dark);
    this.createRoundedRect(...box, rect.height / 10, rounded, color, fillAlpha);
    return this.makeBorder(rect, color, borderAlpha);
  }

  createRoundedRect(x = 0, y = 0, width = 300, height = 100, radius = 5, draw = true, color = WHITE, alpha = 1): this {
    return draw ? this.fillStyle(color, alpha).fillRoundedRect(x, y, width, height, radius) : this;
  }

  createRect(x = 0, y = 0, width = 300, height = 100, skip = false, color = WHITE, alpha = 1, dark = false): this {
    if (!alpha || skip) return this;
    const other = dark ? 0 : WHITE;
    const [more, most] = [0.2, 0.4].map(extra => Phaser.Math.Clamp(alpha + extra, 0, 1)) as [number, number];
    return this.fillGradientStyle(color, other, other, other, more, most, alpha, more).fillRect(x, y, width, height);
  }

  makeBorder(rect = new Phaser.Geom.Rectangle(0, 0, 300, 100), color = PINK, alpha = 1): this {
    if (!alpha) return this;
    const line = rect.height / 48;
    const [width, height] = [rect.width - line, rect.height - line];
    return this.lineStyle(line, color, alpha)
      .lineGradientStyle(line, color, 0, WHITE, color, alpha)
      .strokeRoundedRect(rect.x + line / 2, rect.y + line / 2, width, height, height / 18);
  }

  /** A tile whose edge darkens outwards. The drawing goes, its texture stays. */
  makeTileTexture({ key, color = 0x555555, border = 0, width = 50, height = 100 }: TileTextureConfig): void {
    this.fillStyle(color).fillRect(0, 0, width, height);
    for (const [i, inset] of [1, 4, 8, 12, 16, 20, 24].entries())
      this.lineStyle(2, border, 0.7 - i / 10).strokeRect(inset, inset, width - 2 * inset, height - 2 * inset);
    this.generateTexture(key, width, height);
    this.destroy();
  }

  /** A disc whose edge darkens outwards. The drawing goes, its texture stays. */
  makeArcTexture({ key, color = 0x555555, border = 0, radius = 50 }: ArcTextureConfig): void {
    const size = clampSize(2 * radius);
    const middle = clampSize(radius);
    this.fillStyle(color).fillCircle(middle, middle, middle);
    for (const [inset, alpha] of RINGS)
      this.lineStyle(2, border, alpha).strokeCircle(middle, middle, clampSize(radius - inset));
    this.generateTexture(key, size, size);
    this.destroy();
  }
}

/** How far from the edge, and how dark. */
const RINGS = [
  [1, 0.7],
  [2, 0.6],
  [4, 0.5],
  [6, 0.4],
  [8, 0.3],
  [10, 0.2],
  [12, 0.1],
  [14, 0.1],
  [16, 0.05],
  [18, 0.05],
  [20, 0.05],
  [22, 0.025],
  [24, 0.025],
  [26, 0.025],
  [28, 0.01],
  [30, 0.01],
] as const;
