import type Phaser from 'phaser';
import { fadeAway } from '../../engine/fadeAway';
import { findPicture } from '../../ui/findPicture';
import { SpritesheetKey } from '../../ui/SpritesheetKey';
import type { GardenScene } from '../GardenScene';
import { colourOf, HEALTHY } from './flowerHealth';
import { inFreeView } from './freeView';

const AWAY = 164;
const BESIDE = 78;
const EDGE = 3;
const HALF_WIDTH = 10;
const LENGTH = 160;
/** Below it, where the flower stands low. */
const BUTTONS = 45;

/** Grows upwards beside a flower and tells how well it is. */
export class HealthBar {
  private readonly frame: Phaser.GameObjects.Image;
  private readonly fill: Phaser.GameObjects.Image;
  private readonly slide: Phaser.Tweens.Tween;

  constructor(
    scene: GardenScene,
    { x, y }: { x: number; y: number },
    health: number,
    private readonly most: number,
  ) {
    const beside = { x: x - BESIDE, y: y + 30 + BUTTONS };
    const free = inFreeView(scene, beside, HALF_WIDTH, LENGTH);
    const side = free.x > beside.x ? 1 : -1;
    const foot = free.y - BUTTONS;
    const part = (name: string, up: number) =>
      scene.add
        .image(x + side * AWAY, foot - up, ...findPicture(scene, [SpritesheetKey.GARDEN, name]))
        .setOrigin(0, 0.5)
        .setAngle(-90)
        .setAlpha(0);
    this.frame = part('fill_rect_empty', 0);
    this.fill = part('fill_rect', EDGE);
    this.show(health);
    const targets = [this.frame, this.fill];
    this.slide = scene.tweens.add({ targets, x: x + side * BESIDE, alpha: 1, duration: 1000, ease: 'Expo.easeOut' });
  }

  show(health: number) {
    const { frame, fill } = this;
    fill.setTint(colourOf(health, this.most));
    fill.setDisplaySize(((frame.displayWidth - 2 * EDGE) * health) / HEALTHY, frame.displayHeight - 2 * EDGE);
  }

  leave() {
    const { frame, fill } = this;
    this.slide.stop();
    fadeAway(frame.scene, [frame, fill]);
  }
}
