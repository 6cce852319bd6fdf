import { priceOfLevel } from '../content/nextLevel';
import { animate } from '../engine/animate';
import { NotificationKind } from '../services/NotificationKind';
import { Button, type ButtonConfig } from '../ui/buttons/Button';
import { findPicture } from '../ui/findPicture';
import { FontFamily } from '../ui/texts/FontFamily';
import type { GuiScene } from './GuiScene';

export interface PlayButtonConfig extends ButtonConfig {
  scene: GuiScene;
  /** "Play" when left out. */
  initialText?: string;
  /** Shows beside it what a level costs. */
  shouldCreateIcon?: boolean;
  /** A text like that of other buttons. */
  standardTextStyle?: boolean;
}

const FONT_SIZE = 85;
const FADE = 500;

/** The valley's big button. Its text names what a press will do: play, water the flower or pick it. */
export class PlayButton extends Button {
  declare scene: GuiScene;
  declare readonly config: PlayButtonConfig;
  readonly states: { GROW: string; PICK: string; PLAY: string };
  /** The text of the present state. */
  active_state: string;
  readonly central_text: Phaser.GameObjects.Text;
  sunsIcon?: Phaser.GameObjects.Image;
  sunsCostText?: Phaser.GameObjects.Text;

  constructor(config: PlayButtonConfig) {
    super(config);
    const { GROW, PICK, PLAY } = this.texts;
    this.states = { GROW, PICK, PLAY };
    this.active_state = config.initialText ?? PLAY;
    this.central_text = this.write(0, FONT_SIZE);
    this.show(this.active_state);
    this.refreshNotifications();
  }

  private get texts() {
    return this.scene.game.localization.mainMenu.playButton;
  }

  private write(x: number, fontSize: number, text = '') {
    const { standardTextStyle: isPlain } = this.config;
    const style = isPlain
      ? { color: '#fcfcfc', stroke: this.color.stroke, strokeThickness: 6 }
      : { color: '#ffffff', stroke: '#167b00', strokeThickness: 7 };
    const label = this.scene.add.text(x, 0, text, { fontFamily: FontFamily.DEFAULT, ...style });
    label.setFontSize(fontSize).setOrigin(0.5);
    if (!isPlain && !this.scene.game.deviceType.isIOS()) label.setShadow(0, 2, '#008800', 5, true, true);
    this.add(label);
    return label;
  }

  isActiveState(text: string): boolean {
    return this.active_state === text;
  }

  /** The old text leaves upwards before the new one comes down. Ends when that can be read. */
  override async setText(text: string): Promise<void> {
    if (!this.scene) return;
    const old = [this.central_text, this.sunsIcon, this.sunsCostText];
    await this.scene.game.holdWhile('input', this, () => this.fade(old, -20, 0));
    this.show(text);
    await this.fade([this.central_text], 0, 1);
  }

  private fade(parts: (Phaser.GameObjects.GameObject | undefined)[], y: number, alpha: number): Promise<void> {
    const targets = parts.filter(part => part !== undefined);
    return animate(this, { targets, y, alpha, duration: FADE });
  }

  private show(text: string) {
    this.active_state = text;
    this.sunsIcon?.destroy();
    this.sunsCostText?.destroy();
    this.sunsIcon = this.sunsCostText = undefined;
    const { PLAY, REPLAY, CONTINUE } = this.texts;
    const hasPrice = Boolean(this.config.shouldCreateIcon) && [PLAY, REPLAY, CONTINUE].includes(text);
    if (hasPrice) this.showPrice();
    const { central_text: label, width } = this;
    label
      .setText(text)
      .setFontSize(FONT_SIZE)
      .setX(hasPrice ? -65 : 0);
    label.setFontSize(FONT_SIZE * Math.min(1, width / (hasPrice ? 2.1 : 1.3) / label.width));
  }

  private showPrice() {
    const { scene } = this;
    this.sunsIcon = scene.add.image(72, 0, ...findPicture(scene, 'sun')).setScale(0.4);
    this.add(this.sunsIcon);
    this.sunsCostText = this.write(122, 45, ` ${priceOfLevel(scene.game)} `);
  }

  /** Calls the player back to play, as long as that is what waits. */
  refreshNotifications() {
    const { notificationManager } = this.scene.game;
    notificationManager.removeLocal(NotificationKind.PLAY);
    if (this.isActiveState(this.states.PLAY)) void notificationManager.setEnumNotification(NotificationKind.PLAY);
  }
}
