import type Phaser from 'phaser';
import { hubOf } from '../../core/hubOf';
import { Button } from '../../ui/buttons/Button';
import { PopupAbstract } from '../../ui/popups/PopupAbstract';
import { PopupEvents } from '../../ui/popups/PopupEvents';
import { FontFamily } from '../../ui/texts/FontFamily';
import { TextStyles } from '../../ui/texts/TextStyles';
import { VerdaText } from '../../ui/texts/VerdaText';
import { watchAdForCoins } from './watchAdForCoins';

// On the panel's picture.
const TITLE_WIDTH = 290;
const INFO_WIDTH = 700;

/** Offers coins for an advert. Tells by CONFIRM that it was watched. */
export class AdForCoinsPopup extends PopupAbstract {
  titleText!: Phaser.GameObjects.Text;
  infoText!: VerdaText;
  watchButton!: Button;

  /** `coins` were promised already where it was opened. */
  constructor(
    scene: Phaser.Scene,
    private readonly coins: number = hubOf(scene).economy.getValue('rewarded_ad_coin_reward'),
  ) {
    super({
      scene,
      hasCharacter: false,
      hasCancelButton: true,
      panelTexture: 'ad-for-coins-panel',
      panelWidth: 825,
      panelHeight: 480,
    });
    this.enter(true);
  }

  override initialize() {
    super.initialize();
    this.createTitle();
    this.createInfo();
    this.createButton();
  }

  private get texts() {
    return this.hub.localization.system.ads;
  }

  private createTitle() {
    const { scene, panel, texts } = this;
    this.titleText = scene.add.text(0, -0.52 * panel.height, texts.freeCoins, TextStyles.POPUP.HEADLINE_SMALL);
    panel.add(this.titleText.setOrigin(0.5).setScale(Math.min(1, TITLE_WIDTH / this.titleText.width)));
  }

  private createInfo() {
    const { scene, panel, coins, texts } = this;
    const words = texts.watchForCoins.replace('#', String(coins));
    this.infoText = new VerdaText(scene, 0, 0.38 * panel.height, words, {
      fontFamily: FontFamily.DARK,
      fontSize: '44px',
    });
    panel.add(this.infoText.setScale(Math.min(1, INFO_WIDTH / this.infoText.width)));
  }

  private createButton() {
    const { scene, panel } = this;
    this.watchButton = new Button({
      scene,
      x: 0,
      y: 0.61 * panel.height,
      buttonWidth: 350,
      buttonHeight: 100,
      shouldCreateStroke: true,
      label: this.hub.localization.system.watchAd,
      buttonCallback: () => void this.watch(),
    });
    panel.add(this.watchButton);
  }

  private async watch() {
    const wasWatched = await watchAdForCoins(this.scene, this.coins, () => this.setVisible(false));
    if (wasWatched) this.emit(PopupEvents.CONFIRM);
    this.onCancel(); // the reward waits for its turn
  }

  protected override get cancelButtonConfig() {
    return { ...super.cancelButtonConfig, x: this.panel.width / 2, y: -this.panel.height / 2 };
  }
}
