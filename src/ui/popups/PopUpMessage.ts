import { fitText } from '../texts/fitText';
import { TextStyles } from '../texts/TextStyles';
import { VerdaText } from '../texts/VerdaText';
import { PopupAbstract, type PopupAbstractConfig } from './PopupAbstract';

export interface PopUpMessageConfig extends PopupAbstractConfig {
  messageText: string;
  /** False: opens at once, whatever else is open. */
  shouldAddToManager?: boolean;
  /** False: a subclass lets it in itself, with `enter`, when its own constructor has run. */
  autoInit?: boolean;
}

/** Tells the player something; a tap anywhere closes it. */
export class PopUpMessage extends PopupAbstract {
  readonly messageText: string;
  centralText!: VerdaText;

  constructor({ messageText, shouldAddToManager = true, autoInit = true, ...config }: PopUpMessageConfig) {
    const characterKey = config.characterKey ?? PopupAbstract.Character.JASMINE;
    super({ ...config, characterKey, canCloseByPressingAnywhere: true });
    this.messageText = messageText;
    if (autoInit) this.enter(shouldAddToManager);
  }

  override initialize(): void {
    super.initialize();
    this.centralText = new VerdaText(this.scene, 0, 0, this.messageText, TextStyles.POPUP.INFO_DARK);
    this.panel.add(fitText(this.centralText, this.innerSize.height - 110));
  }
}
