import type { Game } from '../Game';
import type { DeviceType } from './DeviceType';
import { attempt } from './phone';

export const ScreenOrientation = {
  ANY: 'any',
  PORTRAIT: 'portrait',
  PORTRAIT_PRIMARY: 'portrait-primary',
  PORTRAIT_SECONDARY: 'portrait-secondary',
  LANDSCAPE: 'landscape',
  LANDSCAPE_PRIMARY: 'landscape-primary',
  LANDSCAPE_SECONDARY: 'landscape-secondary',
} as const;

export type ScreenOrientation = (typeof ScreenOrientation)[keyof typeof ScreenOrientation];

type Hub = Pick<Game, 'config' | 'scale' | 'events'>;

/** The page's own. Only some browsers can lock the screen, so the types leave that out. */
type Facility = Screen['orientation'] & { lock(orientation: ScreenOrientation): Promise<void> };

/** Told by the game when one screen is gone and the next one not yet there. */
export const SCREEN_LEFT = 'screenleft';

/** Shapes that differ less look the same. */
const SAME_SHAPE = 0.01;

/** The screen the game is drawn for: its size in real pixels, its notch, and how the phone is held. */
export class DeviceScreen {
  readonly TAG = '[Device Screen] -';
  readonly enum = ScreenOrientation;
  readonly default_orientation = ScreenOrientation.LANDSCAPE;
  orientation: ScreenOrientation;
  game: Hub | undefined;

  constructor(
    orientation: string = ScreenOrientation.LANDSCAPE,
    public html_tag_name = 'body',
    readonly maxGameRenderHeight = 0,
    private readonly view: Window = window,
  ) {
    this.orientation = this.validOrientation(orientation);
  }

  get real_width() {
    return this.view.innerWidth * (this.view.devicePixelRatio || 1);
  }

  get real_height() {
    return this.view.innerHeight * (this.view.devicePixelRatio || 1);
  }

  /** The size to draw at, in device pixels. Heights above the limit are scaled down in proportion. */
  getResolution(withNotch = false) {
    let width = Math.round(this.real_width);
    let height = Math.round(this.real_height);
    if (this.orientation.startsWith('landscape') && width < height) [width, height] = [height, width]; // not turned yet
    if (this.maxGameRenderHeight > 0 && height > this.maxGameRenderHeight) {
      const factor = height / this.maxGameRenderHeight;
      width = Math.round(width / factor);
      height = Math.round(height / factor);
    }
    if (!withNotch) return { width, height };
    const notch = this.getNotchValue();
    return this.orientation === 'landscape' ? { width: width - notch, height } : { width, height: height - notch };
  }

  /** Device pixels that the notch takes, once `setSafeAreaInset` has told where to look. */
  getNotchValue() {
    const side = this.orientation === 'landscape' ? 'right' : 'top';
    const inset = this.view.getComputedStyle(this.view.document.body).getPropertyValue(`--inset-${side}`);
    return (Number.parseInt(inset, 10) || 0) * (this.view.devicePixelRatio || 1);
  }

  /** Phones keep the notch's side and the opposite one free, and the bottom too: the game gives up only the first. */
  setSafeAreaInset() {
    const { style } = this.view.document.body;
    for (const side of ['right', 'top']) style.setProperty(`--inset-${side}`, `env(safe-area-inset-${side})`);
  }

  /** The app for phones is held in landscape by its project, either way up: a plug-in would allow only one of them. */
  lockOrientation(orientation: string = this.orientation) {
    const facility = this.facility();
    if (!facility) return;
    this.orientation = this.validOrientation(orientation);
    void attempt('Locking the orientation', () => facility.lock(this.orientation));
  }

  /** From now on the picture moves to the side away from the notch whenever the phone is turned. */
  enableAutoAlignment(tagName?: string) {
    const facility = this.facility();
    if (!facility) return;
    if (tagName) this.html_tag_name = tagName;
    facility.onchange = () => this.changeAlignment();
  }

  disableAutoAlignment() {
    const facility = this.facility();
    if (facility) facility.onchange = null;
  }

  changeAlignment() {
    const type = this.view.screen.orientation?.type;
    const element = this.view.document.querySelector<HTMLElement>(this.html_tag_name);
    if (!element) return;
    if (type === ScreenOrientation.LANDSCAPE_PRIMARY) element.style.textAlign = 'right';
    if (type === ScreenOrientation.LANDSCAPE_SECONDARY) element.style.textAlign = 'left';
  }

  /** Follows a phone that was turned or unfolded. Only the next screen does: an open one keeps its layout. */
  enableAutoGameResize(game: Hub) {
    if (!game?.config || !game.scale || !game.events) {
      console.log(this.TAG, 'Game argument must be valid! Aborting autoGameResize.');
      return;
    }
    if (this.game) {
      console.log(this.TAG, 'AutoGameResize is already enabled. Aborting...');
      return;
    }
    this.game = game;
    game.events.on(SCREEN_LEFT, this.checkResolutionResize, this);
  }

  disableAutoGameResize() {
    if (!this.game) {
      console.log(this.TAG, 'AutoGameResize is already disabled. Aborting...');
      return;
    }
    this.game.events.off(SCREEN_LEFT, this.checkResolutionResize, this);
    this.game = undefined;
  }

  /** The screen has another shape than the game, or could show it larger. */
  hasChanged(): boolean {
    const { width, height } = this.getResolution(true);
    const { config } = this.game ?? {};
    if (!config) return false;
    const shape = Number(config.width) / Number(config.height);
    return width > Number(config.width) || Math.abs(width / height / shape - 1) > SAME_SHAPE;
  }

  checkResolutionResize() {
    if (!this.game || !this.hasChanged()) return;
    const { width, height } = this.getResolution(true);
    const { config } = this.game;
    console.log(this.TAG, 'Change in resolution detected', `${config.width}x${config.height}`, `${width}x${height}`);
    this.resizeGame(width, height);
  }

  resizeGame(width: number, height: number) {
    const { game } = this;
    if (!game) return;
    Object.assign(game.config, { width, height });
    this.changeAlignment();
    game.scale.setGameSize(width, height);
  }

  /** Lifts the curtain over the game once there is something to see. */
  showGame() {
    const { body } = this.view.document;
    const container = this.view.document.getElementById('gameContainer');
    body.style.background = '#000';
    if (container) Object.assign(container.style, { background: '#000', visibility: 'visible' });
  }

  private facility() {
    const facility = this.view.screen.orientation as Facility | undefined;
    if (!facility) console.log(this.TAG, 'Screen orientation is not available!');
    return facility;
  }

  private validOrientation(name: string): ScreenOrientation {
    const known = Object.values(ScreenOrientation).find(orientation => orientation === name);
    if (known) return known;
    console.log(this.TAG, `${name} is not a valid orientation.`);
    console.log(this.TAG, `Setting default orientation: ${this.default_orientation}`);
    return this.default_orientation;
  }
}

/** The size the engine starts with. */
export function getGameResolution(screen: DeviceScreen, device: DeviceType) {
  return device.isDesktop() ? { width: 1920, height: 1080 } : screen.getResolution(device.isIOS());
}
