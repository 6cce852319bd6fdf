/*
 * Moves a content container along one axis behind a window, with an optional bar that shows how
 * far it has gone. The constructor builds the parts in a needed order: content and gesture first,
 * then the zone that feeds the gesture, the mask, and the thumb, which is measured from the zone
 * and the content. During a drag the content follows the pointer without limits; on release it may
 * be carried further and is kept between its ends. The record made at the start of a drag serves
 * the later steps of that drag.
 */
import Phaser from 'phaser';
import { tremblingOf } from '../../core/hubOf';
import { clipTo } from './clipTo';
import { DragGesture } from './DragGesture';

type Pointer = Phaser.Input.Pointer;
type Child = Phaser.GameObjects.GameObject & {
  x: number;
  y: number;
  width?: number;
  height?: number;
  visible: boolean;
  getBounds(): Phaser.Geom.Rectangle;
  /** Whether its owner showed it, while the scroller hides it. */
  wasVisible?: boolean;
};
interface Area {
  x?: number;
  y?: number;
  width: number;
  height: number;
}

export interface DragScrollerConfig {
  scene: Phaser.Scene;
  x?: number;
  y?: number;
  width?: number;
  height?: number;
  horizontal?: boolean;
  children?: Phaser.GameObjects.GameObject[];
  /** Where the player can drag, around its middle. */
  zone: Area;
  /** What shows, around its middle in the scene's coordinates. */
  mask?: Area & { bitmap?: boolean };
  thumb?: Partial<Area> & { color?: number; background?: number };
  /** Hides children outside the mask, which spares drawing them. */
  cull?: boolean;
}

/**
 * The longest time in ms from the start of a drag to its end that still counts as a quick swipe.
 */
const QUICK = 200;

/** A view through which content is dragged along one way. A drag that hardly moves is a click, told to the owner. */
export class DragScroller extends Phaser.GameObjects.Container {
  readonly Events = { CLICK: 'click' } as const;

  container!: Phaser.GameObjects.Container;
  zone!: Phaser.GameObjects.Zone;
  thumb?: Phaser.GameObjects.Image;
  thumbBackground?: Phaser.GameObjects.Image;
  horizontal = true;
  readonly cull: boolean;
  /** The content moves between `-max` and `min`. */
  minX = 0;
  minY = 0;
  maxX: number;
  maxY: number;
  minThumbX = 0;
  maxThumbX = 0;
  minThumbY = 0;
  maxThumbY = 0;

  private window?: Phaser.Geom.Rectangle;
  /**
   * Set only when a drag ends, so moves made from elsewhere do not show in `hasMore`.
   */
  private restingPlace = 0;
  /**
   * `x` and `y` are the grip on the content in the view's own units, while `pointerX` and
   * `pointerY` are screen pixels.
   */
  private start = { x: 0, y: 0, pointerX: 0, pointerY: 0, time: 0 };
  private gesture!: DragGesture;

  constructor(config: DragScrollerConfig) {
    super(config.scene, config.x ?? 0, config.y ?? 0);
    const { width = 0, height = 0 } = config;
    this.setSize(width, height);
    // Must be set before the content is added, which adds its size to these: a view of 400 with
    // 1000 of content gets 600.
    this.maxX = -width;
    this.maxY = -height;
    this.cull = config.cull ?? false;
    this.setHorizontal(config.horizontal);
    this.addContainer(config.children);
    this.addZone(config.zone);
    this.addMask(config.mask);
    this.addThumb(config.thumb);
    this.scene.add.existing(this);
  }

  setHorizontal(horizontal = true): this {
    this.horizontal = horizontal;
    return this;
  }

  /** Adds to the view itself, or to the content, which then grows by the children's size. */
  override add(child?: Phaser.GameObjects.GameObject | Phaser.GameObjects.GameObject[], isContent = false): this {
    if (!child) return this;
    if (!isContent) return super.add(child);
    const children = [child].flat() as Child[];
    // Sizes are summed along both axes whatever the direction, and gaps between the children are
    // not counted.
    const width = children.reduce((sum, one) => sum + (one.width ?? 0), 0);
    const height = children.reduce((sum, one) => sum + (one.height ?? 0), 0);
    this.container.add(children);
    this.container.setSize(this.container.width + width, this.container.height + height);
    this.updateMinMax(0, 0, width, height);
    return this;
  }

  addContainer(children?: Phaser.GameObjects.GameObject[]): void {
    this.container = this.scene.add.container();
    this.gesture = new DragGesture(this.container);
    this.add(this.container);
    this.add(children, true);
  }

  /** For owners whose content changes its size. */
  updateMinMax(minX: number, minY: number, maxX: number, maxY: number): void {
    // The arguments are differences added to the limits, not new limits.
    this.minX += minX;
    this.minY += minY;
    this.maxX += maxX;
    this.maxY += maxY;
  }

  addZone({ x = 0, y = 0, width, height }: Area): void {
    this.zone = this.scene.add.zone(x, y, width, height).setInteractive({ draggable: true });
    this.gesture.listen(this.zone, this, { start: this.onDragStart, drag: this.onDrag, end: this.onDragEnd });
    this.add(this.zone);
  }

  addMask(mask?: Area): void {
    if (!mask) return;
    const { x = 0, y = 0, width, height } = mask;
    // The area is given by its middle but the rectangle by its corner: 400 wide around 600 starts
    // at 400. Culling needs this rectangle too, so without a mask no child is hidden.
    this.window = new Phaser.Geom.Rectangle(x - width / 2, y - height / 2, width, height);
    clipTo(this, this.window);
  }

  addThumb(thumb: DragScrollerConfig['thumb']): void {
    if (!thumb) return;
    const { horizontal, zone, container } = this;
    // The thumb takes the share of the view that the view takes of the content: 400 of 1000 gives
    // 400 * 400 / 1000 = 160.
    const width = thumb.width ?? (horizontal ? this.width ** 2 / container.width : 10);
    const height = thumb.height ?? (horizontal ? 10 : this.height ** 2 / container.height);
    const [right, top, bottom] = [zone.x + zone.width / 2, zone.y - zone.height / 2, zone.y + zone.height / 2];
    const x = right - width;
    const y = top + height / 2;
    if (thumb.background !== undefined) {
      const size = horizontal ? ([2 * zone.width, height] as const) : ([width, 2 * zone.height] as const);
      this.thumbBackground = this.addBar(x, y, ...size, thumb.background);
    }
    this.thumb = this.addBar(thumb.x ?? x, thumb.y ?? y, width, height, thumb.color ?? 0);
    this.minThumbX = right - width;
    this.maxThumbX = zone.x - zone.width / 2 + width / 2;
    this.minThumbY = top + height / 2;
    this.maxThumbY = bottom - height;
  }

  onDragStart(pointer: Pointer): void {
    const { x, y } = this.inOwnUnits(pointer);
    const { container, scene } = this;
    // Keeps the distance from the content to the pointer, so the content does not jump when it is
    // grabbed in another place.
    const grip = { x: x - container.x, y: y - container.y };
    this.start = { ...grip, pointerX: pointer.x, pointerY: pointer.y, time: scene.time.now };
  }

  onDrag(pointer: Pointer): void {
    const { x, y } = this.proposedPlace(pointer);
    this.setThumbPosition(x, y);
    this.container.setPosition(x, y);
    if (this.cull) this.cullGameObjects();
  }

  onDragEnd(pointer: Pointer): void {
    const moved = this.horizontal ? pointer.x - this.start.pointerX : pointer.y - this.start.pointerY;
    // The click is judged in screen pixels, before the distance is turned into the view's units
    // for `letGo`.
    if (Math.abs(moved) < tremblingOf(this.scene)) this.emit(this.Events.CLICK, pointer);
    if (this.scene) this.letGo(moved / this.worldScale); // the click may have closed it
  }

  /** More can be dragged into view, when the content has come to rest. */
  get hasMore(): boolean {
    // The last unit counts as the end: with a limit of 600, resting at -600 gives false and at
    // -500 true.
    return this.restingPlace > 1 - (this.horizontal ? this.maxX : this.maxY);
  }

  /** Hides what the view doesn't show, and brings back what its owner had not hidden. */
  cullGameObjects(children = this.container.list as Child[]): void {
    if (!this.window) return;
    for (const child of children) {
      // The owner's choice is noted only once while the child is out of view; noting it again
      // would store the scroller's own `false`, and the child would never come back.
      child.wasVisible ??= child.visible;
      const isInView = Phaser.Geom.Intersects.RectangleToRectangle(child.getBounds(), this.window);
      child.visible = isInView && child.wasVisible;
      if (isInView) child.wasVisible = undefined;
    }
  }

  setThumbPosition(x: number, y: number): void {
    const { thumb, horizontal, maxX, maxY } = this;
    if (!thumb) return;
    const [way, length] = horizontal ? [x, maxX] : [y, maxY];
    // Content no longer than the view leaves a length of zero or less, which must not be divided
    // by. At -300 of 600 the part is 0.5, and past the ends it stays at 0 or 1.
    const part = length > 0 ? Phaser.Math.Clamp(-way / length, 0, 1) : 0;
    if (horizontal) thumb.x = this.minThumbX + (this.maxThumbX - this.minThumbX + thumb.displayWidth / 2) * part;
    else thumb.y = this.minThumbY + (this.maxThumbY - this.minThumbY + thumb.displayHeight / 2) * part;
  }

  /** A quick swipe carries the content the same way again. */
  private letGo(moved: number) {
    const { horizontal, width, height, start, gesture } = this;
    // Both conditions must hold: a view 400 high needs at least 80 units within the time limit.
    const isFlung = this.scene.time.now - start.time <= QUICK && Math.abs(moved) >= 0.2 * (horizontal ? width : height);
    const [min, max] = horizontal ? [this.minX, this.maxX] : [this.minY, this.maxY];
    // The content also moves after the finger has left, when `onDrag` no longer runs to cull it.
    const onUpdate = () => this.cull && this.cullGameObjects();
    const spring = { ease: 'Quad.easeInOut', duration: 200, onUpdate };
    const way = isFlung ? moved : 0;
    const glide = { ...spring, ease: 'Expo.easeOut' };
    // For content shorter than the view `-max` is positive, so the lower end is held at 0 and the
    // content returns to its start.
    this.restingPlace = gesture.letGo(horizontal ? 'x' : 'y', [Math.min(0, -max), min], spring, way, glide);
  }

  private proposedPlace(pointer: Pointer) {
    const { x, y } = this.inOwnUnits(pointer);
    return this.horizontal ? { x: x - this.start.x, y: 0 } : { x: 0, y: y - this.start.y };
  }

  private addBar(x: number, y: number, width: number, height: number, tint: number) {
    const bar = this.scene.add.image(x, y, '__WHITE').setDisplaySize(width, height).setTint(tint);
    this.add(bar);
    return bar;
  }

  /**
   * The horizontal scale serves both axes, so the view has to be scaled alike in both.
   */
  private get worldScale(): number {
    return this.getWorldTransformMatrix().scaleX;
  }

  /** The content stays under the finger, whatever the scale of the screen. */
  private inOwnUnits({ x, y }: Pointer) {
    // The view's own position is left out, which does no harm because only differences between two
    // such points are used.
    return { x: x / this.worldScale, y: y / this.worldScale };
  }
}
