import Phaser from 'phaser';
import { SoundEffects } from '../../core/sound/SoundEffects';
import { animate } from '../../engine/animate';
import { ColourNode } from '../../engine/ColourNode';
import { CreatureObject } from '../../engine/figures/CreatureObject';
import { TintPipeline } from '../../engine/TintPipeline';
import type { Tooltip } from '../../ui/tooltips/Tooltip';
import type { GrowPoint } from '../pots/GrowPoint';
import { explainElement } from './explainElement';

const Direction = { NORMAL: -1, REVERSE: 1 } as const;

const KEY = 'creature_caterpillar';
const SIZE = 0.15;
const BLUSH = { name: 'caterpillar_tint', tint: 0xff3333 };
const STEP = 10;

/** Creeps to and fro on a pot, until somebody taps there. */
export class Caterpillar extends CreatureObject {
  static readonly Direction = Direction;

  growPoint?: GrowPoint;
  direction: number = Phaser.Math.RND.pick([Direction.NORMAL, Direction.REVERSE]);
  private isRed = false;
  private tooltip?: Tooltip;
  private walk?: Phaser.Tweens.Tween;
  private readonly blinking: Phaser.Time.TimerEvent;

  constructor(config: { scene: Phaser.Scene; x: number; y: number }) {
    super({ ...config, texture: KEY, speed: 0.02 + 0.03 * Math.random(), scaleX: -SIZE, scaleY: SIZE });
    this.scaleX *= this.direction;
    this.wander();
    const delay = 1000 + 1000 * Math.random();
    this.blinking = this.scene.time.addEvent({ delay, loop: true, callback: () => this.blink() });
  }

  override getBounds<Output extends Phaser.Geom.Rectangle>(output?: Output): Output {
    const bounds = output ?? (new Phaser.Geom.Rectangle() as Output);
    return bounds.setTo(this.x, this.y, 50, 25) as Output;
  }

  private wander() {
    if (!this.scene) return;
    this.direction *= -1;
    this.scaleX *= -1;
    const x = this.x + STEP * this.direction;
    const duration = 5000 + 2500 * Math.random();
    this.walk = this.scene.tweens.add({ targets: this, x, duration, onComplete: () => this.wander() });
  }

  private blink() {
    if (this.isRed) ColourNode.reset(this);
    else TintPipeline.create({ item: this, ...BLUSH });
    this.isRed = !this.isRed;
  }

  showTooltip(delay: number) {
    this.tooltip ??= explainElement(this, 'caterpillarTooltipShown', 'flowerTendWalkthrough2', delay);
  }

  /** It runs as fast as it can. Ends when it is gone. */
  async clean() {
    const { scene, x, direction } = this;
    void this.tooltip?.hideAndDestroy();
    SoundEffects.catterpillarCleaning(scene);
    this.walk?.stop();
    this.speed = 0.5;
    await animate(scene, { targets: this, x: x + 1500 * direction, alpha: 0, duration: 1500, ease: 'Quad.easeIn' });
    this.destroy();
  }

  override destroy(fromScene?: boolean) {
    this.blinking.remove();
    super.destroy(fromScene);
  }
}
