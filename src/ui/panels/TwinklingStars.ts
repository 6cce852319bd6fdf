/*
 * Lays the stars out once and then lets each fade from full alpha while it sinks, first from its
 * home and every three seconds from a spot near it. The timer and the tweens run on the scene, so
 * destroy has to end both.
 */
import Phaser from 'phaser';
import { findPicture } from '../findPicture';
import { SpritesheetKey } from '../SpritesheetKey';

const PLACES = [
  [-220, -40],
  [-170, -30],
  [-100, -50],
  [0, -55],
  [100, -20],
  [170, -40],
  [220, -18],
] as const;
const PALE_GOLD = 0xffefa8;

/** A row of seven stars that keep twinkling above a headline. */
export class TwinklingStars extends Phaser.GameObjects.Container {
  readonly twinkleInterval: Phaser.Time.TimerEvent;

  constructor(scene: Phaser.Scene, x: number, y: number) {
    super(scene, x, y);
    const picture = findPicture(scene, [SpritesheetKey.PARTICLES, 'glowing_star']);
    for (const [initialX, initialY] of PLACES) {
      const star = scene.add
        .image(initialX, initialY, ...picture)
        .setTint(PALE_GOLD)
        .setAlpha(0);
      this.add(star);
      this.twinkle(star, initialX, initialY, initialY);
    }
    this.twinkleInterval = scene.time.addEvent({ delay: 3000, loop: true, callback: () => this.twinkleElsewhere() });
    scene.add.existing(this);
  }

  override destroy(fromScene?: boolean): void {
    this.twinkleInterval.remove();
    // Must come before super.destroy, which empties the list and takes the scene away.
    this.scene?.tweens.killTweensOf(this.list);
    super.destroy(fromScene);
  }

  private twinkleElsewhere() {
    // A star's index in the list is its index in PLACES, so nothing else may be put in front of
    // the stars.
    for (const [i, [initialX, initialY]] of PLACES.entries()) {
      // Counted from home, not from the last spot, so the stars never wander off.
      const x = initialX + Phaser.Math.FloatBetween(0, 30);
      const y = initialY + Phaser.Math.FloatBetween(-15, 15);
      this.twinkle(this.list[i] as Phaser.GameObjects.Image, x, y, initialY);
    }
  }

  /** The star moves only when its turn comes: it may still be fading where it was. */
  private twinkle(star: Phaser.GameObjects.Image, x: number, y: number, initialY: number) {
    if (!star.scene) return;
    this.scene.tweens.add({
      targets: star,
      x: { from: x, to: x },
      y: { from: y, to: initialY + 30 },
      alpha: { from: 1, to: 0 },
      delay: Phaser.Math.Between(0, 2000),
      duration: 1500,
    });
  }
}
