import { Button, type ButtonConfig } from '../../ui/buttons/Button';

const LOGO_X = 50;
/** From the ends of the button to the words. */
const MARGIN = { left: 82, right: 12 };

interface SignInButtonConfig extends ButtonConfig {
  /** At the left end; the words have all the rest, as they are long in most languages. */
  logo?: string;
}

/** Names whoever vouches for the player. */
export class SignInButton extends Button {
  constructor({ logo, ...config }: SignInButtonConfig) {
    const { left, right } = MARGIN;
    const labelContainmentPadding = left + right + (left - right) / 2;
    super({ buttonWidth: 400, labelIsCached: false, labelContainmentPadding, ...config });
    if (logo) this.add(this.scene.add.image(LOGO_X - this.button_width / 2, 0, logo));
  }

  /** Beside the logo. */
  override generateDescriptionText(x = (MARGIN.left - MARGIN.right) / 2, y = 0, text?: string) {
    return super.generateDescriptionText(x, y, text);
  }
}
