import Phaser from 'phaser';
import { findPicture, type Picture } from '../findPicture';
import type { TextStyle } from '../texts/TextStyles';
import { VerdaText } from '../texts/VerdaText';

export interface SliderConfig {
  scene: Phaser.Scene;
  x?: number;
  y?: number;
  children?: Phaser.GameObjects.GameObject[];
  /** Length of the handle's way. */
  sliderWidth?: number;
  isHorizontal?: boolean;
  /** Called with a value from 0 to 1 on every step of a drag. */
  callback?: (value: number) => void;
  context?: unknown;
  snapCenter?: boolean;
  snapPoints?: number;
  text?: string;
  textX?: number;
  textY?: number;
  style?: TextStyle;
  bitmapFont?: string;
  bitmapSize?: number;
  lineTexture: Picture;
  lineX?: number;
  lineY?: number;
  handleTexture: Picture;
  handleX?: number;
  handleY?: number;
  initialValue?: number;
}

/** Fingers are larger than the handle: it is felt so many times its size. */
const REACH = 2.5;

/** A line with a handle to drag, for a value between 0 and 1. */
export class Slider extends Phaser.GameObjects.Container {
  readonly sliderWidth: number;
  readonly isHorizontal: boolean;
  readonly onDragMin: number;
  readonly onDragMax: number;
  readonly initialPosition: number;
  text?: Phaser.GameObjects.Text | VerdaText;
  line!: Phaser.GameObjects.Image;
  handle!: Phaser.GameObjects.Image;

  constructor(readonly config: SliderConfig) {
    super(config.scene, config.x ?? 0, config.y ?? 0, config.children);
    this.sliderWidth = config.sliderWidth ?? 100;
    this.isHorizontal = config.isHorizontal ?? true;
    this.onDragMin = -this.sliderWidth / 2;
    this.onDragMax = this.onDragMin + this.sliderWidth;
    this.initialPosition = this.positionOf(config.initialValue ?? 0);
    this.createText(config);
    this.createLine(config);
    this.createHandle(config);
    this.scene.add.existing(this);
  }

  createText({ text, textX = 0, textY = 0, style, bitmapFont, bitmapSize }: SliderConfig): void {
    if (text === undefined) return;
    this.text = bitmapFont
      ? new VerdaText(this.scene, textX, textY, text).setFont(bitmapFont).setFontSize(bitmapSize || 68)
      : this.scene.add.text(textX, textY, text, style ?? {});
    this.add(this.text.setOrigin(0.5));
  }

  createLine({ lineTexture, lineX = 0, lineY = 0 }: SliderConfig): void {
    this.line = this.scene.add.image(lineX, lineY, ...findPicture(this.scene, lineTexture));
    this.add(this.line);
  }

  createHandle({ handleTexture, handleX = 0, handleY = 0 }: SliderConfig): void {
    const [x, y] = this.isHorizontal ? [this.initialPosition, 0] : [0, this.initialPosition];
    this.handle = this.scene.add.image(x + handleX, y + handleY, ...findPicture(this.scene, handleTexture));
    this.makeDraggable(this.handle);
    this.add(this.handle);
  }

  private makeDraggable(handle: Phaser.GameObjects.Image): void {
    const { width, height } = handle;
    const hitArea = new Phaser.Geom.Circle(width / 2, height / 2, (REACH * width) / 2);
    handle.setInteractive({ hitArea, hitAreaCallback: Phaser.Geom.Circle.Contains, draggable: true });
    handle.on('drag', (pointer: Phaser.Input.Pointer) => {
      const { x, y } = this.getLocalPoint(pointer.worldX, pointer.worldY); // the engine's own way forgets the panel's scale
      this.onDrag(pointer, x, y);
    });
  }

  /** The finger is at this place of the container. */
  onDrag(_pointer: Phaser.Input.Pointer, x: number, y: number): void {
    const value = this.calculatePointValue(x, y);
    this.changeHandlePosition(value);
    this.config.callback?.call(this.config.context, this.calculatePercent(value));
  }

  /** The value at a place of the container, from 0 to 1. */
  calculatePointValue(x: number, y: number): number {
    const { snapPoints, snapCenter } = this.config;
    const along = this.isHorizontal ? x : y;
    const value = Phaser.Math.Clamp((along - this.onDragMin) / this.sliderWidth, 0, 1);
    if (snapPoints) return this.calculateSnapPoint(value);
    return snapCenter && value > 0.4 && value < 0.6 ? 0.5 : value;
  }

  /** To two decimals. */
  calculatePercent(value: number): number {
    return Math.round(value * 100) / 100 || 0;
  }

  calculateSnapPoint(value: number): number {
    const { snapPoints = 1 } = this.config;
    return Math.round(value * snapPoints) / snapPoints;
  }

  changeHandlePosition(value: number): void {
    this.handle[this.isHorizontal ? 'x' : 'y'] = this.positionOf(value);
  }

  private positionOf(value: number): number {
    return value * this.sliderWidth - this.sliderWidth / 2;
  }
}
