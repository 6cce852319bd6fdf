import type Phaser from 'phaser';
import { type AtlasPage, sizeOfPages } from './atlasRegions';

/** Lays the pages of an atlas below each other under the key of the first, as a mesh has one picture. */
export function joinPages(textures: Phaser.Textures.TextureManager, keys: readonly string[], pages: AtlasPage[]) {
  const [first] = keys;
  if (!first || !keys.every(key => textures.exists(key))) return; // a lost page is told by the loader
  const canvas = document.createElement('canvas');
  [canvas.width, canvas.height] = sizeOfPages(pages);
  const context = canvas.getContext('2d')!;
  for (const [i, { top, width, height }] of pages.entries()) {
    context.drawImage(textures.get(keys[i]!).getSourceImage() as HTMLImageElement, 0, top, width, height);
  }
  for (const key of keys) textures.remove(key);
  textures.addCanvas(first, canvas);
}
