import Phaser from 'phaser';
import { translate } from '../../core/translate';
import { containItem } from '../../ui/containItem';
import { findPicture, type Picture } from '../../ui/findPicture';
import { PrintedText } from '../../ui/texts/PrintedText';
import type { TextStyle } from '../../ui/texts/TextStyles';
import { VerdaText } from '../../ui/texts/VerdaText';
import { CollectionTextStyle } from './look';

type Emitter = Phaser.Events.EventEmitter;
type Image = Phaser.GameObjects.Image;

export interface CollectionWidgetConfig {
  scene: Phaser.Scene;
  x?: number;
  y?: number;
  children?: Phaser.GameObjects.GameObject[];
  add_to_scene?: boolean;
  start_x?: number;
  start_y?: number;
  /** Of a sheet over the whole screen. Without either there is none. */
  bg_rect_color?: number;
  bg_rect_alpha?: number;
  bg?: Picture;
  bg_x_pos?: number;
  bg_y_pos?: number;
}

/** By these the engine keeps an object in its scene. All others are the background's. */
const ENGINE_EVENTS = ['addedtoscene', 'removedfromscene', 'destroy'];

/** A piece of the collections' screens: a picture that takes the taps and tells of them, and whatever lies on it. */
export class CollectionWidget extends Phaser.GameObjects.Container {
  /** Where it belongs while it is elsewhere. */
  start_x: number;
  start_y: number;
  readonly bg_rect?: Phaser.GameObjects.Rectangle;
  readonly bg?: Image;

  constructor({ scene, x = 0, y = 0, children, ...config }: CollectionWidgetConfig) {
    super(scene, x, y, children);
    this.start_x = config.start_x ?? x;
    this.start_y = config.start_y ?? y;
    if (config.add_to_scene) scene.add.existing(this);
    const { bg_rect_color: color, bg_rect_alpha: alpha, bg, bg_x_pos, bg_y_pos } = config;
    if (color !== undefined || alpha !== undefined) this.bg_rect = this._createRect(alpha ?? 1, color ?? 0);
    if (bg) this.bg = this._createItem(bg, bg_x_pos, bg_y_pos);
  }

  // ---- what lies on it ----

  _createRect(
    alpha: number,
    color: number,
    x = 0,
    y = 0,
    width = this.scene.scale.width,
    height = this.scene.scale.height,
    visible = true,
  ): Phaser.GameObjects.Rectangle {
    return this.take(this.scene.add.rectangle(x, y, width, height, color, alpha).setVisible(visible));
  }

  _createItem(picture: Picture, x = 0, y = 0, visible = true): Image {
    return this.take(this.scene.add.image(x, y, ...findPicture(this.scene, picture)).setVisible(visible));
  }

  /** With an outline, which the game's letters don't have. */
  _createText(text: string, style: TextStyle, x = 0, y = 0, visible = true): PrintedText {
    return this.take(new PrintedText(this.scene, x, y, text, style).setVisible(visible));
  }

  _createBitmapText(text: string, style: TextStyle, x = 0, y = 0, visible = true): VerdaText {
    return this.take(new VerdaText(this.scene, x, y, text, style).setVisible(visible));
  }

  /** Says that the player hasn't seen this yet. Both of its parts are still invisible. */
  _createSticker(picture: Picture, words: string, { x, y }: { x: number; y: number }): Image[] {
    const sticker = this._createItem(picture, x, y).setScale(0.9).setAlpha(0);
    const label = this._createText(translate(this.scene, words), CollectionTextStyle.STICKER_TEXT, x, y).setAlpha(0);
    containItem({ itemToBeContained: label, itemToCompareWith: sticker });
    return [sticker, label];
  }

  private take<Part extends Phaser.GameObjects.GameObject>(part: Part): Part {
    this.add(part);
    return part;
  }

  /** The sheet goes on covering the screen. */
  override setScale(x?: number, y = x): this {
    if (x === undefined) return this;
    this.bg_rect?.setScale(1 / x, 1 / y!);
    return super.setScale(x, y);
  }

  // ---- taps and events ----

  override setInteractive(...area: Parameters<Image['setInteractive']>): this {
    if (this.bg) this.bg.setInteractive(...area);
    else if (this.list.length) super.setInteractive(...area);
    else console.warn('No Children in the list to set for interactivity.');
    return this;
  }

  override removeInteractive(): this {
    if (this.bg) this.bg.removeInteractive();
    else super.removeInteractive();
    return this;
  }

  private speakerOf(event: string | symbol): Emitter | undefined {
    return ENGINE_EVENTS.includes(String(event)) ? undefined : this.bg;
  }

  override on(...listener: Parameters<Emitter['on']>): this {
    const speaker = this.speakerOf(listener[0]);
    if (speaker) speaker.on(...listener);
    else super.on(...listener);
    return this;
  }

  override once(...listener: Parameters<Emitter['once']>): this {
    const speaker = this.speakerOf(listener[0]);
    if (speaker) speaker.once(...listener);
    else super.once(...listener);
    return this;
  }

  override off(...listener: Parameters<Emitter['off']>): this {
    const speaker = this.speakerOf(listener[0]);
    if (speaker) speaker.off(...listener);
    else super.off(...listener);
    return this;
  }

  override emit(...event: Parameters<Emitter['emit']>): boolean {
    const speaker = this.speakerOf(event[0]);
    return speaker ? speaker.emit(...event) : super.emit(...event);
  }

  override destroy(fromScene?: boolean) {
    this.scene?.tweens.killTweensOf([this, ...this.list]);
    super.destroy(fromScene);
  }
}
