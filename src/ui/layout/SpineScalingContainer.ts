import type Phaser from 'phaser';
import { DesignSpace, type PlacedChild } from './DesignSpace';

type Child = Phaser.GameObjects.GameObject;

/** Lays animated figures out in the design space. Screens scale and move its inner container as they like. */
export class SpineScalingContainer extends DesignSpace {
  scalingSpineContainer: Phaser.GameObjects.Container;

  constructor(readonly scene: Phaser.Scene) {
    super(scene.scale);
    this.scalingSpineContainer = scene.add.container().setScale(this.scale);
  }

  add(child: Child | Child[], index?: number): void {
    const { scalingSpineContainer } = this;
    for (const one of [child].flat()) {
      scalingSpineContainer.addAt(one, index ?? scalingSpineContainer.length);
      this.place(one as Child & PlacedChild);
    }
  }

  destroy(): void {
    this.scalingSpineContainer.destroy();
  }
}
