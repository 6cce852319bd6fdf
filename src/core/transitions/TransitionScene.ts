import Phaser from 'phaser';
import { wait } from '../../engine/wait';
import { BaseScene } from '../BaseScene';
import { SoundEffects } from '../sound/SoundEffects';

type Emitter = Phaser.GameObjects.Particles.ParticleEmitter;
type Particle = Phaser.GameObjects.Particles.Particle;

const ATLAS = 'transitionSpritesheet';
const LEAVES = ['leaf_2', 'leaf_3', 'leaf_4', 'leaf_5', 'leaf_6', 'leaf_8', 'leaf_9'];
const FLOWERS = ['pink_flower', 'purple_flower'];
/** The veil's corners: top left, top right, bottom left, bottom right. */
const GREENS = [0x469f5e, 0x62c87f, 0x2b743c, 0x62c87f] as const;

/** Out to the far end at mid-life, and back. */
const thereAndBack = (t: number) => Math.sin(Math.PI * t);

/** Turns a leaf there and back. Its place decides how it lies, so that no two neighbours lie alike. */
const sway = (angle: number) => ({
  onEmit: (leaf?: Particle) => 7 * leaf!.x,
  onUpdate: (leaf: Particle, _key: string, t: number) => 7 * leaf.x + angle * thereAndBack(t),
});

/** Leaves and flowers that cover the screen over a green veil, hold still, and give it free again. */
export class TransitionScene extends BaseScene {
  readonly animationSpeed = 800;
  readonly leavesCreatedEachFrame = 2;
  readonly maxParticles = 700;
  readonly numberOfFlowerParticles = 40;
  responsiveValue = 1;
  shape!: Phaser.Geom.Rectangle;
  backgroundFill?: Phaser.GameObjects.Graphics;
  leavesEmitter?: Emitter;
  flowersEmitter?: Emitter;
  rotatingTween?: Phaser.Tweens.Tween;

  init() {
    const { width, height } = this.scale;
    this.responsiveValue = this.game.responsiveValue;
    const margin = 200 * this.responsiveValue;
    this.shape = new Phaser.Geom.Rectangle(-margin, -margin, width + 2 * margin, height + 2 * margin);
  }

  /** Covers the screen. */
  async in(): Promise<void> {
    SoundEffects.leaves(this);
    this.backgroundFill = this.createVeil();
    this.leavesEmitter = this.createLeaves();
    this.flowersEmitter = this.createFlowers();
    this.rotatingTween = this.tweens.add({
      targets: [this.leavesEmitter, this.flowersEmitter],
      angle: 8,
      duration: 8000,
      yoyo: true,
      repeat: -1,
    });
    const half = this.animationSpeed / 2;
    this.tweens.add({ targets: this.backgroundFill, alpha: 1, delay: half, duration: half });
    await wait(this, this.animationSpeed);
    this.leavesEmitter.pause();
    this.flowersEmitter.pause();
  }

  /** Uncovers it. */
  async out(): Promise<void> {
    this.leavesEmitter?.resume();
    this.flowersEmitter?.resume();
    this.tweens.add({
      targets: this.backgroundFill,
      alpha: 0,
      duration: this.animationSpeed / 2,
      onComplete: () => this.backgroundFill?.destroy(),
    });
    await wait(this, this.animationSpeed);
  }

  private createVeil() {
    const { width, height } = this.scale;
    return this.add
      .graphics()
      .fillGradientStyle(...GREENS)
      .fillRect(0, 0, 1, 1)
      .setScale(width, height)
      .setAlpha(0);
  }

  /** The screen that comes may be larger. */
  override update() {
    this.backgroundFill?.setScale(this.scale.width, this.scale.height);
  }

  private createLeaves() {
    return this.add.particles(0, 0, ATLAS, this.leavesConfig);
  }

  private createFlowers() {
    return this.add.particles(0, 0, ATLAS, {
      ...this.leavesConfig,
      frame: Phaser.Utils.Array.GetRandom(FLOWERS),
      rotate: sway(-60),
      frequency: 25 / this.leavesCreatedEachFrame,
      maxParticles: this.numberOfFlowerParticles,
    });
  }

  /** Scattered, but evenly: pure chance would leave holes. */
  private get places(): Phaser.Types.GameObjects.Particles.RandomZoneSource {
    const { x, y, width, height } = this.shape;
    let nth = 1000 * Math.random();
    return {
      getRandomPoint(point) {
        nth++;
        point.x = x + width * ((nth * 0.7549 + 0.06 * Math.random()) % 1);
        point.y = y + height * ((nth * 0.5698 + 0.06 * Math.random()) % 1);
      },
    };
  }

  private get leavesConfig(): Phaser.Types.GameObjects.Particles.ParticleEmitterConfig {
    return {
      frame: LEAVES,
      emitZone: { type: 'random', source: this.places },
      gravityY: 150 * this.responsiveValue,
      rotate: sway(30),
      scale: { start: 0, end: this.responsiveValue, ease: thereAndBack },
      quantity: this.leavesCreatedEachFrame,
      frequency: 1,
      maxParticles: this.maxParticles,
      lifespan: 2 * this.animationSpeed - this.maxParticles / this.leavesCreatedEachFrame,
    };
  }
}
