import type Phaser from 'phaser';
import { hubOf, unitOf } from '../core/hubOf';
import { Button } from '../ui/buttons/Button';
import { findPicture } from '../ui/findPicture';
import { SpritesheetKey } from '../ui/SpritesheetKey';
import { Photograph } from './Photograph';

const SHARE_OF_SCREEN = 0.86;

/** Takes a photo of the valley's flower when it's grown up, and shows it. */
export class PolaroidCamera {
  static readonly Photograph = Photograph;

  photograph?: Photograph;
  continueButton?: Button;
  private inputEnabled = true;
  private continueCallback = () => {};

  constructor(readonly scene: Phaser.Scene) {}

  /** Called once, when the player has seen the photo. */
  onContinue(callback: () => void, context?: unknown) {
    this.continueCallback = callback.bind(context);
  }

  /** Ends when the photo hangs still. */
  async takePhoto(): Promise<void> {
    const { scene } = this;
    const { width, height } = scene.scale;
    this.snapPhotoEffect();
    const name = hubOf(scene).flowerPackManager.currentFlowerData?.name ?? '';
    const photograph = new Photograph(scene, width / 2, height / 2 - 72 * unitOf(scene), name);
    this.photograph = photograph.setAngle(-10).setScale(0);
    const scale = (SHARE_OF_SCREEN * height) / photograph.frameHeight;
    await this.play({
      targets: photograph.setScale(scale / 2),
      angle: 0,
      scale,
      duration: 1600,
      ease: 'Elastic.easeOut',
      easeParams: [1, 0.5],
    });
  }

  snapPhotoEffect() {
    hubOf(this.scene).SFX.play('camera_sound', { volume: 0.25 });
    this.scene.cameras.main.flash(500);
  }

  createButtons() {
    const { scene } = this;
    const { width } = scene.scale;
    const unit = unitOf(scene);
    const button = new Button({
      scene,
      x: width / 2,
      y: 1000 * unit,
      scale: unit,
      color: Button.Color.BLUE,
      label: hubOf(scene).localization.system.continue,
      buttonCallback: () => this.goOn(),
    });
    this.continueButton = button.setScale(0).setAlpha(0);
    void this.play({ targets: button, scale: unit, alpha: 1, duration: 500, ease: 'Back.easeOut' });
  }

  private goOn() {
    if (!this.inputEnabled) return;
    this.inputEnabled = false;
    this.continueCallback();
  }

  /** The photo goes where all flowers are kept. Ends when it's gone. */
  async closePhotograph(): Promise<void> {
    const { scene, photograph, continueButton } = this;
    if (!photograph) return;
    const album = scene.add.image(
      photograph.x,
      photograph.y,
      ...findPicture(scene, [SpritesheetKey.MAIN_MENU_GUI, 'flowerpediaButton']),
    );
    scene.children.moveBelow(album.setScale(unitOf(scene)), photograph);
    void this.play({ targets: continueButton, scale: 0, alpha: 0, duration: 500, ease: 'Quad.easeIn' });
    await this.play({ targets: photograph, scale: 0, angle: 90, duration: 1000, ease: 'Quad.easeIn' });
    await this.play({ targets: album, scale: 0, angle: 90, duration: 500, ease: 'Back.easeIn' });
    album.destroy();
  }

  private play(motion: Phaser.Types.Tweens.TweenBuilderConfig): Promise<void> {
    return new Promise(resolve => {
      const done = () => resolve();
      this.scene.tweens.add({ ...motion, onComplete: done, onStop: done });
    });
  }

  destroy() {
    this.photograph?.destroy();
    this.continueButton?.destroy();
    this.scene.textures.remove(Photograph.KEY);
  }
}
