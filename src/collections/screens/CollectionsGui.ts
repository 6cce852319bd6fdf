import type Phaser from 'phaser';
import { unitOf } from '../../core/hubOf';
import { translate } from '../../core/translate';
import { findPicture } from '../../ui/findPicture';
import { VerdaText } from '../../ui/texts/VerdaText';
import { CollectionGuiBase, HEADER_Y } from './CollectionGuiBase';
import { CollectionsText, CollectionTextStyle, CollectionTexture } from './look';

type Image = Phaser.GameObjects.Image;

/** The title above the sets. Towards the edges of the screen the sets vanish behind strips of the backdrop. */
export class CollectionsGui extends CollectionGuiBase {
  readonly title_img: Image;
  readonly title_text: VerdaText;

  constructor(
    scene: Phaser.Scene,
    private readonly backdrop: Image,
    onCancel?: () => void,
  ) {
    super(scene, onCancel);
    const unit = unitOf(scene);
    const { width, height } = scene.scale;
    this.addStrip(0, 100 * unit, 1, 1);
    this.addStrip(100 * unit, 150 * unit, 1, 0);
    this.addStrip(height - 55 * unit, height, 0, 1);
    const place = [width / 2, HEADER_Y * unit] as const;
    this.title_img = scene.add.image(...place, ...findPicture(scene, CollectionTexture.GUI.TITLE));
    this.title_img.setDisplaySize(420 * unit, 110 * unit).on('pointerdown', () => this.openHelp());
    const title = translate(scene, CollectionsText.TITLE);
    this.title_text = new VerdaText(scene, ...place, title, CollectionTextStyle.HEADER_TITLE);
    this.add([this.title_img, this.title_text.setScale(unit)]);
  }

  /** Costs no texture: it is the backdrop's own picture, cut out and fading from its upper to its lower edge. */
  private addStrip(top: number, bottom: number, alphaAbove: number, alphaBelow: number) {
    const { x, y, scale, texture, frame, width, tintTopLeft } = this.backdrop;
    const strip = this.scene.add.image(x, y, texture, frame.name).setScale(scale).setTint(tintTopLeft);
    const edge = this.backdrop.getTopLeft().y;
    strip.setCrop(0, (top - edge) / scale, width, (bottom - top) / scale);
    strip.setAlpha(alphaAbove, alphaAbove, alphaBelow, alphaBelow);
    this.addAt(strip, 0);
  }

  protected override get controls() {
    return [...super.controls, this.title_img, this.title_text];
  }

  override setInteractive(): this {
    this.title_img.setInteractive();
    return super.setInteractive();
  }

  override removeInteractive(): this {
    this.title_img.disableInteractive();
    return super.removeInteractive();
  }
}
