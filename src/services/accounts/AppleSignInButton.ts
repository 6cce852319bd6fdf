import type { BaseScene } from '../../core/BaseScene';
import { Button } from '../../ui/buttons/Button';

const ROOM_FOR_LOGO = ' '.repeat(10);
const BLACK = { button: 0x222222, shadow: '#000000', stroke: '#000000' };

/** Signs the player in with Apple. A sign-in that fails leaves the button as it was. */
export class AppleSignInButton extends Button {
  static override readonly Events = { ...Button.Events, LOGGED_IN: 'loggedin' } as const;
  private isAsking = false;

  constructor(scene: BaseScene, x: number, y: number) {
    super({
      scene,
      x,
      y,
      label: ROOM_FOR_LOGO + scene.game.localization.system.signInWithApple,
      labelIsCached: false,
      labelContainmentPadding: 60,
      buttonWidth: 400,
      color: BLACK,
      buttonCallback: () => void this.signIn(scene),
    });
    this.add(scene.add.image(0, 0, 'apple-logo').setOrigin(2.7, 0.5));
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
