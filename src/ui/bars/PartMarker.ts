import Phaser from 'phaser';

interface PartMarkerConfig {
  scene: Phaser.Scene;
  x: number;
  y: number;
  width?: number;
  height?: number;
  alpha?: number;
  color: number;
}

/** The thin line between two parts of a bar. It lights up when the fill crosses it. */
export class PartMarker extends Phaser.GameObjects.Image {
  private readonly restingColor: number;
  private readonly restingAlpha: number;
  private readonly restingWidth: number;

  constructor({ scene, x, y, width = 3, height = 50, alpha = 1, color }: PartMarkerConfig) {
    super(scene, x, y, '__WHITE');
    this.restingColor = color;
    this.restingAlpha = alpha;
    this.setTint(color).setAlpha(alpha).setDisplaySize(width, height);
    this.restingWidth = this.scaleX;
    scene.add.existing(this);
  }

  /** Bright when the fill rises over it, a mere shiver when it falls back. */
  flash(isAscending: boolean): void {
    const { tweens } = this.scene;
    tweens.killTweensOf(this);
    this.setTint(isAscending ? 0xffffff : this.restingColor);
    tweens.add({
      targets: this,
      scaleX: { from: this.restingWidth * (isAscending ? 4 : 2), to: this.restingWidth },
      alpha: { from: 1, to: this.restingAlpha },
      duration: 600,
      ease: 'Cubic.easeOut',
      onComplete: () => this.setTint(this.restingColor),
    });
  }
}
