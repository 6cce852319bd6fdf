import type Phaser from 'phaser';
import { hubOf, unitOf } from '../core/hubOf';
import { settings } from '../core/settings';
import { Button } from '../ui/buttons/Button';
import { findPicture } from '../ui/findPicture';
import { SpritesheetKey } from '../ui/SpritesheetKey';
import { Photograph } from './Photograph';

const SHARE_OF_SCREEN = 0.82;
/** From the middle of the screen, in the design. */
const BUTTON_X = 175;

/** Takes a photo of the valley's flower when it's grown up. The player may share it before it goes into the book. */
export class PolaroidCamera {
  static readonly Photograph = Photograph;

  photograph?: Photograph;
  bringTween?: Phaser.Tweens.Tween;
  shareButton?: Button;
  continueButton?: Button;
  /** One press at a time counts. */
  inputEnabled = true;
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
    scene.add.zone(0, 0, width, height).setOrigin(0).setInteractive(); // no tap reaches the valley below
    this.snapPhotoEffect();
    const name = hubOf(scene).flowerPackManager.currentFlowerData?.name ?? '';
    const place = { x: width / 2, y: height / 2 - 63 * unitOf(scene) };
    this.photograph = new Photograph({ scene, ...place, name, addToScene: true }).setAngle(-10).setScale(0.5);
    const { ended, tween } = this.play({
      targets: this.photograph,
      angle: 0,
      scale: SHARE_OF_SCREEN,
      duration: 1600,
      ease: 'Elastic.easeOut',
      easeParams: [2, 1.5],
    });
    this.bringTween = tween;
    await ended;
  }

  snapPhotoEffect() {
    hubOf(this.scene).SFX.play('camera_sound', { volume: 0.25 });
    this.scene.cameras.main.flash(500);
  }

  // ---- buttons ----

  createButtons() {
    const { localization, socialsharing } = hubOf(this.scene);
    const { share, continue: goOn } = localization.system;
    const canShare = socialsharing.canSharePictures;
    if (canShare) this.shareButton = this.createButton(share, -BUTTON_X, () => void this.share());
    this.continueButton = this.createButton(goOn, canShare ? BUTTON_X : 0, () => this.continueCallback());
    const targets = [this.shareButton, this.continueButton].filter(button => button !== undefined);
    this.play({ targets, scale: unitOf(this.scene), alpha: 1, duration: 500, ease: 'Back.easeOut' });
  }

  private createButton(label: string, x: number, action: () => void): Button {
    const { scene } = this;
    const scale = unitOf(scene);
    const place = { x: scene.scale.width / 2 + x * scale, y: 1000 * scale, scale };
    const buttonCallback = () => {
      if (!this.inputEnabled) return;
      this.inputEnabled = false;
      action();
    };
    const look = { color: Button.Color.BLUE, buttonFontSize: 55 }; // the longer word would shrink to it beside the other
    return new Button({ scene, ...place, label, ...look, buttonCallback }).setScale(0).setAlpha(0);
  }

  // ---- sharing ----

  private async share(): Promise<void> {
    try {
      await this.shareImage(await this.getShareData());
    } catch (error) {
      console.error('The photo could not be read:', error);
      this.inputEnabled = true;
    }
  }

  async getShareData(): Promise<string> {
    if (!this.photograph) throw new Error('There is no photo.');
    return this.photograph.getBase64();
  }

  /** Ends when the player is back from the share sheet, whether it was shared or not. */
  async shareImage(imageData: string): Promise<void> {
    const game = hubOf(this.scene);
    const { socialsharing } = game;
    try {
      await game.holdWhile('input', this.scene, () =>
        socialsharing.share(undefined, 'verdalune', [imageData], settings.webPage || undefined),
      );
    } catch (error) {
      console.error('The photo was not shared:', error);
    } finally {
      this.inputEnabled = true;
      game.tracker.menu.increment('sharedPhoto'); // each press counts
    }
  }

  // ---- going on ----

  /** The photo goes where all flowers are kept. Ends when it's gone. */
  async closePhotograph(): Promise<void> {
    const { scene, photograph, shareButton, continueButton } = this;
    if (!photograph) return;
    const picture = findPicture(scene, [SpritesheetKey.MAIN_MENU_GUI, 'flowerpediaButton']);
    const book = scene.add.image(photograph.x, photograph.y, ...picture).setScale(unitOf(scene));
    scene.children.moveBelow(book, photograph);
    this.bringTween?.stop();
    const buttons = [shareButton, continueButton].filter(button => button !== undefined);
    this.play({ targets: buttons, scale: 0, alpha: 0, duration: 500, ease: 'Quad.easeIn' });
    await this.play({ targets: photograph, scale: 0, angle: 90, duration: 1000, ease: 'Quad.easeIn' }).ended;
    await this.play({ targets: book, scale: 0, angle: 90, duration: 500, ease: 'Back.easeIn' }).ended;
    book.destroy();
    photograph.destroy();
    this.photograph = undefined;
  }

  private play(motion: Phaser.Types.Tweens.TweenBuilderConfig) {
    let end = () => {};
    const ended = new Promise<void>(resolve => {
      end = resolve;
    });
    return { ended, tween: this.scene.tweens.add({ ...motion, onComplete: end, onStop: end }) };
  }

  destroy() {
    this.photograph?.destroy();
    this.shareButton?.destroy();
    this.continueButton?.destroy();
    this.photograph = undefined;
    this.continueCallback = () => {};
  }
}
