import Phaser from 'phaser';
import { hubOf } from '../../core/hubOf';
import { animate } from '../../engine/animate';
import { drawLasting } from '../../engine/drawLasting';
import { findPicture } from '../../ui/findPicture';
import { FontFamily } from '../../ui/texts/FontFamily';
import { VerdaText } from '../../ui/texts/VerdaText';
import type { WheelSegment } from './wheelRules';

const COLOURS = [
  0xff6060, 0xff3dfa, 0xd43dff, 0x6e3dff, 0x3d89ff, 0x3dfaff, 0x25f0ac, 0x25f03a, 0xf6b425, 0xf68625, 0xfac253,
  0xf8ec3a, 0x8be917, 0x01c166, 0x20bbfb, 0x3a71ef, 0xc029ff, 0xff5acb, 0xff6732, 0x8be917,
];
const POINTER_ANGLE = -3;
/** It turns this part of a segment too far and swings back. */
const OVERSHOOT = 0.4;
const SETTLE = 500;
const SHINE = 0xffe08a;
const PULSE = 220;

type Upright = Phaser.GameObjects.GameObject & { angle: number };

/** The wheel of fortune that comes out of the windmill. Its prizes and its pointer stay upright while it turns. */
export class Windmill extends Phaser.GameObjects.Container {
  private readonly cells: Phaser.Textures.DynamicTexture;
  private readonly upright: Upright[] = [];
  private readonly pointer: Phaser.GameObjects.Image;
  private turning?: Phaser.Tweens.Tween;

  /** `radius` is that of the petals' tips. */
  constructor(
    scene: Phaser.Scene,
    private readonly segments: readonly WheelSegment[],
    private readonly radius: number,
  ) {
    super(scene, scene.scale.width / 2, scene.scale.height / 2);
    scene.add.existing(this);
    const size = 2 * radius;
    this.cells = hubOf(scene).dynamicTextureManager.requestTexture(size, size);
    drawLasting(scene, this, () => this.drawCells());
    this.add(scene.add.image(0, 0, this.cells));
    for (const [i, segment] of segments.entries()) this.addPrize(segment, i * this.step);
    this.pointer = this.picture('weel_pointer_qb')
      .setOrigin(0.38, 0.5)
      .setScale(radius / 430);
    this.add([...this.upright, this.pointer]);
    this.turnTo(0);
  }

  private get step() {
    return 360 / this.segments.length;
  }

  private petalAngle(index: number) {
    return index * this.step + 90;
  }

  /** All petals become one picture. */
  private drawCells() {
    const { radius, cells } = this;
    const petals = this.segments.map((_, i) => this.petal(COLOURS[i] ?? 0xffffff).setAngle(this.petalAngle(i)));
    const wheel = this.scene.make.container({ x: radius, y: radius }, false).add(petals);
    cells.clear().draw(wheel).render();
    wheel.destroy();
  }

  private petal(colour: number) {
    const { radius } = this;
    const [width, length] = [radius / 2.5, radius / 1.3];
    const stretch = (name: string, y = 0) => this.picture(name).setOrigin(0.5, 1).setY(y).setDisplaySize(width, length);
    const foot = -0.22 * radius;
    return this.scene.make
      .container({}, false)
      .add([
        stretch('wheel_cell_holder'),
        stretch('wheel_cell', foot).setTint(colour),
        stretch('wheel_overlay_contrast', foot).setAlpha(1, 1, 0, 0),
        stretch('wheel_overlay_shadow', foot).setAlpha(0, 0, 0.7, 0.7),
      ]);
  }

  private addPrize({ texture, value }: WheelSegment, angle: number) {
    const { scene, radius } = this;
    const place = (distance: number) =>
      new Phaser.Math.Vector2(distance * radius, 0).rotate(Phaser.Math.DegToRad(angle));
    const [iconAt, numberAt] = [place(0.77), place(0.5)];
    const icon = this.picture(texture).setPosition(iconAt.x, iconAt.y);
    icon.setScale((40 * radius) / Phaser.Math.Clamp(15 * this.segments.length, 170, 250) / icon.width);
    const style = { fontFamily: FontFamily.DEFAULT, fontSize: `${radius / 10}px`, color: '#ffffff' };
    const number = new VerdaText(scene, numberAt.x, numberAt.y, `${value}`, style).setShadow(1, 3, '#000000');
    this.upright.push(icon, number);
  }

  /** Turns until that segment stands at the pointer. */
  async spinTo(index: number, onStep: (frames: number) => void): Promise<void> {
    const rounds = Phaser.Math.Between(1, 2);
    const end = 360 * rounds + (this.segments.length - index) * this.step;
    const far = end + OVERSHOOT * this.step;
    await this.turn(0, far, rounds * Phaser.Math.Between(1600, 1800), onStep);
    await this.turn(far, end, SETTLE);
  }

  /** The petal that has won flashes, and its prize swells. */
  async celebrate(index: number): Promise<void> {
    const flash = this.petal(SHINE).setAngle(this.petalAngle(index)).setAlpha(0);
    for (const layer of flash.list as Phaser.GameObjects.Image[]) layer.setBlendMode(Phaser.BlendModes.ADD);
    this.addAt(flash, 1); // over the petals, under the prizes
    const prize = this.upright.slice(2 * index, 2 * index + 2);
    const pulse = { duration: PULSE, ease: 'Sine.easeInOut', yoyo: true, repeat: 1 };
    this.scene.tweens.add({ targets: prize, scale: '*=1.25', ...pulse });
    await animate(this, { targets: flash, alpha: 0.45, ...pulse });
    flash.destroy();
  }

  private turn(from: number, to: number, duration: number, onStep?: (frames: number) => void): Promise<void> {
    let [frames, passed] = [0, 0];
    return new Promise(resolve => {
      this.turning = this.scene.tweens.addCounter({
        from,
        to,
        duration,
        ease: 'Cubic.easeInOut',
        onUpdate: tween => {
          const angle = tween.getValue() ?? to;
          this.turnTo(angle);
          frames++;
          const steps = Math.floor(angle / this.step);
          if (steps === passed || frames < 3) return;
          onStep?.(frames);
          [frames, passed] = [0, steps];
        },
        onComplete: () => resolve(),
      });
    });
  }

  private turnTo(angle: number) {
    this.setAngle(angle);
    for (const one of this.upright) one.angle = -angle;
    this.pointer.setAngle(POINTER_ANGLE - angle);
  }

  override destroy(fromScene?: boolean) {
    if (!this.scene) return;
    this.turning?.stop();
    const pool = hubOf(this.scene).dynamicTextureManager;
    super.destroy(fromScene);
    pool.releaseTexture(this.cells);
  }

  private picture(key: string) {
    return this.scene.make.image({}, false).setTexture(...findPicture(this.scene, key));
  }
}
