import { hubOf } from '../core/hubOf';
import type { SkeletonObject } from '../engine/figures/SkeletonObject';

/** Keeps a plant's picture, as it stands now, under that key. */
export async function photographPlant(plant: SkeletonObject, key: string): Promise<void> {
  const { dynamicTextureManager: pool, responsiveValue, textures } = hubOf(plant.scene);
  const { width, height } = plant.scene.scale;
  const { scale } = plant;
  const sheet = pool.requestTexture(width, height);
  plant.setScale(scale * responsiveValue);
  sheet.draw(plant, width / 2 - plant.x, height - plant.y).render(); // it stands on the lower edge
  plant.setScale(scale);
  const picture = await new Promise<HTMLImageElement>(resolve => {
    const third = Math.floor(width / 3);
    sheet.snapshotArea(third, 0, third, height, image => resolve(image as HTMLImageElement));
  });
  pool.releaseTexture(sheet);
  if (textures.exists(key)) textures.remove(key);
  textures.addImage(key, picture);
}
