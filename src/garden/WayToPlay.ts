import { LevelAssetLoader } from '../content/LevelAssetLoader';
import { canFetchLevel, whereToPlay } from '../content/nextLevel';
import { whyNotLoaded } from '../content/whyNotLoaded';
import { leadingTo } from '../core/leadingTo';
import { SceneKey } from '../core/SceneKey';
import { SoundEffects } from '../core/sound/SoundEffects';
import { spendSuns } from '../hud/spendSuns';
import { PopUpMessage } from '../ui/popups/PopUpMessage';
import type { GardenGui } from './GardenGui';

/** Out of the garden: home, or into the next level, which is paid for here. */
export class WayToPlay {
  constructor(private readonly gui: GardenGui) {}

  private get game() {
    return this.gui.game;
  }

  /** The next level, unless there is none yet or the server has to be asked first. */
  async startLevel(): Promise<void> {
    const { game, gui } = this;
    const { system } = game.localization;
    const goal = whereToPlay(game);
    if (goal === 'newLevelsComingSoon' || goal === 'newFlowersComingSoon') return this.tell(system[goal]);
    if (this.mustWaitForAdvert) return this.tell(system.connectToInternetToContinue);
    const letPlay = game.hold('input', gui);
    SoundEffects.onPlay(gui);
    const isLoaded = goal === 'level' && (await this.isLevelThere());
    if (!gui.isAlive) return;
    if (goal === 'level' && !isLoaded && !canFetchLevel(game)) {
      letPlay(); // nothing was paid yet, and the player stays
      return this.tell(whyNotLoaded(game), PopUpMessage.CharacterExpression.SAD);
    }
    await spendSuns(gui, gui.btn_play_level);
    if (!gui.isAlive) return;
    if (isLoaded) await this.leaveFor(SceneKey.LEVEL_SCENE);
    else await this.leaveFor(SceneKey.DOWNLOAD_SCENE, goal === 'level' ? SceneKey.LEVEL_SCENE : SceneKey.MAIN_MENU);
  }

  private get mustWaitForAdvert(): boolean {
    const { playerData, api, network } = this.game;
    return playerData.getGlobal().mustWatchAd && Boolean(api?.isReady()) && !network.isOnline();
  }

  private tell(messageText: string, characterExpression?: PopUpMessage['characterExpression']) {
    new PopUpMessage({ scene: this.gui, messageText, characterExpression });
  }

  /** Nearly always it is: the valley or the last level's end has loaded it. */
  private async isLevelThere(): Promise<boolean> {
    const loader = new LevelAssetLoader(this.gui);
    const isThere = await loader.isLevelThere();
    loader.destroy();
    return isThere;
  }

  /** What has to be fetched leads on to `next`. */
  async leaveFor(key: SceneKey, next: SceneKey = SceneKey.MAIN_MENU): Promise<void> {
    const { game } = this;
    if (game.transition.transitioning) return;
    game.playerData.save();
    await game.transition.in();
    void game.ambience.stop();
    if (key === SceneKey.DOWNLOAD_SCENE) game.changeScene(key, ...leadingTo(next));
    else game.changeScene(key);
  }
}
