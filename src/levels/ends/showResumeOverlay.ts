import Phaser from 'phaser';
import { unitOf } from '../../core/hubOf';
import { blurImage } from '../../engine/blurImage';
import { PrintedText } from '../../ui/texts/PrintedText';
import { TextStyles } from '../../ui/texts/TextStyles';
import type { HiddenObjectScene } from '../HiddenObjectScene';

const FADE = 1000;
const DIMMED = 0.35;

/**
 * Hides the level until the player is back from the advert and taps: nobody shall lose seconds. It is there when the
 * promise ends; `onStart` runs when the level can be seen again.
 */
export async function showResumeOverlay(scene: HiddenObjectScene, texture: string, onStart: () => void) {
  const { width, height } = scene.scale;
  const { centerX, centerY } = new Phaser.Geom.Rectangle(0, 0, width, height);
  const picture = scene.add.image(centerX, centerY, texture);
  picture.setScale(Math.max(width / picture.width, height / picture.height));
  await blurImage(picture, 1);
  const dark = scene.add.image(centerX, centerY, '__WHITE').setTint(0).setAlpha(DIMMED).setDisplaySize(width, height);
  const { pressAnywhereToResume } = scene.game.localization.system.ads;
  const text = new PrintedText(scene, centerX, centerY, pressAnywhereToResume, TextStyles.WALKTHROUGH.DEFAULT);
  text.setScale(unitOf(scene));
  scene.add.existing(text);
  scene.gui.timer?.setAlpha(0);

  const lift = () => {
    const shown = [picture, dark, text];
    scene.tweens.add({
      targets: shown,
      alpha: 0,
      duration: FADE,
      onComplete: () => {
        for (const part of shown) part.destroy();
        scene.gui.introduceTimer(true, scene);
        onStart();
      },
    });
  };
  scene.game.hold('layer', dark);
  dark.setInteractive().once(Phaser.Input.Events.POINTER_DOWN, lift);
}
