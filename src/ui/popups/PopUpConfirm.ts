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

const MISSING = 'insert message text in the config "config.messageText"';

/** Asks the player, and tells the answer by its events: confirm or reject, and cancel however it closes. */
export class PopUpConfirm extends PopupAbstract {
  declare readonly config: PopUpConfirmConfig;
  labels!: LanguageTable['system'];
  descriptionText!: VerdaText;
  btn_confirm?: Button;

  constructor(config: PopUpConfirmConfig) {
    const { characterKey = PopupAbstract.Character.JASMINE, hasNoButtons } = config;
    super({ ...config, characterKey, mustConfirm: !hasNoButtons });
    this.enter(config.shouldAddToManager ?? true);
  }

  override initialize(): void {
    this.labels = this.hub.localization.system;
    super.initialize();
    this.createHeadline();
    this.createText();
    this.createButtons();
    this.createCentralTopImage();
    const { hasNoButtons, hasCancelButton, shouldHaveNoWayOut } = this.config;
    if (hasNoButtons && !hasCancelButton && !shouldHaveNoWayOut) this.createAndFadePressAnywhereToContinue();
  }

  createCentralTopImage(): void {
    const { topImageIcon } = this.config;
    if (!topImageIcon) return;
    const icon = this.scene.add.image(0, -110, ...findPicture(this.scene, topImageIcon)).setScale(1.1);
    this.panel.add(icon);
    this.descriptionText.y += 40;
  }

  createHeadline(): void {
    const { headlineText } = this.config;
    if (!headlineText) return;
    const headline = new VerdaText(this.scene, 0, -160, headlineText, { fontSize: '58px', color: '#402925' });
    this.panel.add(headline.setScale(Math.min(1.2, 700 / headline.width)));
  }

  createText(): void {
    const { headlineText, textYOffset = 0, hasNoButtons, messageText = MISSING } = this.config;
    const y = (headlineText ? 10 : 2) + textYOffset + (hasNoButtons ? 5 : 0);
    this.descriptionText = new VerdaText(this.scene, 0, y, messageText, TextStyles.POPUP.INFO_DARK);
    this.panel.add(fitText(this.descriptionText, this.textHeight));
  }

  /** What the message may take of the panel without touching the headline, the icon or the buttons. */
  private get textHeight(): number {
    const { topImageIcon, headlineText, hasNoButtons } = this.config;
    const edge = this.innerSize.height / 2;
    const top = topImageIcon ? -80 : headlineText ? -105 : 40 - edge; // the icon pushes the text down later
    const bottom = edge - (hasNoButtons ? 40 : 90) - (topImageIcon ? 40 : 0);
    const { y } = this.descriptionText;
    return 2 * Math.min(y - top, bottom - y);
  }

  createButtons(): void {
    const { hasNoButtons, hasOneOption, confirmButtonCustomWidth = 260, forceCreateCloseButton } = this.config;
    if (hasNoButtons) return;
    const { width, height } = this.innerSize;
    const bottom = height / 2 - 8;
    if (hasOneOption) {
      this.createConfirmButton(0, bottom, confirmButtonCustomWidth, 1.25);
    } else {
      this.createConfirmButton(130, bottom, 220);
      this.createCancelButton(-130, bottom, 220);
    }
    if (hasOneOption || forceCreateCloseButton) this.createCloseButton(width / 2 - 20, 20 - height / 2);
  }

  createCloseButton(x: number, y: number): void {
    if (this.config.shouldHaveNoWayOut) return;
    const { scene, texture } = this.cancelButtonConfig;
    const button = new Button({ scene, x, y, texture, buttonCallback: () => this.onCancel() });
    this.btn_cancel ??= button;
    this.panel.add(button);
  }

  createConfirmButton(x: number, y: number, buttonWidth: number, interactionSizeMultiplier?: number): void {
    const { yesLabel, confirmButtonColor: color = Button.Color.GREEN, shouldCloseOnConfirm = true } = this.config;
    const look = { label: yesLabel || this.labels.yes, color, buttonWidth, interactionSizeMultiplier };
    this.btn_confirm = this.addButton(x, y, look, () =>
      this.answer(PopupAbstract.Events.CONFIRM, shouldCloseOnConfirm),
    );
  }

  createCancelButton(x: number, y: number, buttonWidth: number): void {
    const look = { label: this.config.noLabel || this.labels.no, color: Button.Color.BLUE, buttonWidth };
    this.btn_cancel = this.addButton(x, y, look, () => this.answer(PopupAbstract.Events.REJECT, true));
  }

  override destroy(fromScene?: boolean): void {
    super.destroy(fromScene);
    this.btn_confirm = undefined;
    this.btn_cancel = undefined;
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
      if (this.scene) this.config.onDestroy?.();
    } finally {
      if (isLast) this.onCancel(); // also when a listener failed: there may be no other way out
    }
  }
}
