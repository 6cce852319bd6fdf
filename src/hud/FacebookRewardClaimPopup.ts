import { ClaimRewardPopup } from '../ui/popups/ClaimRewardPopup';
import type { GuiScene } from './GuiScene';

/** Pays, once, for signing in with Facebook. */
export class FacebookRewardClaimPopup extends ClaimRewardPopup {
  constructor(scene: GuiScene) {
    const { economy, localization } = scene.game;
    const value = economy.getValue('facebook_login_coin_reward');
    super({
      scene,
      rewards: [{ type: 'coins', texture: 'coin', value }],
      headline: localization.system.congratulationsHeadline,
    });
    scene.fbRewardClaimed(); // from now on the reward itself waits in the save
  }
}
