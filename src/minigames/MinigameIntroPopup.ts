import { PopUpConfirm, type PopUpConfirmConfig } from '../ui/popups/PopUpConfirm';

/** Offers a game that has just come. */
export class MinigameIntroPopup extends PopUpConfirm {
  constructor(config: Pick<PopUpConfirmConfig, 'scene' | 'panelDecor' | 'characterKey' | 'messageText'>) {
    super({ characterKey: PopUpConfirm.Character.VIOLET, ...config });
  }
}
