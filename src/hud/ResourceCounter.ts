import Phaser from 'phaser';
import { findPicture, type Picture } from '../ui/findPicture';
import { animateResourceToPosition } from '../ui/flights/animateResourceToPosition';
import { narrowScreenScale } from '../ui/layout/narrowScreenScale';
import type { Placed } from '../ui/layout/ScreenQuadrant';
import type { SceneEmitter } from '../ui/SceneEmitter';
import { shineOver } from '../ui/shineOver';
import { FontFamily } from '../ui/texts/FontFamily';

export interface ResourceCounterConfig {
  scene: Phaser.Scene;
  /** The middle of its left edge. */
  x: number;
  y: number;
  emitter: SceneEmitter;
  value: number;
  icon_texture: Picture;
  /** Of the icons that fly to the counter. */
  animation_icon_texture?: Picture;
  backgroundTexture: Picture;
}

/** Where a gain was earned: an object, or the x of a point on the screen. */
export type ResourceSource = Placed | number;

const Events = { VALUE_CHANGED: 'value-changed', VALUE_FINISHED_SETTING: 'value-finished-setting' } as const;

const COUNT = 2000;
/** Icons are under way for so long. */
const FLIGHT = 2000;

/** How much the player has of something: the number runs up while icons of what was won fly in. */
export abstract class ResourceCounter extends Phaser.GameObjects.Container {
  static readonly Events = Events;

  /** The amount that is shown, or counted towards. */
  updateValue: number;
  /** A tap explains the resource. */
  isInteractive = true;
  hasIncomingFlyingResources = false;
  readonly emitter: SceneEmitter;
  readonly background: Phaser.GameObjects.Image;
  readonly value: Phaser.GameObjects.Text;
  readonly icon: Phaser.GameObjects.Image;
  private infoShown = false;
  private tween?: Phaser.Tweens.Tween;
  private isCelebrating = false;

  constructor(protected readonly config: ResourceCounterConfig) {
    super(config.scene, config.x, config.y);
    const { scene, value } = config;
    this.emitter = config.emitter;
    this.updateValue = value;
    this.background = scene.add.image(0, 0, ...findPicture(scene, config.backgroundTexture)).setOrigin(0, 0.5);
    this.value = scene.add
      .text(this.background.width / 2, 0, `${value}`, { fontFamily: FontFamily.DEFAULT, color: '#fee6ca' })
      .setFontSize(value > 100_000 ? 50 : value > 10_000 ? 55 : 60)
      .setOrigin(0.5)
      .setShadow(0, 5, '#1a223c', 10);
    this.icon = scene.add.image(15, 0, ...findPicture(scene, config.icon_texture));
    this.add([this.background, this.value, this.icon]);
    scene.add.existing(this);
    this.setScale(narrowScreenScale(scene.scale));
    for (const part of [this.background, this.icon])
      part.setInteractive().on(Phaser.Input.Events.POINTER_DOWN, this.onTap, this);
  }

  /** Opens the explanation; `closed` must be called with its end. False when it can't open now. */
  protected abstract showInfo(closed: () => void): boolean;

  /** Shows another amount at once. */
  setValue(value: number) {
    this.tween?.stop();
    this.updateValue = value;
    this.write(value);
  }

  /** Ends when the number stands still. With a source, the gain flies in from there first. */
  updateCounter(value: number, source?: ResourceSource, sourceY?: number): Promise<void> {
    const before = this.updateValue;
    void this.celebrate();
    if (source !== undefined && value > before) this.flyIn(value - before, source, sourceY);
    return this.countUp(before, value, source === undefined ? 1 : FLIGHT);
  }

  private onTap() {
    if (!this.isInteractive || this.infoShown) return;
    this.infoShown = this.showInfo(() => {
      this.infoShown = false;
    });
  }

  private flyIn(amount: number, source: ResourceSource, sourceY?: number) {
    const { x, y } = this.icon.getWorldPoint();
    void animateResourceToPosition({
      scene: this.scene,
      icon_texture: this.config.animation_icon_texture ?? this.config.icon_texture,
      amount,
      ...(typeof source === 'number'
        ? { animationStartX: source, animationStartY: sourceY }
        : { animationStartingObject: source }),
      animationDestinationObject: this,
      animationDestinationX: x,
      animationDestinationY: y,
    });
  }

  private countUp(from: number, to: number, delay: number): Promise<void> {
    this.tween?.stop();
    this.updateValue = to;
    return new Promise(resolve => {
      this.tween = this.scene.tweens.addCounter({
        from,
        to,
        delay,
        duration: COUNT,
        ease: 'Expo.easeOut',
        onUpdate: counter => this.write(Math.round(counter.getValue() ?? to)),
        onStop: () => resolve(),
        onComplete: () => {
          this.write(to);
          this.emit(Events.VALUE_FINISHED_SETTING, to);
          resolve();
        },
      });
    });
  }

  private write(value: number) {
    if (this.value.text === `${value}`) return;
    this.value.setText(`${value}`);
    if (value > 10_000) this.value.setFontSize(value > 100_000 ? 45 : 50);
    this.emit(Events.VALUE_CHANGED, value);
  }

  /** The icon shines, swells and turns once. */
  private async celebrate() {
    if (this.isCelebrating) return;
    this.isCelebrating = true;
    await shineOver(this.icon);
    if (!this.scene) return;
    const { scale, angle } = this.icon;
    const { tweens } = this.scene;
    tweens.add({ targets: this.icon, scale: scale + 0.2, duration: 500, yoyo: true });
    tweens.add({
      targets: this.icon,
      angle: angle + 360,
      duration: 1000,
      ease: 'Quad.easeInOut',
      onComplete: () => {
        this.icon.setAngle(angle);
        this.isCelebrating = false;
      },
    });
  }
}
