import { hubOf } from '../core/hubOf';
import { NotificationKind } from '../services/NotificationKind';
import { Button, type ButtonConfig } from '../ui/buttons/Button';
import { findPicture } from '../ui/findPicture';
import { FontFamily } from '../ui/texts/FontFamily';
import { VerdaText } from '../ui/texts/VerdaText';

/** The gnome in the grass, who keeps the daily challenge. He glows as long as there is something to play today. */
export class DailyChallengeButton extends Button {
  declare titleText: VerdaText;
  declare glowLight?: Phaser.GameObjects.Image;

  constructor(config: ButtonConfig) {
    super(config);
    this.createText();
    this.createGlow();
    this.setupNotifications();
  }

  private get hub() {
    return hubOf(this.scene);
  }

  private get isLocked() {
    return this.hub.dailyChallengeManager.isLocked();
  }

  createText() {
    const { CHALLENGE } = this.hub.localization.mainMenu.challengeComponent;
    const style = { fontFamily: FontFamily.DEFAULT, fontSize: '32px', color: '#fafafa', align: 'center' };
    this.titleText = new VerdaText(this.scene, 110, -110, CHALLENGE, style).setOrigin(0.5);
    this.add(this.titleText);
  }

  createGlow() {
    if (this.isLocked) return;
    const { isNight } = this.hub;
    const light = this.scene.add.image(-140, -30, ...findPicture(this.scene, 'glow_light'));
    light
      .setScale(6, 10)
      .setTint(isNight ? 0xffff77 : 0xffee00)
      .setAlpha(0.6);
    this.addAt(light, 0);
    const duration = isNight ? 3000 : 1000;
    this.scene.tweens.add({ targets: light, alpha: 0.2, duration, ease: 'Quad.easeIn', yoyo: true, repeat: -1 });
    this.glowLight = light;
  }

  setupNotifications() {
    const { notificationManager } = this.hub;
    notificationManager.removeLocal(NotificationKind.CHALLENGE);
    if (!this.isLocked) void notificationManager.setEnumNotification(NotificationKind.CHALLENGE);
  }
}
