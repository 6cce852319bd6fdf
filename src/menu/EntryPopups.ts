import { unlessGone } from '../engine/unlessGone';
import { FlowerGrownMessage } from '../flower/FlowerGrownMessage';
import { PopUpMessage } from '../ui/popups/PopUpMessage';
import { untilGone } from '../ui/popups/popupEnds';
import type { MainMenuScene } from './MainMenuScene';
import { newsFor } from './menuRules';

/** What a player who comes home is told and offered, one after the other. */
export class EntryPopups {
  /** Something big was shown: the rest can wait for the next visit. */
  private popUpFromQueueShowed = false;

  constructor(private readonly menu: MainMenuScene) {}

  /** Ends when the player has closed the last of them. */
  async initPopUps(): Promise<void> {
    const { menu } = this;
    const { game, gui } = menu;
    if (game.walkthroughManager.runningWalkthrough) return;
    await this.tellNews();
    if (game.playerData.getGlobal().rewardsToClaim.length) void gui.showAllElements(); // to its counters they fly
    game.claimUnconsumedGameProducts(gui);
    void FlowerGrownMessage.checkToCongragulate(gui);
    await this.untilRead(); // else the wheel would seem to pay before it turns
    await this.autoOpenWheel();
    if (!this.popUpFromQueueShowed && game.isFree) await gui.checkForFBReward();
    await this.untilRead();
  }

  private async untilRead() {
    const { game, gui } = this.menu;
    if (game.popUpManager.activePopups.length) await unlessGone(gui, game.popUpManager.untilEmpty());
  }

  /** New flowers begin with a seed that flies in. */
  private async tellNews() {
    const { game, gui, flowerCycle } = this.menu;
    const messageText = newsFor(game, game.localization.mainMenu.news);
    if (!messageText) return;
    const hasNewFlowers = game.showNewFlowersPopUp;
    const { JASMINE, FLORIAN } = PopUpMessage.Character;
    const news = new PopUpMessage({
      scene: gui,
      messageText,
      characterKey: game.showNewChapterPopUp ? JASMINE : FLORIAN,
    });
    this.popUpFromQueueShowed = true;
    game.showNewChapterPopUp = game.showNewFlowersPopUp = false;
    await untilGone(news);
    if (hasNewFlowers) await flowerCycle.plantNewFlower();
  }

  /** Once in a run, and not for those who have just played. */
  private async autoOpenWheel() {
    const { game, wheelComponent: wheel, flowerCycle } = this.menu;
    const { global_level } = game.playerData.getGlobal();
    if (game.playedLevel || game.showedWheel || global_level < game.constant.spinTheWheel.unlockLevel) return;
    if (!wheel?.canCollect || this.popUpFromQueueShowed || flowerCycle.state !== 'PLAY') return;
    try {
      await wheel.onWheelClick();
      game.showedWheel = this.popUpFromQueueShowed = true;
    } catch (error) {
      console.error('The wheel did not open:', error);
    }
  }
}
