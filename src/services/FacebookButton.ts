import type { GameScene } from '../core/GameScene';
import { Button } from '../ui/buttons/Button';
import { PopUpMessage } from '../ui/popups/PopUpMessage';

const ROOM_FOR_LOGO = ' '.repeat(10);
const BLUE = { button: 0x1877f2, shadow: '#000000', stroke: '#000000' };

/** Signs the player in with Facebook, or out again. */
export class FacebookButton extends Button {
  constructor(
    x: number,
    y: number,
    scene: GameScene,
    private readonly isLoggedIn = false,
    logoKey = 'fb_logo',
    inBoot = false,
    shouldCreateStroke = false,
    texture?: string,
    scale = 0.75,
  ) {
    const { loginWithFacebook, logoutFromFacebook } = scene.game.localization.system;
    super({
      scene,
      x,
      y,
      texture,
      shouldCreateStroke,
      label: texture ? '' : ROOM_FOR_LOGO + (isLoggedIn ? logoutFromFacebook : loginWithFacebook),
      labelIsCached: false,
      labelContainmentPadding: 60,
      buttonWidth: 400,
      color: BLUE,
      scale: inBoot ? 1 : scale,
      buttonCallback: () => void this.onConnect(scene),
    });
    if (!texture) this.add(scene.add.image(0, 0, logoKey).setOrigin(2.7, 0.5));
  }

  private async onConnect(scene: GameScene) {
    const { facebook, constant, localization } = scene.game;
    try {
      await (this.isLoggedIn ? facebook.logout() : facebook.login(constant.facebook.permissions));
      this.emit('logged_in');
    } catch (error) {
      console.warn('[Facebook Button] -', error);
      if (scene.isAlive) new PopUpMessage({ scene, messageText: localization.system.noInternetConnectionShort });
    } finally {
      this.emit('closed');
    }
  }
}
