import { GameConstants } from '../core/GameConstants';
import { FillBar } from '../ui/bars/FillBar';

const { canOfWater: CAN } = GameConstants.valleyFlower;

/** The glass that holds one can of water. Above that, up to twice as much, it spills over and runs dry. */
export class WaterFillBar extends FillBar {
  constructor({ scene, x, y }: { scene: Phaser.Scene; x: number; y: number }) {
    super({
      scene,
      x,
      y,
      width: 170,
      normalizingValue: CAN,
      maxValue: 2 * CAN,
      color: FillBar.Color.BLUE,
      hasBackground: true,
    });
  }
}
