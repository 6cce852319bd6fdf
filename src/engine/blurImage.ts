import Phaser from 'phaser';
import { hubOf, unitOf } from '../core/hubOf';
import { BlurPipeline } from './BlurPipeline';
import { drawLasting } from './drawLasting';

type Image = Phaser.GameObjects.Image;
type DynamicTexture = Phaser.Textures.DynamicTexture;

const TIMER = 'blur created to image in';

/**
 * Turns the image into a small blurred copy of itself, shown at its old size.
 * The copy lives as long as the image; a larger radius also makes it coarser.
 */
export async function blurImage(image: Image, radius = 1, scale = 0.2): Promise<DynamicTexture> {
  console.time(TIMER);
  const { scene, displayWidth, displayHeight } = image;
  const pool = hubOf(scene).dynamicTextureManager;
  const size = (scale * unitOf(scene)) / radius ** 2;
  const [width, height] = [image.frame.realWidth * size, image.frame.realHeight * size];

  const blurred = pool.requestTexture(width, height);
  const original = [image.texture.key, image.frame.name] as const;
  drawLasting(scene, image, () => {
    if (!scene.textures.exists(original[0])) return;
    const before = pool.requestTexture(width, height);
    drawBlurred(scene, ...original, blurred.fill(0), radius);
    for (let pass = 0; pass < 2; pass++) {
      before
        .clear()
        .stamp(blurred.key, undefined, before.width / 2, before.height / 2)
        .render();
      drawBlurred(scene, before.key, undefined, blurred, radius);
    }
    pool.releaseTexture(before);
  });

  image.setTexture(blurred.key).setDisplaySize(displayWidth, displayHeight).setRenderNodeRole('BatchHandler', null);
  image.once(Phaser.GameObjects.Events.DESTROY, () => pool.releaseTexture(blurred));
  console.timeEnd(TIMER);
  return blurred;
}

/** Draws a picture over all of the texture, softly and over what is there. */
function drawBlurred(
  scene: Phaser.Scene,
  key: string,
  frame: string | undefined,
  onto: DynamicTexture,
  radius: number,
) {
  const picture = scene.make.image({ key, frame }, false).setDisplaySize(onto.width, onto.height);
  BlurPipeline.create({ item: picture, radius });
  onto.draw(picture, onto.width / 2, onto.height / 2).render();
  picture.destroy();
}
