import type Phaser from 'phaser';
import { apply, ColourNode, named, pictures } from './ColourNode';

interface GrayscaleOptions {
  item: Phaser.GameObjects.GameObject;
  name?: string;
  intensity?: number;
  scene?: Phaser.Scene;
}

/** Takes the colour out of pictures, wholly or in part. */
export class GrayscalePipeline extends ColourNode {
  private grey = 1;

  /** 0 leaves the colours, 1 takes them. */
  get intensity(): number {
    return this.grey;
  }

  set intensity(grey: number) {
    this.grey = grey;
    const [r, g, b] = [0.299 * grey, 0.587 * grey, 0.114 * grey];
    const own = 1 - grey;
    this.mix = [r + own, g, b, r, g + own, b, r, g, b + own];
  }

  static create({ item, name = 'VerdaGrayscale', intensity = 1, scene = item?.scene }: GrayscaleOptions): void {
    if (!item || !pictures(item).length) {
      console.error('Item could not accept valid black and white shader', item);
      return;
    }
    if (!scene) {
      console.error('Grayscale create had not a valid scene');
      return;
    }
    const node = named(GrayscalePipeline, scene, name);
    node.intensity = intensity;
    apply(item, node);
  }
}
