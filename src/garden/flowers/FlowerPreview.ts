import Phaser from 'phaser';
import { hubOf } from '../../core/hubOf';
import { fadeAway } from '../../engine/fadeAway';
import { findPicture } from '../../ui/findPicture';
import { shineOver } from '../../ui/shineOver';
import type { GrowPoint } from '../pots/GrowPoint';

const SIZE = 0.55;
const SHINE = 1500;
const FADE = 200;

/** Shows how a flower would look in a pot. */
export class FlowerPreview extends Phaser.GameObjects.Container {
  private readonly shining: Phaser.Time.TimerEvent;

  constructor(scene: Phaser.Scene, key: string, place: GrowPoint) {
    super(scene);
    const picture = scene.add.image(0, 0, ...findPicture(scene, key));
    this.add(picture.setOrigin(0.5, 1).setScale(SIZE));
    scene.add.existing(this);
    this.standAt(place);
    scene.tweens.add({ targets: this.setAlpha(0), alpha: 1, duration: FADE });
    const callback = () => void shineOver(picture, 0.3);
    this.shining = scene.time.addEvent({ delay: SHINE, loop: true, callback, startAt: SHINE });
  }

  standAt({ x, y, flowerSize }: GrowPoint) {
    this.setPosition(x, y).setScale(flowerSize / hubOf(this.scene).constant.garden.defaultFlowerSize);
  }

  leave() {
    fadeAway(this.scene, [this], FADE);
  }

  override destroy(fromScene?: boolean) {
    this.shining.remove();
    super.destroy(fromScene);
  }
}
