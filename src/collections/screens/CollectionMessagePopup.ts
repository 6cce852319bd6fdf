import { PopUpConfirm, type PopUpConfirmConfig } from '../../ui/popups/PopUpConfirm';

/** What the collections have to say. A tap anywhere closes it. */
export class CollectionMessagePopup extends PopUpConfirm {
  constructor(config: PopUpConfirmConfig) {
    super({ characterKey: 'gardener2', hasNoButtons: true, ...config });
  }
}
