import { SoundEffects } from '../core/sound/SoundEffects';
import { GlowStyle } from '../ui/popups/GlowStyle';
import { NumberCounter, type NumberCounterConfig } from './NumberCounter';

/** The player's stars. */
export class StarsCounter extends NumberCounter {
  constructor(config: NumberCounterConfig) {
    super({ animation_icon_texture: 'creature_star', ...config });
  }

  protected showInfo() {
    const { scene } = this;
    const popup = this.explain({
      topImageIcon: 'star',
      glowStyle: GlowStyle.Stars,
      messageText: scene.game.localization.gui.starsComponentInfo,
    });
    if (popup) SoundEffects.openPopUp(scene);
  }
}
