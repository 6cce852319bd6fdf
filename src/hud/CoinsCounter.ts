import { HiddenSceneEvents } from '../core/HiddenSceneEvents';
import { SoundEffects } from '../core/sound/SoundEffects';
import { GlowStyle } from '../ui/bars/GlowStyle';
import { PopUpConfirm } from '../ui/popups/PopUpConfirm';
import type { GuiScene } from './GuiScene';
import { ResourceCounter, type ResourceCounterConfig } from './ResourceCounter';

/** The player's coins. */
export class CoinsCounter extends ResourceCounter {
  declare scene: GuiScene;

  constructor(config: ResourceCounterConfig) {
    super(config);
    this.icon.x += 20;
    this.value.x -= 12;
  }

  protected showInfo(closed: () => void): boolean {
    const { scene, emitter } = this;
    const { game } = scene;
    if (game.inPopUp || !scene.getPermissionToEnter()) return false;
    SoundEffects.coinBag(scene);
    const popup = new PopUpConfirm({
      scene,
      topImageIcon: 'coin',
      glowStyle: GlowStyle.Coins,
      messageText: game.localization.gui.coinsComponentInfo,
      hasNoButtons: true,
      hasCancelButton: true,
      guiFadeOutExclusionList: this,
    });
    emitter.emit(HiddenSceneEvents.SCENE_TIMER_PAUSE);
    popup.once(PopUpConfirm.Events.DESTROY, () => {
      closed();
      emitter.emit(HiddenSceneEvents.SCENE_TIMER_RESUME);
    });
    return true;
  }
}
