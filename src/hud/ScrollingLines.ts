import Phaser from 'phaser';
import { unitOf } from '../core/hubOf';
import { ScrollableCamera } from '../ui/layout/ScrollableCamera';
import type { GuiScene } from './GuiScene';

const HIDDEN = 0;
const RESTING = 0.35;
const MOVING = 0.5;
const FADE = 200;

const TAG = ['%c[SCR-LINES] - ', 'color: magenta'];

export interface ScrollingLinesConfig {
  scene: GuiScene;
  x?: number;
  y?: number;
  cameraToFollow?: Phaser.Cameras.Scene2D.Camera;
  /** Tints the screen, and what the lines take for the picture. */
  shouldDebug?: boolean;
}

/** Two thin bars that show which part of the level's picture is in view, while the player moves it. */
export class ScrollingLines extends Phaser.GameObjects.Container {
  horizontalLine!: Phaser.GameObjects.Image;
  verticalLine!: Phaser.GameObjects.Image;
  /** Screen pixels for one pixel of the design. */
  private readonly unit: number;
  /** How much of the screen the strip with the items leaves to the picture. */
  private readonly fieldShare: number;
  private readonly widthRatio: number;
  private readonly viewWidth: number;
  private readonly viewHeight: number;
  private readonly camera!: ScrollableCamera;

  constructor({ scene, x, y, cameraToFollow: camera = scene.cameras.main, shouldDebug }: ScrollingLinesConfig) {
    super(scene, x, y);
    const { width } = scene.scale;
    this.unit = unitOf(scene);
    this.fieldShare = 1 - (scene.game.guiWidth * this.unit) / width;
    this.widthRatio = width / (1920 * this.unit);
    this.viewWidth = Math.floor(Math.min(width * this.fieldShare * this.widthRatio, width));
    this.viewHeight = Math.floor(camera.height);
    scene.add.existing(this);
    if (!(camera instanceof ScrollableCamera)) {
      console.warn(...TAG, 'Please provide an instance of ScrollableCamera so the scrolling lines can work');
      return;
    }
    this.camera = camera;
    if (shouldDebug) this.addSketches();
    this.addLines();
    this.follow();
  }

  private addSketches() {
    const { scene, viewWidth, viewHeight } = this;
    const { width, height } = scene.scale;
    const sketch = (w: number, h: number, tint: number) => scene.add.rectangle(0, 0, w, h, tint, 0.25).setOrigin(0);
    this.add([sketch(width, height, 0xff0000), sketch(viewWidth, viewHeight, 0x00ff00)]);
  }

  private addLines() {
    const { viewHeight, fieldShare, unit, camera } = this;
    this.horizontalLine = this.addLine(0, viewHeight - 20 * unit, 0, 10 * unit);
    this.verticalLine = this.addLine(20, 0, (10 * unit) / fieldShare, 0);
    this.setScale(fieldShare, 1);
    if (!camera.hasMirroredChunk) this.fade(this.horizontalLine, MOVING);
  }

  private addLine(x: number, y: number, width: number, height: number) {
    const line = this.scene.add.image(x, y, '__WHITE').setAlpha(HIDDEN).setDisplaySize(width, height);
    this.add(line);
    return line;
  }

  private follow() {
    const { Events } = ScrollableCamera;
    const { camera, scene } = this;
    const listeners: [string, () => void][] = [
      [Events.AT_MINIMUM_ZOOM, this.onFullView],
      [Events.ZOOM_START, this.onZoomStart],
      [Events.ZOOM_END, this.onRest],
      [Events.PAN_START, this.onPanStart],
      [Events.PAN_END, this.onRest],
    ];
    for (const [event, listener] of listeners) camera.on(event, listener, this);
    scene.events.on(Phaser.Scenes.Events.UPDATE, this.place, this);
    this.once(Phaser.GameObjects.Events.DESTROY, () => {
      for (const [event, listener] of listeners) camera.off(event, listener, this);
      scene.events.off(Phaser.Scenes.Events.UPDATE, this.place, this);
    });
  }

  private place() {
    const { camera, widthRatio, horizontalLine, verticalLine, unit } = this;
    const { width, height } = this.scene.scale;
    const { x, y } = camera.worldView;
    const [wide, high] = [this.viewWidth / camera.zoom, this.viewHeight / camera.zoom];
    const padding = 400 * unit;
    horizontalLine.displayWidth = wide - padding;
    horizontalLine.x = Math.floor((x + width / 2 / widthRatio) * widthRatio) + wide / 2;
    verticalLine.displayHeight = high - padding;
    verticalLine.y = Math.floor(y + height / 2) + high / 2;
  }

  private fade(line: Phaser.GameObjects.Image, alpha: number) {
    if (line.alpha === alpha) return;
    this.scene.tweens.killTweensOf(line);
    this.scene.tweens.add({ targets: line, alpha, duration: FADE });
  }

  private onFullView() {
    this.fade(this.verticalLine, HIDDEN);
    if (this.camera.hasMirroredChunk) this.fade(this.horizontalLine, HIDDEN);
  }

  private onZoomStart() {
    this.fade(this.verticalLine, MOVING);
    this.fade(this.horizontalLine, MOVING);
  }

  private onPanStart() {
    if (!this.camera.isAtMinimumZoom) this.onZoomStart();
    else if (!this.camera.hasMirroredChunk) this.fade(this.horizontalLine, MOVING);
  }

  private onRest() {
    if (this.camera.isAtMinimumZoom) {
      this.onFullView();
      return;
    }
    this.fade(this.verticalLine, RESTING);
    this.fade(this.horizontalLine, RESTING);
  }
}
