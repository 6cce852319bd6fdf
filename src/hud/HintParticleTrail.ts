import Phaser from 'phaser';
import { Burst, type BurstLook } from '../engine/Burst';
import { LIGHT } from '../engine/lightTint';
import { GLOW_MOTES } from '../engine/particleLooks';
import { findPicture } from '../ui/findPicture';
import { SpritesheetKey } from '../ui/SpritesheetKey';

type Point = Phaser.Types.Math.Vector2Like;

const FLIGHT = 1600;
const FLASH = 700;
const FADE = 2000;
const MOTES = 550;
const LIFESPAN = [400, 1400] as const;
/** How high the comet rises before it turns to its item. */
const RISE = 150;
const easeFlight = Phaser.Math.Easing.Cubic.Out;

/** The comet that leaves a hint's button and leads the player's eye to an item. */
export class HintParticleTrail {
  private readonly curve: Phaser.Curves.Spline;
  /** 1 on a screen of 1920 × 1080. */
  private readonly scaleModifier: number;

  constructor(
    private readonly scene: Phaser.Scene,
    private readonly from: Point,
    to: Point,
  ) {
    const { width, height } = scene.scale;
    this.scaleModifier = (width / 1920 + height / 1080) / 2;
    const way = { x: to.x - from.x, y: to.y - from.y };
    const rise = from.y < height / 3 ? RISE : -RISE;
    this.curve = new Phaser.Curves.Spline([0, 0, way.x / 3, rise, way.x / 1.5, way.y / 1.5, way.x, way.y]);
  }

  /** Ends when the comet has reached its item. Its sparks and its light fade by themselves. */
  async fly(): Promise<void> {
    const { scene, scaleModifier: k } = this;
    new Burst(scene, SpritesheetKey.PARTICLES, this.motes, this.from, MOTES);
    const flash = this.addLight(12 * k, 0x885522).setAlpha(0.6);
    const glow = this.addLight(6 * k, 0x774411);
    scene.tweens.add({
      targets: flash,
      alpha: 0,
      duration: FLASH,
      ease: 'Expo.easeOut',
      onComplete: () => flash.destroy(),
    });
    await this.lead([flash, glow]);
    scene.tweens.add({ targets: glow, alpha: 0, scale: 0, duration: FADE, onComplete: () => glow.destroy() });
  }

  private addLight(scale: number, tint: number) {
    const { scene, from } = this;
    const light = scene.add.image(from.x, from.y, ...findPicture(scene, 'glow_light'));
    return light.setScale(scale).setTint(tint).setTintMode(LIGHT);
  }

  private lead(lights: Phaser.GameObjects.Image[]): Promise<void> {
    const { scene, from, curve } = this;
    const point = new Phaser.Math.Vector2();
    return new Promise(resolve => {
      scene.tweens.addCounter({
        duration: FLIGHT,
        onUpdate: ({ progress }) => {
          curve.getPoint(easeFlight(progress), point);
          for (const light of lights) light.setPosition(from.x + point.x, from.y + point.y);
        },
        onComplete: () => resolve(),
      });
    });
  }

  /** The whole way is known from the start, and so is where each mote falls off the comet, which grows as it flies. */
  private get motes(): BurstLook {
    const { curve, scaleModifier: k } = this;
    const point = new Phaser.Math.Vector2();
    return {
      frames: GLOW_MOTES,
      lifespan: LIFESPAN,
      duration: FLIGHT + LIFESPAN[1],
      start: index => {
        const share = Math.random();
        const time = index % 2 ? share : 1 - Math.cbrt(1 - share); // evenly in time, and evenly along the way
        const radius = (8 + 45 * time * time) * k * Math.random();
        const angle = Phaser.Math.TAU * Math.random();
        curve.getPoint(easeFlight(time), point);
        return {
          x: point.x + radius * Math.cos(angle),
          y: point.y + radius * Math.sin(angle),
          delay: time * FLIGHT,
        };
      },
      velocity: () => ({ x: Phaser.Math.FloatBetween(-40, 40) * k, y: Phaser.Math.FloatBetween(-40, 40) * k }),
      down: () => ({ x: 0, y: 1 }),
      gravity: 60 * k,
      scale: life => 0.75 * (1 - 0.7 * life) * k,
      alpha: life => 1 - life * life * life,
      tint: cool,
      tintMode: LIGHT,
    };
  }
}

/** From white over gold to the last red of an ember. */
function cool(life: number): number {
  const red = 255 - 130 * life;
  const green = Math.max(30, 240 - 300 * life);
  const blue = Math.max(10, 200 - 900 * life);
  return (red << 16) | (green << 8) | blue;
}
