import Phaser from 'phaser';
import { BaseScene } from '../core/BaseScene';
import { unitOf } from '../core/hubOf';
import { LevelMode } from '../core/LevelMode';
import type { FoundItem } from '../hud/flyToLabel';
import type { GuiScene } from '../hud/GuiScene';
import { ScrollableCamera, type ScrollableCameraConfig } from '../ui/layout/ScrollableCamera';
import type { SceneEmitter } from '../ui/SceneEmitter';
import { ClickableItem } from './ClickableItem';
import type { HiddenSceneConfig, LevelGlobalConfig } from './LevelConfigGetter';

export type HiddenSceneSettings = LevelGlobalConfig & HiddenSceneConfig;

/** A level's picture with all that is hidden in it, and the cameras that look at it. */
export abstract class LevelPicture extends BaseScene {
  static readonly KEY = 'HiddenScene';

  readonly emitter: SceneEmitter;
  readonly isSpotTheDifference: boolean;
  readonly isOneItem: boolean;
  readonly isBlackAndWhite: boolean;
  readonly isNormalMode: boolean;
  // The part of the screen in which the picture can be moved.
  readonly x = 0;
  readonly y = 0;
  width = 0;
  height = 0;

  container!: Phaser.GameObjects.Container;
  background!: Phaser.GameObjects.Image;
  flippedImage?: Phaser.GameObjects.Image;
  stagedItems: ClickableItem[] = [];
  scrollableCamera!: ScrollableCamera;
  secondCamera?: ScrollableCamera;
  particles?: Phaser.GameObjects.Particles.ParticleEmitter;
  scale_modifier = 1;
  /** The one that taps at this moment. */
  protected finger?: Phaser.Input.Pointer;

  constructor(protected readonly settings: HiddenSceneSettings) {
    super({ game: settings.game, key: LevelPicture.KEY });
    this.emitter = settings.emitter;
    this.isSpotTheDifference = settings.mode === LevelMode.SPOT_THE_DIFFERENCE.name;
    this.isOneItem = settings.mode === LevelMode.ONE_ITEM.name;
    this.isBlackAndWhite = settings.mode === LevelMode.BLACK_AND_WHITE.name;
    this.isNormalMode = settings.mode === LevelMode.NORMAL.name;
  }

  get gui(): GuiScene | undefined {
    return (this.game.scene.getScene('Gui') as GuiScene | null) ?? undefined;
  }

  get hasMirroredChunk() {
    return this.flippedImage !== undefined;
  }

  get shouldRemoveTimeOnMiss() {
    return this.settings.shouldRemoveTimeOnMiss;
  }

  create() {
    ({ width: this.width, height: this.height } = this.scale);
    this.container = this.add.container(0, 0).setSize(this.width, this.height);
    this.createBackground();
    this.stageItems();
    this.createGlowParticles();
    this.createMirroredChunk();
    this.createCameras();
    this.events.once(Phaser.Scenes.Events.DESTROY, () => {
      this.stagedItems = [];
    });
  }

  private createBackground() {
    this.background = this.add.image(0, 0, this.settings.backgroundTexture);
    this.scale_modifier = this.height / this.background.height;
    this.background.setScale(this.scale_modifier);
    this.container.add(this.background);
  }

  private stageItems() {
    const { width, height } = this.background;
    this.stagedItems = this.settings.items.map(
      item =>
        new ClickableItem({
          scene: this,
          x: (item.x - width / 2) * this.scale_modifier,
          y: (item.y - height / 2) * this.scale_modifier,
          texture: item.itemKey,
          scale_modifier: this.scale_modifier,
          hit_width: item.width,
          hit_height: item.height,
          item_id: item.id,
        }),
    );
    this.container.add(this.stagedItems);
  }

  private createGlowParticles() {
    if (this.isBlackAndWhite) return;
    this.particles = this.add.sceneGlowParticles(0, 0, this.background).setScrollFactor(1.3);
    this.container.add(this.particles);
  }

  // ---- the picture's edges ----

  private get stripWidth() {
    return this.settings.gui_dimensions_config?.width ?? 0;
  }

  private getPlayAreaWidth() {
    return this.isSpotTheDifference ? this.width : this.width - this.stripWidth;
  }

  /** What a wide screen shows beyond the picture; never between two pictures that are compared. */
  private getMirroredGapWidth() {
    return this.isSpotTheDifference ? 0 : Math.max(0, this.getPlayAreaWidth() - this.background.displayWidth);
  }

  /** On wide screens the picture goes on as its own mirror image. */
  private createMirroredChunk() {
    const gap = this.getMirroredGapWidth();
    if (!gap) return;
    const { background, scale_modifier: scale } = this;
    const columns = Math.min(background.width, Math.ceil(gap / scale) + 1);
    this.flippedImage = this.add
      .image(background.x + background.displayWidth, 0, background.texture.key)
      .setScale(-scale, scale)
      .setCrop(background.width - columns, 0, columns, background.height);
    this.container.addAt(this.flippedImage, 0);
  }

  /** Two pictures leave room for the post between them. */
  private get spacing() {
    return 12 * unitOf(this);
  }

  private createCameras() {
    const config = this.getCameraConfig();
    this.scrollableCamera = ScrollableCamera.replaceMainCamera(config);
    if (!this.isSpotTheDifference) return;
    this.secondCamera = new ScrollableCamera({ ...config, x: this.width / 2 + this.spacing });
    this.cameras.addExisting(this.secondCamera);
    this.splitItemsBetweenCameras();
  }

  private getCameraConfig(): ScrollableCameraConfig & { scene: Phaser.Scene } {
    return {
      scene: this,
      customBounds: this.getCameraBounds(),
      width: this.isSpotTheDifference ? this.width / 2 - this.spacing : this.getPlayAreaWidth(),
      ...this.getZoomLimits(),
      hasMirroredChunk: this.hasMirroredChunk,
    };
  }

  private getCameraBounds() {
    const { displayWidth: width, displayHeight: height } = this.background;
    return new Phaser.Geom.Rectangle(-width / 2, -height / 2, width + this.getMirroredGapWidth(), height);
  }

  private getZoomLimits() {
    return { minZoom: this.height / this.background.displayHeight, maxZoom: 2 };
  }

  /** Each item shows in one of the two pictures only. */
  private splitItemsBetweenCameras() {
    this.scrollableCamera.ignore(this.stagedItems.filter((_item, i) => i % 2 === 0));
    this.secondCamera?.ignore(this.stagedItems.filter((_item, i) => i % 2 === 1));
  }

  get allCameras() {
    return [this.scrollableCamera, this.secondCamera].filter(camera => camera !== undefined);
  }

  // ---- what lies where ----

  staged(id: number) {
    return this.stagedItems.find(item => item.item_id === id);
  }

  /** Where and how large the player sees an item, or would see it if the screen were larger. */
  itemOnScreen(id: number): FoundItem | undefined {
    const item = this.staged(id);
    if (!item?.scene) return undefined;
    const camera = this.allCameras.find(({ id }) => !(item.cameraFilter & id)) ?? this.scrollableCamera;
    const { x, y, worldView, zoom } = camera;
    return {
      x: x + (item.x - worldView.x) * zoom,
      y: y + (item.y - worldView.y) * zoom,
      width: item.displayWidth * zoom,
      height: item.displayHeight * zoom,
    };
  }

  /** The point of the picture under the finger. */
  pointerInPicture() {
    const { x, y } = this.finger ?? this.input.activePointer;
    return this.cameraUnderPointer.getWorldPoint(x, y);
  }

  protected get cameraUnderPointer() {
    const finger = this.finger ?? this.input.activePointer;
    const isUnder = ({ x, width }: ScrollableCamera) => finger.x >= x && finger.x < x + width;
    return this.allCameras.find(isUnder) ?? this.scrollableCamera;
  }
}
