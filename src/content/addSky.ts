import type { BaseScene } from '../core/BaseScene';
import { findPicture } from '../ui/findPicture';
import { SpritesheetKey } from '../ui/SpritesheetKey';

/** Fills the screen with the sky of the time of day. */
export function addSky(scene: BaseScene): Phaser.GameObjects.Image {
  const { width, height } = scene.scale;
  const sky = scene.game.isNight ? 'splashSkyHigh_night' : 'splashSkyHigh_day';
  const picture = scene.textures.exists(sky) ? sky : ([SpritesheetKey.MAIN_MENU, 'splashBackground'] as const);
  return scene.add
    .image(width / 2, height, ...findPicture(scene, picture))
    .setOrigin(0.5, 1)
    .setDisplaySize(width, height);
}
