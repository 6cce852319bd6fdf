import type { BaseScene } from '../../core/BaseScene';
import { Button } from '../../ui/buttons/Button';
import { PopUpConfirm } from '../../ui/popups/PopUpConfirm';
import { PopupAbstract } from '../../ui/popups/PopupAbstract';
import { isConfirmed } from '../../ui/popups/popupEnds';
import { fitText } from '../../ui/texts/fitText';
import { TextStyles } from '../../ui/texts/TextStyles';
import { VerdaText } from '../../ui/texts/VerdaText';
import { FacebookButton } from '../accounts/FacebookButton';

/** Of the message, to the flower above it and the buttons below. */
const MARGIN = 75;

/** Progress was shared with other devices, and the player is signed out. Its events are the answer: "sync" or "desync". */
export class PopUpDesynchronized extends PopupAbstract {
  constructor(scene: BaseScene) {
    const characterExpression = PopupAbstract.CharacterExpression.SAD; // no petals
    super({ scene, hasCharacter: false, characterExpression, mustConfirm: true });
    this.enter(true);
  }

  override initialize(): void {
    super.initialize();
    const y = this.innerSize.height / 2;
    const { disconnected } = this.hub.localization.system;
    const message = new VerdaText(this.scene, 0, -20, disconnected, TextStyles.POPUP.INFO_LONG);
    this.panel.add(fitText(message, 2 * (y - MARGIN)));
    this.createLoginButton(y);
    this.createPlayAloneButton(y - 4);
  }

  private createLoginButton(y: number): void {
    const button = new FacebookButton({
      scene: this.scene as BaseScene,
      x: -180,
      y,
      buttonWidth: 480,
      inBoot: true,
      shouldCreateStroke: true,
    });
    this.panel.add(button.setScale(0.8));
    button.once('logged_in', () => this.answer('sync'));
  }

  private createPlayAloneButton(y: number): void {
    const { scene, hub } = this;
    const look = {
      label: hub.localization.system.desynchronize,
      color: Button.Color.RED,
      buttonWidth: 400,
      scale: 0.8,
    };
    const buttonCallback = () => this.askAgain();
    this.panel.add(new Button({ scene, x: 212, y, ...look, shouldCreateStroke: true, buttonCallback }));
  }

  private async askAgain(): Promise<void> {
    const { scene, hub } = this;
    const messageText = hub.localization.system.desynchronizePrompt2;
    const question = new PopUpConfirm({ scene, messageText, shouldAddToManager: false });
    if (await isConfirmed(question)) this.answer('desync');
  }

  private answer(event: 'sync' | 'desync'): void {
    this.emit(event);
    this.onCancel();
  }
}
