import type Phaser from 'phaser';
import { settings } from '../../core/settings';
import { Button } from '../../ui/buttons/Button';
import { findPicture } from '../../ui/findPicture';
import { PopupAbstract } from '../../ui/popups/PopupAbstract';
import { fitText } from '../../ui/texts/fitText';
import { TextStyles } from '../../ui/texts/TextStyles';
import { VerdaText } from '../../ui/texts/VerdaText';
import { storeAddress } from './storeAddress';

/** Between the picture and the button. */
const INFO_HEIGHT = 150;

/** This game is too old to go on; the only way leads to the store. */
export class PopUpUpgradeGame extends PopupAbstract {
  constructor(scene: Phaser.Scene) {
    super({
      scene,
      panelSize: PopupAbstract.PanelSize.LARGE,
      characterKey: PopupAbstract.Character.JASMINE,
      characterExpression: PopupAbstract.CharacterExpression.SAD,
      mustConfirm: true,
    });
    this.enter(true);
  }

  private get texts() {
    return this.hub.localization.system.outdatedVersion;
  }

  override initialize(): void {
    super.initialize();
    this.createHeadline();
    this.createImage();
    this.createInfo();
    this.createButton();
  }

  createHeadline(): void {
    this.panel.add(new VerdaText(this.scene, 0, -210, this.texts.headline, TextStyles.POPUP.HEADLINE));
  }

  createImage(): void {
    this.panel.add(this.scene.add.image(0, -55, ...findPicture(this.scene, 'update')));
  }

  createInfo(): void {
    const info = new VerdaText(this.scene, 0, 130, this.texts.info, TextStyles.POPUP.INFO_LONG);
    this.panel.add(fitText(info, INFO_HEIGHT));
  }

  createButton(): void {
    const { scene, panel, texts } = this;
    const y = 0.44 * panel.height;
    const look = { label: texts.update, labelIsCached: false, shouldCreateStroke: true, buttonWidth: 300 };
    panel.add(new Button({ scene, x: 0, y, ...look, buttonCallback: () => this.redirect() }));
  }

  /** In a desktop's browser the page itself is always the newest. */
  redirect(): void {
    const { deviceType } = this.hub;
    if (deviceType.isAndroid()) location.href = storeAddress(deviceType);
    if (deviceType.isIOS()) location.href = `https://apps.apple.com/app/id${settings.appStoreId}`;
  }
}
