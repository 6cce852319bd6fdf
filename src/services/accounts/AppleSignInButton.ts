import type { BaseScene } from '../../core/BaseScene';
import { SignInButton } from './SignInButton';

const BLACK = { button: 0x222222, shadow: '#000000', stroke: '#000000' };

/** Signs the player in with Apple. A sign-in that fails leaves the button as it was. */
export class AppleSignInButton extends SignInButton {
  static override readonly Events = { ...SignInButton.Events, LOGGED_IN: 'loggedin' } as const;
  private isAsking = false;

  constructor(scene: BaseScene, x: number, y: number) {
    super({
      scene,
      x,
      y,
      label: scene.game.localization.system.signInWithApple,
      logo: 'apple-logo',
      color: BLACK,
      buttonCallback: () => void this.signIn(scene),
    });
  }

  /** One attempt at a time. */
  private async signIn({ game }: BaseScene) {
    if (this.isAsking) return;
    this.isAsking = true;
    try {
      await game.apple.signIn();
      game.playerData.getGlobal().loggedInWithApple = true;
      game.playerData.save();
      this.emit(AppleSignInButton.Events.LOGGED_IN);
    } catch (error) {
      console.warn('[Apple SignIn Service] -', error);
    } finally {
      this.isAsking = false;
    }
  }
}
