import Phaser from 'phaser';
import { SoundEffects } from '../../core/sound/SoundEffects';
import { createWaterDropEmitter } from '../../engine/createWaterDropEmitter';
import { SpritesheetKey } from '../../ui/SpritesheetKey';
import { HEALTHY } from '../flowers/flowerHealth';
import { GardenTool, type GardenToolConfig } from './GardenTool';

const TURN = { duration: 300, ease: 'Quad.easeOut' };
const TILTED = 40;
const { UPDATE } = Phaser.Scenes.Events;

/** Pours over a flower until it is well. */
export class WateringCan extends GardenTool {
  private drops?: Phaser.GameObjects.Particles.ParticleEmitter;
  private turn?: Phaser.Tweens.Tween;

  constructor(config: Omit<GardenToolConfig, 'texture'>) {
    super({ ...config, texture: [SpritesheetKey.GARDEN, 'garden_wateringCan'] });
    this.toolType = GardenTool.Types.WATERING_CAN;
  }

  tilt() {
    this.turn?.stop();
    this.turn = this.scene.tweens.add({ targets: this, angle: TILTED, ...TURN });
    if (this.mendingTarget && this.mendingTarget.health < HEALTHY - 1) this.pour();
  }

  returnTilt(): Promise<void> {
    this.turn?.stop();
    this.stopPouring();
    return new Promise(resolve => {
      this.turn = this.scene.tweens.add({ targets: this, angle: 0, ...TURN, onComplete: () => resolve() });
    });
  }

  private pour() {
    const { scene, x, y, initialScale } = this;
    SoundEffects.wateringCan(scene);
    this.drops = createWaterDropEmitter(x, y, scene, initialScale);
    scene.events.on(UPDATE, this.guideWater, this);
  }

  private guideWater() {
    const { drops, x, y, initialScale, mendingTarget } = this;
    drops?.setPosition(x + 80 * initialScale, y + 50 * initialScale);
    if (mendingTarget && mendingTarget.health < HEALTHY) return;
    drops?.stop();
    this.mendingTarget = null;
  }

  private stopPouring() {
    this.scene?.events.off(UPDATE, this.guideWater, this);
    this.drops?.destroy();
    this.drops = undefined;
  }

  override destroy(fromScene?: boolean) {
    this.stopPouring();
    super.destroy(fromScene);
  }
}
