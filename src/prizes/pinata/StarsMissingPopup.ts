import type { GuiScene } from '../../hud/GuiScene';
import { ExplanationPopup } from '../../ui/popups/ExplanationPopup';
import { TextStyles } from '../../ui/texts/TextStyles';

/** Tells how many stars the pinata still needs. */
export class StarsMissingPopup extends ExplanationPopup {
  constructor(
    scene: GuiScene,
    private readonly stars: number,
  ) {
    const { part1, part2 } = scene.game.localization.mainMenu.starsRequired;
    super({
      scene,
      explanationTexture: 'explanationPinata',
      explanationImageY: 69,
      messageText: `${part1} ${stars} ${stars === 1 ? part2.singular : part2.plural}`,
      messageTextY: -110,
      hasCancelButton: false,
      canCloseByPressingAnywhere: true,
      glowStyle: ExplanationPopup.GlowStyle.Pinata,
      characterExpression: ExplanationPopup.CharacterExpression.SAD,
    });
  }

  override initialize() {
    super.initialize();
    const style = TextStyles.POPUP.REQUIRED_STARS_COUNT;
    this.createAdditionalText(-230, 100, `+${this.stars}`, style).setOrigin(1, 0.5);
  }
}
