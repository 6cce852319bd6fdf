import Phaser from 'phaser';
import { hubOf, tremblingOf } from '../../core/hubOf';
import { BoundedCamera } from './BoundedCamera';

type Pointer = Phaser.Input.Pointer;

const { POINTER_DOWN, POINTER_MOVE, POINTER_UP, POINTER_UP_OUTSIDE, POINTER_WHEEL } = Phaser.Input.Events;
const { UPDATE } = Phaser.Scenes.Events;
const PINCH_STEPS = 2; // each move of a finger counts twice, so the picture keeps up with the fingers

/** A camera that fingers and the mouse move: one drags the picture, two zoom it, and so does the wheel. */
export abstract class TouchedCamera extends BoundedCamera {
  /** Two fingers have moved apart or together. It lasts until all are up: none of them meant a tap. */
  isPinched = false;

  protected canScroll = true;
  protected canZoom = true;
  private panHasStarted = false;
  private start = { x: 0, y: 0 };
  /** The fingers that went down on the picture, and where they were last. */
  private readonly fingers = new Map<Pointer, { x: number; y: number }>();
  private span = 0;
  private lastPinch?: Pointer['event'];

  override initialize() {
    super.initialize();
    const { input, events } = this.scene;
    input.on(POINTER_WHEEL, this.onWheel, this).on(POINTER_DOWN, this.onPointerDown, this);
    input.on(POINTER_MOVE, this.onPointerMove, this);
    input.on(POINTER_UP, this.onPointerUp, this).on(POINTER_UP_OUTSIDE, this.onPointerUp, this);
    events.on(UPDATE, this.reportPan, this);
  }

  private reportPan() {
    for (const finger of this.fingers.keys()) if (!finger.isDown) this.onPointerUp(finger); // let go above a button
    this.emit(BoundedCamera.Events.PAN_UPDATE, this.scrollX, this.scrollY, this.zoom);
  }

  // ---- fingers ----

  private onPointerDown(pointer: Pointer) {
    if (!this.scene.cameras.getCamerasBelowPointer(pointer).length) return; // beside the picture
    this.panEffect.reset(); // a hand on the picture holds it
    if (!this.fingers.size) {
      this.start = { x: this.scrollX, y: this.scrollY };
      this.isPinched = false;
    }
    this.fingers.set(pointer, { x: pointer.x, y: pointer.y });
    this.span = this.fingerSpan();
  }

  private onPointerMove(pointer: Pointer) {
    const last = this.fingers.get(pointer);
    if (!last || !this.canScroll || this.isOutsideArea(pointer)) return;
    if (!this.panHasStarted) this.emit(BoundedCamera.Events.PAN_START);
    this.panHasStarted = true;
    if (this.fingers.size > 1) {
      if (pointer.event !== this.lastPinch) this.pinch(); // two fingers that move together are told one by one
      this.lastPinch = pointer.event;
    } else {
      this.scrollX -= (pointer.x - last.x) / this.zoom;
      this.scrollY -= (pointer.y - last.y) / this.zoom;
    }
    last.x = pointer.x;
    last.y = pointer.y;
  }

  private onPointerUp(pointer: Pointer) {
    if (!this.fingers.delete(pointer)) return;
    if (this.zoomHasStarted) this.endZoom();
    if (this.fingers.size) return;
    this.emit(BoundedCamera.Events.PAN_END, this.start.x - this.scrollX, this.start.y - this.scrollY);
    this.panHasStarted = false;
  }

  // ---- zooming ----

  private fingerSpan() {
    const [one, other] = this.fingers.keys();
    return one && other ? Math.floor(Phaser.Math.Distance.BetweenPoints(one, other)) : 0;
  }

  private pinch() {
    const span = this.fingerSpan();
    // two thumbs that tap at the same time never keep their distance quite
    if (!this.isPinched && Math.abs(span - this.span) < 0.6 * tremblingOf(this.scene)) return;
    const ratio = this.isPinched ? span / this.span : 1;
    this.isPinched = true;
    this.span = span;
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

  private onWheel(pointer: Phaser.Input.Pointer, _over: unknown, _dx: number, dy: number) {
    if (!this.canZoom || this.isOutsideArea(pointer)) return;
    this.zoomToEase = 1 - Math.round((2 * dy) / 100) / 50;
    const step = 1 + (this.zoomToEase - 1) / this.zoomEase;
    this.zoomToSet = this.zoom * step * this.zoomToEase;
    this.keepZoomWithinLimits();
    this.easeTo(this.zoomToSet, (_camera, progress) => {
      this.drawNear(progress);
      if (progress === 1) this.endZoom();
    });
    this.scene.events.once(UPDATE, this.startZoom, this);
  }

  /** Moves the view a little towards what the player is zooming at. */
  private drawNear(progress: number) {
    const isDesktop = hubOf(this.scene).deviceType?.isDesktop() ?? true;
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
    const [one, other] = this.fingers.keys();
    if (!one || !other) return this.midPoint;
    const { width, height } = this.scene.scale;
    return {
      x: ((one.x + other.x) / 2 - width / 2) * (this.zoom - 0.3),
      y: ((one.y + other.y) / 2 - height / 2) * (this.zoom - 0.3),
    };
  }

  override destroy() {
    const { input, events } = this.scene ?? {};
    input?.off(POINTER_WHEEL, this.onWheel, this).off(POINTER_DOWN, this.onPointerDown, this);
    input?.off(POINTER_MOVE, this.onPointerMove, this);
    input?.off(POINTER_UP, this.onPointerUp, this).off(POINTER_UP_OUTSIDE, this.onPointerUp, this);
    events?.off(UPDATE, this.reportPan, this).off(UPDATE, this.startZoom, this);
    super.destroy();
  }
}
