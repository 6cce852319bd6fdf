import Phaser from 'phaser';
import { unitOf } from '../../core/hubOf';
import { SoundEffects } from '../../core/sound/SoundEffects';
import { translate } from '../../core/translate';
import { animate } from '../../engine/animate';
import { Button } from '../../ui/buttons/Button';
import { CollectionMessagePopup } from './CollectionMessagePopup';
import { CollectionsText, CollectionTexture } from './look';

const { HELP, CANCEL } = CollectionTexture.GUI;
export const HEADER_Y = 80;

/** The buttons above a screen of the collections. Whoever opens them says what closing means. */
export class CollectionGuiBase extends Phaser.GameObjects.Container {
  readonly help: Button;
  readonly cancel: Button;

  constructor(scene: Phaser.Scene, onCancel = () => {}) {
    super(scene);
    scene.add.existing(this.setAlpha(0));
    this.help = this.addButton(0.05, HELP, () => this.openHelp());
    this.cancel = this.addButton(0.95, CANCEL, onCancel);
  }

  private addButton(place: number, texture: string, buttonCallback: () => void) {
    const { scene } = this;
    const scale = unitOf(scene);
    const at = { x: place * scene.scale.width, y: HEADER_Y * scale };
    const button = new Button({ scene, ...at, scale, texture, buttonCallback }).disable();
    this.add(button);
    return button;
  }

  /** What comes and goes while the screen stays. */
  protected get controls(): Phaser.GameObjects.GameObject[] {
    return [this.help, this.cancel];
  }

  async show() {
    await animate(this.scene, { targets: [this, ...this.controls], alpha: 1, duration: 300 });
    this.setInteractive();
  }

  async hide(destroyAfter = true) {
    SoundEffects.swoosh(this.scene);
    this.removeInteractive();
    await animate(this.scene, { targets: destroyAfter ? this : this.controls, alpha: 0, duration: 300 });
    if (destroyAfter) this.destroy();
  }

  override setInteractive(): this {
    for (const button of [this.help, this.cancel]) button.enable();
    return this;
  }

  override removeInteractive(): this {
    for (const button of [this.help, this.cancel]) button.disable();
    return this;
  }

  openHelp() {
    const { scene } = this;
    new CollectionMessagePopup({ scene, messageText: translate(scene, CollectionsText.HELP_MSG) });
  }
}
