import Phaser from 'phaser';
import { MusicPlaylist } from '../../content/MusicPlaylist';
import { BaseScene } from '../../core/BaseScene';
import type { MainMenuScene } from '../../menu/MainMenuScene';
import { GlobalEvents } from '../../ui/GlobalEvents';
import type { SceneEmitter } from '../../ui/SceneEmitter';
import { DailyEndScene } from './DailyEndScene';
import type { EndHost } from './EndScene';

/** The day's board when it is opened from the valley, which sleeps behind it. */
export class DailyBoardScene extends BaseScene implements EndHost {
  static readonly KEY = 'dailyBoard';
  readonly emitter: SceneEmitter = new Phaser.Events.EventEmitter();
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
      scene: this,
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
    menu.emitter.emit(GlobalEvents.MAIN_MENU_ENTRANCE_TRANSITION_ENDED); // the garden may call again
  }
}
