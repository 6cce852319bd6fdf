import Phaser from 'phaser';
import { DesignSpace, type PlacedChild } from './DesignSpace';

type Child = Phaser.GameObjects.GameObject;

/** A layer in the 1920 × 1080 design space: sizes follow the canvas height, positions spread over its width. */
export class ScalingContainer extends Phaser.GameObjects.Container {
  readonly gameWidth: number;
  readonly gameHeight: number;
  readonly scaleFactorHeight: number;
  readonly scaleFactorWidth: number;
  readonly isLandscape: boolean;
  private readonly space: DesignSpace;

  constructor(scene: Phaser.Scene, x = 0, y = 0, children?: Child[]) {
    super(scene, x, y);
    this.space = new DesignSpace(scene.scale);
    ({
      gameWidth: this.gameWidth,
      gameHeight: this.gameHeight,
      scaleFactorHeight: this.scaleFactorHeight,
      scaleFactorWidth: this.scaleFactorWidth,
      isLandscape: this.isLandscape,
    } = this.space);
    this.setScale(this.space.scale);
    if (children) super.add(children); // copies of children that were placed before: they stay where they are
    scene.add.existing(this);
  }

  /** Places what comes from the design. `addAt` doesn't: it's for what belongs to a child that was placed. */
  override add(child: Child | Child[], index?: number): this {
    for (const one of [child].flat()) {
      if (index === undefined) super.add(one);
      else super.addAt(one, index);
      this.space.place(one as Child & PlacedChild);
    }
    return this;
  }

  getScaledPosition(x?: number, y?: number) {
    return this.space.getScaledPosition(x, y);
  }
}
