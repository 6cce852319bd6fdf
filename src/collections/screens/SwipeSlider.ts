import Phaser from 'phaser';

type Pointer = Phaser.Input.Pointer;

/** Beyond an end the list follows the finger less and less, and never further than this. */
const STRETCH = 300;
const FLING = 10;

/** A column that is dragged up and down over the whole screen. It glides on, and comes back from beyond its ends. */
export class SwipeSlider extends Phaser.GameObjects.Container {
  readonly zone: Phaser.GameObjects.Zone;
  min_Y = 0;
  max_Y = 0;
  /** From the finger to the list, while it is dragged. */
  protected drag_Y?: number;
  private finger?: Pointer;

  constructor(scene: Phaser.Scene, x: number) {
    super(scene, x, 0);
    const { width, height } = scene.scale;
    this.zone = scene.add.zone(width / 2, height / 2, width, height).setInteractive({ draggable: true });
    scene.add.existing(this);
    const ofFinger = (handle: (pointer: Pointer) => void) => (pointer: Pointer) => {
      if (pointer === this.finger) handle.call(this, pointer);
    };
    this.zone.on('dragstart', (pointer: Pointer) => {
      if (this.finger?.isDown && this.finger !== pointer) return; // a second one
      this.finger = pointer;
      this.startDrag(pointer);
    });
    this.zone.on('drag', ofFinger(this.drag)).on('dragend', ofFinger(this.endDrag));
  }

  /** So far the list moves down, and so far up. */
  setEnds(down: number, up: number) {
    this.max_Y = down;
    this.min_Y = -up;
  }

  startDrag(pointer: Pointer) {
    this.scene.tweens.killTweensOf(this);
    this.drag_Y = pointer.y - this.y;
  }

  drag(pointer: Pointer) {
    if (this.drag_Y !== undefined) this.setY(this.stretch(pointer.y - this.drag_Y));
  }

  private stretch(y: number) {
    const end = Phaser.Math.Clamp(y, this.min_Y, this.max_Y);
    const beyond = Math.abs(y - end);
    return end + (Math.sign(y - end) * beyond) / (beyond / STRETCH + 1);
  }

  endDrag(pointer: Pointer) {
    this.drag_Y = undefined;
    const isBeyond = this.y > this.max_Y || this.y < this.min_Y;
    const speed = isBeyond ? 0 : pointer.velocity.y;
    const y = Phaser.Math.Clamp(this.y + FLING * speed, this.min_Y, this.max_Y);
    if (y === this.y) return;
    this.scene.tweens.add({ targets: this, y, duration: isBeyond ? 300 : 1500, ease: 'Back.easeOut' });
  }

  override destroy(fromScene?: boolean) {
    this.scene?.tweens.killTweensOf(this);
    this.zone.destroy();
    super.destroy(fromScene);
  }
}
