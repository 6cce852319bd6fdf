import { LoadingScene } from '../content/LoadingScene';
import { openStoryLevel } from '../content/storyLevel';
import { DevCheats } from '../core/DevCheats';
import { FpsMeter } from '../core/FpsMeter';

/** The way into the game. As long as there is no valley to stay in, it leads on to the next level. */
export class MainMenuScene extends LoadingScene {
  init() {
    this.buildScreen(false, false);
  }

  async create() {
    this.game.timelineLogger.log('MainMenu');
    this.game.isColdStarted = false;
    this.game.canLeaveGame = true;
    this.refreshGoals();
    new DevCheats(this.game);
    new FpsMeter(this, 'mainMenuAverageFps');
    await openStoryLevel(this);
    this.game.scene.remove(this.sys.settings.key);
  }

  /** What was done since the last save counts as well. */
  private refreshGoals() {
    const { playerData, tasks } = this.game;
    playerData.saveObjectives();
    tasks.generate();
    tasks.checkDailyObjectiveRefresh();
  }
}
