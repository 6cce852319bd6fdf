import type Phaser from 'phaser';

/** Keeps the thin lines of a picture whole where it is drawn far below its size. It takes a third more memory. */
export function shrinkSmoothly({ source: [source] }: Phaser.Textures.Texture): void {
  const texture = source?.glTexture;
  if (!texture || !source.isPowerOf2) return;
  const { LINEAR_MIPMAP_LINEAR: smooth } = texture.renderer.gl;
  if (texture.minFilter === smooth) return;
  const { pixels, width, height, flipY, wrapS, wrapT, magFilter, format } = texture;
  texture.update(pixels ?? undefined, width, height, flipY, wrapS, wrapT, smooth, magFilter, format);
}
