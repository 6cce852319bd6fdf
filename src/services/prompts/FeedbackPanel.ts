import type Phaser from 'phaser';
import { hubOf } from '../../core/hubOf';
import { settings } from '../../core/settings';
import { Button } from '../../ui/buttons/Button';
import { PopUpConfirm } from '../../ui/popups/PopUpConfirm';
import { PopUpMessage } from '../../ui/popups/PopUpMessage';
import { PopupAbstract } from '../../ui/popups/PopupAbstract';
import { TextStyles } from '../../ui/texts/TextStyles';
import { VerdaText } from '../../ui/texts/VerdaText';
import { RateUsPanel } from './RateUsPanel';

/** Asks how the game is liked: whoever enjoys it may rate it, anybody else may say what is missing. */
export class FeedbackPanel extends PopupAbstract {
  constructor(scene: Phaser.Scene) {
    super({
      scene,
      panelSize: PopupAbstract.PanelSize.MEDIUM,
      panelDecor: PopupAbstract.PanelDecor.FEEDBACK,
      characterKey: PopupAbstract.Character.JASMINE,
      mustConfirm: true,
    });
    this.enter(true);
  }

  private get texts() {
    return this.hub.localization.mainMenu.popUpFeedback;
  }

  override initialize(): void {
    super.initialize();
    this._createCentralText();
    this._createGiveFeedbackButton();
    this._createNoButton();
  }

  _createCentralText(): void {
    const { scene, texts } = this;
    this.panel.add(new VerdaText(scene, 0, -65, texts.headline, TextStyles.POPUP.EXPLAIN));
    this.panel.add(new VerdaText(scene, 0, 50, texts.message, TextStyles.POPUP.EXPLAIN));
  }

  _createGiveFeedbackButton(): void {
    const { scene } = this;
    this.addButton(175, this.texts.buttonLabelGiveFeedback, Button.Color.GREEN, () => {
      askForOpinion(scene);
      this.onCancel();
    });
  }

  _createNoButton(): void {
    this.addButton(-175, this.texts.buttonLabelNoThanks, Button.Color.GRAY, () => this.onCancel());
  }

  private addButton(x: number, label: string, color: typeof Button.Color.GRAY, buttonCallback: () => void): void {
    const { scene } = this;
    const look = { label, color, buttonWidth: 320, buttonFontSize: 50 }; // both answers speak equally loud
    this.panel.add(new Button({ scene, x, y: 275, ...look, buttonCallback }));
  }
}

function askForOpinion(scene: Phaser.Scene): void {
  const { enjoying: messageText } = hubOf(scene).localization.mainMenu.popUpFeedback;
  new PopUpConfirm({ scene, messageText })
    .once(PopUpConfirm.Events.CONFIRM, () => new RateUsPanel(scene))
    .once(PopUpConfirm.Events.REJECT, () => askForWishes(scene));
}

function askForWishes(scene: Phaser.Scene): void {
  const hub = hubOf(scene);
  const { popUpFeedback, popUpFeedbackThankYou } = hub.localization.mainMenu;
  const hasForm = settings.feedbackUrl && !hub.deviceType.isDesktop();
  const thank = () => new PopUpMessage({ scene, messageText: popUpFeedbackThankYou, hasCharacter: false });
  new PopUpConfirm({ scene, messageText: popUpFeedback.wishes })
    .once(PopUpConfirm.Events.CONFIRM, () => (hasForm ? hub.openFeedbackForm(scene) : thank()))
    .once(PopUpConfirm.Events.REJECT, thank);
}
