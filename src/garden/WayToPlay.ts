import { LevelAssetLoader } from '../content/LevelAssetLoader';
import { leadingTo } from '../core/leadingTo';
import { SceneKey } from '../core/SceneKey';
import { SoundEffects } from '../core/sound/SoundEffects';
import { payForLevel } from '../core/worldRules';
import { animateResourceToPosition } from '../ui/flights/animateResourceToPosition';
import { PopUpMessage } from '../ui/popups/PopUpMessage';
import { Glyph } from '../ui/texts/Glyph';
import { showFloatingValue } from '../ui/texts/showFloatingValue';
import type { GardenGui } from './GardenGui';

type Texts = 'newLevelsComingSoon' | 'newFlowersComingSoon' | 'connectToInternetToContinue';

/** Out of the garden: home, or into the next level, which is paid for here. */
export class WayToPlay {
  constructor(private readonly gui: GardenGui) {}

  private get game() {
    return this.gui.game;
  }

  /** The next level, unless there is none yet or the server has to be asked first. */
  async startLevel(): Promise<void> {
    const { game, gui } = this;
    const { forceSync, mustWatchAd } = game.playerData.getGlobal();
    const { chapterManager, flowerPackManager, network } = game;
    const isOnline = Boolean(game.api?.isReady());
    const allPlayed = chapterManager.isAllPlayed;
    const isTheEnd = allPlayed || flowerPackManager.lastFlowerPackAndFlowerCompleted;
    if (isTheEnd && isOnline) return this.tell(allPlayed ? 'newLevelsComingSoon' : 'newFlowersComingSoon');
    if (mustWatchAd && isOnline && !network.isOnline()) return this.tell('connectToInternetToContinue');
    game.hold('input', gui);
    SoundEffects.onPlay(gui);
    const mustAskServer = (isTheEnd || forceSync) && !isOnline;
    const isLoaded = mustAskServer || this.loadLevel(); // while the suns fly
    await this.payLevel();
    if (!gui.isAlive) return;
    await this.leaveFor(mustAskServer ? SceneKey.DOWNLOAD_SCENE : SceneKey.LEVEL_SCENE, isLoaded);
  }

  private tell(text: Texts) {
    new PopUpMessage({ scene: this.gui, messageText: this.game.localization.system[text] });
  }

  private async loadLevel(): Promise<boolean> {
    const loader = new LevelAssetLoader(this.gui);
    await loader.loadForChapter();
    await loader.start();
    return loader.loadedForChapter;
  }

  /** Once for each level, however often it is begun. */
  private async payLevel(): Promise<void> {
    const { game, gui } = this;
    const price = payForLevel(game);
    if (!price) return;
    SoundEffects.sunsSpent(gui);
    gui.time.delayedCall(300, () => void showFloatingValue(gui, -price, Glyph.SUN, gui.btn_play_level));
    await animateResourceToPosition({
      scene: gui,
      icon_texture: 'creature_suns',
      amount: -price,
      animationStartingObject: gui.suns?.icon,
      animationDestinationObject: gui.btn_play_level,
    });
  }

  /** A level that can't be loaded leaves the player at home in the valley. */
  async leaveFor(key: SceneKey, isReady: boolean | Promise<boolean> = true): Promise<void> {
    const { game } = this;
    if (game.transition.transitioning) return;
    game.playerData.save();
    await game.transition.in();
    const goal = (await isReady) ? key : SceneKey.MAIN_MENU;
    void game.ambience.stop();
    if (goal === SceneKey.DOWNLOAD_SCENE) game.changeScene(goal, ...leadingTo(SceneKey.MAIN_MENU));
    else game.changeScene(goal);
  }
}
