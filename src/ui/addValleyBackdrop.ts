import type Phaser from 'phaser';
import { findPicture } from './findPicture';
import { SpritesheetKey } from './SpritesheetKey';

/** The quiet valley behind a full-screen layer. It covers the whole view, with a margin for layers that swell. */
export function addValleyBackdrop(scene: Phaser.Scene, frame = 'splashBackground'): Phaser.GameObjects.Image {
  const { width, height } = scene.scale;
  const valley = scene.add.image(width / 2, height / 2, ...findPicture(scene, [SpritesheetKey.MAIN_MENU, frame]));
  return valley.setScale(1.05 * Math.max(width / valley.width, height / valley.height));
}
