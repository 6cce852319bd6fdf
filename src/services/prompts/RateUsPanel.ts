import { Capacitor } from '@capacitor/core';
import type Phaser from 'phaser';
import { settings } from '../../core/settings';
import { Button } from '../../ui/buttons/Button';
import { findPicture } from '../../ui/findPicture';
import { PopUpMessage } from '../../ui/popups/PopUpMessage';
import { PopupAbstract } from '../../ui/popups/PopupAbstract';
import { TextStyles } from '../../ui/texts/TextStyles';
import { VerdaText } from '../../ui/texts/VerdaText';
import { storeAddress } from './storeAddress';

const STARS = 5;

/** Asks a player who likes the game for a rating in the store. */
export class RateUsPanel extends PopupAbstract {
  readonly TAG = '[RATEUS-PAN]';

  constructor(scene: Phaser.Scene) {
    super({ scene, mustConfirm: true });
    this.enter(true);
  }

  private get texts() {
    return this.hub.localization.mainMenu.popUpFeedback;
  }

  override initialize(): void {
    super.initialize();
    this.createCentralText();
    this.createStars();
    this.createButton();
    this._createNoButton();
  }

  createCentralText(): void {
    this.panel.add(new VerdaText(this.scene, 0, 35, this.texts.rating, TextStyles.POPUP.INFO));
  }

  createStars(): void {
    const { scene } = this;
    const star = (_: unknown, i: number) => scene.add.image(100 * i, 0, ...findPicture(scene, 'star')).setScale(0.8);
    this.panel.add(scene.add.container(-196, -110, Array.from({ length: STARS }, star)));
  }

  createButton(): void {
    this.addButton(160, this.texts.buttonLabelRate, Button.Color.GREEN, () => this.openStorePage());
  }

  _createNoButton(): void {
    this.addButton(-160, this.texts.buttonLabelNoThanks, Button.Color.GRAY, () => this.onCancel());
  }

  private addButton(x: number, label: string, color: typeof Button.Color.GRAY, buttonCallback: () => void): void {
    const { scene } = this;
    const look = { label, color, buttonWidth: 300, shouldCreateStroke: true };
    this.panel.add(new Button({ scene, x, y: 218, ...look, buttonCallback }));
  }

  /** A phone opens the store's own app over the game. */
  private openStorePage(): void {
    const { hub, scene } = this;
    const { deviceType } = hub;
    const address = storeAddress(deviceType);
    const isListed = deviceType.isIOS() ? settings.appStoreId : settings.storePackage;
    if (!isListed) console.warn(this.TAG, 'The game is in no store yet.');
    else if (Capacitor.isNativePlatform()) location.assign(address);
    else window.open(address, '_blank', 'noopener');
    new PopUpMessage({ scene, messageText: hub.localization.mainMenu.popUpFeedbackThankYou });
    this.onCancel();
  }

  /** Nobody is asked twice. */
  override onCancel(): void {
    const { playerData } = this.hub;
    playerData.getGlobal().reviewPopUpShown = true;
    playerData.save();
    super.onCancel();
  }
}
