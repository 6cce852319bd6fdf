import type { BaseScene } from '../../core/BaseScene';
import { SceneKey } from '../../core/SceneKey';
import { isAlive } from '../../engine/isAlive';
import { unlessGone } from '../../engine/unlessGone';
import type { ButtonConfig } from '../../ui/buttons/Button';
import { PopUpConfirm } from '../../ui/popups/PopUpConfirm';
import { isConfirmed, untilClosing } from '../../ui/popups/popupEnds';
import { joinFacebookDevices } from './joinFacebookDevices';
import { PopUpFacebook } from './PopUpFacebook';
import { SignInButton } from './SignInButton';

const BLUE = { button: 0x1877f2, shadow: '#000000', stroke: '#000000' };

interface FacebookButtonConfig extends Pick<ButtonConfig, 'x' | 'y' | 'scale' | 'buttonWidth' | 'shouldCreateStroke'> {
  scene: BaseScene;
  /** It then signs out. */
  isLoggedIn?: boolean;
  /** On the first screen and in its questions. */
  inBoot?: boolean;
  /** Takes the place of logo and words. */
  texture?: string;
}

/** Signs the player in with Facebook, or out again. Whoever signs in while playing may go on with another device's garden. */
export class FacebookButton extends SignInButton {
  static override readonly Events = {
    ...SignInButton.Events,
    /** Only on the first screen and in its questions: the start settles the rest. */
    LOGGED_IN: 'logged_in',
    /** An attempt is over, and the screen is still the same. */
    CLOSED: 'closed',
  } as const;

  declare scene: BaseScene;
  private try_to_connect = false;
  private readonly inBoot: boolean;

  constructor({ texture, isLoggedIn = false, inBoot = false, ...config }: FacebookButtonConfig) {
    const { loginWithFacebook, logoutFromFacebook } = config.scene.game.localization.system;
    super({
      scale: inBoot ? 1 : 0.75,
      ...config,
      ...(texture ? { texture } : { logo: 'fb_logo', label: isLoggedIn ? logoutFromFacebook : loginWithFacebook }),
      color: BLUE,
      buttonCallback: () => void this.onConnect(),
    });
    this.inBoot = inBoot;
  }

  /** One attempt at a time. */
  async onConnect() {
    if (this.try_to_connect) return;
    this.try_to_connect = true;
    const { game } = this.scene;
    try {
      const answer = game.holdWhile('input', this, () => game.facebook.isLoggedIn().catch(() => false));
      await ((await unlessGone(this, answer)) ? this.logOut() : this.logIn());
    } finally {
      this.try_to_connect = false; // whatever went wrong, the player can try again
    }
  }

  private async logOut() {
    const { scene } = this;
    const messageText = scene.game.localization.system.desynchronizePrompt;
    const question = new PopUpConfirm({ scene, messageText, hasCharacter: false, shouldAddToManager: false });
    if ((await unlessGone(this, isConfirmed(question))) && (await this.isLoggedInAfter('logout')) === false)
      this.offer('loginWithFacebook');
  }

  private async logIn() {
    const { scene, inBoot } = this;
    if (!(await this.isLoggedInAfter('login'))) {
      this.emit(FacebookButton.Events.CLOSED);
      return;
    }
    scene.game.tracker.general.set('facebookLoggedInFromSplash', inBoot);
    if (inBoot) this.emit(FacebookButton.Events.LOGGED_IN);
    else {
      this.offer('logoutFromFacebook');
      if (scene.game.api?.isReady() && (await joinFacebookDevices(scene)) === 'server_data') return this.transition();
      if (!scene.game.facebook.id) this.offer('loginWithFacebook'); // the server hasn't believed them
    }
    this.emit(FacebookButton.Events.CLOSED);
  }

  private async isLoggedInAfter(mode: 'login' | 'logout') {
    const popup = new PopUpFacebook(this.scene, mode, false);
    await untilClosing(popup);
    return popup.loggedIn;
  }

  /** Another garden may need other flowers, levels and pictures. */
  private async transition() {
    const { game } = this.scene;
    await game.transition.in();
    game.changeScene(SceneKey.DOWNLOAD_SCENE, { next: SceneKey.STATIC_LOADER });
  }

  private offer(action: 'loginWithFacebook' | 'logoutFromFacebook') {
    if (!this.description_text || !isAlive(this.scene)) return;
    this.description_text.destroy();
    this.generateDescriptionText(undefined, 0, this.scene.game.localization.system[action]);
  }
}
