import type Phaser from 'phaser';
import { drawLasting } from '../engine/drawLasting';

export interface BakedContainerConfig {
  scene: Phaser.Scene;
  /** Of the texture; an older one of that name gives way. */
  key: string;
  width: number;
  height: number;
  /** Below 1 it saves memory; whoever shows it enlarges it again. */
  scale?: number;
  /** Makes what is to be drawn, laid out around 0, 0. It is asked again when the graphics card has lost the picture. */
  draw: () => Phaser.GameObjects.GameObject[];
}

/** Many objects as one picture: they are drawn once into a texture, and go. */
export class BakedContainer {
  readonly texture: Phaser.Textures.DynamicTexture;

  constructor({ scene, key, width, height, scale = 1, draw }: BakedContainerConfig) {
    const { textures } = scene;
    if (textures.exists(key)) textures.remove(key);
    const texture = textures.addDynamicTexture(key, Math.ceil(width * scale), Math.ceil(height * scale))!;
    this.texture = texture;
    drawLasting(scene, scene.events, () => {
      if (textures.get(key) !== texture) return; // it was removed, or replaced by a newer one
      const parts = scene.make.container({ children: draw() } as object, false).setScale(scale);
      texture
        .clear()
        .draw(parts, texture.width / 2, texture.height / 2)
        .render();
      parts.destroy();
    });
  }
}
