import { SoundEffects } from '../core/sound/SoundEffects';
import { GlowStyle } from '../ui/popups/GlowStyle';
import { NumberCounter, type NumberCounterConfig } from './NumberCounter';

/** The player's coins. */
export class CoinsCounter extends NumberCounter {
  constructor(config: NumberCounterConfig) {
    super({ animation_icon_texture: 'creature_coin', ...config });
    this.placeIcon(35);
  }

  protected showInfo() {
    const { scene } = this;
    const popup = this.explain({
      topImageIcon: 'coin',
      glowStyle: GlowStyle.Coins,
      messageText: scene.game.localization.gui.coinsComponentInfo,
      hasCancelButton: true,
    });
    if (popup) SoundEffects.coinBag(scene);
  }
}
