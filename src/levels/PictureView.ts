import Phaser from 'phaser';
import { unitOf } from '../core/hubOf';
import type { FoundItem } from '../hud/flyToLabel';
import { ScrollableCamera } from '../ui/layout/ScrollableCamera';
import type { HiddenScene } from './HiddenScene';

/** How the player sees a level's picture: through one camera or, to compare, two; wide screens show more than there is. */
export class PictureView {
  readonly flippedImage?: Phaser.GameObjects.Image;
  readonly camera: ScrollableCamera;
  private readonly secondCamera?: ScrollableCamera;
  /** Two pictures leave room for the post between them. */
  private readonly spacing: number;

  constructor(
    private readonly scene: HiddenScene,
    /** Of the strip with the counters, which covers the picture's side. */
    private readonly stripWidth = 0,
  ) {
    this.spacing = 12 * unitOf(scene);
    this.flippedImage = this.createMirroredChunk();
    const config = this.getCameraConfig();
    this.camera = ScrollableCamera.replaceMainCamera(config);
    if (!scene.isSpotTheDifference) return;
    this.secondCamera = new ScrollableCamera({ ...config, x: scene.width / 2 + this.spacing });
    scene.cameras.addExisting(this.secondCamera);
    this.splitItemsBetweenCameras();
  }

  get all(): ScrollableCamera[] {
    return [this.camera, this.secondCamera].filter(camera => camera !== undefined);
  }

  // ---- the picture's edges ----

  private getPlayAreaWidth() {
    return this.scene.isSpotTheDifference ? this.scene.width : this.scene.width - this.stripWidth;
  }

  /** What a wide screen shows beyond the picture; never between two pictures that are compared. */
  private getMirroredGapWidth() {
    const { isSpotTheDifference, background } = this.scene;
    return isSpotTheDifference ? 0 : Math.max(0, this.getPlayAreaWidth() - background.displayWidth);
  }

  /** There the picture goes on as its own mirror image. */
  private createMirroredChunk() {
    const gap = this.getMirroredGapWidth();
    if (!gap) return undefined;
    const { background, scale_modifier: scale, container } = this.scene;
    const columns = Math.min(background.width, Math.ceil(gap / scale) + 1);
    const image = this.scene.add
      .image(background.x + background.displayWidth, 0, background.texture.key)
      .setScale(-scale, scale)
      .setCrop(background.width - columns, 0, columns, background.height);
    container.addAt(image, 0);
    return image;
  }

  private getCameraConfig() {
    const { scene, flippedImage } = this;
    const { displayWidth: width, displayHeight: height } = scene.background;
    return {
      scene,
      customBounds: new Phaser.Geom.Rectangle(-width / 2, -height / 2, width + this.getMirroredGapWidth(), height),
      width: scene.isSpotTheDifference ? scene.width / 2 - this.spacing : this.getPlayAreaWidth(),
      minZoom: scene.height / height,
      maxZoom: 2,
      hasMirroredChunk: flippedImage !== undefined,
    };
  }

  /** Each item shows in one of the two pictures only. */
  private splitItemsBetweenCameras() {
    const { stagedItems } = this.scene;
    this.camera.ignore(stagedItems.filter((_item, i) => i % 2 === 0));
    this.secondCamera?.ignore(stagedItems.filter((_item, i) => i % 2 === 1));
  }

  // ---- what the player sees where ----

  cameraOf({ cameraFilter }: Phaser.GameObjects.Image): ScrollableCamera {
    return this.all.find(({ id }) => !(cameraFilter & id)) ?? this.camera;
  }

  /** Where and how large an item is on the screen, or would be if the screen were larger. */
  placeOf(item: Phaser.GameObjects.Image): FoundItem {
    const { x, y, worldView, zoom } = this.cameraOf(item);
    return {
      x: x + (item.x - worldView.x) * zoom,
      y: y + (item.y - worldView.y) * zoom,
      width: item.displayWidth * zoom,
      height: item.displayHeight * zoom,
    };
  }

  cameraUnder({ x }: { x: number }): ScrollableCamera {
    return this.all.find(camera => x >= camera.x && x < camera.x + camera.width) ?? this.camera;
  }
}
