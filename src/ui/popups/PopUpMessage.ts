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
  declare readonly config: PopUpMessageConfig;
  centralText!: VerdaText;

  constructor(config: PopUpMessageConfig) {
    const { characterKey = PopupAbstract.Character.JASMINE, shouldAddToManager = true, autoInit = true } = config;
    super({ ...config, characterKey, canCloseByPressingAnywhere: true });
    if (autoInit) this.enter(shouldAddToManager);
  }

  override initialize(): void {
    super.initialize();
    this.centralText = new VerdaText(this.scene, 0, 0, this.config.messageText, TextStyles.POPUP.INFO_DARK);
    this.panel.add(fitText(this.centralText, this.innerSize.height - 110));
  }
}
