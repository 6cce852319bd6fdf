import { PopUpMessage, type PopUpMessageConfig } from './PopUpMessage';

/** Tells the player what went wrong, with regret: nobody beams, and no petals fly. */
export class PopUpBadNews extends PopUpMessage {
  constructor(config: PopUpMessageConfig) {
    super({ ...config, characterExpression: PopUpMessage.CharacterExpression.SAD });
  }
}
