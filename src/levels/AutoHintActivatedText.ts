import Phaser from 'phaser';
import { hubOf } from '../core/hubOf';
import { TextStyles } from '../ui/texts/TextStyles';

const STEP = 850;

/** Says for a moment that an auto hint is at work, above the buttons of the hints. */
export class AutoHintActivatedText extends Phaser.GameObjects.Text {
  constructor(scene: Phaser.Scene) {
    const { width, height } = scene.scale.baseSize;
    const { autoHintActivated } = hubOf(scene).localization.levelScene;
    super(scene, 0.5 * width, 0.78 * height, autoHintActivated, TextStyles.AUTOHINT);
    const k = height / 1080;
    this.setFontSize(64 * k)
      .setOrigin(0.5)
      .setAlpha(0);
    scene.add.existing(this);
    const fall = `+=${17 * k}`;
    scene.tweens.chain({
      targets: this,
      tweens: [
        { alpha: 1, scale: 1.2, y: fall, duration: STEP, ease: 'Quad.easeIn' },
        { alpha: 0, scale: 1, y: fall, duration: STEP, ease: 'Quad.easeOut' },
      ],
      onComplete: () => this.destroy(),
    });
  }
}
