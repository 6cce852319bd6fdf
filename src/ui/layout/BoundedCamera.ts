/*
 * Holds a Phaser camera within a rectangle of the world and keeps account of its zoom, while
 * subclasses deal with input. The constructor settles scene, size and limits, then `initialize`
 * sets the first view and the bounds. A subclass writes the zoom it wants to `zoomToSet`, has
 * `keepZoomWithinLimits` cut it, applies it, and reports it through `startZoom` and `endZoom`.
 */
import Phaser from 'phaser';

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

const NOTHING_TO_SHOW = 'neither boundsPicture nor customBounds was found in the configuration of a ScrollableCamera';
const BOUNDLESS =
  'Bounds picture had no correct methods to generate bounds from. Aborting generating bounds for camera.';
const TAG = '[SCRLB-CAM] ';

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

/** Looks at a large picture and never shows what lies beyond it, however near it comes. */
export abstract class BoundedCamera extends Phaser.Cameras.Scene2D.Camera {
  static readonly Events = Events;

  readonly minZoom: number;
  readonly startingZoom: number;
  readonly maxZoom: number;
  readonly zoomEase: number;
  readonly hasMirroredChunk: boolean;
  zoomToSet: number;
  /**
   * Once the player zooms, this is the factor of the latest step before damping: 1.1 with a
   * `zoomEase` of 2 makes a step of 1.05.
   */
  zoomToEase: number;
  isZoomingIn = false;
  isZoomingOut = false;
  isAtMinimumZoom = true;
  isAtMaximumZoom = false;

  private readonly boundsPicture?: HasBounds;
  private readonly customBounds?: Phaser.Geom.Rectangle;
  private pastZoom: number;
  protected zoomHasStarted = false;
  private boundsWereSet = false;

  constructor(config: ScrollableCameraConfig) {
    // A picture can bring its scene along; custom bounds alone can't, so they need `scene` beside
    // them.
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
    // This runs before the fields of subclasses are set: an override of `initialize` may add
    // listeners, but can't use those fields yet.
    if (config.shouldAutoInitialize ?? true) this.initialize();
  }

  /** Subclasses add how it is moved. */
  initialize() {
    this.setZoom(this.startingZoom).centerOn(0, 0);
    this.resetCameraBounds();
  }

  /**
   * Does its work once unless forced. Custom bounds win over the picture's, and when there are
   * none the flag stays unset, so a later call tries again.
   */
  resetCameraBounds(force = false) {
    if (this.boundsWereSet && !force) return;
    const bounds = this.customBounds ?? this.boundsPicture?.getBounds?.();
    if (!bounds) {
      console.warn(TAG, BOUNDLESS);
      return;
    }
    this.boundsWereSet = true;
    this.setBounds(bounds.x, bounds.y, bounds.width, bounds.height);
  }

  /**
   * The edges count as inside. A scene that lacks one of the four numbers has no area, so nothing
   * is outside it.
   */
  protected isOutsideArea({ x, y }: { x: number; y: number }) {
    const { x: left, y: top, width, height } = this.scene as Area;
    if (left === undefined || top === undefined || width === undefined || height === undefined) return false;
    return x < left || x > left + width || y < top || y > top + height;
  }

  protected startZoom() {
    this.zoomHasStarted = true;
    this.noteZoomDirection();
    this.emit(Events.ZOOM_START, this.isZoomingIn, this.isZoomingOut, this.zoom);
  }

  protected endZoom() {
    this.zoomHasStarted = false;
    this.noteZoomDirection();
    this.emit(Events.ZOOM_END, this.isZoomingIn, this.isZoomingOut, this.zoom);
  }

  /** False when the zoom asked for had to be cut. */
  protected keepZoomWithinLimits(): boolean {
    // Both flags are taken before the cut, which would hide an excess. With limits 1 and 2, a zoom
    // of 1 already counts as the minimum, 2 is not yet the maximum, and 2.1 becomes 2 and gives
    // false.
    this.isAtMinimumZoom = this.zoomToSet <= this.minZoom;
    this.isAtMaximumZoom = this.zoomToSet > this.maxZoom;
    if (this.isAtMinimumZoom) this.emit(Events.AT_MINIMUM_ZOOM, this.zoom);
    if (this.isAtMaximumZoom) this.emit(Events.AT_MAXIMUM_ZOOM, this.zoom);
    this.zoomToSet = Phaser.Math.Clamp(this.zoomToSet, this.minZoom, this.maxZoom);
    return !this.isAtMinimumZoom && !this.isAtMaximumZoom;
  }

  /**
   * Compares with the zoom at the last report, not the last frame, so the end of a zoom tells only
   * what changed since its start.
   */
  private noteZoomDirection() {
    this.isZoomingIn = this.zoom > this.pastZoom;
    this.isZoomingOut = this.zoom < this.pastZoom;
    this.pastZoom = this.zoom;
  }

  /**
   * The `true` lets a new zoom take over from one that is still running.
   */
  protected easeTo(zoom: number, onUpdate?: (camera: unknown, progress: number) => void) {
    this.zoomTo(zoom, 500, 'Expo.easeOut', true, onUpdate);
  }
}
