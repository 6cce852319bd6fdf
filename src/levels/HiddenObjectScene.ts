import Phaser from 'phaser';
import { addSky } from '../content/addSky';
import { MusicPlaylist } from '../content/MusicPlaylist';
import type { LevelSceneConfig } from '../content/startLevelScene';
import { GameScene } from '../core/GameScene';
import { type ComboLevel, HiddenSceneEvents as Events } from '../core/HiddenSceneEvents';
import type { LevelMode } from '../core/LevelMode';
import { rest } from '../engine/restingTextures';
import { HookManager } from '../guidance/HookManager';
import { GuiScene } from '../hud/GuiScene';
import { ExplanationPopup } from '../ui/popups/ExplanationPopup';
import { PopupEvents } from '../ui/popups/PopupEvents';
import type { SceneEmitter } from '../ui/SceneEmitter';
import { EndOfLevel } from './EndOfLevel';
import { HiddenScene } from './HiddenScene';
import { HiddenSceneManager } from './HiddenSceneManager';
import { HiddenService } from './HiddenService';
import { holdConversation } from './holdConversation';
import { type HiddenGuiConfig, LevelConfigGetter } from './LevelConfigGetter';
import { idleHintDelay } from './levelRules';
import { picturesNotNeeded } from './picturesNotNeeded';

/** The picture and words with which a way to play introduces itself, once. */
interface Introduction {
  texture: string;
  text: string;
  y?: number;
  textY?: number;
  wasShown(): boolean;
  remember(): void;
}

type ModeFlag = 'oneItemIntro' | 'silhouetteIntro' | 'spotTheDifferenceIntro' | 'blackAndWhiteIntro';

const TAG = '[Hidden Object Scene] -';
const USED_SUNS_DELAY = 5000;
const MAKE_ROOM_DELAY = 1000;
const STRIP_WIDTH = 320;

/** One run of a level: builds picture and display, opens the hunt, and ends it. Each mode adds what is its own. */
export abstract class HiddenObjectScene extends GameScene {
  abstract readonly timelineName: string;
  readonly fromDaily: boolean;
  readonly mode: string;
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
  /** Missing while the level is being played. */
  levelCompleted?: boolean;
  popup_end_of_scene?: EndOfLevel;
  song?: ReturnType<typeof MusicPlaylist.chooseRandomLevelSong>;
  private readonly givenLevel?: number;
  private readonly givenChallenge?: number;

  constructor(
    { game, fromDaily = false, level, challenge }: LevelSceneConfig,
    private readonly levelMode: LevelMode,
  ) {
    super({ game, key: levelMode.key });
    this.mode = levelMode.name;
    this.fromDaily = fromDaily;
    this.givenLevel = level;
    this.givenChallenge = challenge;
  }

  get isNormalMode() {
    return this.levelMode.index === 0;
  }

  private get isOneItem() {
    return this.levelMode.index === 1;
  }

  get level() {
    return this.givenLevel ?? this.game.chapterManager.currentLevel;
  }

  get chapter() {
    return this.fromDaily ? undefined : this.game.chapterManager.currentChapter;
  }

  get challenge() {
    return this.givenChallenge ?? (this.fromDaily ? this.game.dailyChallengeManager.getChallenge() : undefined);
  }

  get globalLevel() {
    return this.game.playerData.getGlobal().global_level;
  }

  get getCurrentChapterData() {
    return this.fromDaily ? undefined : this.game.chapterManager.currentChapterData;
  }

  get getItems(): number {
    const { dailyChallengeManager, chapterManager } = this.game;
    return (this.fromDaily ? dailyChallengeManager.getLevelItems() : chapterManager.levelItems) ?? 0;
  }

  get getSceneImage() {
    const place = this.fromDaily ? `challenge_level${this.level}` : `chapter${this.chapter}_level${this.level}`;
    return `${place}_background`;
  }

  private get isLevelWithTimer() {
    return !this.isOneItem && this.globalLevel >= this.game.constant.timerComponentAppearsInLevel;
  }

  get shouldHaveTimerInScene() {
    return this.fromDaily || this.isLevelWithTimer;
  }

  get shouldRemoveTimeOnMiss() {
    return this.isLevelWithTimer;
  }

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

  /** Each mode tells its rule once per player. */
  protected modeIntroduction(flag: ModeFlag, texture: string, text: string, y?: number): Introduction {
    const { modes } = this.game.playerData.getGlobal().dailyChallenge;
    return {
      texture,
      text,
      y,
      wasShown: () => modes[flag],
      remember: () => {
        modes[flag] = true;
      },
    };
  }

  // ---- opening ----

  create() {
    this.forgetLastRun();
    const { game } = this;
    game.timelineLogger.log(this.fromDaily ? `Daily${this.timelineName}` : this.timelineName);
    Object.assign(game, { photoShowed: false, hook_blocker: false, layer_blocker: false, active_hook: false });
    game.ambience.setVolume(0);
    game.tasks.checkDailyObjectiveRefresh();
    this.configGetter = new LevelConfigGetter(this, STRIP_WIDTH, this.mode);
    this.emitter = new Phaser.Events.EventEmitter();
    this.hiddenService = new HiddenService(this.configGetter.getHiddenServiceConfig(!this.fromDaily));
    this.hiddenService.generateItems(this.getItems, this.itemLimit);
    this.hiddenService.setMaxActiveItems(this.wantedAtOnce);
    if (!this.hiddenService.items.length || !this.textures.exists(this.getSceneImage)) {
      this.leaveBrokenLevel();
      return;
    }
    this.startLevel();
    this.dress();
    this.hiddenSceneManager = new HiddenSceneManager(this);
    game.disableInput();
    this.emitter.emit(Events.SCENE_TIMER_PAUSE);
    this.emitter.on(Events.COMBO, (level: ComboLevel) => this.comboRewards.push(level));
    this.resetUsedSunsLater();
    this.makeRoomLater();
    this.uncover();
  }

  /** A replay runs on the same scene object. */
  private forgetLastRun() {
    this.comboRewards = [];
    this.introShowed = false;
    this.levelCompleted = undefined;
    this.hook_manager = undefined;
    this.popup_end_of_scene = undefined;
  }

  private startLevel() {
    const { game, configGetter } = this;
    const shared = configGetter.getGlobalConfig(this.fromDaily ? this.challenge : this.chapter, this.level);
    this.gui_dimensions_config = configGetter.getHiddenGuiConfig(this.fromDaily);
    this.removeParts();
    this.hiddenScene = new HiddenScene({ ...shared, ...configGetter.getHiddenSceneConfig() });
    game.scene.add(HiddenScene.KEY, this.hiddenScene, true);
    this.gui = new GuiScene({ ...configGetter.getGuiConfig(), ...shared });
    game.scene.add(GuiScene.KEY, this.gui, true);
    this.gui.setScaleOffsetOfHeaderComponents(-0.1);
  }

  /** The transition that covers the change of scenes lifts now, if there is one. */
  private uncover() {
    const { transition } = this.game;
    if (transition.transitioning) transition.out(this.onTransitionOut, this);
    else void this.onTransitionOut();
  }

  async onTransitionOut() {
    const { game } = this;
    this.song = MusicPlaylist.chooseRandomLevelSong();
    MusicPlaylist.loopSong(this, this.song.key, this.song.extra);
    await holdConversation(this);
    if (!this.isAlive) return;
    if (this.fromDaily) game.playedChallengeToday = true;
    const isIntroducingTimer = this.gui.introduceTimer();
    if (!isIntroducingTimer) {
      this.emitter.emit(Events.SCENE_TIMER_RESUME);
      game.enableInput();
    }
    game.canLeaveGame = true;
    this.showIntroPopUp();
    game.tracker.economy.startSession();
    if (!this.fromDaily) {
      game.tracker.level.startSession();
      game.tracker.level.set('lastLevelItemsCollected', 0);
    }
    this.startHookManager();
    if (game.speedrun_is_enabled) this.endScene();
  }

  /** Once the screen before it is gone for good. */
  private makeRoomLater() {
    const { textures, cache } = this.game;
    this.time.delayedCall(MAKE_ROOM_DELAY, () => {
      for (const key of picturesNotNeeded(cache.json)) if (textures.exists(key)) rest(textures.get(key));
    });
  }

  /** Charging the level's suns again takes a while, so that a crash at the start costs nothing. */
  private resetUsedSunsLater() {
    if (this.fromDaily || this.globalLevel < this.game.constant.garden.unlockLevel) return;
    this.time.delayedCall(USED_SUNS_DELAY, () => {
      this.game.playerData.getGlobal().usedSunsForLevel = -1;
    });
  }

  showIntroPopUp() {
    const intro = this.fromDaily && !this.dailyIntroduction.wasShown() ? this.dailyIntroduction : this.introduction;
    if (!intro || this.introShowed || intro.wasShown()) return;
    this.introShowed = true;
    this.emitter.emit(Events.SCENE_TIMER_PAUSE);
    const popup = new ExplanationPopup({
      scene: this.gui,
      explanationTexture: intro.texture,
      messageText: intro.text,
      explanationImageY: intro.y ?? 25,
      messageTextY: intro.textY,
    });
    popup.once(PopupEvents.DESTROY, () => this.emitter.emit(Events.SCENE_TIMER_RESUME));
    intro.remember();
    this.game.playerData.save();
  }

  private get dailyIntroduction(): Introduction {
    const global = this.game.playerData.getGlobal();
    return {
      texture: 'explanationDailyChallenge',
      text: 'Play 5 levels in daily challenge\nand earn coins!',
      y: 35,
      textY: -115,
      wasShown: () => global.dailyChallengeIntroPopUp,
      remember: () => {
        global.dailyChallengeIntroPopUp = true;
      },
    };
  }

  startHookManager() {
    this.hook_manager?.destroy();
    this.hook_manager = new HookManager(this, idleHintDelay(this.globalLevel));
  }

  // ---- ending ----

  async levelCleared() {
    this.game.disableInput();
    await new Promise<void>(resolve => this.time.delayedCall(500, resolve));
    this.game.enableInput();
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
    this.game.enableInput();
    for (const tracker of [this.game.tracker.economy, ...(this.fromDaily ? [] : [this.game.tracker.level])]) {
      if (won || this.fromDaily) tracker.endSession();
      else tracker.pauseSession();
    }
    this.popup_end_of_scene = new EndOfLevel(this);
  }

  restartScene() {
    this.game.tracker.economy.endSession(true);
    this.game.calculateEconomy();
    if (!this.fromDaily) {
      this.game.tracker.level.endSession();
      this.game.tracker.level.increment('timesReplayed');
    }
    this.scene.restart();
  }

  /** A level whose files are missing must not hold the player. */
  private leaveBrokenLevel() {
    void Promise.reject(new Error(`${TAG} ${this.getSceneImage} has no picture or no items`)); // the page reports it
    if (this.game.transition.transitioning) void this.game.transition.out();
    addSky(this);
    EndOfLevel.apologise(this);
  }

  private removeParts() {
    for (const key of [HiddenScene.KEY, GuiScene.KEY]) if (this.game.scene.getScene(key)) this.game.scene.remove(key);
  }

  /** Takes the whole level away. */
  remove() {
    this.removeParts();
    this.game.scene.remove(this.sys.settings.key);
  }
}
