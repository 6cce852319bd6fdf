/*
 * Turns a can towards its flower and lets water run while the flower recovers. The target has to
 * be set before tilting. From then on the scene's update event moves the drops along with the can
 * and stops them once the flower is healthy; turning back or destroying the can removes the
 * listener and the emitter.
 */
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

  /** Towards the flower, on whichever side it stands. */
  tilt() {
    this.turn?.stop();
    // Without a target the comparison is with NaN and therefore false, so the can faces right.
    this.setFlipX(Number(this.mendingTarget?.x) < this.x);
    this.turn = this.scene.tweens.add({ targets: this, angle: this.side * TILTED, ...TURN });
    if (this.mendingTarget && this.mendingTarget.health < HEALTHY - 1) this.pour();
  }

  private get side() {
    return this.flipX ? -1 : 1;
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
    this.drops.scaleX *= this.side;
    scene.events.on(UPDATE, this.guideWater, this);
  }

  private guideWater() {
    const { drops, x, y, side, initialScale, mendingTarget } = this;
    // Follows the spout: facing left at a scale of 0.8, the water starts 64 to the left and 40
    // below the can.
    drops?.setPosition(x + side * 80 * initialScale, y + 50 * initialScale);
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
    // Comes before super, which takes the scene away from the object; the update listener could
    // not be removed after that.
    this.stopPouring();
    super.destroy(fromScene);
  }
}
