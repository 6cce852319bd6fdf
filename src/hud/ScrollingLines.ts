import Phaser from 'phaser';
import { ScrollableCamera } from '../ui/layout/ScrollableCamera';
import type { GuiScene } from './GuiScene';

const HIDDEN = 0;
const RESTING = 0.35;
const MOVING = 0.5;
const FADE = 200;

/** Two thin bars that show which part of the level's picture is in view, while the player moves it. */
export class ScrollingLines extends Phaser.GameObjects.Container {
  readonly horizontalLine: Phaser.GameObjects.Image;
  readonly verticalLine: Phaser.GameObjects.Image;
  /** Screen pixels for one pixel of the design. */
  private readonly unit: number;
  private readonly widthRatio: number;
  private readonly viewWidth: number;
  private readonly viewHeight: number;

  constructor(
    scene: GuiScene,
    private readonly camera: ScrollableCamera,
  ) {
    super(scene);
    const { width, height } = scene.scale;
    this.unit = height / 1080;
    const fieldShare = 1 - (scene.game.guiWidth * this.unit) / width;
    this.widthRatio = width / (1920 * this.unit);
    this.viewWidth = Math.floor(Math.min(width * fieldShare * this.widthRatio, width));
    this.viewHeight = Math.floor(camera.height);
    this.setScale(fieldShare, 1);
    const thickness = 10 * this.unit;
    this.horizontalLine = this.addLine(0, this.viewHeight - 20, 0, thickness);
    this.verticalLine = this.addLine(20, 0, thickness / fieldShare, 0);
    scene.add.existing(this);
    this.follow();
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
