import { SceneKey } from '../core/SceneKey';
import { PopUpConfirm } from '../ui/popups/PopUpConfirm';
import { PopupEvents } from '../ui/popups/PopupEvents';
import type { HiddenObjectScene } from './HiddenObjectScene';

/** A plain word at the end of a daily level, and then home. */
export class EndOfLevel {
  constructor(scene: HiddenObjectScene) {
    const { system, gui } = scene.game.localization;
    const won = scene.levelCompleted ?? false;
    const popup = new PopUpConfirm({
      scene: scene.gui,
      messageText: won ? system.congratulationsHeadline : gui.findItemsTimeoutMessage.split(/\s*\n\s*/),
      hasOneOption: true,
      shouldHaveNoWayOut: true,
      characterExpression: won ? PopUpConfirm.CharacterExpression.DEFAULT : PopUpConfirm.CharacterExpression.SAD,
      yesLabel: system.continue,
    });
    popup.once(PopupEvents.CANCEL, () => scene.game.transition.in(() => scene.game.changeScene(SceneKey.MAIN_MENU)));
  }

  /** For a level that can't be shown. */
  static apologise(scene: HiddenObjectScene) {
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
}
