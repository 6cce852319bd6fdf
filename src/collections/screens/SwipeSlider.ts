import Phaser from 'phaser';
import { tremblingOf } from '../../core/hubOf';
import { DragGesture } from '../../ui/lists/DragGesture';

type Pointer = Phaser.Input.Pointer;
type Child = Phaser.GameObjects.GameObject & { x: number; y: number };

export interface SwipeSliderConfig {
  scene: Phaser.Scene;
  x?: number;
  y?: number;
  children?: Phaser.GameObjects.GameObject[];
  visible?: boolean;
  /** The child that may come down, or to the right, as far as to the edge where the list began. */
  start_index?: number;
  /** How many before the last one may go up, or to the left, as far as to that edge. */
  end_index?: number;
  /** Of the screen's width, for so many the finger and the list go the same way. */
  scale_pixels?: number;
  direction?: 'vertical' | 'horizontal';
  create_zone?: boolean;
  zone_width?: number;
  zone_height?: number;
  zone_x_pos?: number;
  zone_y_pos?: number;
  mask?: Phaser.GameObjects.GameObject;
}

const AXES = {
  vertical: { along: 'y', least: 'min_Y', most: 'max_Y' },
  horizontal: { along: 'x', least: 'min_X', most: 'max_X' },
} as const;

/** Beyond an end the list follows the finger less and less, and never further than this. */
const STRETCH = 300;
const FLING = 10;
const ENTRANCE = 50;
const GLIDE = { duration: 1500, ease: 'Back.easeOut' };
const SPRING = { duration: 300, ease: 'Back.easeOut' };

/** A list that is dragged. It glides on after a quick finger, and comes back from beyond its ends. */
export class SwipeSlider extends Phaser.GameObjects.Container {
  readonly zone?: Phaser.GameObjects.Zone;
  readonly direction: 'vertical' | 'horizontal';
  start_index: number;
  end_index: number;
  min_X = 0;
  max_X = 0;
  min_Y = 0;
  max_Y = 0;
  /** From the finger to the list, while it is dragged. */
  drag_X?: number;
  drag_Y?: number;
  swipe_direction?: 'up' | 'down' | 'left' | 'right';
  /** How far the finger goes while the list goes 1. */
  scale_factor: number;
  private readonly gesture = new DragGesture(this);

  constructor({ scene, x = 0, y = 0, children, ...config }: SwipeSliderConfig) {
    super(scene, x, y, children);
    scene.add.existing(this);
    const { direction = 'vertical', start_index = 0, end_index = 2, scale_pixels = 1080 } = config;
    this.direction = direction;
    this.start_index = start_index;
    this.end_index = end_index;
    this.scale_factor = direction === 'vertical' ? scene.scale.width / scale_pixels : 1;
    if (config.create_zone ?? true) this.zone = this.createZone(config);
    if (config.mask) this.enableFilters().filters?.external.addMask(config.mask);
    this.visible = config.visible ?? true;
    this.updateMinAndMaxValues();
  }

  private createZone(config: Omit<SwipeSliderConfig, 'scene'>) {
    const { width, height } = this.scene.scale;
    const { zone_x_pos = width / 2, zone_y_pos = height / 2, zone_width = width, zone_height = height } = config;
    const zone = this.scene.add
      .zone(zone_x_pos, zone_y_pos, zone_width, zone_height)
      .setInteractive({ draggable: true });
    this.gesture.listen(zone, this, { start: this.startDrag, drag: this.drag, end: this.endDrag });
    return zone;
  }

  // ---- how far it goes ----

  updateMinAndMaxValues(extraMax = 0, extraMin = 0) {
    const { x, y, scaleX, scaleY, start_index, end_index, zone } = this;
    const first = this.childAt(start_index);
    const last = this.childAt(this.list.length - 1 - end_index);
    this.max_X = x + first.x * scaleX + extraMax;
    this.max_Y = y + first.y * scaleY + extraMax;
    this.min_X = Math.min(this.max_X, x - last.x * scaleX - extraMin);
    this.min_Y = Math.min(this.max_Y, y - last.y * scaleY - extraMin);
    if (zone) this.scene.children.moveBelow(zone, this as Phaser.GameObjects.GameObject);
  }

  private childAt(index: number): { x: number; y: number } {
    const children = this.list as Child[];
    return children[Phaser.Math.Clamp(index, 0, children.length - 1)] ?? { x: 0, y: 0 };
  }

  addExtraMaxValue(x = 0, y = 0) {
    this.addExtraXMaxValue(x);
    this.addExtraYMaxValue(y);
  }

  addExtraXMaxValue(x = 0) {
    this.max_X += x;
  }

  addExtraYMaxValue(y = 0) {
    this.max_Y += y;
  }

  // ---- being dragged ----

  startDrag(pointer: Pointer) {
    if (!this.visible) return;
    this.rest();
    this.drag_X = pointer.x / this.scale_factor - this.x;
    this.drag_Y = pointer.y / this.scale_factor - this.y;
  }

  drag(pointer: Pointer) {
    const { drag_X, drag_Y, scale_factor, visible } = this;
    if (!visible || drag_X === undefined || drag_Y === undefined) return;
    if (this.direction === 'vertical') this.dragY(Math.floor(pointer.y / scale_factor - drag_Y));
    else this.dragX(Math.floor(pointer.x / scale_factor - drag_X));
  }

  dragX(x: number) {
    this.setX(stretch(x, this.min_X, this.max_X));
  }

  dragY(y: number) {
    this.setY(stretch(y, this.min_Y, this.max_Y));
  }

  override setX(x = 0): this {
    if (x !== this.x) this.swipe_direction = x < this.x ? 'left' : 'right';
    return super.setX(x);
  }

  override setY(y = 0): this {
    if (y !== this.y) this.swipe_direction = y < this.y ? 'up' : 'down';
    return super.setY(y);
  }

  endDrag(pointer: Pointer) {
    if (!this.visible) return;
    const { along, least, most } = AXES[this.direction];
    const way = along === 'y' ? FLING * speedOf(pointer, tremblingOf(this.scene)) : pointer.x - pointer.downX;
    const isFlung = this.swipe_direction !== undefined;
    this.letGo();
    this.gesture.letGo(along, [this[least], this[most]], SPRING, isFlung ? way : 0, GLIDE);
  }

  protected letGo() {
    this.drag_X = this.drag_Y = this.swipe_direction = undefined;
  }

  protected rest() {
    this.scene?.tweens.killTweensOf(this);
  }

  // ---- coming and going ----

  /** It slides into its place. */
  override setVisible(visible: boolean): this {
    const { along } = AXES[this.direction];
    const place = this[along];
    if (visible) {
      this[along] -= ENTRANCE;
      this.scene.tweens.add({ targets: this, [along]: place, duration: 300, ease: 'Back.easeOut' });
    }
    return super.setVisible(visible);
  }

  override destroy(fromScene?: boolean) {
    this.rest();
    this.zone?.destroy();
    super.destroy(fromScene);
  }
}

/** The engine counts the way from the finger's last touch as well, which makes throws of taps. */
function speedOf({ y, downY, velocity }: Pointer, trembling: number) {
  const moved = Math.abs(y - downY);
  return moved < trembling ? 0 : Phaser.Math.Clamp(velocity.y, -moved, moved);
}

function stretch(place: number, from: number, to: number) {
  const end = Phaser.Math.Clamp(place, from, to);
  const beyond = Math.abs(place - end);
  return end + (Math.sign(place - end) * beyond) / (beyond / STRETCH + 1);
}
