import Phaser from 'phaser';
import { SoundEffects } from '../../core/sound/SoundEffects';
import { TimeFormat } from '../../core/TimeFormat';
import { Button } from '../../ui/buttons/Button';
import { findPicture, type Picture } from '../../ui/findPicture';
import { PopUpMessage } from '../../ui/popups/PopUpMessage';
import { untilGone } from '../../ui/popups/popupEnds';
import type { Valley } from '../Valley';
import { SpinTheWheelLayer } from './SpinTheWheelLayer';
import { timeUntilSpin, wheelSegments } from './wheelRules';

export interface WheelComponentConfig {
  scene: Valley;
  x: number;
  y: number;
  bodyTexture: Picture;
  wheelTexture: Picture;
}

/** The valley's windmill. Its sails turn when the wheel of fortune behind it can be spun. */
export class WheelComponent extends Phaser.GameObjects.Container {
  declare scene: Valley;
  readonly body_image: Phaser.GameObjects.Image;
  /** The sails. */
  readonly icon: Button;
  /** It has no label: a tap tells how long to wait. */
  readonly labelElements: Phaser.GameObjects.GameObject[] = [];
  layer?: SpinTheWheelLayer;
  private readonly wheelInterval: Phaser.Time.TimerEvent;
  private windmillRoll?: Phaser.Tweens.Tween;

  constructor({ scene, x, y, bodyTexture, wheelTexture }: WheelComponentConfig) {
    super(scene, x, y);
    scene.add.existing(this);
    this.body_image = scene.add.image(0, 85, ...findPicture(scene, bodyTexture));
    this.icon = new Button({
      scene,
      x: 0,
      y: -85,
      texture: wheelTexture,
      interactionSizeMultiplier: 0.85,
      buttonCallback: () => void this.onWheelClick(),
    });
    this.add([this.body_image, this.icon]);
    this.wheelInterval = scene.time.addEvent({ delay: 1000, loop: true, callback: this.refresh, callbackScope: this });
    this.refresh();
  }

  get timeLeft() {
    return timeUntilSpin(this.scene.game);
  }

  get canCollect() {
    return !this.timeLeft;
  }

  private refresh() {
    if (this.canCollect) this.startWindmillRolling();
    else this.stopWindmillRolling();
  }

  startWindmillRolling() {
    if (this.windmillRoll?.isPlaying()) return;
    const { icon, scene } = this;
    this.windmillRoll = scene.tweens.add({ targets: icon, angle: icon.angle + 360, duration: 20_000, repeat: -1 });
  }

  stopWindmillRolling() {
    this.windmillRoll?.stop();
    this.windmillRoll = undefined;
    return this.icon;
  }

  /** Ends when the player is back in the valley. */
  async onWheelClick(): Promise<void> {
    const { scene } = this;
    if (!scene.getPermissionToEnter()) return;
    if (!this.canCollect) {
      this.tellTimeLeft();
      return;
    }
    const layer = new SpinTheWheelLayer({ scene: scene.gui, resources: wheelSegments(scene.game) });
    this.layer = layer;
    await untilGone(layer);
    this.layer = undefined;
    this.refresh();
    this.noteFirstSpin();
  }

  private tellTimeLeft() {
    const { scene, timeLeft } = this;
    const { wheelTimeout, wheelTomorrow } = scene.game.localization.mainMenu;
    const isToday = new Date(Date.now() + timeLeft).getDay() === new Date().getDay();
    SoundEffects.clock(scene);
    new PopUpMessage({
      scene: scene.gui,
      glowStyle: PopUpMessage.GlowStyle.SpinnigWheels,
      messageText: isToday ? wheelTimeout + TimeFormat.letterMedium(timeLeft / 1000) : wheelTomorrow,
    });
  }

  private noteFirstSpin() {
    const { playerData } = this.scene.game;
    const { spins } = playerData.getGlobal().wheel;
    if (spins.first_spin || !spins.end) return;
    spins.first_spin = true;
    playerData.save();
  }

  closeLayer() {
    this.layer?.closeLayer();
  }

  hideLabel() {}

  showLabel() {}

  override destroy(fromScene?: boolean) {
    this.wheelInterval.remove();
    this.stopWindmillRolling();
    super.destroy(fromScene);
  }
}
