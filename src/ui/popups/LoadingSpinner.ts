import Phaser from 'phaser';

export interface LoadingSpinnerConfig {
  /** Of the ring. */
  radius?: number;
  bars?: number;
  color?: number;
  /** Width of a rectangle, radius of a circle. */
  bar_width?: number;
  /** How long a lit bar fades, in ms. */
  speed?: number;
  /** Between two bars lighting up, in ms. */
  delay?: number;
  bar_type?: 'circle' | 'rectangle';
  /** Of a bar at rest. */
  bar_alpha?: number;
}

const defaults = {
  radius: 80,
  bars: 9,
  color: 0xffffff,
  bar_width: 10,
  speed: 400,
  delay: 80,
  bar_type: 'circle',
  bar_alpha: 0.4,
} satisfies LoadingSpinnerConfig;

/** A ring of dots that light up one after the other: the game is waiting for something. */
export class LoadingSpinner extends Phaser.GameObjects.Container {
  timer?: Phaser.Time.TimerEvent;
  private readonly config: Required<LoadingSpinnerConfig>;

  constructor(scene: Phaser.Scene, x: number, y: number, config: LoadingSpinnerConfig = {}) {
    super(scene, x, y);
    this.config = { ...defaults, ...config };
  }

  draw(): void {
    const { radius, bars, bar_alpha } = this.config;
    const length = radius / 2;
    for (let i = 0; i < bars; i++) {
      const angle = -90 + (i * 360) / bars; // from the left, clockwise
      const place = new Phaser.Math.Vector2(0, length / 2 - radius).rotate(Phaser.Math.DegToRad(angle));
      this.add(this.makeBar(length).setPosition(place.x, place.y).setAngle(angle).setAlpha(bar_alpha));
    }
    this.scene.add.existing(this);
  }

  start(): void {
    const { speed, delay, bar_alpha } = this.config;
    let next = 0;
    const light = () => {
      const bar = this.list[next++ % this.list.length] as Phaser.GameObjects.Shape;
      this.scene.tweens.add({ targets: bar.setAlpha(1), alpha: bar_alpha, duration: speed });
    };
    this.timer = this.scene.time.addEvent({ delay, loop: true, callback: light });
  }

  stop(): void {
    this.timer?.remove(); // destroyed, it would tick on
    this.timer = undefined;
  }

  override destroy(fromScene?: boolean): void {
    this.stop();
    if (this.scene) this.scene.tweens.killTweensOf(this.list);
    super.destroy(fromScene);
  }

  private makeBar(length: number): Phaser.GameObjects.Shape {
    const { bar_type, bar_width, color } = this.config;
    if (bar_type === 'rectangle') return new Phaser.GameObjects.Rectangle(this.scene, 0, 0, bar_width, length, color);
    return new Phaser.GameObjects.Arc(this.scene, 0, 0, bar_width, 0, 360, false, color);
  }
}
