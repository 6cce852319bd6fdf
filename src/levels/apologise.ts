import { SceneKey } from '../core/SceneKey';
import { PopUpConfirm } from '../ui/popups/PopUpConfirm';
import { PopupEvents } from '../ui/popups/PopupEvents';
import type { HiddenObjectScene } from './HiddenObjectScene';

/** For a level that can't be shown: a word to the player, and then home. */
export function apologise(scene: HiddenObjectScene) {
  const { system, levelScene } = scene.game.localization;
  const popup = new PopUpConfirm({
    scene,
    messageText: levelScene.errorOnStart,
    hasOneOption: true,
    shouldHaveNoWayOut: true,
    characterExpression: PopUpConfirm.CharacterExpression.SAD,
    yesLabel: system.continue,
  });
  popup.once(PopupEvents.CANCEL, () => scene.game.changeScene(SceneKey.MAIN_MENU));
}
