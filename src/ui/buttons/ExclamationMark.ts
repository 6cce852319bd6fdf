/*
 * Draws a badge from one picture, with an optional tinted light, and moves it by tweens.
 * initialize() makes the pictures and calls show(), which grows them and starts the loop of
 * nudges. justHide() keeps the pictures for a later show(), while hideAndDestroy() shrinks the
 * whole container and ends it. Timer and nudge run in the scene, not in the badge, so each way out
 * goes through rest().
 */
import Phaser from 'phaser';
import { findPicture, type Picture } from '../findPicture';

export interface ExclamationMarkConfig {
  scene: Phaser.Scene;
  x?: number;
  y?: number;
  children?: Phaser.GameObjects.GameObject[];
  texture: string;
  frame?: string;
  lightTexture?: string;
  lightFrame?: string;
  shouldBlink?: boolean;
  shouldInitialize?: boolean;
  scale?: number;
}

const Evenets = { HAS_BEEN_SHOWN: 'shown', HAS_BEEN_HIDDEN: 'hidden' } as const;

const BLINK_PAUSE = 6500;
const LIGHT_COLOR = 0xffff66;
const LIGHT_SIZE = 1.8;

/** The badge that pops up on a button to say that something waits there. */
export class ExclamationMark extends Phaser.GameObjects.Container {
  static readonly Evenets = Evenets;
  readonly events = Evenets;

  bodyImage?: Phaser.GameObjects.Image;
  light?: Phaser.GameObjects.Image;
  timer?: Phaser.Time.TimerEvent;
  nudgeTween?: Phaser.Tweens.Tween;
  private isLeaving = false;

  constructor(private readonly config: ExclamationMarkConfig) {
    super(config.scene, config.x ?? 0, config.y ?? 0, config.children);
    this.setScale(config.scale || 1);
    this.scene.add.existing(this);
    if (config.shouldInitialize) this.initialize();
  }

  initialize(): void {
    const { texture, frame, lightTexture, lightFrame } = this.config;
    // Added before the body, so that it is drawn behind it.
    if (lightTexture) this.light = this.addImage(lightTexture, lightFrame).setTint(LIGHT_COLOR);
    this.bodyImage = this.addImage(texture, frame);
    this.show();
  }

  show(): void {
    const { bodyImage, light } = this;
    if (!bodyImage) return;
    // After justHide() the scale is 0; taking 1 instead keeps the badge from growing to nothing.
    const scale = bodyImage.scale || 1;
    this.grow(bodyImage, scale);
    if (light) this.grow(light, LIGHT_SIZE * scale, () => this.emit(Evenets.HAS_BEEN_SHOWN));
    this.blink();
  }

  justHide(): void {
    this.rest();
    for (const part of this.parts) part.setScale(0).setAlpha(0);
  }

  hideAndDestroy(): void {
    if (!this.scene) return;
    // A nudge still running would pull at the same scale as the tween below.
    this.rest();
    // A second call while the badge shrinks ends here, so its listeners hear of the end once.
    if (this.isLeaving) return;
    this.isLeaving = true;
    const onComplete = () => {
      // Must come before destroy(), which drops the listeners.
      this.emit(Evenets.HAS_BEEN_HIDDEN);
      this.destroy();
    };
    this.scene.tweens.add({ targets: this, scale: 0, ease: 'Back.easeOut', onComplete });
  }

  override destroy(fromScene?: boolean): void {
    // Otherwise the loop would outlive the badge and look for tweens in a scene it no longer has.
    this.rest();
    super.destroy(fromScene);
  }

  private get parts(): Phaser.GameObjects.Image[] {
    return [this.light, this.bodyImage].filter(part => part !== undefined);
  }

  private addImage(texture: string, frame?: string) {
    const picture: Picture = frame ? [texture, frame] : texture;
    const image = this.scene.add.image(0, 0, ...findPicture(this.scene, picture));
    this.add(image);
    return image;
  }

  private grow(part: Phaser.GameObjects.Image, scale: number, onComplete?: () => void) {
    part.setScale(0).setAlpha(1);
    this.scene.tweens.add({ targets: part, scale, ease: 'Back.easeOut', onComplete });
  }

  private blink() {
    if (this.config.shouldBlink === false) return;
    // A repeated show() replaces the loop instead of adding a second one.
    this.timer?.remove();
    this.timer = this.scene.time.addEvent({ delay: BLINK_PAUSE, loop: true, callback: () => this.nudge() });
  }

  private nudge() {
    // From scale 0.5 it swells to 0.6 and returns. At the default 1000 ms each way it is back long
    // before the next turn, so the swelling doesn't add up.
    this.nudgeTween = this.scene.tweens.add({
      targets: this,
      scale: 1.2 * this.scale,
      yoyo: true,
      ease: 'Back.easeOut',
    });
  }

  private rest() {
    this.timer?.remove();
    this.nudgeTween?.stop();
  }
}
