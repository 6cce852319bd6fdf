import Phaser from 'phaser';

/** After so many ms, half of the way to its new end is left. */
const HALF_TIME = 25;

/** The coloured band round the letters under the finger. */
export class WordCapsule extends Phaser.GameObjects.Graphics {
  private aim = { length: 0, rotation: 0 };
  private band = -1;

  constructor(
    scene: Phaser.Scene,
    x: number,
    y: number,
    readonly colour: number,
    private readonly radius: number,
  ) {
    super(scene, { x, y });
    scene.add.existing(this);
    this.reach(0, 0);
    this.draw(0);
  }

  reach(length: number, rotation: number) {
    this.aim = { length, rotation };
  }

  /** Once a frame: it stretches and swings to where it should be. */
  glide(delta: number) {
    const { length, rotation } = this.aim;
    const share = 1 - 0.5 ** (delta / HALF_TIME);
    this.rotation += share * Phaser.Math.Angle.Wrap(rotation - this.rotation);
    const rest = length - this.band;
    this.draw(Math.abs(rest) < 1 ? length : this.band + share * rest);
  }

  /** Swells and fades when the word was right, folds up when it wasn't. */
  release(matched: boolean) {
    const { length, rotation } = this.aim;
    this.setRotation(rotation).draw(length);
    const onComplete = () => this.destroy();
    this.scene.tweens.chain({
      targets: this,
      tweens: [
        { scaleY: matched ? 1.5 : 1.2, duration: matched ? 200 : 80, ease: 'Sine.Out' },
        { scaleY: matched ? 2 : 0, alpha: 0, duration: matched ? 220 : 160, ease: 'Sine.In', onComplete },
      ],
    });
  }

  private draw(length: number): this {
    if (length === this.band) return this;
    this.band = length;
    const { radius: r } = this;
    this.clear().fillStyle(this.colour);
    return this.fillRoundedRect(-r, -r, length + 2 * r, 2 * r, r);
  }
}
