import Phaser from 'phaser';
import { findPicture } from '../findPicture';
import { SpritesheetKey } from '../SpritesheetKey';

type Image = Phaser.GameObjects.Image;

/** The picture of a piece of the tube. */
export const pieceOf = (scene: Phaser.Scene, name: string) =>
  findPicture(scene, [SpritesheetKey.FILL_BAR, `fillBar_${name}`]);
const frameOf = (scene: Phaser.Scene, name: string) => scene.textures.getFrame(...pieceOf(scene, name))!;

/**
 * What is in a bar's tube, in two pictures: the left end stands still while the rest slides past it. Whoever colours the
 * one colours the other too.
 */
export class TubeFill extends Phaser.GameObjects.RenderTexture {
  readonly end: Image;
  private percentage = 0;
  /** What is drawn is the fill as a whole, not cut at the tube's end. */
  private isWhole = true;

  /** The density is that of texture pixels to a design unit. A frame covers the ends: then it is drawn only once. */
  constructor(
    scene: Phaser.Scene,
    private readonly barWidth: number,
    private readonly density: number,
    private readonly isFramed: boolean,
  ) {
    const width = Math.max(1, Math.floor((barWidth + 2 * frameOf(scene, 'fill_side').width) * density));
    const height = Math.max(1, Math.floor(frameOf(scene, 'fill_center').height * density));
    super(scene, 0, 0, width, height, false);
    this.setScale(1 / density).setOrigin(1.5, 0.5); // at full width it then lies in the middle
    this.end = scene.add.image(0, 0, this.texture).setScale(1 / density);
    this.end.setCrop(0, 0, this.endWidth * density, height);
  }

  override setTint(...corners: number[]) {
    this.end.setTint(...corners);
    return super.setTint(...corners);
  }

  override setTintMode(mode: Phaser.TintModes) {
    this.end.setTintMode(mode);
    return super.setTintMode(mode);
  }

  override clearTint() {
    this.end.clearTint();
    return super.clearTint();
  }

  override setBlendMode(mode: string | Phaser.BlendModes | number) {
    this.end.setBlendMode(mode);
    return super.setBlendMode(mode);
  }

  private get endWidth(): number {
    return frameOf(this.scene, 'fill_side').width;
  }

  /** Only what lies in the tube is shown. */
  slideTo(percentage: number, color: number) {
    const { density, isFramed, displayWidth: width, displayHeight: height } = this;
    const part = percentage / 100;
    // Drawing costs more than all else in a level: it is left out while the round ends keep apart.
    const canStayWhole = !isFramed && part <= 1 && part * width >= 2 * this.endWidth;
    const left = (percentage < 100 ? width - part * width : 0) + (canStayWhole ? this.endWidth : 0);
    const right = percentage < 100 ? width : 2 * width - part * width;
    this.x = part * width;
    this.setCrop(left * density, 0, (right - left) * density, height * density);
    this.end.setVisible(canStayWhole);
    if (isFramed || (canStayWhole && this.isWhole)) return;
    this.isWhole = canStayWhole;
    this.percentage = percentage;
    this.paint(color);
  }

  paint(color: number) {
    const { width, percentage } = this;
    this.clear();
    this.stampPieces('fill', color);
    this.stampPieces('shine', 0xffffff);
    if (!this.isWhole) {
      const blendMode = Phaser.BlendModes.ERASE;
      this.stampPiece('mask_side', width - (width * percentage) / 100, { originX: 0, blendMode });
      if (percentage >= 100)
        this.stampPiece('mask_side', width * (2 - percentage / 100), { originX: 0, scaleX: -this.density, blendMode });
    }
    this.render();
  }

  private stampPieces(name: string, tint: number) {
    const middle = this.width / 2;
    const half = (this.barWidth * this.density) / 2;
    const stretch = (2 * half) / frameOf(this.scene, `${name}_center`).width;
    this.stampPiece(`${name}_center`, middle, { tint, scaleX: stretch });
    this.stampPiece(`${name}_side`, middle - half, { tint, originX: 1 });
    this.stampPiece(`${name}_side`, middle + half, { tint, originX: 1, scaleX: -this.density }); // mirrored at its inner edge
  }

  private stampPiece(name: string, x: number, look: Phaser.Types.Textures.StampConfig) {
    const [key, frame] = pieceOf(this.scene, name);
    this.stamp(key, frame, x, this.height / 2, { scale: this.density, ...look });
  }
}
