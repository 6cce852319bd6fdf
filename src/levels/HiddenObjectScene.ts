import Phaser from 'phaser';
import { apologise } from '../content/apologise';
import { MusicPlaylist } from '../content/MusicPlaylist';
import { usePayment, whyNotLoaded } from '../content/nextLevel';
import { type ComboLevel, HiddenSceneEvents as Events, type HintKind } from '../core/HiddenSceneEvents';
import { rest } from '../engine/restingTextures';
import { HookManager } from '../guidance/hooks/HookManager';
import { idleHintDelay } from '../guidance/hooks/idleHintDelay';
import { GuiScene } from '../hud/GuiScene';
import { Objective } from '../objectives/Objective';
import { ObjectiveBanners } from '../objectives/ObjectiveBanners';
import type { ObjectivesLayout } from '../objectives/screen/ObjectivesLayout';
import { ObjectivesOpener } from '../objectives/screen/ObjectivesOpener';
import type { SceneEmitter } from '../ui/SceneEmitter';
import { DailyEndScene } from './ends/DailyEndScene';
import type { EndScene } from './ends/EndScene';
import { NegativeEndScene } from './ends/NegativeEndScene';
import { PositiveEndScene } from './ends/PositiveEndScene';
import { FeatureNews } from './FeatureNews';
import { HiddenScene } from './HiddenScene';
import { HiddenSceneManager } from './HiddenSceneManager';
import { HiddenService } from './HiddenService';
import { holdConversation } from './holdConversation';
import { type Introduction, introduceDailyChallenge, showIntroduction } from './Introduction';
import { type HiddenGuiConfig, LevelConfigGetter } from './LevelConfigGetter';
import { PlayedLevel } from './PlayedLevel';
import { picturesNotNeeded } from './picturesNotNeeded';
import { slideAutoHint } from './slideAutoHint';

const TAG = '[Hidden Object Scene] -';
const MAKE_ROOM_DELAY = 1000;
const STRIP_WIDTH = 320;

/** One run of a level: builds picture and display, opens the hunt, and ends it. Each mode adds what is its own. */
export abstract class HiddenObjectScene extends PlayedLevel {
  abstract readonly timelineName: string;
  introShowed = false;
  comboRewards: ComboLevel[] = [];
  configGetter!: LevelConfigGetter;
  emitter!: SceneEmitter;
  hiddenService!: HiddenService;
  hiddenScene!: HiddenScene;
  gui!: GuiScene;
  gui_dimensions_config!: HiddenGuiConfig;
  hiddenSceneManager!: HiddenSceneManager;
  hook_manager?: HookManager;
  private news!: FeatureNews;
  /** Before, nothing opens, and the clock rests. */
  private beginPlay!: () => void;
  banners!: ObjectiveBanners;
  objectives_layout?: ObjectivesLayout;
  /** Missing while the level is being played. */
  levelCompleted?: boolean;
  popup_end_of_scene?: EndScene;
  song?: ReturnType<typeof MusicPlaylist.chooseRandomLevelSong>;

  // ---- what a mode may change ----

  /** Items that the player is asked for at the same time. */
  protected readonly wantedAtOnce: number = 4;

  /** Items of the level that are used. */
  protected get itemLimit() {
    return this.getItems;
  }

  /** After the picture and the display are there. */
  protected dress() {}

  protected get introduction(): Introduction | undefined {
    return undefined;
  }

  showWalkthrough() {}

  // ---- opening ----

  create() {
    this.noteLevel();
    this.forgetLastRun();
    const { game } = this;
    game.timelineLogger.log(this.fromDaily ? `Daily${this.timelineName}` : this.timelineName);
    game.ambience.setVolume(0);
    this.configGetter = new LevelConfigGetter(this, STRIP_WIDTH, this.mode);
    this.emitter = new Phaser.Events.EventEmitter();
    this.hiddenService = new HiddenService(this.getHiddenServiceConfig());
    this.hiddenService.generateItems(this.getItems, this.itemLimit);
    this.hiddenService.setMaxActiveItems(this.wantedAtOnce);
    if (!this.hiddenService.items.length || !this.textures.exists(this.getSceneImage)) {
      this.leaveBrokenLevel();
      return;
    }
    this.startLevel();
    this.setupObjectives();
    this.dress();
    const { emitter, hiddenScene, gui, hiddenService } = this;
    this.hiddenSceneManager = new HiddenSceneManager(this, emitter, hiddenScene, gui, hiddenService);
    this.beginPlay = game.hold('layer', this);
    this.setupComboBarEvents();
    this.setupNews();
    this.startTaskToResetUsedSuns();
    this.makeRoomLater();
    void game.transition.out(this.onTransitionOut, this);
  }

  /** A replay runs on the same scene object. */
  private forgetLastRun() {
    this.comboRewards = [];
    this.introShowed = false;
    this.levelCompleted = undefined;
    this.hook_manager = undefined;
    this.popup_end_of_scene = undefined;
  }

  startLevel() {
    const { game } = this;
    const shared = this.getGlobalConfig();
    this.gui_dimensions_config = this.getHiddenGuiConfig();
    this.removeParts();
    this.hiddenScene = new HiddenScene({ ...shared, ...this.getHiddenSceneConfig() });
    game.scene.add(HiddenScene.KEY, this.hiddenScene, true);
    this.gui = new GuiScene({ ...this.getGuiConfig(), ...shared });
    game.scene.add(GuiScene.KEY, this.gui, true);
    this.gui.setScaleOffsetOfHeaderComponents(-0.1);
  }

  setupObjectives() {
    const { game, gui } = this;
    game.tasks.checkDailyObjectiveRefresh();
    this.banners = new ObjectiveBanners(gui, gui.coins);
    gui.events.on('open_objectives', this.openObjectives, this);
    const title = 'Complete 20 levels without losing time';
    const sample = Object.assign(new Objective(), { title, iconKey: 'comboIcon' });
    game.createNotification = () => this.onObjectiveCompleted(sample);
    gui.events.once(Phaser.Scenes.Events.DESTROY, () => {
      game.createNotification = undefined;
    });
  }

  get notificationIsRunning() {
    return this.banners.notificationIsRunning;
  }

  onObjectiveCompleted(objective: Objective) {
    this.banners.onObjectiveCompleted(objective);
  }

  setupComboBarEvents() {
    this.emitter.on(Events.COMBO, (level: ComboLevel) => this.comboRewards.push(level));
  }

  private setupNews() {
    this.news = new FeatureNews(this);
    this.emitter
      .on(Events.SHOW_INTRODUCE_TIMER_HOOK, this.onShowIntroduceTimerHook, this)
      .on(Events.UNLOCK_HINT, this.onShowIntroduceHintHook, this)
      .on(Events.LEVEL_RESUMED, this.startHookManager, this);
  }

  onShowIntroduceTimerHook() {
    this.news.introduceTimer();
  }

  onShowIntroduceHintHook(kind?: HintKind) {
    this.news.introduceHint(kind);
  }

  /** Nothing can open over a level whose last item was just found. */
  openObjectives() {
    if (this.levelCompleted !== undefined || !this.hiddenService.items.length) return;
    void new ObjectivesOpener().open(this, true);
  }

  async onTransitionOut() {
    const { game } = this;
    this.song = MusicPlaylist.chooseRandomLevelSong();
    void MusicPlaylist.loopSong(this, this.song.key, this.song.extra);
    await this.conversations();
    if (this.fromDaily) {
      game.playedChallengeToday = true;
      game.dailyChallengeManager.updateAlreadyPlayed();
    }
    const isIntroducingTimer = this.gui.introduceTimer();
    this.beginPlay();
    void this.prepareAdvert();
    this.measure.start();
    this.showIntroPopUp();
    this.fireAutoHint(false, isIntroducingTimer);
    this.startHookManager();
    if (game.speedrun_is_enabled) this.endScene();
  }

  /** Whoever opens a chapter or comes to its end is greeted first. */
  conversations() {
    return holdConversation(this);
  }

  /** Comes by itself to players who hold one. */
  fireAutoHint(isForced = false, isTimerIntroduced = false) {
    if (this.introShowed || isTimerIntroduced) return;
    if (isForced || this.gui.auto_hint?.hintCount) void slideAutoHint(this);
  }

  /** Whoever loses may get more time for it. */
  private async prepareAdvert() {
    const { admob, constant } = this.game;
    if (!admob?.exists() || this.globalLevel <= constant.timerComponentAppearsInLevel) return;
    try {
      await admob.start(); // there may have been no connection before
      await admob.rewarded.load();
    } catch (error) {
      console.log(TAG, 'No advert could be loaded:', error);
    }
  }

  /** Once the screen before it is gone for good. */
  private makeRoomLater() {
    const { textures, cache } = this.game;
    this.time.delayedCall(MAKE_ROOM_DELAY, () => {
      for (const key of picturesNotNeeded(cache.json)) if (textures.exists(key)) rest(textures.get(key));
    });
  }

  /** Charging the level's suns again takes a while, so that a crash at the start costs nothing. */
  startTaskToResetUsedSuns(delay = 5000) {
    if (!this.fromDaily) this.time.delayedCall(delay, () => usePayment(this.game));
  }

  showIntroPopUp() {
    const daily = this.fromDaily ? introduceDailyChallenge(this.game) : undefined;
    const introduction = daily && !daily.wasShown() ? daily : this.introduction;
    if (!introduction || this.introShowed || introduction.wasShown()) return;
    this.introShowed = true;
    showIntroduction(this, introduction);
  }

  startHookManager() {
    this.hook_manager?.destroy();
    this.hook_manager = new HookManager(this, idleHintDelay(this.globalLevel));
    this.news.tell();
  }

  // ---- what the level is made of ----

  getHiddenServiceConfig() {
    return this.configGetter.getHiddenServiceConfig(!this.fromDaily);
  }

  getGlobalConfig() {
    return this.configGetter.getGlobalConfig(this.fromDaily ? this.challenge : this.chapter, this.level);
  }

  /** Hints that are due are unlocked with it: once in a run. */
  getHiddenGuiConfig() {
    return this.configGetter.getHiddenGuiConfig(this.fromDaily);
  }

  getGuiConfig() {
    return this.configGetter.getGuiConfig();
  }

  getHiddenSceneConfig() {
    return this.configGetter.getHiddenSceneConfig();
  }

  /** A level of the day is paid with it. */
  getEndOfSceneConfig(won: boolean) {
    const { configGetter, chapter, level, challenge, comboRewards } = this;
    return configGetter.getEndOfSceneConfig(won, chapter, level, challenge, this.takeDailyReward(), comboRewards);
  }

  // ---- ending ----

  /** The win counts at once; what is shown for it waits for its moment. */
  levelCleared() {
    this.endScene();
  }

  timerEnded() {
    this.endScene(false);
  }

  endScene(won = true) {
    this.hook_manager?.destroy();
    this.hook_manager = undefined;
    if (this.levelCompleted !== undefined) return;
    this.levelCompleted = won;
    if (won) this.banners.destroy();
    this.measure.finish(won);
    this.popup_end_of_scene = this.openEnd(won);
    this.game.scene.bringToTop(this.key); // the end is played in this scene
  }

  private openEnd(won: boolean) {
    const config = this.getEndOfSceneConfig(won);
    if (this.fromDaily) return new DailyEndScene(config);
    return won ? new PositiveEndScene(config) : new NegativeEndScene(config);
  }

  private takeDailyReward(): number {
    if (!this.fromDaily) return 0;
    const { collected_items: found, items: left } = this.hiddenService;
    const total = found.length + left.length;
    return this.game.dailyChallengeManager.getReward(this.game.speedrun_is_enabled ? total : found.length, total);
  }

  restartScene() {
    this.measure.discard('timesReplayed');
    this.game.calculateEconomy();
    this.scene.restart();
  }

  /** A level whose files are missing must not hold the player. */
  private leaveBrokenLevel() {
    this.game.report(`${TAG} ${this.getSceneImage} has no picture or no items`);
    apologise(this, whyNotLoaded(this.game));
  }

  private removeParts() {
    for (const key of [HiddenScene.KEY, GuiScene.KEY]) if (this.game.scene.getScene(key)) this.game.scene.remove(key);
  }

  /** Takes the whole level away. */
  remove() {
    this.removeParts();
    this.game.scene.remove(this.key);
  }
}
