import Phaser from 'phaser';
import { BaseScene, type BaseSceneConfig } from '../core/BaseScene';
import { Localization } from '../core/Localization';
import { toldId } from '../core/toldId';
import { animate } from '../engine/animate';
import { PATIENT } from '../engine/lostConnection';
import { findPicture } from '../ui/findPicture';
import { ScalingContainer } from '../ui/layout/ScalingContainer';
import { upperStars } from '../ui/panels/nightSky';
import { TextStyles } from '../ui/texts/TextStyles';
import { VerdaText } from '../ui/texts/VerdaText';
import { addSky } from './addSky';
import { LoadingBar } from './LoadingBar';

export interface LoadingSceneConfig extends BaseSceneConfig {
  shouldAnimateThreeDots?: boolean;
  /** False: without a connection it does with what is there. */
  isPatient?: boolean;
}

interface Incoming {
  element: unknown;
  initialScale?: number;
  initialAlpha?: number;
  toScaleTo?: number;
  toFadeTo?: number;
}

type Scalable = Phaser.GameObjects.GameObject &
  Phaser.GameObjects.Components.Transform &
  Phaser.GameObjects.Components.AlphaSingle;

const TEXT_BELOW = 1200;
const TEXT_Y = 1030;
/** A second, about: most breaks are shorter. */
const RETRIES_UNSEEN = 4;
const { FILE_LOAD, FILE_LOAD_RETRY, PROGRESS } = Phaser.Loader.Events;

/** What the player sees while the game gets ready: sky, title, a bar, and whose game this is. */
export class LoadingScene extends BaseScene {
  highSky!: Phaser.GameObjects.Image;
  starsContainerTop?: ScalingContainer;
  scalingContainer!: ScalingContainer;
  splash!: Phaser.GameObjects.Image;
  loader?: LoadingBar;
  versionText?: VerdaText;
  idText?: VerdaText;
  private readonly shouldAnimateThreeDots: boolean;

  constructor(config: LoadingSceneConfig) {
    super(config);
    if (config.isPatient ?? true) this.sys.settings.loader = PATIENT;
    this.shouldAnimateThreeDots = config.shouldAnimateThreeDots ?? true;
  }

  /**
   * Queues the pictures that only this time of day needs. Both lists stay at hand under their names and "_json": when
   * day turns into night, they tell what to take away.
   */
  protected queueForTimeOfDay(list: string) {
    const { json } = this.cache;
    const [now, later] = this.game.isNight ? ['night', 'day'] : ['day', 'night'];
    const name = `${list}_${now}Specific`;
    this.load.pack(name, `./assets/${name}.json`);
    this.load.once(`filecomplete-packfile-${name}`, () => json.add(`${name}_json`, json.get(name)));
    this.load.json(`${list}_${later}Specific_json`, `./assets/${list}_${later}Specific.json`);
  }

  /** Builds the screen. */
  init(withBar = true, withText = true) {
    this.game.hold('layer', this); // there is nothing yet to come back to
    this.load.on(FILE_LOAD_RETRY, this.onRetry, this);
    this.highSky = addSky(this);
    this.createStars();
    this.scalingContainer = new ScalingContainer(this, 0, 0);
    this.createSplash();
    if (withBar) {
      this.createLoadingBar();
      this.createLoaderText();
    }
    if (withText) this.createText();
  }

  private createStars() {
    this.starsContainerTop?.destroy();
    this.starsContainerTop = this.game.isNight ? upperStars(this) : undefined;
  }

  createSplash() {
    this.splash = this.add.image(960, 450, ...findPicture(this, 'verdaluneSplash')).setScale(1.1);
    this.scalingContainer.add(this.splash);
  }

  createLoadingBar() {
    const { width, height } = this.scale;
    this.loader = new LoadingBar({
      scene: this,
      x: 960,
      y: 940,
      width: ((width / 3) * 1080) / height,
      shouldAnimateThreeDots: this.shouldAnimateThreeDots,
    });
    this.scalingContainer.add(this.loader);
    this.load.on(PROGRESS, this.onProgress, this);
  }

  /** Without a connection the player hears of it, until the game goes on by itself. */
  private onRetry({ loader }: Phaser.Loader.File, { target }: ProgressEvent<XMLHttpRequest>, times: number) {
    if (times < RETRIES_UNSEEN || target?.status) return; // a server that answers is there
    const { system } = this.game.localization ?? new Localization(this); // at the start of what has come so far
    this.setNotice(system.connectToInternetToContinue);
    loader.off(FILE_LOAD, this.onArrival, this).once(FILE_LOAD, this.onArrival, this);
  }

  private onArrival() {
    this.setNotice();
  }

  protected setNotice(text?: string) {
    this.loader?.setNotice(text);
  }

  onProgress(progress: number) {
    this.loader?.setValue(progress * 100);
  }

  /** For scenes that say more beside the bar. */
  createLoaderText() {}

  destroyLoaderBar() {
    this.load.off(PROGRESS, this.onProgress, this);
    this.loader?.destroy();
    this.loader = undefined;
  }

  get deviceId() {
    const { deviceType, api, playerData } = this.game;
    return deviceType.isDesktop() ? api?.device_id : playerData.getGlobal().device.uuid;
  }

  /** As helpers ask for it. */
  get displayedId() {
    return toldId(this.game);
  }

  createText(animate = false) {
    const y = animate ? TEXT_BELOW : TEXT_Y;
    const version = `${this.game.localization?.system.version ?? 'Version'}: ${this.game.versionNumber}`;
    this.versionText = new VerdaText(this, 150, y, version, TextStyles.VERSION).setOrigin(0, 0);
    this.idText = new VerdaText(this, 1770, y, `ID: ${this.displayedId}`, TextStyles.VERSION).setOrigin(1, 0);
    const texts = [this.versionText, this.idText];
    this.scalingContainer.add(texts);
    if (animate) this.tweens.add({ targets: texts, y: TEXT_Y, duration: 600, ease: 'Expo.easeOut' });
  }

  /** Plays one thing or several in, from half size and unseen unless told otherwise. */
  async animateIncoming({ element, initialScale = 0.5, initialAlpha = 0, toScaleTo = 1, toFadeTo = 1 }: Incoming) {
    if (!Array.isArray(element) && !(element instanceof Phaser.GameObjects.GameObject)) {
      console.warn('Element was not instance of game object', element);
      return;
    }
    const targets = [element].flat().filter(one => one instanceof Phaser.GameObjects.GameObject) as Scalable[];
    if (!targets.length) return;
    for (const target of targets) target.setScale(initialScale).setAlpha(initialAlpha);
    await animate(this, { targets, alpha: toFadeTo, scale: toScaleTo, duration: 600, ease: 'Expo.easeOut' });
  }
}
