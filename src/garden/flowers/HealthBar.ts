import type Phaser from 'phaser';
import { findPicture } from '../../ui/findPicture';
import { SpritesheetKey } from '../../ui/SpritesheetKey';
import { colourOf, HEALTHY } from './flowerHealth';

const AWAY = 164;
const BESIDE = 78;
const EDGE = 3;

/** Grows upwards beside a flower and tells how well it is. */
export class HealthBar {
  private readonly frame: Phaser.GameObjects.Image;
  private readonly fill: Phaser.GameObjects.Image;
  private readonly slide: Phaser.Tweens.Tween;

  constructor(
    scene: Phaser.Scene,
    { x, y }: { x: number; y: number },
    health: number,
    private readonly most: number,
  ) {
    const part = (name: string, up: number) =>
      scene.add
        .image(x - AWAY, y + up, ...findPicture(scene, [SpritesheetKey.GARDEN, name]))
        .setOrigin(0, 0.5)
        .setAngle(-90)
        .setAlpha(0);
    this.frame = part('fill_rect_empty', 30);
    this.fill = part('fill_rect', 30 - EDGE);
    this.show(health);
    const targets = [this.frame, this.fill];
    this.slide = scene.tweens.add({ targets, x: x - BESIDE, alpha: 1, duration: 1000, ease: 'Expo.easeOut' });
  }

  show(health: number) {
    const { frame, fill } = this;
    fill.setTint(colourOf(health, this.most));
    fill.setDisplaySize(((frame.displayWidth - 2 * EDGE) * health) / HEALTHY, frame.displayHeight - 2 * EDGE);
  }

  destroy() {
    this.slide.stop();
    this.frame.destroy();
    this.fill.destroy();
  }
}
