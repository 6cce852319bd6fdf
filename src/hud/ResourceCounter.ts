import Phaser from 'phaser';
import { unlessGone } from '../engine/unlessGone';
import type { Picture } from '../ui/findPicture';
import { animateResourceToPosition } from '../ui/flights/animateResourceToPosition';
import type { Placed } from '../ui/layout/ScreenQuadrant';
import { PopUpConfirm, type PopUpConfirmConfig } from '../ui/popups/PopUpConfirm';
import type { SceneEmitter } from '../ui/SceneEmitter';
import { shineOver } from '../ui/shineOver';
import type { GuiScene } from './GuiScene';

export interface ResourceCounterConfig {
  scene: GuiScene;
  x: number;
  y: number;
  emitter: SceneEmitter;
  value: number;
  icon_texture: Picture;
  /** Of the icons that fly to the counter. */
  animation_icon_texture?: Picture;
}

/** Where a gain was earned: an object, or a point on the screen. */
export type ResourceSource = Placed | { x: number; y: number };

const Events = { VALUE_CHANGED: 'value-changed', VALUE_FINISHED_SETTING: 'value-finished-setting' } as const;

const POSTPONED = 100;

/** How much the player has of something: it runs up while icons of what was won fly in, and a tap explains it. */
export abstract class ResourceCounter extends Phaser.GameObjects.Container {
  static readonly Events = Events;

  declare scene: GuiScene;
  /** The amount that is shown, or counted towards. */
  updateValue: number;
  /** A tap explains the resource. */
  isInteractive = true;
  hasIncomingFlyingResources = false;
  /** It runs towards another amount, or will in a moment. */
  isCounting = false;
  /** False while somebody else lets the gain fly in. */
  shouldAnimateResources = true;
  shouldRotateIcon = true;
  readonly emitter: SceneEmitter;
  /** What flying icons aim at. */
  icon!: Phaser.GameObjects.Image;
  protected tween?: Phaser.Tweens.Tween;
  private isCelebrating = false;

  /** How the amount runs up, and how long icons are under way before. */
  protected readonly counting = { flight: 2000, duration: 2000, ease: 'Expo.easeOut' };

  constructor(readonly config: ResourceCounterConfig) {
    super(config.scene, config.x, config.y);
    this.emitter = config.emitter;
    this.updateValue = config.value;
    config.scene.add.existing(this);
  }

  // ---- the amount ----

  /** Draws an amount on its way to another. */
  protected abstract write(value: number): void;

  /** Shows another amount at once. */
  setValue(value: number) {
    this.tween?.stop();
    this.updateValue = value;
    this.write(value);
  }

  /** Shows what it was before a change that it will count in a moment. */
  stepBack(value: number) {
    this.setValue(value);
    this.isCounting = true;
  }

  /** Ends when the amount stands still. With a source, the gain flies in from there first. */
  updateCounter(value: number, source?: ResourceSource): Promise<void> {
    if (!this.scene) return Promise.reject(new Error('No scene was found while updating counter'));
    if (!this.shouldAnimateResources) return Promise.resolve();
    const gain = value - this.updateValue;
    void this.celebrate();
    if (source !== undefined && gain > 0) this.flyIn(gain, source);
    return this.countUp(value, source === undefined ? 1 : this.counting.flight);
  }

  /** Steps back by the gain, and after the delay runs up again. */
  setAndUpdateDummyValue(value: number, gain: number, delay = 0): Promise<void> {
    this.setValue(value - gain);
    return this.countUp(value, delay);
  }

  /** For a caller who lets the next gain fly in itself. */
  postponeResourceFlying() {
    this.shouldAnimateResources = false;
    this.scene.time.delayedCall(POSTPONED, () => {
      this.shouldAnimateResources = true;
    });
  }

  private flyIn(amount: number, source: ResourceSource) {
    const { scene, config, icon } = this;
    const { x, y } = icon.getWorldPoint();
    const start =
      'scene' in source
        ? { animationStartingObject: source }
        : { animationStartX: source.x, animationStartY: source.y };
    void animateResourceToPosition({
      scene,
      icon_texture: config.animation_icon_texture ?? config.icon_texture,
      amount,
      ...start,
      animationDestinationObject: this,
      animationDestinationX: x,
      animationDestinationY: y,
    });
  }

  private countUp(to: number, delay: number): Promise<void> {
    const from = this.updateValue;
    const { duration, ease } = this.counting;
    this.tween?.stop();
    this.updateValue = to;
    this.isCounting = true;
    return new Promise(resolve => {
      this.tween = this.scene.tweens.addCounter({
        from,
        to,
        delay,
        duration,
        ease,
        onUpdate: counter => this.write(Math.round(counter.getValue() ?? to)),
        onStop: () => {
          this.isCounting = false;
          resolve();
        },
        onComplete: () => {
          this.write(to);
          this.isCounting = false;
          this.emit(Events.VALUE_FINISHED_SETTING, to);
          resolve();
        },
      });
    });
  }

  /** The icon shines, swells and turns once. */
  private async celebrate() {
    if (this.isCelebrating) return;
    this.isCelebrating = true;
    await unlessGone(this, shineOver(this.icon));
    const { icon, shouldRotateIcon } = this;
    const { scale, angle } = icon;
    const { tweens } = this.scene;
    tweens.add({ targets: icon, scale: scale + 0.2, duration: 500, yoyo: true });
    tweens.add({
      targets: icon,
      angle: angle + (shouldRotateIcon ? 360 : 0),
      duration: 1000,
      ease: 'Quad.easeInOut',
      onComplete: () => {
        icon.setAngle(angle);
        this.isCelebrating = false;
      },
    });
  }

  // ---- the explanation ----

  /** What a tap on the counter does. */
  protected abstract showInfo(): void;

  protected explainOnTap(...parts: Phaser.GameObjects.Image[]) {
    for (const part of parts) part.setInteractive().on(Phaser.Input.Events.POINTER_DOWN, () => this.showInfo());
  }

  /** Opens a popup over the display, on which only the counter stays. Nothing, when a tap doesn't count now. */
  protected explain(config: Omit<PopUpConfirmConfig, 'scene'>): PopUpConfirm | undefined {
    const { scene } = this;
    if (!this.isInteractive || !scene.getPermissionToEnter()) return undefined;
    return new PopUpConfirm({ scene, hasNoButtons: true, guiFadeOutExclusionList: this, ...config });
  }
}
