import { HiddenSceneEvents } from '../core/HiddenSceneEvents';
import { SoundEffects } from '../core/sound/SoundEffects';
import { GlowStyle } from '../ui/popups/GlowStyle';
import { PopUpConfirm } from '../ui/popups/PopUpConfirm';
import { NumberCounter, type NumberCounterConfig } from './NumberCounter';

/** The player's coins. */
export class CoinsCounter extends NumberCounter {
  constructor(config: NumberCounterConfig) {
    super({ animation_icon_texture: 'creature_coin', ...config });
    this.placeIcon(35);
  }

  protected showInfo() {
    const { scene, emitter } = this;
    const popup = this.explain({
      topImageIcon: 'coin',
      glowStyle: GlowStyle.Coins,
      messageText: scene.game.localization.gui.coinsComponentInfo,
      hasCancelButton: true,
    });
    if (!popup) return;
    SoundEffects.coinBag(scene);
    emitter.emit(HiddenSceneEvents.SCENE_TIMER_PAUSE);
    popup.once(PopUpConfirm.Events.DESTROY, () => emitter.emit(HiddenSceneEvents.SCENE_TIMER_RESUME));
  }
}
