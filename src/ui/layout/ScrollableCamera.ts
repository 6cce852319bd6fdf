import Phaser from 'phaser';
import type { Game } from '../../Game';

export type Side = 'left' | 'right';
export interface Scroll {
  left: boolean;
  right: boolean;
}

interface HasBounds {
  scene?: Phaser.Scene;
  getBounds(): Phaser.Geom.Rectangle;
}

export interface ScrollableCameraConfig {
  scene?: Phaser.Scene;
  boundsPicture?: HasBounds;
  customBounds?: Phaser.Geom.Rectangle;
  x?: number;
  y?: number;
  width?: number;
  height?: number;
  minZoom?: number;
  startingZoom?: number;
  maxZoom?: number;
  /** Damping of each zoom step; 1 is none. */
  zoomEase?: number;
  hasMirroredChunk?: boolean;
  shouldAutoInitialize?: boolean;
}

interface Area {
  x?: number;
  y?: number;
  width?: number;
  height?: number;
}

const { POINTER_DOWN, POINTER_MOVE, POINTER_UP, POINTER_UP_OUTSIDE, POINTER_WHEEL } = Phaser.Input.Events;
const { UPDATE } = Phaser.Scenes.Events;
const TAG = '[SCRLB-CAM] ';
const ZOOM_TIME = 500;
const EASE_OUT = 'Expo.easeOut';
const PINCH_STEPS = 2; // each move of a finger counts twice, so the picture keeps up with the fingers
const NOTHING_TO_SHOW = 'neither boundsPicture nor customBounds was found in the configuration of a ScrollableCamera';

const Events = {
  AT_MINIMUM_ZOOM: 'at-minimum-zoom',
  AT_MAXIMUM_ZOOM: 'at-maximum-zoom',
  ZOOM_START: 'zoom-start',
  ZOOM_UPDATE: 'zoom-update',
  ZOOM_END: 'zoom-end',
  PAN_START: 'camera-pan-start',
  PAN_UPDATE: 'camera-pan-update',
  PAN_END: 'camera-pan-end',
} as const;

/** Looks at a large picture: the player drags and zooms it, hints move it, and it never shows what lies beyond. */
export class ScrollableCamera extends Phaser.Cameras.Scene2D.Camera {
  static readonly Events = Events;

  readonly minZoom: number;
  readonly startingZoom: number;
  readonly maxZoom: number;
  readonly zoomEase: number;
  readonly hasMirroredChunk: boolean;
  zoomToSet: number;
  zoomToEase: number;
  isZoomingIn = false;
  isZoomingOut = false;
  isAtMinimumZoom = true;
  isAtMaximumZoom = false;
  direction: Side | undefined;
  scroll_speed = 0;

  private readonly boundsPicture?: HasBounds;
  private readonly customBounds?: Phaser.Geom.Rectangle;
  private canScroll = true;
  private canZoom = true;
  private pastZoom: number;
  private zoomHasStarted = false;
  private panHasStarted = false;
  private boundsWereSet = false;
  private start = { x: 0, y: 0 };
  private last = { x: 0, y: 0, span: 0 };
  private lastPinch?: Phaser.Input.Pointer['event'];
  private slideSpeed = 0;
  private slideTo: Side | undefined;

  /** Puts a new one in the place of the scene's main camera. */
  static replaceMainCamera(config: ScrollableCameraConfig & { scene: Phaser.Scene }): ScrollableCamera {
    const camera = new ScrollableCamera(config);
    const { cameras } = config.scene;
    const { main } = cameras;
    cameras.addExisting(camera, true);
    cameras.remove(main);
    return camera;
  }

  constructor(config: ScrollableCameraConfig) {
    const scene = config.scene ?? config.boundsPicture?.scene;
    if (!scene || (!config.boundsPicture && !config.customBounds)) throw new Error(NOTHING_TO_SHOW);
    super(config.x ?? 0, config.y ?? 0, config.width ?? scene.scale.width, config.height ?? scene.scale.height);
    this.setScene(scene);
    this.boundsPicture = config.boundsPicture;
    this.customBounds = config.customBounds;
    this.minZoom = config.minZoom ?? 1;
    this.startingZoom = config.startingZoom ?? this.minZoom;
    this.maxZoom = config.maxZoom ?? 2;
    this.zoomEase = config.zoomEase ?? 1;
    this.hasMirroredChunk = config.hasMirroredChunk ?? false;
    this.zoomToSet = this.zoomToEase = this.pastZoom = this.startingZoom;
    if (config.shouldAutoInitialize ?? true) this.initialize();
  }

  initialize() {
    this.setZoom(this.startingZoom).centerOn(0, 0);
    this.scene.input.on(POINTER_WHEEL, this.onWheel, this).on(POINTER_DOWN, this.onPointerDown, this);
    this.resetCameraBounds();
    this.scene.events.on(UPDATE, this.reportPan, this);
  }

  private reportPan() {
    if (this.panHasStarted && !this.scene.input.activePointer.isDown) this.onPointerUp(); // let go above a button
    this.emit(Events.PAN_UPDATE, this.scrollX, this.scrollY, this.zoom);
  }

  resetCameraBounds(force = false) {
    if (this.boundsWereSet && !force) return;
    const bounds = this.customBounds ?? this.boundsPicture?.getBounds?.();
    if (!bounds) {
      console.warn(TAG, 'Bounds picture had no correct methods to generate bounds from.');
      return;
    }
    this.boundsWereSet = true;
    this.setBounds(bounds.x, bounds.y, bounds.width, bounds.height);
  }

  private isOutsideArea({ x, y }: { x: number; y: number }) {
    const { x: left, y: top, width, height } = this.scene as Area;
    if (left === undefined || top === undefined || width === undefined || height === undefined) return false;
    return x < left || x > left + width || y < top || y > top + height;
  }

  // ---- panning ----

  private onPointerDown(pointer: Phaser.Input.Pointer) {
    this.onGestureEnd();
    this.start = { x: this.scrollX, y: this.scrollY };
    this.last = { x: pointer.x, y: pointer.y, span: this.fingerSpan() };
    this.scene.input.on(POINTER_MOVE, this.onPointerMove, this);
    this.scene.input.on(POINTER_UP, this.onPointerUp, this).on(POINTER_UP_OUTSIDE, this.onPointerUp, this);
  }

  private onPointerMove(pointer: Phaser.Input.Pointer) {
    const { input } = this.scene;
    if (!input.activePointer.isDown || !this.canScroll || this.isOutsideArea(pointer)) return;
    if (!this.panHasStarted) this.emit(Events.PAN_START);
    this.panHasStarted = true;
    if (input.pointer1?.isDown && input.pointer2?.isDown) {
      if (pointer.event !== this.lastPinch) this.pinch(); // two fingers that move together are told one by one
      this.lastPinch = pointer.event;
    } else {
      this.scrollX -= (pointer.x - this.last.x) / this.zoom;
      this.scrollY -= (pointer.y - this.last.y) / this.zoom;
    }
    this.last.x = pointer.x;
    this.last.y = pointer.y;
  }

  private onPointerUp() {
    (this.scene.game as Game).resetPointers();
    if (this.zoomHasStarted) this.endZoom();
    this.emit(Events.PAN_END, this.start.x - this.scrollX, this.start.y - this.scrollY);
    this.onGestureEnd();
  }

  private onGestureEnd() {
    this.panHasStarted = false;
    this.scene.input.off(POINTER_MOVE, this.onPointerMove, this);
    this.scene.input.off(POINTER_UP, this.onPointerUp, this).off(POINTER_UP_OUTSIDE, this.onPointerUp, this);
  }

  // ---- zooming ----

  private fingerSpan() {
    const { pointer1, pointer2 } = this.scene.input;
    return pointer1 && pointer2 ? Math.floor(Phaser.Math.Distance.BetweenPoints(pointer1, pointer2)) : 0;
  }

  private pinch() {
    const { pointer1, pointer2 } = this.scene.input;
    const span = this.fingerSpan();
    const ratio = span / this.last.span;
    this.last.span = span;
    if (this.isOutsideArea(pointer1) && this.isOutsideArea(pointer2)) return;
    if (ratio >= 0.9 && ratio <= 1.1) this.zoomToEase = ratio; // anything else is a jump
    for (let i = 0; i < PINCH_STEPS; i++) this.pinchStep();
  }

  private pinchStep() {
    const step = 1 + (this.zoomToEase - 1) / this.zoomEase;
    if (step === 1) {
      if (this.zoomHasStarted) this.endZoom();
      return;
    }
    this.zoomToSet *= step;
    if (this.keepZoomWithinLimits()) this.drawNear(0);
    this.setZoom(this.zoomToSet);
    if (!this.zoomHasStarted) this.startZoom();
  }

  private startZoom() {
    this.zoomHasStarted = true;
    this.noteZoomDirection();
    this.emit(Events.ZOOM_START, this.isZoomingIn, this.isZoomingOut, this.zoom);
  }

  private endZoom() {
    this.zoomHasStarted = false;
    this.noteZoomDirection();
    this.emit(Events.ZOOM_END, this.isZoomingIn, this.isZoomingOut, this.zoom);
  }

  private onWheel(pointer: Phaser.Input.Pointer, _over: unknown, _dx: number, dy: number) {
    if (!this.canZoom || this.isOutsideArea(pointer)) return;
    this.zoomToEase = 1 - Math.round((2 * dy) / 100) / 50;
    const step = 1 + (this.zoomToEase - 1) / this.zoomEase;
    this.zoomToSet = this.zoom * step * this.zoomToEase;
    this.keepZoomWithinLimits();
    this.zoomTo(this.zoomToSet, ZOOM_TIME, EASE_OUT, true, (_camera: unknown, progress: number) => {
      this.drawNear(progress);
      if (progress === 1) this.endZoom();
    });
    this.scene.events.once(UPDATE, this.startZoom, this);
  }

  /** False when the zoom asked for had to be cut. */
  private keepZoomWithinLimits(): boolean {
    this.isAtMinimumZoom = this.zoomToSet <= this.minZoom;
    this.isAtMaximumZoom = this.zoomToSet > this.maxZoom;
    if (this.isAtMinimumZoom) this.emit(Events.AT_MINIMUM_ZOOM, this.zoom);
    if (this.isAtMaximumZoom) this.emit(Events.AT_MAXIMUM_ZOOM, this.zoom);
    this.zoomToSet = Phaser.Math.Clamp(this.zoomToSet, this.minZoom, this.maxZoom);
    return !this.isAtMinimumZoom && !this.isAtMaximumZoom;
  }

  private noteZoomDirection() {
    this.isZoomingIn = this.zoom > this.pastZoom;
    this.isZoomingOut = this.zoom < this.pastZoom;
    this.pastZoom = this.zoom;
  }

  /** Moves the view a little towards what the player is zooming at. */
  private drawNear(progress: number) {
    const isDesktop = (this.scene.game as Game).deviceType?.isDesktop() ?? true;
    const focus = isDesktop ? this.wheelFocus() : this.pinchFocus();
    const { centerX, centerY } = this.worldView;
    const share = (0.25 * (1 - Phaser.Math.Easing.Expo.Out(Math.round(progress * 100) / 100))) / (isDesktop ? 15 : 30);
    const x = (centerX - focus.x) * share;
    const y = (centerY - focus.y) * share;
    if (!(Math.abs(x) <= 100 && Math.abs(y) <= 100)) return;
    this.scrollX -= x;
    this.scrollY -= y;
  }

  /** Of two pictures side by side, both go to the spot that the mouse shows in one. */
  private wheelFocus() {
    const { input, cameras } = this.scene;
    const { x, y } = input.activePointer;
    const [under = this] = cameras.getCamerasBelowPointer(input.activePointer);
    return this.getWorldPoint(x - under.x + this.x, y - under.y + this.y);
  }

  private pinchFocus() {
    const { pointer1, pointer2 } = this.scene.input;
    if (!pointer2) return { x: pointer1.x, y: pointer1.y };
    const { width, height } = this.scene.scale;
    return {
      x: ((pointer1.x + pointer2.x) / 2 - width / 2) * (this.zoom - 0.3),
      y: ((pointer1.y + pointer2.y) / 2 - height / 2) * (this.zoom - 0.3),
    };
  }

  // ---- moves for hints ----

  lock() {
    this.canScroll = this.canZoom = false;
  }

  unlock() {
    this.scene?.events.off(UPDATE, this.updateCamera, this).off(UPDATE, this.slide, this);
    this.canScroll = this.canZoom = true;
  }

  /** Takes the view to one side, up and out, until it is unlocked. */
  positionCamera(scroll: Scroll, speed?: number) {
    this.lock();
    this.autoScrollCamera(scroll, speed);
    this.scene.events.off(UPDATE, this.updateCamera, this).on(UPDATE, this.updateCamera, this);
  }

  autoScrollCamera({ left, right }: Scroll, speed = 10) {
    if (this.canScroll) return;
    this.slideTo = right ? 'right' : left ? 'left' : undefined;
    this.slideSpeed = speed;
    this.scene.events.off(UPDATE, this.slide, this);
    if (this.slideTo) this.scene.events.on(UPDATE, this.slide, this);
  }

  private slide() {
    this.slideSpeed /= 1.015;
    this.scrollX += this.slideTo === 'left' ? -this.slideSpeed : this.slideSpeed;
  }

  updateCamera() {
    this.autoScrollSceneUp();
    this.autoZoomSceneOut();
  }

  autoZoomSceneOut() {
    if (this.zoomToSet <= this.minZoom) return;
    this.zoomToSet = this.minZoom;
    this.zoomTo(this.minZoom, ZOOM_TIME, EASE_OUT, true);
  }

  autoScrollSceneRight(pixels = 50) {
    this.scrollX += pixels;
  }

  autoScrollSceneLeft(pixels = 50) {
    this.scrollX -= pixels;
  }

  autoScrollSceneUp(pixels = 50) {
    this.scrollY -= pixels;
  }

  autoScrollSceneDown(pixels = 50) {
    this.scrollY += pixels;
  }

  // ---- slow drift towards what is out of sight ----

  startAutoScroll(direction?: Side) {
    this.stopAutoScroll();
    if (!direction) return;
    this.direction = direction;
    this.accelerateScrollSpeed();
    this.scene.events.on(UPDATE, this.updateAutoScroll, this);
  }

  stopAutoScroll() {
    this.scene?.events.off(UPDATE, this.updateAutoScroll, this);
    this.scroll_speed = 0;
    this.direction = undefined;
  }

  accelerateScrollSpeed(step = 0.01) {
    const limit = (this.scene as { isSpotTheDifference?: boolean }).isSpotTheDifference ? 4 : 2;
    if (!this.direction || Math.abs(this.scroll_speed) >= limit) return;
    this.scroll_speed += this.direction === 'left' ? -step : step;
  }

  updateAutoScroll() {
    this.scrollX += this.scroll_speed;
    this.accelerateScrollSpeed();
  }

  override destroy() {
    const { scene } = this;
    if (scene?.input) {
      this.onGestureEnd();
      scene.input.off(POINTER_WHEEL, this.onWheel, this).off(POINTER_DOWN, this.onPointerDown, this);
    }
    for (const listener of [this.reportPan, this.startZoom, this.updateCamera, this.slide, this.updateAutoScroll])
      scene?.events.off(UPDATE, listener, this);
    super.destroy();
  }
}
