import Phaser from 'phaser';
import { hubOf, unitOf } from '../core/hubOf';
import { isAlive } from '../engine/isAlive';
import { LIGHT } from '../engine/lightTint';
import { findPicture } from './findPicture';

const Animation = { DRAGGING: 1, PRESSING: 2, DRAGGING_LEFT_RIGHT: 3 } as const;

export interface HandPointerConfig {
  scene: Phaser.Scene;
  x: number;
  y: number;
  texture?: string;
  origin?: number;
  animation?: (typeof Animation)[keyof typeof Animation] | 0;
  /** Of one run, in ms. */
  duration?: number;
  /** Further runs of a drag; -1 is for ever. */
  repeat?: number;
  ease?: string | ((share: number) => number);
  /** Where a drag leads. */
  tweenX?: number;
  tweenY?: number;
  softStart?: boolean;
  softEnd?: boolean;
  softFadingTime?: number;
  scale?: number;
  glowColor?: number;
  containerToAddTo?: Phaser.GameObjects.Container | null;
  destroyOnAnyInteraction?: boolean;
  /** How long taps are ignored at first, in ms. */
  ignore_delay_interaction?: number;
}

/** Emitted on the hand before a tap ends it. */
const Events = { DESTROY: '1' } as const;
const { POINTER_DOWN, POINTER_UP } = Phaser.Input.Events;
const PRESS = Phaser.Math.Easing.Back.Out;

/** An animated hand that shows the player a gesture: a tap, a drag, or a drag back and forth. */
export class HandPointer extends Phaser.GameObjects.Image {
  static readonly Animation = Animation;
  static readonly Events = Events;

  readonly glow: Phaser.GameObjects.Image;
  readonly glowInitialScale = 3;
  readonly initialScale: number;
  private readonly animation: number;
  private readonly duration: number;
  private timers: Phaser.Time.TimerEvent[] = [];
  private letHooksPlay?: () => void;

  constructor(private readonly config: HandPointerConfig) {
    const { scene, x, y, texture = 'walkthrough_hand', containerToAddTo } = config;
    super(scene, x, y, ...findPicture(scene, texture));
    this.animation = config.animation || Animation.DRAGGING;
    this.duration = config.duration || 3000;
    this.initialScale = ((config.scale ?? 3) * unitOf(scene)) / scene.cameras.main.zoom;
    this.setOrigin(config.origin ?? 0).setScale(this.initialScale);
    this.glow = scene.add
      .image(x, y, ...findPicture(scene, 'glow_light'))
      .setTint(config.glowColor || 0x7700aa)
      .setTintMode(LIGHT)
      .setScale(0);
    scene.add.existing(this);
    containerToAddTo?.add([this.glow, this]);
    this.play();
    scene.events.on(Phaser.Scenes.Events.UPDATE, this.takeGlowAlong, this);
    if (config.destroyOnAnyInteraction ?? true) this.after(config.ignore_delay_interaction ?? 0, () => this.awaitTap());
  }

  blockHook(): void {
    this.letHooksPlay ??= hubOf(this.scene).hold('hooks', this);
  }

  override destroy(fromScene?: boolean): void {
    if (!this.scene) return;
    const { events, input, tweens } = this.scene;
    events.off(Phaser.Scenes.Events.UPDATE, this.takeGlowAlong, this);
    input.off(POINTER_DOWN, this.endByTap, this).off(POINTER_UP, this.endByTap, this);
    for (const timer of this.timers) timer.remove();
    tweens.killTweensOf(this);
    this.glow.destroy();
    super.destroy(fromScene);
  }

  private play(): void {
    if (this.animation === Animation.PRESSING) this.playPressing();
    else if (this.animation === Animation.DRAGGING_LEFT_RIGHT) this.playLeftRight();
    else this.playDragging();
  }

  private playPressing(): void {
    const { duration, initialScale } = this;
    this.setScale(1.25 * initialScale);
    this.scene.tweens.add({
      targets: this,
      scale: 0.75 * initialScale,
      duration: (7 / 8) * duration,
      ease: (share: number) => PRESS(share, 4),
      onStart: () => this.beginRun(),
      onComplete: () => this.after(duration / 8, () => this.playPressing()),
    });
  }

  private playDragging(): void {
    this.move({ onRepeat: () => this.softFade() });
  }

  private playLeftRight(): void {
    const { duration, initialScale: scale } = this;
    const { repeat = -1 } = this.config;
    const there = { targets: this, duration, repeat, yoyo: true };
    this.move({ yoyo: true });
    this.scene.tweens.add({ ...there, alpha: { from: 0, to: 1 }, ease: 'Expo.easeOut' });
    this.scene.tweens.add({ ...there, scale: { from: 1.3 * scale, to: scale }, ease: 'Quad.easeOut' });
  }

  private move(more: object): void {
    const { tweenX: x = this.x, tweenY: y = this.y, ease = 'Quad.easeInOut', repeat = -1 } = this.config;
    const onStart = () => this.beginRun();
    const onComplete = () => this.destroy();
    this.scene.tweens.add({ targets: this, x, y, duration: this.duration, ease, repeat, onStart, onComplete, ...more });
  }

  private beginRun(): void {
    this.blockHook();
    this.softFade();
  }

  private softFade(): void {
    const { softStart, softEnd, softFadingTime = 300 } = this.config;
    if (this.animation === Animation.DRAGGING_LEFT_RIGHT) return;
    const duration = Math.min(softFadingTime, this.duration / 2);
    if (softStart) this.scene.tweens.add({ targets: this.setAlpha(0), alpha: 1, duration });
    if (!softEnd) return;
    const onComplete = () => !softStart && this.after(0, () => this.setAlpha(1));
    this.scene.tweens.add({ targets: this, alpha: 0, duration, delay: this.duration - duration, onComplete });
  }

  private takeGlowAlong(): void {
    this.glow.setPosition(this.x, this.y).setAlpha(this.alpha);
    if (this.animation !== Animation.DRAGGING) this.glow.setScale(this.glowInitialScale * this.scale);
  }

  private awaitTap(): void {
    this.scene.input.once(POINTER_DOWN, this.endByTap, this).once(POINTER_UP, this.endByTap, this);
  }

  private endByTap(): void {
    this.emit(Events.DESTROY);
    this.destroy();
  }

  /** Does it later, if the hand is still there. */
  private after(delay: number, then: () => void): void {
    if (!isAlive(this.scene)) return;
    this.timers = this.timers.filter(timer => !timer.hasDispatched);
    this.timers.push(this.scene.time.delayedCall(delay, then));
  }
}
