import Phaser from 'phaser';
import { HeldInput } from '../../core/HeldInput';
import { unitOf } from '../../core/hubOf';
import { SceneKey } from '../../core/SceneKey';
import { SoundEffects } from '../../core/sound/SoundEffects';
import { animate } from '../../engine/animate';
import { blurImage } from '../../engine/blurImage';
import { wait } from '../../engine/wait';
import { GuiScene } from '../../hud/GuiScene';
import { GlobalEvents } from '../../ui/GlobalEvents';
import { isAlive } from '../../ui/isAlive';
import type { HiddenObjectScene } from '../HiddenObjectScene';
import type { EndOfSceneConfig } from '../LevelConfigGetter';
import { endDisplay } from './endDisplay';

type Image = Phaser.GameObjects.Image;
/** Whatever can fade and grow. */
export type Widget = Phaser.GameObjects.GameObject & { alpha: number; scale: number; y: number };

export interface Incoming {
  element: Widget | undefined;
  yToAdd?: number;
  scaleToComeFrom?: number;
  alphaToComeFrom?: number;
  scaleToSet?: number;
  alphaToSet?: number;
}

const SETTLING = 500;
const LANDING = 600;
const FADE = 1000;
const LONGEST_FLIGHT = 2000;
const DIMMED = 0.5;
const BURSTS = ['confettiExplosion', 'flowerExplosion', 'sparkExplosion'] as const;

/**
 * What the end of a level is played on: the level's picture out of focus, a display of its own, and the ways in which
 * things come and go. It lies in the level's scene, in design units.
 */
export abstract class EndStage extends Phaser.GameObjects.Container {
  declare scene: HiddenObjectScene;
  readonly TAG = '[END-SCN] ';
  readonly level: number;
  readonly chapter?: number;
  /** Of the level that was played. */
  readonly globalLevel: number;
  readonly scenesToRemove: Phaser.Scene[];
  readonly backgroundTexture: string;
  readonly fromDaily: boolean;
  readonly emitter: Phaser.Events.EventEmitter;
  readonly levelCompleted: boolean;
  /** The chapter ends with this level. */
  readonly isFinalLevel: boolean;
  readonly responsiveValue: number;
  readonly centerX: number;
  readonly centerY: number;
  gui!: GuiScene;
  background?: Image;
  /** While something is on its way that the player has to wait for. */
  protected readonly heldInput = new HeldInput(this);
  glowParticles?: Phaser.GameObjects.Particles.ParticleEmitter;
  private fireworksSound?: ReturnType<typeof SoundEffects.fireworks>;
  private fireworksEvent?: Phaser.Time.TimerEvent;

  constructor(config: EndOfSceneConfig) {
    super(config.scene);
    const { scene } = config;
    const { game, scale } = scene;
    this.level = config.level;
    this.chapter = config.chapter;
    this.globalLevel = scene.globalLevel;
    this.scenesToRemove = config.scenesToRemove;
    this.backgroundTexture = config.backgroundTexture;
    this.fromDaily = scene.fromDaily;
    this.emitter = scene.emitter;
    this.levelCompleted = config.levelCompleted;
    this.isFinalLevel = config.level === game.chapterManager.currentChapterLevels;
    this.responsiveValue = unitOf(scene);
    this.centerX = scale.width / this.responsiveValue / 2;
    this.centerY = 540;
    scene.add.existing(this.setScale(this.responsiveValue));
    this.heldInput.hold();
  }

  protected get hub() {
    return this.scene.game;
  }

  protected get globalPlayerData() {
    return this.hub.playerData.getGlobal();
  }

  /** False once the player has left: whoever waited for something stops quietly then. */
  get isOpen(): boolean {
    return isAlive(this.scene);
  }

  /** Plays one step after the other. A step that fails costs only itself. */
  protected async playSteps(...steps: (() => unknown)[]) {
    for (const step of steps) {
      if (!this.isOpen) return;
      try {
        await step.call(this);
      } catch (error) {
        void Promise.reject(error); // the page reports it
      }
    }
  }

  /** The last find goes to its place, and the goals that it reached are told. */
  protected async letWinSettle() {
    if (!this.levelCompleted) return;
    await this.waitForMilliseconds(SETTLING);
    if (!this.scene.notificationIsRunning) return;
    await new Promise<void>(resolve => this.emitter.once(GlobalEvents.NOTIFICATION_SHOWING_ENDED, () => resolve()));
  }

  // ---- the level behind it ----

  /** They stay as they are, in case the level goes on. */
  setScenesToSleep() {
    for (const { sys } of this.scenesToRemove) {
      if (sys.isPaused()) sys.resume();
      if (sys.isActive()) sys.sleep();
    }
  }

  protected wakeScenes() {
    for (const { sys } of this.scenesToRemove) if (sys.isSleeping()) sys.wake();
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
    this.add(picture);
    await blurImage(picture, failed ? 1.5 : 1);
    const dimmer = this.createBlackOverlay();
    void this.animateAlpha(dimmer, true, FADE, DIMMED);
    await this.animateAlpha(picture);
  }

  createBlackOverlay(alpha = 0, isAdded = true) {
    const { width, height } = this.scene.scale;
    const overlay = this.scene.add.image(this.centerX, this.centerY, '__WHITE').setTint(0).setAlpha(alpha);
    overlay.setDisplaySize(width / this.responsiveValue, height / this.responsiveValue);
    if (isAdded) this.add(overlay);
    return overlay;
  }

  createGlowParticles() {
    const { displayWidth = 1920, displayHeight = 1080 } = this.background ?? {};
    const area = new Phaser.Geom.Ellipse(0, 0, displayWidth - 200, displayHeight - 200);
    this.glowParticles = this.scene.add.glowParticles(this.centerX, this.centerY, area);
    this.add(this.glowParticles);
  }

  /** The player's counters, which take in what was won. */
  createGui() {
    const { scene, emitter, hub } = this;
    const key = SceneKey.END_OF_SCENE_GUI;
    this.gui = new GuiScene({ key, game: hub, emitter, parentScene: scene, ...endDisplay(scene.scale.width) });
    hub.scene.add(key, this.gui, true);
    void this.gui.hideAllElements(false);
    void this.gui.showAllElements();
  }

  protected removeGui() {
    if (this.hub.scene.getScene(SceneKey.END_OF_SCENE_GUI)) this.hub.scene.remove(SceneKey.END_OF_SCENE_GUI);
  }

  /** Counters stand smaller here, and explain themselves only when nothing else goes on. */
  protected restHeader() {
    this.gui.setScaleOffsetOfHeaderComponents(-0.1);
    this.gui.setInteractionOfHeaderComponents(false);
  }

  protected wakeHeader() {
    this.gui.setInteractionOfHeaderComponents(true);
  }

  // ---- coming and going ----

  /** Lands an element: by default it shrinks from double its size while it fades in. */
  async animateIncoming(incoming: Incoming): Promise<void> {
    const { element, yToAdd = 0, scaleToComeFrom = 2, alphaToComeFrom = 0 } = incoming;
    if (!element?.scene) {
      console.warn(this.TAG, 'there is nothing to land');
      return;
    }
    const { alphaToSet: alpha = element.alpha, scaleToSet: scale = element.scale } = incoming;
    Object.assign(element, { alpha: alphaToComeFrom, scale: scaleToComeFrom });
    await this.tween(element, { alpha, scale, y: element.y + yToAdd, duration: LANDING, ease: 'Expo.easeOut' });
  }

  /** The same backwards. */
  async animateOutgoing(element: Widget | undefined) {
    if (!element?.scene) return;
    const { alpha: alphaToComeFrom, scale: scaleToComeFrom } = element;
    await this.animateIncoming({ element, alphaToComeFrom, scaleToComeFrom, alphaToSet: 0, scaleToSet: 0 });
  }

  /** An element fades while it sinks. */
  animateAway(element: Widget, yToAdd: number) {
    const { alpha: alphaToComeFrom, scale: scaleToComeFrom } = element;
    return this.animateIncoming({ element, yToAdd, alphaToComeFrom, scaleToComeFrom, alphaToSet: 0 });
  }

  async animateAlpha(targets: Widget | Widget[] | undefined, isFadingIn = true, duration = FADE, alpha = 1) {
    const shown = [targets].flat().filter(target => target?.scene) as Widget[];
    if (!shown.length) return;
    for (const target of shown) target.alpha = isFadingIn ? 0 : alpha;
    await this.tween(shown, { alpha: isFadingIn ? alpha : 0, duration });
  }

  protected tween(targets: Widget | Widget[], motion: object): Promise<void> {
    return animate([targets].flat()[0]!.scene, { targets, ...motion });
  }

  waitForMilliseconds(ms = 1): Promise<void> {
    return wait(this.scene, ms);
  }

  /** Ends when nothing is on its way to a counter any more. */
  waitForFlyingResources(): Promise<void> {
    if (!this.hub.resourcesCurrentlyFlying) return Promise.resolve();
    return new Promise(resolve => {
      this.emitter.once(GlobalEvents.RESOURCES_FINISHED_FLYING_TO_GUI, () => resolve());
      void this.waitForMilliseconds(LONGEST_FLIGHT).then(resolve);
    });
  }

  // ---- fireworks ----

  /** They go on until the screen is left. */
  addFireworks(maxDelay = 3000) {
    this.fireworksSound = SoundEffects.fireworks(this.scene, { loop: true, volume: 0.3 });
    this.scheduleFirework(maxDelay);
  }

  private scheduleFirework(maxDelay: number) {
    this.fireworksEvent = this.scene.time.delayedCall(Math.random() * maxDelay, () => {
      const burst = Phaser.Utils.Array.GetRandom([...BURSTS]);
      const sky = this.background ? this.getIndex(this.background) + 2 : 0; // behind words and buttons
      this.addAt(this.scene.add[burst](2 * this.centerX * Math.random(), 1080 * Math.random()), sky);
      this.scheduleFirework(maxDelay);
    });
  }

  override destroy(fromScene?: boolean) {
    this.fireworksEvent?.remove();
    this.fireworksSound?.destroy();
    super.destroy(fromScene);
  }
}
