import { hubOf } from '../../core/hubOf';
import { addAmount } from '../../ui/buttons/addAmount';
import { Button, type ButtonConfig } from '../../ui/buttons/Button';
import type { CollectionReward } from '../CollectionDefinitions';

/** Pays the prize of a full set, and shows what it is. */
export class ClaimButton extends Button {
  constructor({ reward, ...config }: ButtonConfig & { reward: CollectionReward }) {
    const { localization, resourceManager } = hubOf(config.scene);
    super({ scale: 0.75, buttonFontSize: 60, label: localization.system.claim, ...config });
    const iconKey = resourceManager.getResource(reward.type)?.iconKey;
    if (iconKey) addAmount(this, iconKey, reward.value);
  }
}
