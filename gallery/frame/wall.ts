import type Phaser from 'phaser';

/** A 1920 × 1080 wall to hang widgets on close together, whole on every screen. */
export function wall(scene: Phaser.Scene): Phaser.GameObjects.Container {
  const { width, height } = scene.scale;
  const scale = Math.min(width / 1920, height / 1080);
  return scene.add.container((width - 1920 * scale) / 2, (height - 1080 * scale) / 2).setScale(scale);
}
