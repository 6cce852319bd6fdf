import type Phaser from 'phaser';
import type { PlacedChild } from '../layout/DesignSpace';
import { ScalingContainer } from '../layout/ScalingContainer';

type Child = Phaser.GameObjects.GameObject;

/** A shop's fixed controls. Whatever comes in is spread over the screen each time, also when it was so before. */
export class ShopScalingContainer extends ScalingContainer {
  override add(child: Child | Child[], index?: number): this {
    for (const one of [child].flat()) {
      const placed = one as Child & PlacedChild;
      placed.scaledX = placed.scaledY = undefined;
      super.add(one, index);
    }
    return this;
  }
}
