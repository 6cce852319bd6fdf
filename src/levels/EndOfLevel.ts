import { openStoryLevel, unloadLevel } from '../content/storyLevel';
import { SceneKey } from '../core/SceneKey';
import { PopUpConfirm } from '../ui/popups/PopUpConfirm';
import { PopUpMessage } from '../ui/popups/PopUpMessage';
import { PopupEvents } from '../ui/popups/PopupEvents';
import type { HiddenObjectScene } from './HiddenObjectScene';

/** What follows a level: a friendly word, and then the next level or another try. */
export class EndOfLevel {
  constructor(private readonly scene: HiddenObjectScene) {
    const { system, gui } = scene.game.localization;
    const won = scene.levelCompleted ?? false;
    const level = `${system.level} ${scene.globalLevel}`;
    const popup = new PopUpConfirm({
      scene: scene.gui,
      messageText: [level, ...(won ? [system.congratulationsHeadline] : gui.findItemsTimeoutMessage.split(/\s*\n\s*/))],
      hasOneOption: true,
      shouldHaveNoWayOut: true,
      characterExpression: won ? PopUpConfirm.CharacterExpression.DEFAULT : PopUpConfirm.CharacterExpression.SAD,
      yesLabel: won ? system.continue : system.replay,
    });
    popup.once(PopupEvents.CANCEL, () => {
      popup.once(PopupEvents.DESTROY, () => (won ? this.goOn() : this.tryAgain())); // it fades first
    });
  }

  private tryAgain() {
    void this.scene.game.transition.in(() => this.scene.restartScene());
  }

  private goOn() {
    const { scene } = this;
    const { game } = scene;
    if (!scene.fromDaily) game.chapterManager.increaseLevel(true);
    game.saveToServer();
    game.playedLevel = true;
    if (game.chapterManager.lastChapterAndLevelCompleted) return this.promiseMore();
    game.transition.in(async () => {
      scene.remove();
      unloadLevel(game, []);
      await openStoryLevel(game.transition.transitionManager);
    });
  }

  private promiseMore() {
    const { game, gui } = this.scene;
    const message = new PopUpMessage({ scene: gui, messageText: game.localization.system.newLevelsComingSoon });
    message.once(PopupEvents.CANCEL, () => game.changeScene(SceneKey.BOOT));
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
