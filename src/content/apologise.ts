import type { BaseScene } from '../core/BaseScene';
import { SceneKey } from '../core/SceneKey';
import { PopUpConfirm } from '../ui/popups/PopUpConfirm';
import { PopupEvents } from '../ui/popups/PopupEvents';
import { addSky } from './addSky';

/** For a place whose files are missing: a word to the player, and then home. */
export function apologise(scene: BaseScene, messageText: string) {
  const { game } = scene;
  void game.transition.out();
  addSky(scene);
  const popup = new PopUpConfirm({
    scene,
    messageText,
    hasOneOption: true,
    shouldHaveNoWayOut: true,
    characterExpression: PopUpConfirm.CharacterExpression.SAD,
    yesLabel: game.localization.system.continue,
  });
  popup.once(PopupEvents.CANCEL, () => game.changeScene(SceneKey.MAIN_MENU));
}
