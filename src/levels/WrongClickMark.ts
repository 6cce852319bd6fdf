import { unitOf } from '../core/hubOf';
import { SoundEffects } from '../core/sound/SoundEffects';
import { SpritesheetKey } from '../ui/SpritesheetKey';
import type { HiddenScene } from './HiddenScene';

/** Shows where a tap found nothing. */
export class WrongClickMark {
  private readonly wrong_place_icon: Phaser.GameObjects.Image;

  constructor(
    private readonly scene: HiddenScene,
    [atlas, frame]: readonly [string, string] = [SpritesheetKey.GUI, 'wrong_place_icon'],
  ) {
    const k = unitOf(scene);
    this.wrong_place_icon = scene.add
      .image(0, 0, atlas, frame)
      .setScale(2 * k)
      .setAlpha(0);
  }

  createOnPointer() {
    const { scene, wrong_place_icon: icon } = this;
    const { x, y } = scene.pointerInPicture();
    scene.tweens.killTweensOf(icon);
    SoundEffects.miss(scene);
    icon.setPosition(x, y).setAlpha(1);
    scene.tweens.add({ targets: icon, alpha: 0, y: y - 10, duration: 400 });
  }
}
