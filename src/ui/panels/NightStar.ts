/*
 * Shows one star whose scale swings down by 0.2 and back for as long as it lives, on a tween that
 * the star itself holds.
 */
import Phaser from 'phaser';
import { findPicture } from '../findPicture';

/** A gently pulsing star of the night sky, to be put into a container. */
export class NightStar extends Phaser.GameObjects.Image {
  readonly initialScale: number;
  private readonly pulse: Phaser.Tweens.Tween;

  constructor(scene: Phaser.Scene, x: number, y: number, scale: number, alpha = 1) {
    super(scene, x, y, ...findPicture(scene, 'night_star'));
    this.initialScale = scale;
    this.setScale(scale).setAlpha(alpha);
    const duration = Phaser.Math.Between(800, 1100);
    this.pulse = scene.tweens.add({ targets: this, scale: scale - 0.2, duration, yoyo: true, repeat: -1 });
  }

  override destroy(fromScene?: boolean): void {
    // The tween repeats without end and would otherwise go on scaling a destroyed object.
    this.pulse.stop();
    super.destroy(fromScene);
  }
}
