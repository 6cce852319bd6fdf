import type { LanguageTable } from '../../core/Localization';
import { Button } from '../buttons/Button';
import { findPicture, type Picture } from '../findPicture';
import { fitText } from '../texts/fitText';
import { TextStyles } from '../texts/TextStyles';
import { VerdaText } from '../texts/VerdaText';
import { PopupAbstract, type PopupAbstractConfig } from './PopupAbstract';

type ButtonColour = (typeof Button.Color)[keyof typeof Button.Color];

export interface PopUpConfirmConfig extends PopupAbstractConfig {
  /** One text, or its lines. */
  messageText?: string | string[];
  headlineText?: string;
  /** Stands above the message. */
  topImageIcon?: Picture;
  textYOffset?: number;
  yesLabel?: string;
  noLabel?: string;
  confirmButtonColor?: ButtonColour;
  /** Of the single action button. */
  confirmButtonCustomWidth?: number;
  /** One action button and a close button, in place of yes and no. */
  hasOneOption?: boolean;
  /** The player taps to close. */
  hasNoButtons?: boolean;
  forceCreateCloseButton?: boolean;
  shouldHaveNoWayOut?: boolean;
  /** False: the confirm button may be pressed again and again. */
  shouldCloseOnConfirm?: boolean;
  /** Runs after either answer. */
  onDestroy?: () => void;
  /** False: opens at once, whatever else is open. */
  shouldAddToManager?: boolean;
}

/** Asks the player, and tells the answer by its events: confirm or reject, and cancel however it closes. */
export class PopUpConfirm extends PopupAbstract {
  readonly messageText: string | string[];
  headlineText?: string;
  topImageIcon?: Picture;
  textYOffset: number;
  yesLabel?: string;
  noLabel?: string;
  confirmButtonColor: ButtonColour;
  confirmButtonCustomWidth: number;
  hasOneOption: boolean;
  hasNoButtons: boolean;
  forceCreateCloseButton: boolean;
  shouldHaveNoWayOut: boolean;
  shouldCloseOnConfirm: boolean;
  onDestroy?: () => void;

  labels!: LanguageTable['system'];
  descriptionText!: VerdaText;
  btn_confirm?: Button;

  constructor(config: PopUpConfirmConfig) {
    super({ ...config, characterKey: config.characterKey ?? PopupAbstract.Character.JASMINE });
    this.messageText = config.messageText ?? 'insert message text in the config "config.messageText"';
    this.headlineText = config.headlineText;
    this.topImageIcon = config.topImageIcon;
    this.textYOffset = config.textYOffset ?? 0;
    this.yesLabel = config.yesLabel;
    this.noLabel = config.noLabel;
    this.confirmButtonColor = config.confirmButtonColor ?? Button.Color.GREEN;
    this.confirmButtonCustomWidth = config.confirmButtonCustomWidth ?? 260;
    this.hasOneOption = config.hasOneOption ?? false;
    this.hasNoButtons = config.hasNoButtons ?? false;
    this.forceCreateCloseButton = config.forceCreateCloseButton ?? false;
    this.shouldHaveNoWayOut = config.shouldHaveNoWayOut ?? false;
    this.shouldCloseOnConfirm = config.shouldCloseOnConfirm ?? true;
    this.onDestroy = config.onDestroy;
    this.mustConfirm = !this.hasNoButtons;
    this.enter(config.shouldAddToManager ?? true);
  }

  override initialize(): void {
    this.labels = this.hub.localization.system;
    super.initialize();
    this.createHeadline();
    this.createText();
    this.createButtons();
    this.createCentralTopImage();
    const isClosedByTap = this.hasNoButtons && !this.hasCancelButton && !this.shouldHaveNoWayOut;
    if (isClosedByTap) this.createAndFadePressAnywhereToContinue();
  }

  createCentralTopImage(): void {
    if (!this.topImageIcon) return;
    const icon = this.scene.add.image(0, -110, ...findPicture(this.scene, this.topImageIcon)).setScale(1.1);
    this.panel.add(icon);
    this.descriptionText.y += 40;
  }

  createHeadline(): void {
    if (!this.headlineText) return;
    const headline = new VerdaText(this.scene, 0, -160, this.headlineText, { fontSize: '58px', color: '#402925' });
    this.panel.add(headline.setScale(Math.min(1.2, 700 / headline.width)));
  }

  createText(): void {
    const y = (this.headlineText ? 10 : 2) + this.textYOffset + (this.hasNoButtons ? 5 : 0);
    this.descriptionText = new VerdaText(this.scene, 0, y, this.messageText, TextStyles.POPUP.INFO_DARK);
    this.panel.add(fitText(this.descriptionText, this.textHeight));
  }

  /** What the message may take of the panel without touching the headline, the icon or the buttons. */
  private get textHeight(): number {
    const edge = this.innerSize.height / 2;
    const top = this.topImageIcon ? -80 : this.headlineText ? -105 : 40 - edge; // the icon pushes the text down later
    const bottom = edge - (this.hasNoButtons ? 40 : 90) - (this.topImageIcon ? 40 : 0);
    const { y } = this.descriptionText;
    return 2 * Math.min(y - top, bottom - y);
  }

  createButtons(): void {
    if (this.hasNoButtons) return;
    const { width, height } = this.innerSize;
    const bottom = height / 2 - 8;
    if (this.hasOneOption) {
      this.createConfirmButton(0, bottom, this.confirmButtonCustomWidth, 1.25);
    } else {
      this.createConfirmButton(130, bottom, 220);
      this.createCancelButton(-130, bottom, 220);
    }
    if (this.hasOneOption || this.forceCreateCloseButton) this.createCloseButton(width / 2 - 20, 20 - height / 2);
  }

  createCloseButton(x: number, y: number): void {
    if (this.shouldHaveNoWayOut) return;
    const { scene, btn_cancel_key: texture } = this;
    const button = new Button({ scene, x, y, texture, buttonCallback: () => this.onCancel() });
    this.btn_cancel ??= button;
    this.panel.add(button);
  }

  createConfirmButton(x: number, y: number, buttonWidth: number, interactionSizeMultiplier?: number): void {
    const label = this.yesLabel || this.labels.yes;
    const look = { label, color: this.confirmButtonColor, buttonWidth, interactionSizeMultiplier };
    this.btn_confirm = this.addButton(x, y, look, () =>
      this.answer(PopupAbstract.Events.CONFIRM, this.shouldCloseOnConfirm),
    );
  }

  createCancelButton(x: number, y: number, buttonWidth: number): void {
    const look = { label: this.noLabel || this.labels.no, color: Button.Color.BLUE, buttonWidth };
    this.btn_cancel = this.addButton(x, y, look, () => this.answer(PopupAbstract.Events.REJECT, true));
  }

  override destroy(fromScene?: boolean): void {
    super.destroy(fromScene);
    this.btn_confirm = undefined;
    this.btn_cancel = undefined;
    this.onDestroy = undefined;
  }

  private addButton(x: number, y: number, look: object, buttonCallback: () => void): Button {
    const { scene } = this;
    const button = new Button({ scene, x, y, ...look, scale: 0.95, shouldCreateStroke: true, buttonCallback });
    this.panel.add(button);
    return button;
  }

  private answer(event: string, isLast: boolean): void {
    try {
      this.emit(event);
      this.onDestroy?.();
    } finally {
      if (isLast) this.onCancel(); // also when a listener failed: there may be no other way out
    }
  }
}
