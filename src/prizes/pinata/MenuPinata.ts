import Phaser from 'phaser';
import { SoundEffects } from '../../core/sound/SoundEffects';
import { NotificationKind } from '../../services/NotificationKind';
import { findPicture } from '../../ui/findPicture';
import { untilGone } from '../../ui/popups/popupEnds';
import { SpritesheetKey } from '../../ui/SpritesheetKey';
import type { Valley } from '../Valley';
import { PinataPopup } from './PinataPopup';
import { StarsMissingPopup } from './StarsMissingPopup';

const STARS_PER_LEVEL = 3;

/** The surprise box in the valley's tree. It swings and glows when the player has stars enough to break it. */
export class MenuPinata extends Phaser.GameObjects.Container {
  declare scene: Valley;
  readonly pinata: Phaser.GameObjects.Image;
  readonly pinata_branch: Phaser.GameObjects.Image;
  glow_light?: Phaser.GameObjects.Image;
  private swing?: Phaser.Tweens.TweenChain;

  constructor({ scene, x, y }: { scene: Valley; x: number; y: number }) {
    super(scene, x, y);
    scene.add.existing(this);
    this.pinata = this.hang([SpritesheetKey.MAIN_MENU_GUI, 'surpriseBox']);
    this.pinata_branch = this.hang([SpritesheetKey.MAIN_MENU, 'surpriseBoxLeaves']);
    const top = -this.pinata.height / 2;
    this.add([this.pinata.setY(top), this.pinata_branch.setY(top)]);
    this.pinata.setInteractive().on(Phaser.Input.Events.POINTER_DOWN, () => void this.open());
    if (this.isCollectible) this.createGlow();
    this.checkToPlayAnimation();
  }

  private hang(picture: readonly [string, string]) {
    return this.scene.add.image(0, 0, ...findPicture(this.scene, picture)).setOrigin(0.5, 0);
  }

  private createGlow() {
    const { scene } = this;
    const { isNight } = scene.game;
    this.glow_light = this.hang(['glow_light', '__BASE']);
    this.glow_light
      .setY(-350)
      .setScale(7)
      .setTint(isNight ? 0xffff77 : 0xffee00)
      .setAlpha(0.6);
    this.addAt(this.glow_light, 0);
    const blink = { alpha: 0.2, duration: isNight ? 3000 : 1000, ease: 'Quad.easeIn', yoyo: true, repeat: -1 };
    scene.tweens.add({ targets: this.glow_light, ...blink });
  }

  get global_level() {
    return this.scene.game.playerData.getGlobal().global_level;
  }

  get unlocksOnLevel() {
    return this.scene.game.playerData.getGlobal().pinataUnlockConfiguration.requiredLevel;
  }

  get isCollectible() {
    return this.starsRequired <= 0;
  }

  get starsRequired() {
    return STARS_PER_LEVEL * (this.unlocksOnLevel - this.global_level);
  }

  /** Swings as wide as it's worth, and reminds the player of it later. */
  checkToPlayAnimation() {
    const { notificationManager } = this.scene.game;
    notificationManager.removeLocal(NotificationKind.PINATA);
    if (this.isCollectible) void notificationManager.setEnumNotification(NotificationKind.PINATA);
    this.startSwinging(this.isCollectible ? 10 : 1.5);
  }

  private startSwinging(angle: number) {
    this.swing?.stop();
    this.swing = this.scene.tweens.chain({
      targets: [this.pinata, this.glow_light].filter(part => part !== undefined),
      loop: -1,
      tweens: [
        { angle, duration: 2000, ease: 'Sine.easeInOut' },
        { angle: -angle, duration: 2500, ease: 'Sine.easeInOut' },
      ],
    });
  }

  stopHangingAnimation(shouldReset = false) {
    this.swing?.stop();
    if (shouldReset) for (const part of [this.pinata, this.glow_light]) part?.setAngle(0);
  }

  /** Breaks the pinata if there is one to break. Ends when the player is back in the valley. */
  async checkToCollect(): Promise<void> {
    if (this.isCollectible) await this.open();
  }

  private async open(): Promise<void> {
    const { scene } = this;
    if (!scene.getPermissionToEnter()) return;
    SoundEffects.openPopUp(scene);
    scene.game.timelineLogger.log('Pinata');
    if (this.isCollectible) await this.break();
    else new StarsMissingPopup(scene.gui, this.starsRequired);
  }

  private async break() {
    const { scene } = this;
    const value = scene.game.economy.getValue('pinata_coin_reward');
    const popup = new PinataPopup({
      scene: scene.gui,
      shouldCreateBackground: true,
      rewards: [{ type: 'coins', value, texture: 'coin' }],
    });
    await untilGone(popup);
    this.glow_light?.destroy();
    this.glow_light = undefined;
    this.checkCollectibleStatus();
  }

  /** After something may have changed. */
  checkCollectibleStatus() {
    this.checkToPlayAnimation();
  }

  // Other things in the valley have labels and badges. The pinata answers the same calls, and shows none.

  hideLabel() {}

  showLabel() {}

  createExclamationMark() {}

  createQuantityCounter() {}

  updateStars() {}
}
