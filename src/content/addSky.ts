import type { BaseScene } from '../core/BaseScene';
import { findPicture } from '../ui/findPicture';
import { SpritesheetKey } from '../ui/SpritesheetKey';

/** From the upper edge to the lower one. */
const NIGHT = [0x161942, 0x444a94] as const;

/** Fills the screen with the sky of the time of day, whose picture is gone once the player was home. */
export function addSky(scene: BaseScene): Phaser.GameObjects.Image {
  const { width, height } = scene.scale;
  const sky = scene.game.isNight ? 'splashSkyHigh_night' : 'splashSkyHigh_day';
  const add = (...picture: [key: string, frame?: string]) =>
    scene.add
      .image(width / 2, height, ...picture)
      .setOrigin(0.5, 1)
      .setDisplaySize(width, height);
  if (scene.textures.exists(sky)) return add(sky);
  // The valley's own picture has a moon, and so has the title.
  if (scene.game.isNight) return add('__WHITE').setTint(NIGHT[0], NIGHT[0], NIGHT[1], NIGHT[1]);
  return add(...findPicture(scene, [SpritesheetKey.MAIN_MENU, 'splashBackground']));
}
