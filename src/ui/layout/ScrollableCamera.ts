import Phaser from 'phaser';
import type { ScrollableCameraConfig } from './BoundedCamera';
import { TouchedCamera } from './TouchedCamera';

export type { ScrollableCameraConfig } from './BoundedCamera';
export type Side = 'left' | 'right';

const { UPDATE } = Phaser.Scenes.Events;
/** It is there before a hint's comet is. */
const MOVE = 1000;
/** The drift's speed is in pixels for each of these. */
const FRAME = 1000 / 60;
const SPEED_UP = 0.01;

/** The player drags and zooms what it shows, hints move it, and it can drift by itself. */
export class ScrollableCamera extends TouchedCamera {
  direction: Side | undefined;
  scroll_speed = 0;
  private move?: Phaser.Tweens.Tween;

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

  /** Takes the view so far from the picture's left end, up and out. Nobody else moves it until it is unlocked. */
  positionCamera(offset: number) {
    const { x, y } = this.getBounds();
    this.unlock();
    this.canScroll = this.canZoom = false;
    this.stopAutoScroll();
    this.zoomEffect.reset();
    this.zoomToSet = this.minZoom;
    const place = { scrollX: x + offset, scrollY: y, zoom: this.minZoom };
    this.move = this.scene.tweens.add({ targets: this, ...place, duration: MOVE, ease: 'Cubic.easeOut' });
  }

  unlock() {
    this.move?.stop();
    this.canScroll = this.canZoom = true;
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

  accelerateScrollSpeed(step = SPEED_UP) {
    const limit = (this.scene as { isSpotTheDifference?: boolean }).isSpotTheDifference ? 4 : 2;
    if (!this.direction || Math.abs(this.scroll_speed) >= limit) return;
    this.scroll_speed += this.direction === 'left' ? -step : step;
  }

  /** As fast on every screen, however many frames a second it shows. */
  updateAutoScroll(_time = 0, delta = FRAME) {
    const frames = delta / FRAME;
    this.scrollX += this.scroll_speed * frames;
    this.accelerateScrollSpeed(SPEED_UP * frames);
  }

  override destroy() {
    this.move?.stop();
    this.scene?.events.off(UPDATE, this.updateAutoScroll, this);
    super.destroy();
  }
}
