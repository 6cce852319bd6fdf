import Phaser from 'phaser';
import { hubOf } from '../../core/hubOf';
import { isAlive } from '../../engine/isAlive';
import { unlessGone } from '../../engine/unlessGone';
import type { Game } from '../../Game';
import { ButtonGeneric } from '../buttons/ButtonGeneric';
import { findPicture, type Picture } from '../findPicture';
import { ScalingContainer } from '../layout/ScalingContainer';
import { AnimatedNineslice } from '../panels/AnimatedNineslice';
import type { NinesliceBlueprint } from '../panels/NinesliceBlueprint';
import type { PanelSize } from '../panels/PanelSize';
import { PrintedText } from '../texts/PrintedText';
import type { TextStyle } from '../texts/TextStyles';
import { PopupEvents } from './PopupEvents';

export interface PopupConfig {
  scene: Phaser.Scene;
  nineslice?: NinesliceBlueprint;
  panelSize?: PanelSize;
  panelWidth?: number;
  panelHeight?: number;
  /** A plain picture as panel, in place of the stretched one. */
  panelTexture?: string;
  panelSpritesheet?: string;
  /** Covers the screen behind the panel. */
  backgroundTexture?: string;
  backgroundSpritesheet?: string;
  /** Only the popup's own buttons close it. */
  mustConfirm?: boolean;
  /** A close button in the panel's corner, in place of a tap anywhere. */
  hasCancelButton?: boolean;
  btn_cancel_key?: string;
  shouldAnimateCreation?: boolean;
  shouldAnimateDestruction?: boolean;
  /** Shows the footer that invites to a tap anywhere. */
  canCloseByPressingAnywhere?: boolean;
  bottomMessage?: string;
  /** Of the footer, below the panel's middle. */
  footerY?: number;
  footerTextStyle?: TextStyle;
  /** Names of particle effects that glow behind the panel. */
  glowStyle?: string | readonly string[];
  /** Closing skips every animation and event but the last. */
  shouldDestroyAtOnce?: boolean;
  /** The heads-up display makes way while the popup is open on it. */
  shouldFadeOutGui?: boolean;
  /** What of the display stays. */
  guiFadeOutExclusionList?: object | object[];
  /** A level's clock doesn't wait until it is closed. */
  letsTimeRun?: boolean;
}

type PanelImage = AnimatedNineslice | Phaser.GameObjects.Image;
/** The panel: some of them know how to fold up before they go. */
export type PopupPanel = Phaser.GameObjects.Container & { panelImage?: PanelImage; close?(): Promise<void> };
type GlowFactory = (x: number, y: number, panel: object) => Phaser.GameObjects.Particles.ParticleEmitter;

const TAG = '[PPGEN] ';
const CENTER = { x: 960, y: 540 };
/** So soon comes the second half of a double tap, which must not answer what the first one has opened. */
const DOUBLE_TAP = 400;
/** Readable on any picture. */
const FOOTER_SHADOW = { offsetX: 0, offsetY: 2, color: '#1a223c', blur: 8, stroke: true, fill: true };

/** A scene alone stands for a popup without any wishes. */
export function configOf<Config extends PopupConfig>(source: Phaser.Scene | Config): Config | PopupConfig {
  return source instanceof Phaser.Scene ? { scene: source } : source;
}

/**
 * What every popup is made of: a darkened screen, a panel, a glow and a way out. Built by `initialize`, after all
 * constructors, so that it can wait in the queue before.
 */
export class PopupGeneric extends ScalingContainer {
  static readonly Events: typeof PopupEvents = PopupEvents;
  /** The open popups by their `__hash`. */
  static readonly currentlyActivePopups = new Map<string, unknown>();

  readonly config: PopupConfig;
  readonly responsiveCoef: number;
  readonly aspectRatioModifier: number;
  readonly __hash: string;
  background?: Phaser.GameObjects.Container;
  backgroundImage?: Phaser.GameObjects.Image;
  panel!: PopupPanel;
  panelImage!: PanelImage;
  btn_cancel?: ButtonGeneric;
  bottom_text?: PrintedText;
  panel_alpha_tween?: Phaser.Tweens.Tween;
  panel_move_tween?: Phaser.Tweens.Tween;
  alpha_tween?: Phaser.Tweens.Tween;
  protected isClosing = false;
  private isEnding = false;
  private readonly glows: Phaser.GameObjects.Particles.ParticleEmitter[] = [];
  /** What it asks of the game while it's there. */
  private readonly holds: (() => void)[] = [];

  constructor(source: Phaser.Scene | PopupConfig) {
    const config = configOf(source);
    super(config.scene);
    this.config = config;
    this.responsiveCoef = this.scaleFactorWidth / this.scaleFactorHeight;
    this.aspectRatioModifier = this.hub.aspectRatioModifier;
    this.__hash = `${this.constructor.name}_${Date.now()}`;
  }

  /** Whether a popup of the same kind is open: a second one may then decline with `clearConstructor`. */
  get hasDuplicate(): boolean {
    return [...PopupGeneric.currentlyActivePopups.values()].includes(this.constructor);
  }

  /** How many popups are open, this one included. */
  get hasOtherActivePopups(): number {
    const { size } = PopupGeneric.currentlyActivePopups;
    if (size > 1) console.log(TAG, `Number of active popups: ${size}`);
    return size;
  }

  /** False when its scene is closing or gone. */
  get canOpen(): boolean {
    return isAlive(this.scene);
  }

  protected get hub(): Game {
    return hubOf(this.scene);
  }

  /** A tap beside the buttons closes the popup. */
  private get closesByTap(): boolean {
    return !this.config.hasCancelButton && !this.config.mustConfirm;
  }

  /** It leaves softly. */
  private get isFading(): boolean {
    return this.config.shouldAnimateDestruction ?? true;
  }

  protected get glowStyle(): PopupConfig['glowStyle'] {
    return this.config.glowStyle;
  }

  initialize(): void {
    this.displayList?.bringToTop(this); // other things came while it waited
    this._createBackground();
    if (this.config.panelTexture) this._createPanel();
    else this._createNineslicePanel();
    PopupGeneric.currentlyActivePopups.set(this.__hash, this.constructor);
    this.panel.setScale((this.panel.scale / this.responsiveCoef) * this.aspectRatioModifier);
    this.holdScreen();
    this.scene.time.delayedCall(DOUBLE_TAP, this.hold('input'));
    for (const style of [this.glowStyle].flat()) this._createParticles(style);
    if (this.config.canCloseByPressingAnywhere) this.createAndFadePressAnywhereToContinue();
  }

  /** From the moment on when it's sure to open. */
  protected holdScreen(): void {
    if (this.holds.length) return;
    this.hold('popup');
    if (!this.config.letsTimeRun) this.hold('clock');
  }

  private hold(what: 'popup' | 'clock' | 'input') {
    const release = this.hub.hold(what, this);
    this.holds.push(release);
    return release;
  }

  /** The base's panel: a stretched picture without decor. */
  protected _createNineslicePanel(): void {
    const { scene, config } = this;
    const { nineslice, panelSize } = config;
    if (!nineslice) {
      console.error(TAG, 'Please provide a valid config.nineslice config object for creating a nineslice panel');
      return;
    }
    const width = panelSize?.width ?? config.panelWidth ?? 0;
    const height = panelSize?.height ?? config.panelHeight ?? 0;
    this.addPanel(new AnimatedNineslice({ scene, width, height, ...nineslice }), width, height);
  }

  protected _createPanel(): void {
    const { scene, config } = this;
    const { panelTexture, panelSpritesheet } = config;
    if (!panelTexture) return;
    const picture: Picture = panelSpritesheet ? [panelSpritesheet, panelTexture] : panelTexture;
    const image = scene.add.image(0, 0, ...findPicture(scene, picture));
    this.addPanel(image, config.panelWidth ?? image.width, config.panelHeight ?? image.height);
  }

  private addPanel(image: PanelImage, width: number, height: number): void {
    const panel: PopupPanel = this.scene.add.container(CENTER.x, CENTER.y, image);
    panel.panelImage = image;
    this.showPanel(panel, image, width, height);
  }

  /** Puts the finished panel in the middle of the screen, with its way out. */
  protected showPanel(panel: PopupPanel, image: PanelImage, width: number, height: number): void {
    this.panel = panel.setSize(width, height);
    this.panelImage = image.setInteractive();
    if (this.closesByTap) this.closeOnTap(image);
    this.add(panel);
    this._createCancelButton();
    void this._animateCreation();
  }

  /** Starts closing, once: every later call does nothing. */
  onCancel(): void {
    this.startClosing(this);
  }

  /** Tells the listeners the answer and lets the popup go. */
  protected startClosing(answer: unknown): void {
    if (!this.scene || this.isClosing) return;
    this.isClosing = true;
    this.hold('input'); // what has been answered takes no tap
    if (this.config.shouldDestroyAtOnce) {
      this.destroy();
      return;
    }
    try {
      this.stopGlow();
      this.emit(PopupEvents.CANCEL, answer);
    } finally {
      void this._animateDestruction(); // also when a listener failed: nothing else could close the popup any more
      if (!this.panel_move_tween || !this.isFading) this.destroy();
    }
  }

  protected _createParticles(style?: string): void {
    if (!style || this.hasOtherActivePopups > 1) return;
    const factories = this.scene.add as unknown as Record<string, GlowFactory | undefined>;
    if (!factories[style]) {
      console.warn(TAG, `${style} was not recognized as a valid registered function in factory`);
      return;
    }
    const glow = factories[style](0, 0, this.panel);
    this.background?.add(glow);
    this.glows.push(glow);
    glow.once(Phaser.GameObjects.Particles.Events.COMPLETE, () => glow.destroy());
  }

  protected stopGlow(): void {
    for (const glow of this.glows) glow.stop();
  }

  protected _createCancelButton(): void {
    if (!this.config.hasCancelButton || this.config.mustConfirm) return;
    this.btn_cancel = new ButtonGeneric(this.cancelButtonConfig);
    this.panel.add(this.btn_cancel);
  }

  protected get cancelButtonConfig() {
    return {
      scene: this.scene,
      x: this.panel.width / 2 - 50,
      y: 50 - this.panel.height / 2,
      texture: this.config.btn_cancel_key ?? 'btn_cancel',
      buttonCallback: () => this.onCancel(),
    };
  }

  /** For a popup that finds, when its turn comes, that it had better not open. */
  clearConstructor(): void {
    this.destroy();
  }

  /** The footer that invites to a tap, which then also closes a popup that has buttons. */
  createAndFadePressAnywhereToContinue(): void {
    const { hasCancelButton, footerTextStyle, footerY = 450, bottomMessage = '__BOTTOM_MESSAGE' } = this.config;
    if (hasCancelButton || this.bottom_text) return;
    if (!footerTextStyle) {
      console.warn(TAG, 'Please provide a default footerTextStyle for the popup');
      return;
    }
    if (this.backgroundImage) this.closeOnTap(this.backgroundImage);
    this.closeOnTap(this.panelImage);
    const y = footerY / this.panel.scale;
    const style = { ...footerTextStyle, shadow: FOOTER_SHADOW };
    this.bottom_text = new PrintedText(this.scene, 0, y + 30, bottomMessage, style).setAlpha(0);
    this.panel.add(this.bottom_text);
    this.scene.tweens.add({ targets: this.bottom_text, y, alpha: 1, delay: 1000, duration: 3000 });
  }

  protected _createBackground(): void {
    if (this.background) return;
    const { scene } = this;
    const { backgroundTexture, backgroundSpritesheet } = this.config;
    if (!backgroundTexture) {
      console.warn(
        TAG,
        'please provide a background texture for the popup, either in abstraction or in local constructor',
      );
      return;
    }
    const picture: Picture = backgroundSpritesheet ? [backgroundSpritesheet, backgroundTexture] : backgroundTexture;
    const { Container, Image } = Phaser.GameObjects;
    this.backgroundImage = new Image(scene, 0, 0, ...findPicture(scene, picture))
      .setOrigin(0)
      .setDisplaySize(this.gameWidth, this.gameHeight)
      .setInteractive();
    this.background = new Container(scene, 0, 0, [this.backgroundImage]).setScale(1 / this.scale);
    this.add(this.background);
    if (this.closesByTap) this.closeOnTap(this.backgroundImage);
  }

  /** For popups that made the heads-up display go away. */
  _showGui(): void {}

  override destroy(fromScene?: boolean): void {
    if (!this.scene || this.isEnding) return;
    this.isEnding = true; // a listener may ask for it again
    for (const release of this.holds) release(); // before its listeners hear of it: they may open something else
    if (isAlive(this.scene)) this._showGui();
    PopupGeneric.currentlyActivePopups.delete(this.__hash);
    this.stopTweens();
    this.parentContainer?.remove(this);
    try {
      this.emit(PopupEvents.DESTROY, this, fromScene); // while all is still there
    } finally {
      this.removeAllListeners();
      this.background?.destroy();
      this.background = undefined;
      this.backgroundImage = undefined;
      super.destroy(fromScene);
    }
  }

  protected async _animateCreation(): Promise<void> {
    if (!(this.config.shouldAnimateCreation ?? true)) return;
    const { panel, background, scene } = this;
    const shown = [panel, background].filter(part => part !== undefined);
    for (const part of shown) part.setAlpha(0);
    const onComplete = () => this.emit(PopupEvents.OPENED);
    this.panel_alpha_tween = scene.tweens.add({ targets: shown, alpha: 1, duration: 230, onComplete });
    const { y } = panel;
    this.panel_move_tween = scene.tweens.add({ targets: panel.setY(y + 15), y, duration: 230 });
  }

  protected async _animateDestruction(): Promise<void> {
    if (!this.isFading || !this.scene) return;
    await unlessGone(this, this.panel?.close?.());
    const { panel, background, scene } = this;
    this.panel_move_tween?.stop();
    const onComplete = () => this.destroy();
    this.panel_move_tween = scene.tweens.add({ targets: panel, y: panel.y - 20, duration: 230, onComplete });
    this.alpha_tween = scene.tweens.add({ targets: [panel, background], alpha: 0, duration: 200 });
  }

  /** Stays until the popup really closes: a tap that is refused must not be the last one. */
  private closeOnTap(target: Phaser.GameObjects.GameObject): void {
    target.off(Phaser.Input.Events.POINTER_DOWN, this.onCancel, this);
    target.on(Phaser.Input.Events.POINTER_DOWN, this.onCancel, this);
  }

  private stopTweens(): void {
    const parts = [this.panel, this.background, ...(this.panel?.list ?? [])].filter(part => part !== undefined);
    this.scene.tweens.killTweensOf(parts);
    this.panel_alpha_tween = this.panel_move_tween = this.alpha_tween = undefined;
  }
}
