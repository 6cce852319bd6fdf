import Phaser from 'phaser';
import { hubOf } from '../../core/hubOf';
import type { SoundConfig } from '../../core/sound/CustomSoundManager';
import { inTune } from '../../core/sound/inTune';
import { animate } from '../../engine/animate';
import { findPicture, type Picture } from '../../ui/findPicture';
import type { Field, Piece } from './Match3Grid';

export type Direction = 'LEFT' | 'RIGHT' | 'UP' | 'DOWN';
type Point = { x: number; y: number };

/** What a piece asks its board. */
export interface ItemBoard {
  interaction: boolean;
  getAudioLocation(x: number): number;
  /** False when there is no field that way. */
  makeSwap(item: Match3Item, direction: Direction): boolean;
}

export interface Match3ItemConfig extends Point {
  piece: Piece;
  picture: Picture;
  width: number;
  height: number;
  /** What all its movements are measured by, in ms. */
  animation_duration: number;
}

const SOUND = {
  click: 'click1',
  reverse: 'click1_reverse',
  touch_down: 'ball_bounce_4',
  match: 'tile_match',
  getaway: 'tile_getaway',
} as const;

const { POINTER_DOWN, POINTER_UP } = Phaser.Input.Events;
const { UPDATE } = Phaser.Scenes.Events;
const LIFTED = 1.3;
/** How far a held piece leans after the finger, as a part of its way. */
const LEAN = 0.3;
const FURTHEST_NUDGE = 30;
const PULSE = 400;
/** In degrees. */
const TREMBLE = 4;

/** A piece of the board: it is pushed towards a neighbour, falls, lands softly and bursts. */
export class Match3Item extends Phaser.GameObjects.Container {
  readonly piece: Piece;
  readonly image: Phaser.GameObjects.Image;
  parent_field?: Field;
  private readonly d: number;
  private readonly slot: { width: number; height: number };
  private pointer?: Phaser.Input.Pointer;
  private downTime = 0;
  private hintParts: Phaser.GameObjects.Image[] = [];

  constructor(
    scene: Phaser.Scene,
    { x, y, piece, picture, width, height, animation_duration }: Match3ItemConfig,
    private readonly board: ItemBoard,
  ) {
    super(scene, x, y);
    this.piece = piece;
    this.d = animation_duration;
    this.slot = { width, height };
    this.image = scene.add.image(0, 0, ...findPicture(scene, picture));
    this.image.setScale(Math.min(width, height) / Math.min(this.image.width, this.image.height));
    this.image.setInteractive().on(POINTER_DOWN, this.press, this);
    this.add(this.image).setScale(0.2);
    scene.add.existing(this);
  }

  // ---- under the finger ----

  private press(pointer: Phaser.Input.Pointer) {
    if (!this.board.interaction || this.pointer) return;
    this.board.interaction = false;
    this.pointer = pointer;
    this.downTime = pointer.downTime;
    this.scaleTo(LIFTED);
    this.playSound(SOUND.click, { rate: 1.2, volume: 0.3 });
    this.displayList.bringToTop(this);
    this.scene.events.on(UPDATE, this.follow, this);
    this.scene.input.on(POINTER_UP, this.lift, this);
  }

  /** At once: a quick flick begins and ends within one frame. */
  private lift(pointer: Phaser.Input.Pointer) {
    if (pointer === this.pointer) this.follow();
  }

  /** Keeps to the finger that pressed. It may have been lifted unheard, while the game was away. */
  private follow() {
    const pointer = this.pointer!;
    if (pointer.downTime !== this.downTime) return this.letGo();
    const way = { x: pointer.worldX - this.x, y: pointer.worldY - this.y };
    const direction = this.directionOf(way);
    if (direction) {
      this.release();
      if (!this.board.makeSwap(this, direction)) this.letGo();
    } else if (!pointer.isDown) this.letGo();
    else this.image.setPosition(LEAN * way.x, LEAN * way.y);
  }

  /** Once the finger has left the piece's place. */
  private directionOf({ x, y }: Point): Direction | undefined {
    if (Math.abs(x) > this.slot.width / 2) return x < 0 ? 'LEFT' : 'RIGHT';
    if (Math.abs(y) > this.slot.height / 2) return y < 0 ? 'UP' : 'DOWN';
    return undefined;
  }

  private letGo() {
    this.release();
    this.playSound(SOUND.reverse, { rate: 1.2 });
    this.board.interaction = true;
  }

  private release() {
    this.pointer = undefined;
    this.stopFollowing();
    this.scaleTo(1);
    this.scene.tweens.add({ targets: this.image, x: 0, y: 0, duration: 150, ease: 'Back.Out' });
  }

  private stopFollowing() {
    this.scene?.events.off(UPDATE, this.follow, this);
    this.scene?.input?.off(POINTER_UP, this.lift, this);
  }

  private scaleTo(scale: number) {
    this.scene.tweens.add({ targets: this, scale, duration: this.d / 3.75, ease: 'Sine.Out' });
  }

  // ---- moving ----

  /** Changes places with a neighbour. */
  async sendItemTo(field: Field, { x, y }: Point): Promise<void> {
    this.parent_field = field;
    this.playSound(SOUND.getaway, { rate: 0.8, volume: 0.6 });
    await this.play({ x, y, duration: this.d / 2.2, ease: 'Back.Out' });
  }

  /** Falls into its field, and gives a little when it lands. */
  async fallTo(field: Field, { y }: Point): Promise<void> {
    this.parent_field = field;
    const duration = this.d / 2;
    if (this.scaleX < 1) this.scene.tweens.add({ targets: this, scale: 1, duration: this.d / 8 });
    await this.play({ y, duration, ease: 'Quad.In' });
    this.playSound(SOUND.touch_down, { rate: 1 + Math.random() / 5, volume: 0.12 });
    const sunk = y + 0.06 * this.slot.height;
    await this.play({ scaleX: 1.12, scaleY: 0.86, y: sunk, duration: this.d / 8, ease: 'Quad.Out' });
    void this.play({ scaleX: 1, scaleY: 1, y, duration: this.d / 2, ease: 'Back.Out' });
  }

  /** Trembles with a rattle, swells and bursts. */
  async dispose({ delay = 0, rate = 1.2 } = {}): Promise<void> {
    this.calm();
    this.scene.tweens.killTweensOf(this);
    this.displayList.bringToTop(this);
    const tremble = { angle: { from: -TREMBLE, to: TREMBLE }, duration: this.d / 12, yoyo: true, repeat: 3 };
    let side = 0.5;
    const onRepeat = () => {
      side = -side;
      this.playSound(SOUND.touch_down, { rate: Phaser.Math.FloatBetween(2, 2.8), volume: 0.1, pan: side });
    };
    this.scene.tweens.add({ targets: this.image, ...tremble, onRepeat });
    await this.play({ scale: LIFTED, duration: this.d / 2.5, ease: 'Back.In', delay });
    this.playSound(SOUND.match, { rate: inTune(rate), volume: 0.4 });
    this.playSound(SOUND.touch_down, { rate: 0.5, volume: 0.1 });
    await this.play({ scaleX: 2, scaleY: 0.5, alpha: 0, duration: (7 * this.d) / 75, ease: 'Quad.Out' });
    this.destroy();
  }

  private play(motion: Omit<Phaser.Types.Tweens.TweenBuilderConfig, 'targets'>) {
    return animate(this.scene, { targets: this, ...motion });
  }

  stopAnimations() {
    this.stopFollowing();
    this.scene.tweens.killTweensOf([this, ...this.list]);
  }

  // ---- hints ----

  /** Shimmers until it is calmed. The piece to move also leans the way it should go. */
  beckon(towards?: Point) {
    const { image, scene } = this;
    const light = scene.add.image(0, 0, image.texture, image.frame.name).setScale(image.scale).setAlpha(0);
    light.setTint(0xffffff).setTintMode(Phaser.TintModes.FILL);
    this.add(light);
    this.hintParts = [light];
    const pace = { duration: PULSE, yoyo: true, repeat: -1, ease: 'Quadratic.InOut' };
    scene.tweens.add({ targets: light, alpha: 0.35, ...pace });
    if (!towards) return;
    this.displayList.bringToTop(this);
    const nudge = (way: number) => Phaser.Math.Clamp(way, -FURTHEST_NUDGE, FURTHEST_NUDGE);
    const [x, y] = [nudge(towards.x - this.x), nudge(towards.y - this.y)];
    scene.tweens.add({ targets: [image, light], x, y, ...pace });
  }

  calm() {
    if (!this.hintParts.length) return;
    this.scene.tweens.killTweensOf([this.image, ...this.hintParts]);
    for (const part of this.hintParts.splice(0)) part.destroy();
    this.image.setPosition(0, 0);
  }

  private playSound(key: string, settings: SoundConfig) {
    hubOf(this.scene).SFX.play(key, { pan: this.board.getAudioLocation(this.x), ...settings });
  }

  override destroy(fromScene?: boolean) {
    this.stopFollowing();
    super.destroy(fromScene);
  }
}
