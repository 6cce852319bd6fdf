import Phaser from 'phaser';
import { clipTo } from './clipTo';
import { DragGesture, type Motion } from './DragGesture';

type Pointer = Phaser.Input.Pointer;
type Card = Phaser.GameObjects.GameObject &
  Phaser.GameObjects.Components.Transform & {
    width: number;
    displayWidth: number;
    getBounds(): Phaser.Geom.Rectangle;
    background?: Phaser.GameObjects.Image & { isCropped?: boolean };
  };
type Cards = Phaser.GameObjects.GameObject | readonly Cards[];

export interface SlidingContainerConfig {
  scene: Phaser.Scene;
  x?: number;
  y?: number;
  children?: Phaser.GameObjects.GameObject[];
  orientation: number;
  /** A picture through whose visible pixels the list shows. */
  maskTextureKey?: string;
  xPadding?: number;
  maskWidth?: number;
  maskHeight?: number;
  shouldSkipCreatingMask?: boolean;
  /** Cuts the cards at the edges one by one. Each needs a `background`. */
  shouldCropRatherThanMask?: boolean;
  shouldSnapToCenterPosition?: boolean;
  inputOffsetX?: number;
  /** All that the cards take up, margins included: the list then stops at the edges of the screen, not with a card in the middle. */
  contentLength?: number;
  shouldSlideFromOutside?: boolean;
}

const Orientation = { VERTICAL: 0, HORIZONTAL: 1 } as const;

const AXES = [
  { along: 'y', length: 'height', design: 1080 },
  { along: 'x', length: 'width', design: 1920 },
] as const;

const TAG = '[Sliding Container] - ';
/** The engine's own listeners on an object: without them it would not leave its parent. */
const ENGINE_EVENTS = ['addedtoscene', 'removedfromscene', 'destroy'];
/** A finger that rested so long lets go of a list that stands still. */
const REST = 100;

/** A row or column of cards to drag. It glides on, springs back from its ends and may settle on a card. */
export class SlidingContainer extends Phaser.GameObjects.Container {
  static readonly Orientation = Orientation;
  static readonly Direction = { UP: 0, DOWN: 1, LEFT: 2, RIGHT: 3, IDLE: 4 } as const;

  /** The part of the screen in which drags count. */
  readonly collisionRect = new Phaser.Geom.Rectangle();
  private readonly axis: (typeof AXES)[number];
  private isCropping: boolean;
  private cropWidth = 0;
  private positionWasSet = false;
  /** The size of the list, until a card comes or goes. */
  private extent?: { width: number; height: number };
  /** Its places at the end and at the start of the list. */
  private ends: readonly [number, number] = [0, 0];
  private readonly gesture = new DragGesture(this);
  private dragStart = { x: 0, y: 0 };
  private step = { length: 0, time: 0 };

  static {
    // The engine's types name them as plain members, which a class may not override with accessors.
    for (const side of ['width', 'height'] as const)
      Object.defineProperty(SlidingContainer.prototype, side, {
        get(this: SlidingContainer) {
          this.extent ??= this.measure();
          return this.extent[side];
        },
      });
  }

  constructor(readonly config: SlidingContainerConfig) {
    super(config.scene, config.x ?? 0, config.y ?? 0);
    const axis = AXES[config.orientation];
    if (!axis)
      throw new Error('slider needs to have orientation set so to know how to order the items, try "HORIZONTAL"');
    this.axis = axis;
    this.isCropping = config.shouldCropRatherThanMask ?? false;
    this.createWindow();
    if (config.children) this.add(config.children);
  }

  override add(child: Cards): this {
    super.add([child].flat(9) as Phaser.GameObjects.GameObject[]);
    return this.refresh();
  }

  override remove(child: Cards, destroyChild?: boolean): this {
    super.remove([child].flat(9) as Phaser.GameObjects.GameObject[], destroyChild);
    return this.refresh();
  }

  /** Moves the list from code. */
  tweenToPosition(x = this.x, y = this.y): void {
    this.gesture.travel({ x, y }, this.motion('Expo.easeOut'));
  }

  /** Brings a card to the middle of the screen, once; later the player decides. */
  setPositionOnChildIndex(index: number): boolean | undefined {
    const card = this.cards[index];
    if (this.positionWasSet || !card) return undefined;
    this.positionWasSet = true;
    this.x += this.toOwnUnits(this.scene.scale.width / 2 - placeOf(card).x);
    this.showStep();
    return true;
  }

  /** Where the list has to stand for a card to be in the middle of the screen. */
  getPositionOnChildIndex(index: number): { x: number; y: number } | undefined {
    const card = this.cards[index];
    if (this.positionWasSet || !card) return undefined;
    const { width, height } = this.scene.scale;
    const { x, y } = placeOf(card);
    return { x: this.x + this.toOwnUnits(width / 2 - x), y: this.y + this.toOwnUnits(height / 2 - y) };
  }

  isOutside(x: number, y: number): boolean {
    return !this.collisionRect.contains(x, y);
  }

  /** For lists that reorder their cards while they move. */
  protected _bringTopCardInFront(): void {}

  private get cards(): Card[] {
    return this.list as Card[];
  }

  private measure(): { width: number; height: number } {
    const [first] = this.cards;
    if (!this.scene || !first) return { width: 0, height: 0 };
    const { scaleX, scaleY } = this.getWorldTransformMatrix();
    const firstWidth =
      first instanceof Phaser.GameObjects.Container ? first.getBounds().width / scaleX : first.displayWidth;
    const width = firstWidth + (this.config.xPadding ?? 0) + this.cards.at(-1)!.x - first.x;
    return { width, height: this.getBounds().height / scaleY };
  }

  private refresh(): this {
    this.extent = undefined;
    this.ends = this.findEnds();
    this.listen();
    this.showStep();
    return this;
  }

  /** Makes the window through which the list shows. */
  private createWindow() {
    const { maskTextureKey, shouldSkipCreatingMask, maskWidth, maskHeight } = this.config;
    const { width: screenWidth, height: screenHeight } = this.scene.scale;
    if (maskTextureKey) {
      this.showThrough(maskTextureKey);
      return;
    }
    if (!maskWidth && !maskHeight && !shouldSkipCreatingMask)
      console.error(
        TAG,
        'The Sliding Container nees some mask input to create a precise mask, setting some default mask values...',
      );
    const unit = screenWidth / 1920;
    const width = shouldSkipCreatingMask ? Math.max(1920, screenWidth) : (maskWidth ?? 1000 * unit);
    const height = shouldSkipCreatingMask ? 1080 : (maskHeight ?? 600 * unit);
    this.cropWidth = width;
    this.collisionRect.setTo((screenWidth - width) / 2, (screenHeight - height) / 2, width, height);
    const isLarge = width >= screenWidth && height >= screenHeight;
    if (!shouldSkipCreatingMask && !isLarge && !this.isCropping) clipTo(this, this.collisionRect);
  }

  private showThrough(key: string) {
    const { width, height } = this.scene.scale;
    const picture = this.scene.make.image({ x: width / 2, y: height / 2, key }, false).setScale(width / 1920 - 0.01);
    this.cropWidth = picture.displayWidth;
    this.collisionRect.setTo(
      picture.x - picture.width / 2,
      picture.y - picture.height / 2,
      picture.width,
      picture.height,
    );
    this.once('destroy', () => picture.destroy());
    if (!this.isCropping) this.enableFilters().filters?.external.addMask(picture);
  }

  private listen() {
    for (const event of this.eventNames()) if (!ENGINE_EVENTS.includes(String(event))) this.removeAllListeners(event);
    if (!this.list.length) return;
    const { x, y, width, height } = this.getBounds();
    const { tx, ty, scaleX, scaleY } = this.getWorldTransformMatrix();
    const left = (x - tx) / scaleX + this.displayOriginX + (this.config.inputOffsetX ?? 0);
    const area = new Phaser.Geom.Rectangle(
      left,
      (y - ty) / scaleY + this.displayOriginY,
      width / scaleX,
      height / scaleY,
    );
    if (this.input) this.input.hitArea = area;
    else this.setInteractive({ hitArea: area, hitAreaCallback: Phaser.Geom.Rectangle.Contains, draggable: true });
    this.on('pointerdown', this.gesture.stop, this.gesture);
    this.gesture.listen(this, this, { start: this.startDrag, drag: this.drag, end: this.endDrag });
  }

  private startDrag({ x, y }: Pointer) {
    if (this.isOutside(x, y)) return false;
    this.ends = this.findEnds(); // whatever holds the list may have moved
    this.dragStart = { x, y };
    return true;
  }

  private drag(pointer: Pointer, x: number, y: number) {
    if (this.isOutside(pointer.x, pointer.y)) return;
    const { along } = this.axis;
    const to = along === 'x' ? x : y;
    this.step = { length: to - this[along], time: this.scene.time.now };
    this[along] = to;
    this.showStep();
  }

  private endDrag(pointer: Pointer) {
    const { dragStart, config, scene } = this;
    const { along, length } = this.axis;
    const isInside = !this.isOutside(pointer.x, pointer.y);
    const little = scene.scale[length] / 20;
    const isLittle = Math.abs(pointer[along] - dragStart[along]) < little && Math.abs(this.excess) < little;
    if (isInside && isLittle) return; // left where it is
    if (!isInside || !config.shouldSlideFromOutside) this.glide();
    this.checkEnds();
  }

  /** Goes on as fast as the last step of the drag. */
  private glide() {
    const { along, length, design } = this.axis;
    const hasRested = this.scene.time.now - this.step.time > REST;
    const speed = hasRested ? 0 : (design * this.step.length) / this.scene.scale[length];
    const settle = () => this.settleOnCard();
    const motion = this.motion('Quad.easeOut', settle, () => this.checkEnds());
    if (speed) this.gesture.travel({ [along]: this[along] + 40 * speed }, motion);
    else settle();
  }

  /** How far the list has gone past one of its ends. */
  private get excess(): number {
    const place = this[this.axis.along];
    return place - Phaser.Math.Clamp(place, ...this.ends);
  }

  /** Springs back from there. */
  private checkEnds() {
    const spring = this.motion('Back.easeOut', () => this.settleOnCard());
    if (!this.scene.input.activePointer.isDown) this.gesture.letGo(this.axis.along, this.ends, spring);
  }

  private findEnds(): [number, number] {
    const { along, length } = this.axis;
    const [first] = this.cards;
    if (!this.scene || !first) return [0, 0];
    const { contentLength } = this.config;
    if (contentLength !== undefined) {
      const home = this.config[along] ?? 0;
      return [home - this.toOwnUnits(Math.max(0, contentLength - this.scene.scale[length])), home];
    }
    const start = this[along] + this.toOwnUnits(this.scene.scale[length] / 2 - placeOf(this)[along]);
    const scale = along === 'x' ? this.scaleX : this.scaleY;
    const way = this[length] * scale - this.toOwnUnits(first.getBounds()[length]);
    return [start - Math.max(0, way), start];
  }

  private settleOnCard() {
    const { along, length } = this.axis;
    if (!this.config.shouldSnapToCenterPosition) return;
    const screen = this.scene.scale[length];
    const distances = this.cards.map(card => screen / 2 - placeOf(card)[along]);
    const distance = distances.find(one => Math.abs(one) < screen / 10);
    if (distance)
      this.gesture.travel({ [along]: this[along] + this.toOwnUnits(distance) }, this.motion('Quad.easeInOut'));
  }

  private motion(ease: string, onComplete?: () => void, onStep?: () => void): Motion {
    const onUpdate = () => {
      this.showStep();
      onStep?.();
    };
    return { ease, duration: 1000, onUpdate, onComplete };
  }

  private showStep() {
    if (!this.scene) return;
    this._bringTopCardInFront();
    if (this.isCropping) for (const card of this.cards) this.crop(card);
  }

  private crop({ x, background }: Card) {
    if (!background) {
      this.isCropping = false;
      return;
    }
    const { displayWidth, displayHeight } = background;
    const unit = this.scene.scale.width / 1920;
    const half = (this.cropWidth + 50) / unit / 2 - displayWidth / 2;
    const distance = this.x + x;
    const cut = 1.2 * Math.max(0, Math.abs(distance) - half);
    background.setCrop(distance < 0 ? cut : 0, 0, displayWidth - (distance < 0 ? 0 : cut), displayHeight);
    if (!cut) background.isCropped = false;
  }

  /** A way on the screen in the units of the container's own position. */
  private toOwnUnits(distance: number): number {
    const parent = this.parentContainer?.getWorldTransformMatrix();
    return distance / ((this.axis.along === 'x' ? parent?.scaleX : parent?.scaleY) ?? 1);
  }
}

const placeOf = (object: Phaser.GameObjects.Components.Transform) => {
  const { tx: x, ty: y } = object.getWorldTransformMatrix();
  return { x, y };
};
