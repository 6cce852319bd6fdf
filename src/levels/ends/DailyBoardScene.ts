import Phaser from 'phaser';
import { MusicPlaylist } from '../../content/MusicPlaylist';
import { BaseScene } from '../../core/BaseScene';
import type { MainMenuScene } from '../../menu/MainMenuScene';
import { GlobalEvents } from '../../ui/GlobalEvents';
import type { HiddenObjectScene } from '../HiddenObjectScene';
import { DailyEndScene } from './DailyEndScene';

/** The day's board when it is opened from the valley, which sleeps behind it. */
export class DailyBoardScene extends BaseScene {
  static readonly KEY = 'dailyBoard';
  readonly emitter = new Phaser.Events.EventEmitter();
  readonly fromDaily = true;
  readonly globalLevel: number;

  constructor(private readonly menu: MainMenuScene) {
    super({ game: menu.game, key: DailyBoardScene.KEY });
    this.globalLevel = menu.game.playerData.getGlobal().global_level;
  }

  create() {
    this.menu.hook_manager?.destroy();
    this.game.scene.remove(this.menu.gui.sys.settings.key);
    this.menu.sys.sleep();
    const slot = this.game.dailyChallengeManager.getLevel();
    new DailyEndScene({
      scene: this as unknown as HiddenObjectScene, // all that the board asks of a level, this scene has as well
      backgroundTexture: `challenge_level${slot}_background`,
      scenesToRemove: [],
      levelCompleted: false,
      level: slot,
      reward: 0,
      comboRewards: [],
      goBack: () => void this.goBack(),
    });
    void this.game.transition.out();
  }

  /** Back into the valley as it was. The screen is covered. */
  private async goBack() {
    const { game, menu } = this;
    game.scene.remove(DailyBoardScene.KEY);
    menu.sys.wake();
    menu.createGui();
    menu.startHookManager();
    void MusicPlaylist.mainTheme(menu);
    void game.transition.out();
    await menu.gui.showAllElements();
    if (menu.isAlive) menu.emitter.emit(GlobalEvents.MAIN_MENU_ENTRANCE_TRANSITION_ENDED); // the garden may call again
  }
}
