import { PopUpConfirm } from '../ui/popups/PopUpConfirm';
import type { PopupAbstractConfig } from '../ui/popups/PopupAbstract';
import type { GuiScene } from './GuiScene';

/** Leads to the form in which players write to us. */
export class ContactUsPopup extends PopUpConfirm {
  constructor(config: PopupAbstractConfig & { scene: GuiScene }) {
    const { scene } = config;
    const { supportCenterTexts, supportCenterLabels } = scene.game.localization.system;
    super({
      ...config,
      messageText: supportCenterTexts.suggestions,
      hasOneOption: true,
      yesLabel: supportCenterLabels.giveFeedback,
      confirmButtonCustomWidth: 430,
      shouldAddToManager: false,
    });
    this.once(PopUpConfirm.Events.CONFIRM, () => void scene.game.openFeedbackForm(scene));
  }
}
