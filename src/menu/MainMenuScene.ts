import Phaser from 'phaser';
import { addSky } from '../content/addSky';
import { LevelAssetLoader } from '../content/LevelAssetLoader';
import { MusicPlaylist } from '../content/MusicPlaylist';
import { DevCheats } from '../core/DevCheats';
import { FpsMeter } from '../core/FpsMeter';
import { GameScene } from '../core/GameScene';
import { SceneKey } from '../core/SceneKey';
import { settings } from '../core/settings';
import { GuiScene } from '../hud/GuiScene';
import { ObjectivesOpener } from '../objectives/screen/ObjectivesOpener';
import { ScalingContainer } from '../ui/layout/ScalingContainer';
import { SpineScalingContainer } from '../ui/layout/SpineScalingContainer';
import { PopUpMessage } from '../ui/popups/PopUpMessage';
import type { SceneEmitter } from '../ui/SceneEmitter';
import { MenuEntranceAnimation } from './MenuEntranceAnimation';
import { menuDisplay } from './menuDisplay';

const TAG = ['%c[MAIN MENU] -', 'background-color: white; color:black;'] as const;

/** Home: the valley with the player's flower, from which every other screen is reached. */
export class MainMenuScene extends GameScene {
  emitter!: SceneEmitter;
  gui!: GuiScene;
  levelAssetLoader!: LevelAssetLoader;
  scalingContainer!: ScalingContainer;
  distantScalingContainer!: ScalingContainer;
  grassContainer!: ScalingContainer;
  spineScalingContainer!: SpineScalingContainer;
  entranceAnimation!: MenuEntranceAnimation;
  background!: Phaser.GameObjects.Image;
  /** Until the player has arrived and has read what there is to tell. */
  sceneIsTransitioning = true;

  // ---- opening ----

  init() {
    this.game.checkToSetDayOrNight();
  }

  preload() {
    const { game } = this;
    if (!game.isColdStarted) for (const time of ['day', 'night']) game.unloadPack(`splashAssets_${time}Specific`);
    if (!game.shouldReloadDayNightAssets) return;
    const [now, before] = game.isNight ? ['night', 'day'] : ['day', 'night'];
    game.unloadPack(`staticAssets_${before}Specific_json`);
    // Under the name of a list that was there before, the engine would load nothing.
    this.load.pack(`staticAssets_${now}Specific${Date.now()}`, `./assets/staticAssets_${now}Specific.json`);
    game.shouldReloadDayNightAssets = false;
  }

  async create() {
    const { game } = this;
    game.timelineLogger.log('MainMenu');
    game.isInMainMenu = true;
    this.events.once(Phaser.Scenes.Events.DESTROY, () => {
      game.isInMainMenu = false;
    });
    game.photoShowed = game.hook_blocker = game.layer_blocker = game.active_hook = false;
    this.emitter = new Phaser.Events.EventEmitter();
    this.levelAssetLoader = new LevelAssetLoader(this);
    this.refreshGoals();
    game.calculateEconomy();
    this.createLayers();
    this.createGui();
    await this.enter();
    if (!this.isAlive) return;
    await this.gui.showAllElements();
    if (!this.isAlive) return;
    this.sceneIsTransitioning = false;
    new DevCheats(game);
    new FpsMeter(this, 'mainMenuAverageFps');
  }

  /** What was done since the last save counts as well. */
  private refreshGoals() {
    const { playerData, tasks } = this.game;
    playerData.saveObjectives();
    tasks.generate();
    tasks.checkDailyObjectiveRefresh();
  }

  private createLayers() {
    const { width, height } = this.scale;
    const layer = () => new ScalingContainer(this, width / 2, height / 2);
    this.distantScalingContainer = layer();
    this.scalingContainer = layer();
    this.grassContainer = layer();
    this.spineScalingContainer = new SpineScalingContainer(this);
    this.spineScalingContainer.scalingSpineContainer.setX(width / 2);
  }

  createGui() {
    const { game } = this;
    game.scene.remove(SceneKey.GUI);
    this.gui = new GuiScene(menuDisplay(this));
    game.scene.add(SceneKey.GUI, this.gui, true);
    this.gui.setScaleOffsetOfHeaderComponents(-0.1);
    void this.gui.hideAllElements(false);
  }

  // ---- the entrance ----

  private async enter() {
    const { game } = this;
    const isFromSky = game.isColdStarted && !game.inDevMode;
    game.inEntanceAnimation = true;
    this.entranceAnimation = new MenuEntranceAnimation({
      scene: this,
      lowScalingContainer: this.scalingContainer,
      grassContainer: this.grassContainer,
      distantScalingContainer: this.distantScalingContainer,
      flowerContainer: this.spineScalingContainer.scalingSpineContainer,
      highSky: isFromSky ? addSky(this) : undefined,
      animationStartState: isFromSky ? MenuEntranceAnimation.Start.HIGH : MenuEntranceAnimation.Start.LOW,
    });
    this.entranceAnimation.initializeFirstStage();
    if (game.transition.transitioning) void game.transition.out();
    await this.loadNextLevel();
    if (!this.isAlive) return;
    this.entranceAnimation.initializeSecondStageStage();
    this.background = this.entranceAnimation.lowSky;
    await this.entranceAnimation.resolvingPromise;
    game.inEntanceAnimation = false;
    game.canLeaveGame = true;
    game.isColdStarted = false;
    this.playMainTheme();
    game.ambience.play(game.isNight ? 'ambience_night' : 'ambience');
  }

  async loadNextLevel() {
    const { levelAssetLoader: loader } = this;
    if (loader.isLoading) return;
    await loader.loadForChallenge();
    await loader.loadForChapter();
    await loader.start();
  }

  private playMainTheme() {
    if (!this.game.songHasStarted) MusicPlaylist.CurrentlyPlaying = ''; // it was asked for, but never came
    void MusicPlaylist.mainTheme(this);
  }

  // ---- leaving ----

  getPermissionToEnter(): boolean {
    return this.gui.getPermissionToEnter();
  }

  openObjectives() {
    if (this.getPermissionToEnter()) void new ObjectivesOpener().open(this);
  }

  goToHelpCenter() {
    void this.game.openBrowser(settings.helpUrl, this.gui);
  }

  onPlayPressed() {
    if (this.getPermissionToEnter()) void this.goToScene(SceneKey.LEVEL_SCENE);
  }

  async goToScene(key: SceneKey) {
    const { game } = this;
    await game.transition.in();
    void game.ambience.stop();
    if (key !== SceneKey.LEVEL_SCENE) return game.changeScene(key);
    if (!this.levelAssetLoader.loadedForChapter) await this.loadNextLevel();
    if (this.levelAssetLoader.loadedForChapter) return game.changeScene(key);
    await game.transition.out();
    console.error(...TAG, 'The next level could not be loaded.');
    new PopUpMessage({ scene: this.gui, messageText: game.localization.levelScene.errorOnStart });
  }
}
