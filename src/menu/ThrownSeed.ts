import Phaser from 'phaser';
import { findPicture } from '../ui/findPicture';
import { GlobalEvents } from '../ui/GlobalEvents';
import type { SceneEmitter } from '../ui/SceneEmitter';

/** Places are those of the 1920 × 1080 design. */
export interface ThrownSeedConfig {
  scene: Phaser.Scene;
  x: number;
  y: number;
  target_x: number;
  target_y: number;
  animation_duration: number;
  emitter: SceneEmitter;
}

const KINDS = 5;
const ANGLE = 900;
/** How far above its start the seed's arc bends. */
const LIFT = 300;
const SETTLING = 10;

/** A seed that flies into the valley in a glowing arc, and tells when it has landed. */
export class ThrownSeed extends Phaser.GameObjects.Image {
  constructor(private readonly flight: ThrownSeedConfig) {
    super(flight.scene, 0, 0, ...findPicture(flight.scene, `seed_${Phaser.Math.Between(0, KINDS - 1)}`));
    this.fly();
    this.createTrail();
    this.scene.add.existing(this);
    this.scheduleLanding();
  }

  private fly() {
    const path = this.path();
    const follow = (t: number) => {
      const { x, y } = path.getPoint(t);
      this.setPosition(x, y).setAngle(ANGLE * t);
    };
    follow(0);
    const onUpdate = (counter: Phaser.Tweens.Tween) => follow(counter.getValue() ?? 1);
    this.scene.tweens.addCounter({ from: 0, to: 1, duration: this.flight.animation_duration, onUpdate });
  }

  private path() {
    const { width, height } = this.scene.scale;
    const { x, y, target_x, target_y } = this.flight;
    const point = (along: number, top: number) =>
      new Phaser.Math.Vector2(((x + along * (target_x - x)) * width) / 1920, (top * height) / 1080);
    this.setScale(height / 1080);
    return new Phaser.Curves.CubicBezier(point(0, y), point(0.25, y - LIFT), point(0.75, y - LIFT), point(1, target_y));
  }

  /** What still glows when the seed is down fades by itself. */
  private createTrail() {
    const trail = this.scene.add.trailParticles(0, 0).startFollow(this);
    this.once(Phaser.GameObjects.Events.DESTROY, () => {
      trail.stopFollow().stop();
      trail.once(Phaser.GameObjects.Particles.Events.COMPLETE, () => trail.destroy());
    });
  }

  private scheduleLanding() {
    const { emitter, animation_duration } = this.flight;
    this.scene.time.delayedCall(animation_duration + SETTLING, () => {
      this.destroy();
      emitter.emit(GlobalEvents.SEED_PLANTED);
    });
  }
}
