import Phaser from 'phaser';
import { CollectionsLayout } from '../collections/screens/CollectionsLayout';
import { addSky } from '../content/addSky';
import { LevelAssetLoader } from '../content/LevelAssetLoader';
import { MusicPlaylist } from '../content/MusicPlaylist';
import { fillUpSuns } from '../content/nextLevel';
import { BaseScene } from '../core/BaseScene';
import { DevCheats } from '../core/DevCheats';
import { ResourceEvent } from '../core/economy/ResourceEvent';
import { FpsMeter } from '../core/FpsMeter';
import { SceneKey, type Way } from '../core/SceneKey';
import { settings } from '../core/settings';
import { wait } from '../engine/wait';
import type { Game } from '../Game';
import { HookManager } from '../guidance/hooks/HookManager';
import { WalkthroughConfig } from '../guidance/walkthrough/WalkthroughConfig';
import type { GuiConfig } from '../hud/GuiConfig';
import { GuiScene } from '../hud/GuiScene';
import type { MinigameComponent } from '../minigames/MinigameComponent';
import { ObjectivesOpener } from '../objectives/screen/ObjectivesOpener';
import type { AdForCoinsButton } from '../prizes/adForCoins/AdForCoinsButton';
import type { MenuPinata } from '../prizes/pinata/MenuPinata';
import type { WheelComponent } from '../prizes/wheel/WheelComponent';
import { NotificationKind } from '../services/NotificationKind';
import { GlobalEvents } from '../ui/GlobalEvents';
import { ScalingContainer } from '../ui/layout/ScalingContainer';
import { SpineScalingContainer } from '../ui/layout/SpineScalingContainer';
import { ExplanationPopup } from '../ui/popups/ExplanationPopup';
import type { SceneEmitter } from '../ui/SceneEmitter';
import { SpritesheetKey } from '../ui/SpritesheetKey';
import type { DailyChallengeButton } from './DailyChallengeButton';
import { EntryPopups } from './EntryPopups';
import { FlowerCycle } from './FlowerCycle';
import { blowLeaves, dropLeaves } from './leaves';
import { MenuElementManager } from './MenuElementManager';
import { MenuEntranceAnimation } from './MenuEntranceAnimation';
import { menuDisplay } from './menuDisplay';
import { menuHookDelay } from './menuRules';
import { PlayFlow } from './PlayFlow';
import { startDailyChallenge } from './startDailyChallenge';
import { placeElements } from './valleyElements';

const TAG = ['%c[MAIN MENU] -', 'background-color: white; color:black;'] as const;
/** A level that takes longer doesn't keep the player from coming home. */
const PATIENCE = 5000;

/** Home: the valley with the player's flower, from which every other screen is reached. */
export class MainMenuScene extends BaseScene {
  emitter!: SceneEmitter;
  gui!: GuiScene;
  guiConfig!: GuiConfig;
  levelAssetLoader!: LevelAssetLoader;
  flowerCycle!: FlowerCycle;
  playFlow!: PlayFlow;
  hook_manager?: HookManager;
  element_manager!: MenuElementManager;
  entranceAnimation!: MenuEntranceAnimation;
  /** Until the player has arrived and has read what there is to tell. */
  sceneIsTransitioning = true;

  // Layers of the valley.
  scalingContainer!: ScalingContainer;
  distantScalingContainer!: ScalingContainer;
  grassContainer!: ScalingContainer;
  spineScalingContainer!: SpineScalingContainer;

  // What stands there.
  wheelComponent?: WheelComponent;
  pinata?: MenuPinata;
  minigames?: MinigameComponent;
  challenge?: DailyChallengeButton;
  adForCoinsBalloon?: AdForCoinsButton;

  constructor({ game }: { game: Game }) {
    super({ game, key: SceneKey.MAIN_MENU });
  }

  /** The valley's flower, for its display. */
  get flower() {
    return this.flowerCycle.flower;
  }

  // ---- opening ----

  init() {
    this.game.checkToSetDayOrNight();
  }

  preload() {
    const { game } = this;
    if (!game.isColdStarted) for (const time of ['day', 'night']) game.unloadPack(`splashAssets_${time}Specific`);
    if (!game.shouldReloadDayNightAssets) return;
    const now = game.isNight ? 'night' : 'day';
    // Under the name of a list that was there before, the engine would load nothing.
    this.load.pack(`staticAssets_${now}Specific${Date.now()}`, `./assets/staticAssets_${now}Specific.json`);
  }

  /** When the pictures of the new time of day can't be had, it comes with a later visit. */
  private changeTimeOfDay() {
    const { game } = this;
    if (!this.textures.exists(SpritesheetKey.MAIN_MENU)) game.checkToSetDayOrNight(!game.isNight);
    else game.unloadPack(`staticAssets_${game.isNight ? 'day' : 'night'}Specific_json`);
    game.shouldReloadDayNightAssets = false;
  }

  async create() {
    const { game } = this;
    game.timelineLogger.log('MainMenu');
    game.isInMainMenu = true;
    if (game.shouldReloadDayNightAssets) this.changeTimeOfDay();
    if (game.tracker.bootTime.isRunning) game.tracker.bootTime.endSession();
    this.emitter = new Phaser.Events.EventEmitter();
    this.levelAssetLoader = new LevelAssetLoader(this);
    this.refreshGoals();
    game.dailyChallengeManager.setForDay();
    game.calculateEconomy();
    this.createLayers();
    this.flowerCycle = new FlowerCycle(this);
    this.playFlow = new PlayFlow(this);
    this.unlockElementsByLevel();
    this.createGui();
    placeElements(this);
    this.setupEvents();
    await game.holdWhile('input', this, () => this.playEntrance());
    await this.arrive();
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

  /** What players of this level know already needs no introduction. */
  private unlockElementsByLevel() {
    const { constant, playerData } = this.game;
    const { global_level, unlocked_elements } = playerData.getGlobal();
    if (global_level > constant.minigame.unlockLevels[0]!) unlocked_elements.minigames = true;
    if (global_level >= constant.spinTheWheel.unlockLevel) unlocked_elements.wheelComponent = true;
    this.element_manager = new MenuElementManager(this);
  }

  createGui() {
    const { game } = this;
    game.scene.remove(SceneKey.GUI);
    this.guiConfig = menuDisplay(this);
    this.gui = new GuiScene(this.guiConfig);
    game.scene.add(SceneKey.GUI, this.gui, true);
    this.gui.setScaleOffsetOfHeaderComponents(-0.1);
    void this.gui.hideAllElements(false);
  }

  private setupEvents() {
    const { game, emitter, flowerCycle } = this;
    const { resourceManager } = game;
    const refresh = () => flowerCycle.refreshPlayButton();
    resourceManager.on(ResourceEvent.ANIMATE_RESOURCE, refresh);
    emitter.on(GlobalEvents.SCENE_CHANGE_REQUESTED, (key: string) => {
      if (key === SceneKey.GARDEN_SCENE) void this.goToScene(key);
    });
    this.events.once(Phaser.Scenes.Events.DESTROY, () => {
      game.isInMainMenu = false;
      resourceManager.off(ResourceEvent.ANIMATE_RESOURCE, refresh);
      flowerCycle.destroy();
      this.levelAssetLoader.destroy();
    });
  }

  // ---- the entrance ----

  private async playEntrance() {
    const { game } = this;
    const isFromSky = game.isColdStarted && !game.inDevMode;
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
    if (!isFromSky) blowLeaves(this);
    void game.transition.out();
    await Promise.race([this.loadNextLevel(), wait(this, PATIENCE)]);
    this.entranceAnimation.initializeSecondStageStage();
    dropLeaves(this);
    await this.entranceAnimation.resolvingPromise;
  }

  /** Ends when it's there, or when it can't be had. */
  loadNextLevel(): Promise<void> {
    return this.levelAssetLoader.load(true);
  }

  private async arrive() {
    const { game, gui, emitter } = this;
    game.isColdStarted = false;
    this.playMainTheme();
    this.playAmbience();
    await new EntryPopups(this).initPopUps();
    this.initWalkthroughIntro();
    gui.animateResourceCollection();
    await gui.showAllElements();
    this.resetSunTimerWhenFull();
    this.sceneIsTransitioning = false;
    emitter.emit(GlobalEvents.MAIN_MENU_ENTRANCE_TRANSITION_ENDED);
    this.flowerCycle.refreshPlayButton();
    this.startHookManager();
    new FpsMeter(this, 'mainMenuAverageFps');
    this.element_manager.checkElementStatus();
    new DevCheats(game, this.element_manager);
    this.refreshGardenNotification();
    fillUpSuns(game);
    if (game.autoplay_is_enabled) this.onBigButtonPressed();
  }

  private playMainTheme() {
    if (!this.game.songHasStarted) MusicPlaylist.CurrentlyPlaying = ''; // it was asked for, but never came
    void MusicPlaylist.mainTheme(this);
  }

  private playAmbience() {
    const { ambience, isNight } = this.game;
    ambience.play(isNight ? 'ambience_night' : 'ambience');
  }

  /** The very first visit shows where to begin; a later one the way to the garden, if nobody has found it yet. */
  private initWalkthroughIntro() {
    const { walkthroughManager } = this.game;
    const { MENU, MENU_GARDEN } = WalkthroughConfig.names;
    const lessons = (this.gardenIsOverlooked ? [MENU, MENU_GARDEN] : [MENU]).map(
      name => new WalkthroughConfig(this.gui, name),
    );
    const lesson = lessons.find(({ id }) => !walkthroughManager.isFinished(id));
    if (!lesson) return;
    this.element_manager.unblockGame();
    walkthroughManager.addWalkthrough(lesson);
    walkthroughManager.startWalkthrough(lesson.id);
  }

  private get gardenIsOverlooked(): boolean {
    const { constant, flowerPackManager, playerData } = this.game;
    const { global_level, firstGardenVisit } = playerData.getGlobal();
    const isOpen = flowerPackManager.getFlowers().length > 0;
    return isOpen && firstGardenVisit && global_level === constant.showGardenWalkthroughLevel;
  }

  startHookManager() {
    this.hook_manager?.destroy();
    this.hook_manager = new HookManager(this, menuHookDelay(this.game.playerData.getGlobal().global_level));
  }

  // ---- suns ----

  /** No suns gather in a garden that is closed, or while the player has plenty. */
  private resetSunTimerWhenFull() {
    const { constant, playerData } = this.game;
    const { resources, unlocked_elements, firstGardenVisit, gardenData } = playerData.getGlobal();
    const gardenIsOpen = unlocked_elements.seeGarden || !firstGardenVisit;
    if (resources.suns < constant.suns.max && gardenIsOpen) return;
    gardenData.timeGeneratedSun = Date.now();
    console.log(...TAG, 'Suns are full, time left garden used for suns counting timer reset');
    playerData.save();
  }

  private refreshGardenNotification() {
    const { notificationManager } = this.game;
    notificationManager.removeLocal(NotificationKind.GARDEN);
    if (this.gui.seeGarden?.exclamationMark) void notificationManager.setEnumNotification(NotificationKind.GARDEN);
  }

  // ---- buttons ----

  /** False while another button has just been pressed. */
  getPermissionToEnter(): boolean {
    return this.gui.getPermissionToEnter();
  }

  setActiveButton(isLocked = true, time = 1000) {
    this.gui.setActiveButton(isLocked, time);
  }

  onBigButtonPressed() {
    if (this.flowerCycle.state === 'PLAY') this.onPlayPressed();
    else this.flowerCycle.press();
  }

  onPlayPressed() {
    this.playFlow.onPlayPressed();
  }

  /** The gnome was pressed. */
  startDailyChallenge() {
    if (this.getPermissionToEnter()) void startDailyChallenge(this);
  }

  openObjectives() {
    if (this.getPermissionToEnter()) void new ObjectivesOpener().open(this);
  }

  openCollections() {
    if (this.getPermissionToEnter()) new CollectionsLayout(this.gui);
  }

  goToHelpCenter() {
    void this.game.openBrowser(settings.helpUrl, this.gui);
  }

  onSeeGardenPressed() {
    if (!this.getPermissionToEnter()) return;
    if (this.game.flowerPackManager.getFlowers().length) void this.goToScene(SceneKey.GARDEN_SCENE);
    else this.explainGarden();
  }

  private explainGarden() {
    new ExplanationPopup({
      scene: this.gui,
      glowStyle: ExplanationPopup.GlowStyle.Stars,
      panelSize: ExplanationPopup.PanelSize.MEDIUM,
      explanationTexture: 'explanationGrowPlant',
      explanationImageY: 66,
      messageText: this.game.localization.mainMenu.growYourFirstFlower.split('\n'),
      messageTextY: -160,
    });
  }

  // ---- leaving ----

  goToScene(...way: Way): Promise<void> {
    const { game } = this;
    return game.transition.in(() => {
      void game.ambience.stop();
      game.changeScene(...way);
    });
  }
}
