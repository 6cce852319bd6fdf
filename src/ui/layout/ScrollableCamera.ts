import Phaser from 'phaser';
import type { ScrollableCameraConfig } from './BoundedCamera';
import { TouchedCamera } from './TouchedCamera';

export type { ScrollableCameraConfig } from './BoundedCamera';
export type Side = 'left' | 'right';
export interface Scroll {
  left: boolean;
  right: boolean;
}

const { UPDATE } = Phaser.Scenes.Events;

/** The player drags and zooms what it shows, hints move it, and it can drift by itself. */
export class ScrollableCamera extends TouchedCamera {
  direction: Side | undefined;
  scroll_speed = 0;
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
    this.stopAutoScroll();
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

  /** It has to be there when the hint's comet is, however slow the phone: the speed counts in sixtieths of a second. */
  private slide(_time: number, delta: number) {
    const steps = (60 * delta) / 1000;
    this.slideSpeed /= 1.015 ** steps;
    this.scrollX += (this.slideTo === 'left' ? -steps : steps) * this.slideSpeed;
  }

  updateCamera() {
    this.autoScrollSceneUp();
    this.autoZoomSceneOut();
  }

  autoZoomSceneOut() {
    if (this.zoomToSet <= this.minZoom) return;
    this.zoomToSet = this.minZoom;
    this.easeTo(this.minZoom);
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
    for (const listener of [this.updateCamera, this.slide, this.updateAutoScroll])
      this.scene?.events.off(UPDATE, listener, this);
    super.destroy();
  }
}
