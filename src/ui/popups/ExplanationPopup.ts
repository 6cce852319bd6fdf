import Phaser from 'phaser';
import { Button } from '../buttons/Button';
import { findPicture, type Picture } from '../findPicture';
import { fitText } from '../texts/fitText';
import { type TextStyle, TextStyles } from '../texts/TextStyles';
import { VerdaText } from '../texts/VerdaText';
import { PopupAbstract, type PopupAbstractConfig } from './PopupAbstract';

export interface ExplanationPopupConfig extends PopupAbstractConfig {
  /** None: only words. */
  explanationTexture?: Picture;
  explanationImageX?: number;
  explanationImageY?: number;
  /** One text, or its lines. */
  messageText: string | string[];
  messageTextX?: number;
  messageTextY?: number;
  /** With a label there is an action button. */
  actionButtonLabel?: string;
  actionButtonY?: number;
  /** False: opens at once, whatever else is open. */
  shouldAddToManager?: boolean;
}

// What they take of the panel.
const FLOWER = 58;
const CLOSE_BUTTON = 75;
const MARGIN = 50;

/** Teaches something new with a picture and a few words. */
export class ExplanationPopup extends PopupAbstract {
  declare readonly config: ExplanationPopupConfig;
  explanationImage?: Phaser.GameObjects.Image;
  explanationText!: VerdaText;
  actionButton?: Button;

  constructor(config: ExplanationPopupConfig) {
    const { characterKey = PopupAbstract.Character.JASMINE, hasCancelButton = true } = config;
    super({ ...config, characterKey, hasCancelButton });
    this.enter(config.shouldAddToManager ?? true);
  }

  override initialize(): void {
    super.initialize();
    this.createExplanationImage();
    this.createExplanationText();
    this.createActionButton();
  }

  createExplanationImage(): void {
    const { explanationTexture, explanationImageX = 0, explanationImageY = 25 } = this.config;
    if (!explanationTexture) return;
    const picture = findPicture(this.scene, explanationTexture);
    this.explanationImage = this.scene.add.image(explanationImageX, explanationImageY, ...picture);
    this.panel.add(this.explanationImage);
  }

  createExplanationText(): void {
    const { messageText, messageTextX = 0, messageTextY = -145 } = this.config;
    this.explanationText = this.createAdditionalText(messageTextX, messageTextY, messageText, TextStyles.POPUP.EXPLAIN);
    this.explanationText.setLineSpacing(-20);
    const { top, bottom, width } = this.roomForText(messageTextY);
    const half = fitText(this.explanationText, bottom - top, width).height / 2;
    this.explanationText.y = Phaser.Math.Clamp(messageTextY, top + half, Math.max(top, bottom - half));
  }

  /** Between the flower on the panel's edge, the close button and the picture, over or under which it stands. */
  private roomForText(y: number) {
    const { innerSize, explanationImage: picture } = this;
    const edge = innerSize.height / 2 - FLOWER;
    const isUnder = picture !== undefined && y > picture.y;
    return {
      top: isUnder ? picture.y + picture.displayHeight / 2 : -edge,
      bottom: picture && !isUnder ? picture.y - picture.displayHeight / 2 : edge,
      width: innerSize.width - 2 * (this.btn_cancel ? CLOSE_BUTTON : MARGIN),
    };
  }

  createAdditionalText(x: number, y: number, text: string | string[], style: TextStyle): VerdaText {
    const added = new VerdaText(this.scene, x, y, text, style);
    this.panel.add(added);
    return added;
  }

  createActionButton(buttonCallback = () => this.confirm()): void {
    const { actionButtonLabel: label, actionButtonY: y = 215 } = this.config;
    if (!label) return;
    const { scene } = this;
    this.actionButton = new Button({ scene, x: 0, y, label, shouldCreateStroke: true, buttonCallback });
    this.panel.add(this.actionButton);
  }

  private confirm(): void {
    this.emit(PopupAbstract.Events.CONFIRM);
    this.onCancel();
  }
}
