import type { Reward } from '../../core/save/defaultSave';
import { ClaimRewardPopup } from '../../ui/popups/ClaimRewardPopup';

const NOTHING = 'transparent_placeholder';

/** What was in the pinata: it grows out of its middle, without a panel. */
export class PinataReward extends ClaimRewardPopup {
  constructor(scene: Phaser.Scene, rewards: Reward[]) {
    super({
      scene,
      rewards,
      onlyReward: true,
      backgroundTexture: NOTHING,
      panelTexture: NOTHING,
      hasCharacter: false,
      hasFireworks: true,
      shouldHavePanelGlow: false,
      shouldAnimateCreation: false,
    });
  }

  override async initialize() {
    const claimed = super.initialize();
    const { panel, scene } = this;
    const { scale } = panel;
    panel.setY(panel.y + 70).setScale(0);
    this.panel_move_tween = scene.tweens.add({ targets: panel, scale, duration: 1000, ease: 'Expo.easeOut' });
    await claimed;
  }
}
