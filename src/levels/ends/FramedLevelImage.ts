import Phaser from 'phaser';
import { hubOf } from '../../core/hubOf';
import { drawLasting } from '../../engine/drawLasting';
import { GrayscalePipeline } from '../../engine/GrayscalePipeline';
import { findPicture, type Picture } from '../../ui/findPicture';

export interface FramedLevelImageConfig {
  scene: Phaser.Scene;
  x: number;
  y: number;
  backgroundTexture: Picture;
  /** Cuts away what it covers. */
  mask_texture: Picture;
  frame_texture: Picture;
  grayscale?: boolean;
  /** Of the baked picture: a smaller one may be shown enlarged. */
  scaleFactor?: number;
}

const HEIGHT = 172.8;

/** A level's picture in its frame, baked into one. */
export class FramedLevelImage extends Phaser.GameObjects.Image {
  rt!: Phaser.Textures.DynamicTexture;

  constructor(private readonly config: FramedLevelImageConfig) {
    super(config.scene, config.x, config.y, '__WHITE');
    this.setupImage();
  }

  private setupImage() {
    const { scene, scaleFactor = 1, frame_texture } = this.config;
    const { width, height } = scene.textures.getFrame(...findPicture(scene, frame_texture))!;
    const pool = hubOf(scene).dynamicTextureManager;
    const rt = pool.requestTexture(width * scaleFactor, height * scaleFactor);
    drawLasting(scene, this, () => this.bake(rt, scaleFactor));
    this.setTexture(rt.key).once(Phaser.GameObjects.Events.DESTROY, () => pool.releaseTexture(rt));
    this.rt = rt;
  }

  private bake(target: Phaser.Textures.DynamicTexture, scale: number) {
    const { backgroundTexture, mask_texture, frame_texture, grayscale } = this.config;
    const [x, y] = [target.width / 2, target.height / 2];
    const picture = this.part(backgroundTexture);
    picture.setScale((HEIGHT * scale) / picture.height);
    if (grayscale) GrayscalePipeline.create({ item: picture, name: 'grayscale-thumbnail', intensity: 0.8 });
    const [mask, frame] = [this.part(mask_texture).setScale(scale), this.part(frame_texture).setScale(scale)];
    target
      .clear()
      .draw(picture, x, y + 25 * scale)
      .erase(mask, x, y)
      .draw(frame, x, y)
      .render();
    for (const part of [picture, mask, frame]) part.destroy();
  }

  private part(texture: Picture) {
    const [key, frame] = findPicture(this.scene, texture);
    return this.scene.make.image({ key, frame }, false);
  }
}
