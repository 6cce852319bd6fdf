import { FacebookButton } from '../services/accounts/FacebookButton';
import { ExplanationPopup } from '../ui/popups/ExplanationPopup';
import { PopupAbstract } from '../ui/popups/PopupAbstract';
import { signboard } from '../ui/texts/signboard';
import { TextStyles } from '../ui/texts/TextStyles';
import type { GuiScene } from './GuiScene';

/** Reminds the player that signing in with Facebook pays once. */
export class FacebookLoginReminderPopup extends ExplanationPopup {
  declare scene: GuiScene;

  constructor(scene: GuiScene) {
    const reward = scene.game.economy.getValue('facebook_login_coin_reward');
    super({
      scene,
      characterKey: scene.activeCharacter,
      glowStyle: PopupAbstract.GlowStyle.Facebook,
      panelSize: PopupAbstract.PanelSize.MEDIUM,
      explanationTexture: 'facebook_reward_panel',
      explanationImageY: -80,
      messageText: scene.game.localization.system.loginForReward.replace('#', String(reward)),
      messageTextY: 150,
    });
  }

  override initialize() {
    super.initialize();
    this.createFBCostText(this.hub.economy.getValue('facebook_login_coin_reward'));
    if (!this.btn_cancel) return;
    this.btn_cancel.setPosition(this.btn_cancel.x + 25, this.btn_cancel.y - 25);
    this.panel.bringToTop(this.btn_cancel);
  }

  private createFBCostText(amount: number) {
    this.createAdditionalText(235, -195, `${amount}`, TextStyles.FB_LOGIN_FOR_REWARD.COST);
  }

  override createActionButton() {
    const [texture] = signboard(this.scene, 'facebook_popup_btn');
    const button = new FacebookButton({ scene: this.scene, x: 0, y: 285, texture, scale: 1 });
    this.panel.add(button);
    button.once('closed', () => this.destroy());
  }
}
