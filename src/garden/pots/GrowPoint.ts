import type { GardenRegion } from '../../content/ContentTypes';
import type { Button } from '../../ui/buttons/Button';
import type { GardenFlower } from '../flowers/GardenFlower';
import type { GardenScene } from '../GardenScene';
import type { PotObject } from './PotObject';

export interface GrowPointConfig extends GardenRegion {
  scene: GardenScene;
  parent: PotObject;
  flowerSize: number;
  /** Its place among all of the garden. The save knows it by this number. */
  id: number;
}

/** Where one flower can stand. */
export class GrowPoint {
  readonly x: number;
  readonly y: number;
  readonly id: number;
  readonly flowerSize: number;
  readonly parent: PotObject;
  isOccupied = false;
  child?: GardenFlower;
  hasTendingTask = false;
  hasCaterpillar = false;
  /** Lights up while a flower looks for a place. */
  btn_plant?: Button;
  showActionTween?: Phaser.Tweens.Tween;

  constructor({ scene, x, y, parent, flowerSize, id }: GrowPointConfig) {
    const { width, height } = scene.background ?? { width: 0, height: 0 };
    this.x = x - width / 2;
    this.y = -y - height / 2;
    this.parent = parent;
    this.flowerSize = flowerSize;
    this.id = id;
  }

  add(flower: GardenFlower) {
    this.child = flower;
    this.isOccupied = true;
  }

  flush() {
    this.child = undefined;
    this.isOccupied = false;
  }
}
