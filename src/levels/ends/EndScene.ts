import Phaser from 'phaser';
import { fillUpSuns } from '../../content/nextLevel';
import type { BaseScene } from '../../core/BaseScene';
import { unitOf } from '../../core/hubOf';
import { SceneKey } from '../../core/SceneKey';
import type { PendingReward, Reward } from '../../core/save/defaultSave';
import { blurImage } from '../../engine/blurImage';
import { unlessGone } from '../../engine/unlessGone';
import { wait } from '../../engine/wait';
import type { GuiConfig } from '../../hud/GuiConfig';
import { GuiScene } from '../../hud/GuiScene';
import { GlobalEvents } from '../../ui/GlobalEvents';
import { ClaimRewardPopup } from '../../ui/popups/ClaimRewardPopup';
import { PopUpMessage } from '../../ui/popups/PopUpMessage';
import { untilGone } from '../../ui/popups/popupEnds';
import type { SceneEmitter } from '../../ui/SceneEmitter';
import { SpritesheetKey } from '../../ui/SpritesheetKey';
import type { EndOfSceneConfig } from '../LevelConfigGetter';
import { CornerButtons } from './CornerButtons';
import { EndExits } from './EndExits';
import { animateAlpha, showNotification } from './motions';

type Image = Phaser.GameObjects.Image;

/** What the end of a level needs of the scene that it is played in. */
export interface EndHost extends BaseScene {
  readonly emitter: SceneEmitter;
  readonly globalLevel: number;
  /** Goals that were reached are still being told. */
  readonly notificationIsRunning?: boolean;
}

const SETTLING = 500;
const FADE = 1000;
const CLEARING = 200;
const GLANCE = 100;
const LONGEST_FLIGHT = 2000;
const DIMMED = 0.5;

/** The player's counters above it. */
const counters = (screenWidth: number) =>
  ({
    coins: { x: 1395, y: 77, backgroundTexture: [SpritesheetKey.MAIN_MENU_GUI, 'coin_bar'] },
    stars: { x: 1080, y: 77 },
    water: { x: (840 * screenWidth) / 1920, hasTap: false },
    suns: { x: 275, y: 77 },
  }) satisfies Partial<GuiConfig>;

/**
 * What the end of a level is played on: the level's picture out of focus, and a display of its own. It lies in the
 * level's scene, in design units. What happens on it is told by each end's `playSequence`, with parts that are handed
 * this stage.
 */
export abstract class EndScene extends Phaser.GameObjects.Container {
  declare scene: EndHost;
  readonly TAG = '[END-SCN] ';
  readonly level: number;
  readonly chapter?: number;
  /** Of the level that was played. */
  readonly globalLevel: number;
  readonly scenesToRemove: Phaser.Scene[];
  readonly backgroundTexture: string;
  readonly emitter: Phaser.Events.EventEmitter;
  readonly levelCompleted: boolean;
  /** The chapter ends with this level. */
  readonly isFinalLevel: boolean;
  readonly responsiveValue: number;
  readonly centerX: number;
  readonly centerY: number;
  readonly exits = new EndExits(this);
  readonly corners = new CornerButtons(this);
  gui!: GuiScene;
  background?: Image;
  /** Below the stage: it stays when that is cleared. */
  private readonly backdrop: Phaser.GameObjects.Container;
  /** Whoever has the screen for a while. */
  private guests = 0;
  private notes = Promise.resolve();

  constructor(config: EndOfSceneConfig<EndHost>) {
    super(config.scene);
    const { scene } = config;
    const { game, scale } = scene;
    this.level = config.level;
    this.chapter = config.chapter;
    this.globalLevel = scene.globalLevel;
    this.scenesToRemove = config.scenesToRemove;
    this.backgroundTexture = config.backgroundTexture;
    this.emitter = scene.emitter;
    this.levelCompleted = config.levelCompleted;
    this.isFinalLevel = config.level === game.chapterManager.currentChapterLevels;
    this.responsiveValue = unitOf(scene);
    this.centerX = scale.width / this.responsiveValue / 2;
    this.centerY = 540;
    this.backdrop = scene.add.container().setScale(this.responsiveValue);
    this.once(Phaser.GameObjects.Events.DESTROY, () => this.backdrop.destroy());
    scene.add.existing(this.setScale(this.responsiveValue));
  }

  get hub() {
    return this.scene.game;
  }

  get globalPlayerData() {
    return this.hub.playerData.getGlobal();
  }

  /** Plays one step after the other. A step that fails costs only itself. */
  protected async playSteps(...steps: (() => unknown)[]) {
    for (const step of steps) {
      try {
        await unlessGone(this, step.call(this));
      } catch (error) {
        reportError(error);
      }
    }
  }

  /** Hears what is asked for on the level's emitter, as long as this end is shown. */
  hear<Payload extends unknown[]>(event: string, listener: (...payload: Payload) => unknown) {
    this.emitter.on(event, listener);
    this.once(Phaser.GameObjects.Events.DESTROY, () => this.emitter.off(event, listener));
  }

  /** While nothing can be played, whoever asks is refused. */
  protected denyPlayGameAvailability() {
    this.hear(GlobalEvents.PLAY_GAME_AVAILABILITY_REQUESTED, () => this.emitter.emit(GlobalEvents.PLAY_GAME_DENIED));
  }

  /** Promises a reward without writing it: the write that counts the win keeps both. */
  promise(rewards: Reward[]): PendingReward {
    const entry = { rewards };
    this.globalPlayerData.rewardsToClaim.push(entry);
    return entry;
  }

  // ---- the level behind it ----

  /** The last find goes to its place, and the goals that it reached are told. */
  protected async letWinSettle() {
    if (!this.levelCompleted) return;
    await this.waitForMilliseconds(SETTLING);
    if (!this.scene.notificationIsRunning) return;
    await new Promise<void>(resolve => this.emitter.once(GlobalEvents.NOTIFICATION_SHOWING_ENDED, () => resolve()));
  }

  /** They stay as they are, in case the level goes on. */
  setScenesToSleep() {
    for (const { sys } of this.scenesToRemove) {
      if (sys.isPaused()) sys.resume();
      if (sys.isActive()) sys.sleep();
    }
  }

  /** For good, when there is no way back to the level. */
  protected removeLevelScenes() {
    for (const { sys } of this.scenesToRemove) {
      const { key } = sys.settings;
      if (this.hub.scene.getScene(key)) this.hub.scene.remove(key);
    }
  }

  // ---- the stage ----

  async createAndAnimateBackground(failed = false) {
    const { scene, responsiveValue } = this;
    void this.hub.music.stop();
    const picture = scene.add.image(this.centerX, this.centerY, this.backgroundTexture).setAlpha(0);
    const { width, height } = scene.scale;
    picture.setScale(Math.max(width / picture.width, height / picture.height) / responsiveValue);
    this.background = picture;
    this.backdrop.add(picture);
    await blurImage(picture, failed ? 1.5 : 1);
    void animateAlpha(this.createBlackOverlay(), true, FADE, DIMMED);
    await animateAlpha(picture);
  }

  private createBlackOverlay() {
    const { width, height } = this.scene.scale;
    const overlay = this.scene.add.image(this.centerX, this.centerY, '__WHITE').setTint(0).setAlpha(0);
    this.backdrop.add(overlay.setDisplaySize(width / this.responsiveValue, height / this.responsiveValue));
    return overlay;
  }

  createGlowParticles() {
    const { displayWidth = 1920, displayHeight = 1080 } = this.background ?? {};
    const area = new Phaser.Geom.Ellipse(0, 0, displayWidth - 200, displayHeight - 200);
    this.add(this.scene.add.glowParticles(this.centerX, this.centerY, area));
  }

  /** The player's counters, which take in what was won. They explain themselves only when nothing else goes on. */
  createGui() {
    const { scene, emitter, hub } = this;
    const key = SceneKey.END_OF_SCENE_GUI;
    this.gui = new GuiScene({ key, game: hub, emitter, parentScene: scene, ...counters(scene.scale.width) });
    hub.scene.add(key, this.gui, true);
    void this.gui.hideAllElements(false);
    void this.gui.showAllElements();
    this.gui.setScaleOffsetOfHeaderComponents(-0.1);
    this.gui.setInteractionOfHeaderComponents(false);
    this.makeRoomForPopups();
  }

  removeGui() {
    if (this.hub.scene.getScene(SceneKey.END_OF_SCENE_GUI)) this.hub.scene.remove(SceneKey.END_OF_SCENE_GUI);
  }

  /** The player may leave, and ask the counters what they are. */
  protected setupEvents() {
    this.exits.setupEvents();
    this.gui.setInteractionOfHeaderComponents(true);
  }

  private makeRoomForPopups() {
    const { popUpManager } = this.hub;
    const { emitter, events } = popUpManager;
    const makeRoom = () => void this.makeRoomFor(popUpManager.untilEmpty());
    emitter.on(events.POPUP_CYCLED, makeRoom);
    this.once(Phaser.GameObjects.Events.DESTROY, () => emitter.off(events.POPUP_CYCLED, makeRoom));
  }

  /** What stands on the stage goes while something else has the screen: it would show half covered all round it. */
  async makeRoomFor(guest: Promise<unknown>) {
    this.guests++;
    this.fadeStage(0);
    await unlessGone(this, guest);
    if (!--this.guests) this.fadeStage(1);
  }

  /** Those go, too, that still run up. */
  async withoutCounters<Answer>(guest: Promise<Answer>): Promise<Answer> {
    const { gui } = this;
    void gui.hideAllElements(true, [], false, true);
    try {
      return await unlessGone(gui, guest);
    } finally {
      void gui.showAllElements();
    }
  }

  private fadeStage(alpha: number) {
    const { tweens } = this.scene;
    tweens.killTweensOf(this);
    tweens.add({ targets: this, alpha, duration: CLEARING });
  }

  /** In a few words beside all else, one note after the other. */
  note(text: string) {
    this.notes = this.notes.then(() => showNotification(this, text));
  }

  /** A gift, once, for who has run short. */
  protected async checkToGiveBonusSunsPopup() {
    const { hub, gui: scene, globalPlayerData: save } = this;
    fillUpSuns(hub);
    const { giftedAfterSomeTime: value, minimumSunsTresholdForGift: threshold } = hub.constant.suns;
    if (!value || save.bonusSunsGifted || save.resources.suns >= threshold) return;
    save.bonusSunsGifted = true;
    new PopUpMessage({ scene, messageText: hub.localization.levelScene.sunsGift });
    await untilGone(new ClaimRewardPopup({ scene, rewards: [{ type: 'suns', texture: 'sun', value }] }));
  }

  // ---- waiting ----

  waitForMilliseconds(ms = 1): Promise<void> {
    return wait(this.scene, ms);
  }

  /** Ends when the stage could be seen for so long, whatever came in between. */
  async untilSeenFor(ms: number) {
    for (let seen = 0; seen < ms; seen += this.guests ? 0 : GLANCE) await this.waitForMilliseconds(GLANCE);
  }

  /** Ends when nothing is on its way to a counter any more. */
  waitForFlyingResources(): Promise<void> {
    if (!this.hub.resourcesCurrentlyFlying) return Promise.resolve();
    return new Promise(resolve => {
      this.emitter.once(GlobalEvents.RESOURCES_FINISHED_FLYING_TO_GUI, () => resolve());
      void this.waitForMilliseconds(LONGEST_FLIGHT).then(resolve);
    });
  }
}
