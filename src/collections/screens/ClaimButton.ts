import { hubOf } from '../../core/hubOf';
import { Button, type ButtonConfig } from '../../ui/buttons/Button';
import { findPicture } from '../../ui/findPicture';
import { PrintedText } from '../../ui/texts/PrintedText';
import type { CollectionReward } from '../CollectionDefinitions';

const SIZE = 0.62;
const ICON_HEIGHT = 62;

/** Pays the prize of a full set, and shows what it is. */
export class ClaimButton extends Button {
  constructor({ reward, ...config }: ButtonConfig & { reward: CollectionReward }) {
    super({ scale: 0.75, ...config });
    const { scene } = this;
    const { localization, resourceManager } = hubOf(scene);
    const style = { ...this.style, stroke: '#167a00', strokeThickness: 7 };
    const claim = new PrintedText(scene, -72, 0, localization.system.claim, style);
    const value = new PrintedText(scene, 62, 0, String(reward.value), style).setOrigin(0, 0.5);
    this.add([claim.setScale(SIZE), value.setScale(SIZE)]);
    const iconKey = resourceManager.getResource(reward.type)?.iconKey;
    if (!iconKey) return;
    const icon = scene.add.image(24, 0, ...findPicture(scene, iconKey));
    this.add(icon.setScale(ICON_HEIGHT / icon.height));
  }
}
