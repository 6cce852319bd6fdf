import Phaser from 'phaser';

export interface PixelsData extends ImageData {
  getColorAt(x: number, y: number): Phaser.Display.Color;
}

declare global {
  namespace Phaser.Textures {
    interface TextureManager {
      getPixelsData(key: string, frame?: string | number): PixelsData | null;
    }
  }
}

let iterator = 0;

/** All pixels of a picture at once. The canvas they were read from stays in the texture manager. */
export function getPixelsData(this: Phaser.Textures.TextureManager, key: string, frame?: string | number) {
  iterator++;
  const texture = this.exists(key) ? this.get(key) : undefined;
  const found = frame === undefined || texture?.has(String(frame)) ? texture?.get(frame) : undefined;
  if (!found) return null;
  const { width, height } = found;
  const { context } = this.createCanvas(`temp_${key}${iterator}`, width, height)!;
  context.drawImage(found.source.image as CanvasImageSource, 0, 0, width, height, 0, 0, width, height);
  const pixels = context.getImageData(0, 0, width, height);
  return Object.assign(pixels, {
    getColorAt(x: number, y: number) {
      const [red, green, blue, alpha] = pixels.data.subarray(4 * (x + y * width));
      return new Phaser.Display.Color(red, green, blue, alpha);
    },
  });
}
