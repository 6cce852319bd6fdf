import type Phaser from 'phaser';
import { findPicture } from '../findPicture';
import { PanelSize } from '../panels/PanelSize';
import { evenOut } from '../texts/evenOut';
import { TextStyles } from '../texts/TextStyles';
import { LoadingSpinner } from './LoadingSpinner';
import { PopupAbstract } from './PopupAbstract';

const MIDDLE_Y = 40;
const LINE = 500;

/** Asks the player to wait for something outside the game. Its owner closes it, or lets the player do so. */
export class PopUpLoading extends PopupAbstract {
  /** Taps are ignored until this is true. */
  closeable = false;
  loader?: LoadingSpinner;
  info_text1!: Phaser.GameObjects.Text;
  info_text2!: Phaser.GameObjects.Text;

  constructor(scene: Phaser.Scene, isQueued = true, hasCharacter = true) {
    super({ scene, hasCharacter, panelSize: PanelSize.MEDIUM, characterKey: PopupAbstract.Character.JASMINE });
    this.enter(isQueued);
  }

  /** Over and under the spinner. */
  protected get words(): [headline: string, footer: string] {
    const { loading, pleaseWait } = this.hub.localization.system.popupLoading;
    return [loading, pleaseWait];
  }

  override initialize(): void {
    super.initialize();
    this.addLoadingAnimation();
    this.addInfoText();
  }

  addLoadingAnimation(): void {
    const look = { radius: 75, bars: 11, color: 0x402925, speed: 600, delay: 100 };
    this.loader = new LoadingSpinner(this.scene, 0, MIDDLE_Y, look);
    this.loader.draw();
    this.loader.start();
    this.panel.add(this.loader);
  }

  addInfoText(): void {
    const [text1, text2] = this.words;
    const headline = { ...TextStyles.POPUP.HEADLINE, align: 'center', wordWrap: { width: LINE } };
    this.info_text1 = evenOut(this.scene.add.text(0, -170, text1, headline).setOrigin(0.5));
    this.info_text2 = this.scene.add.text(0, 220, text2, TextStyles.POPUP.FOOTER).setOrigin(0.5);
    this.panel.add([this.info_text1, this.info_text2]);
  }

  /** An empty text leaves the old one. */
  changeText(headline?: string, footer?: string): void {
    if (headline) evenOut(this.info_text1.setWordWrapWidth(LINE).setText(headline));
    if (footer) this.info_text2.setText(footer);
  }

  /** Takes the place of the spinner, which its owner removes. */
  addIcon(texture: string): void {
    this.panel.add(this.scene.add.image(0, MIDDLE_Y, ...findPicture(this.scene, texture)));
  }

  /** What the player waited for won't come. */
  showFailure(headline: string, footer: string): void {
    this.removeLoader();
    this.addIcon('fail');
    this.changeText(headline, footer);
    this.character?.setExpression(PopupAbstract.CharacterExpression.SAD);
    this.stopGlow();
  }

  override onCancel(): void {
    if (this.closeable) super.onCancel();
  }

  makeCloseable(): void {
    this.closeable = true;
    this.createAndFadePressAnywhereToContinue();
  }

  removeLoader(): void {
    this.loader?.destroy();
    this.loader = undefined;
  }

  override destroy(fromScene?: boolean): void {
    this.removeLoader();
    super.destroy(fromScene);
  }
}
