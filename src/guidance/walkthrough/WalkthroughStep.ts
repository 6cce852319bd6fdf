import Phaser from 'phaser';
import { hubOf } from '../../core/hubOf';
import { fadeAway } from '../../engine/fadeAway';
import { findPicture } from '../../ui/findPicture';
import { ScalingContainer } from '../../ui/layout/ScalingContainer';
import { evenOut } from '../../ui/texts/evenOut';
import type { Walkthrough } from './Walkthrough';
import type { ArrowDirection, WalkthroughStepConfig } from './WalkthroughConfigs';
import { type Status, statusEnum, WalkthroughEvents } from './WalkthroughEvents';

const { POINTER_DOWN } = Phaser.Input.Events;
const APPEAR = { duration: 900, ease: 'Quad.easeInOut' };
const FADING = 250;
const SWING = { duration: 1000, ease: 'Quad.easeInOut', yoyo: true, repeat: -1 };
const MARGIN = 60;

type Message = NonNullable<WalkthroughStepConfig['message']>;

/** The arrow's picture points to the right; it swings away from its spot or towards it. */
const arrowDirections: Record<ArrowDirection, { angle: number; x: number; y: number }> = {
  right: { angle: 0, x: 100, y: 0 },
  left: { angle: 180, x: -100, y: 0 },
  up: { angle: 90, x: 0, y: -100 },
  down: { angle: 270, x: 0, y: 100 },
};

/** One thing that a lesson shows. It lies over the whole screen and lets only a tap on its spot through. */
export class WalkthroughStep extends ScalingContainer {
  status: Status = statusEnum.INACTIVE;
  targetClicked = false;
  arrow?: Phaser.GameObjects.Image;
  message?: Phaser.GameObjects.Text | Phaser.GameObjects.BitmapText;
  image?: Phaser.GameObjects.Sprite;
  interactiveArea?: Phaser.GameObjects.Zone;
  /** Once there is something to read. */
  private letTap = () => {};

  constructor(
    private readonly walkthrough: Walkthrough,
    readonly id: number,
    private readonly config: WalkthroughStepConfig,
  ) {
    super(walkthrough.scene);
    this.setScrollFactor(0); // a level's picture moves under it
    this.tell(WalkthroughEvents.WALKTHROUGH_STEP_CREATED);
  }

  isActive() {
    return this.status === statusEnum.ACTIVE;
  }

  isFinished() {
    return this.status === statusEnum.FINISHED;
  }

  start() {
    this.status = statusEnum.ACTIVE;
    this.tell(WalkthroughEvents.WALKTHROUGH_STEP_STARTED);
    this.createArrow();
    this.createMessage();
    this.createImage();
    this.createPoint();
    if (this.arrow || this.message || this.image) this.letTap = hubOf(this.scene).hold('input', this);
    hubOf(this.scene).hold('clock', this);
  }

  finish() {
    if (this.isFinished()) return;
    this.status = statusEnum.FINISHED;
    this.letTap();
    const wasFollowed = this.targetClicked || !this.config.point?.radius;
    this.tell(
      wasFollowed ? WalkthroughEvents.WALKTHROUGH_STEP_TARGET_CLICKED : WalkthroughEvents.WALKTHROUGH_STEP_DISMISSED,
    );
    this.tell(WalkthroughEvents.WALKTHROUGH_STEP_FINISHED);
    this.fadeAway();
    this.walkthrough.onStepFinished();
    this.destroy();
  }

  /** What it showed fades while the player already goes on. */
  private fadeAway() {
    const { scene, interactiveArea } = this;
    if (!scene) return;
    const shown = this.list.filter(part => part !== interactiveArea);
    scene.tweens.killTweensOf(shown);
    const rest = new ScalingContainer(scene, 0, 0, shown).setScrollFactor(0);
    fadeAway(scene, [rest], FADING);
  }

  /** The player goes on while the step is shown. Whoever asks for it has to end the step. */
  letTapsThrough() {
    this.letTap();
    this.interactiveArea?.destroy();
  }

  override destroy(fromScene?: boolean) {
    if (!this.scene) return;
    this.scene.tweens.killTweensOf(this.list);
    super.destroy(fromScene);
  }

  private tell(event: string) {
    this.walkthrough.emitter.emit(event, this.id, this.walkthrough.id);
  }

  // ---- what it shows ----

  private createArrow() {
    const { arrow: config } = this.config;
    if (!config) return;
    const direction = arrowDirections[config.direction];
    if (!direction) throw new Error(`Arrow direction ${config.direction} is invalid!`);
    const { angle, x: swingX, y: swingY } = direction;
    const arrow = this.scene.add.image(config.x, config.y, ...findPicture(this.scene, config.texture)).setAngle(angle);
    this.add(arrow);
    this.arrow = arrow;
    const { x, y } = this.besideSpot(config);
    arrow.setPosition(x, y);
    this.scene.tweens.add({ targets: arrow, x: x + swingX, y: y + swingY, ...SWING });
    this.appear({ targets: arrow, scale: { from: 0, to: 1 }, alpha: { from: 0, to: 1 } });
  }

  /** As close to its spot as in the design, however wide the screen. */
  private besideSpot({ x, y }: { x: number; y: number }) {
    const { point } = this.config;
    if (!point) return this.placeOf(x, y);
    const spot = this.placeOf(point.x, point.y);
    return { x: spot.x + x - point.x, y: spot.y + y - point.y };
  }

  private createMessage() {
    const { message: config } = this.config;
    if (!config) return;
    const { width } = this.scene.cameras.main;
    const room = Math.min(width / this.scale - 2 * MARGIN, this.placeOf(config.width ?? 1920, 0).x);
    const message = config.style ? this.writeText(config, room) : this.writeInPictures(config);
    this.add(message.setOrigin(0.5));
    this.message = message;
    const reach = MARGIN + message.width / 2;
    message.x = Phaser.Math.Clamp(message.x, reach, width / this.scale - reach);
    this.appear({ targets: message, y: { from: -100, to: message.y }, alpha: { from: 0, to: 1 } });
  }

  private writeText({ x, y, text, style }: Message, width: number) {
    return evenOut(this.scene.add.text(x, y, text, { wordWrap: { width }, ...style }));
  }

  private writeInPictures({ x, y, text, ...font }: Message) {
    const { bitmapFontFamily = '', bitmapFontSize, bitmapShadowX, bitmapShadowY } = font;
    return this.scene.add
      .bitmapText(x, y, bitmapFontFamily, text, bitmapFontSize, Phaser.GameObjects.BitmapText.ALIGN_CENTER)
      .setDropShadow(bitmapShadowX, bitmapShadowY, font.bitmapShadowColor, font.bitmapShadowAlpha);
  }

  private createImage() {
    const { image: config } = this.config;
    if (!config) return;
    const { x, y, texture, hasAnimation, duration } = config;
    const image = this.scene.add.sprite(x, y, ...findPicture(this.scene, texture));
    if (hasAnimation) image.anims.create({ key: 'play', frames: texture, duration, repeat: -1 });
    if (hasAnimation) image.play('play');
    this.add(image);
    this.image = image;
    this.appear({ targets: image, scale: { from: 0, to: 1 }, alpha: { from: 0, to: 1 } });
  }

  /** The player can't tap before there is something to read. */
  private appear(tween: Phaser.Types.Tweens.TweenBuilderConfig) {
    this.scene.tweens.add({ ...tween, ...APPEAR, onComplete: () => this.letTap() });
  }

  /** Where a place of the design lies in this container. */
  private placeOf(x: number, y: number) {
    const place = this.getScaledPosition(x, y);
    return { x: place.x! / this.scale, y: place.y! / this.scale };
  }

  // ---- taps ----

  private createPoint() {
    if (!this.config.point) return;
    const { width, height } = this.scene.scale;
    const area = this.scene.add
      .zone(0, 0, width / this.scale, height / this.scale)
      .setOrigin(0)
      .setScrollFactor(0) // taps don't heed that of the container
      .setInteractive();
    area.on(POINTER_DOWN, (pointer: Phaser.Input.Pointer, x: number, y: number) => this.onTap(pointer, x, y));
    this.add(area);
    this.interactiveArea = area;
  }

  private onTap(pointer: Phaser.Input.Pointer, x: number, y: number) {
    const { point, tapToContinue } = this.config;
    const spot = this.placeOf(point!.x, point!.y);
    if (Phaser.Math.Distance.Between(x, y, spot.x, spot.y) < point!.radius) this.onTargetClick(pointer);
    else if (tapToContinue) this.finish();
  }

  /** What lies under the spot feels the tap as if nothing had been above it. */
  private onTargetClick(pointer: Phaser.Input.Pointer) {
    const { input } = this.scene;
    const hits = input.hitTestPointer(pointer).filter(object => object !== this.interactiveArea);
    const [target] = input.sortGameObjects(hits, pointer) as Phaser.GameObjects.GameObject[];
    this.targetClicked = true;
    this.finish();
    target?.emit(POINTER_DOWN, pointer, target.input?.localX, target.input?.localY);
  }
}
