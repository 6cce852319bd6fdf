import Phaser from 'phaser';
import { findPicture, type Picture } from '../../ui/findPicture';
import { PrintedText } from '../../ui/texts/PrintedText';
import type { TextStyle } from '../../ui/texts/TextStyles';
import { VerdaText } from '../../ui/texts/VerdaText';

interface Place {
  x: number;
  y: number;
}

/** A piece of the collections' screens: a picture that takes the taps, and whatever lies on it. */
export class CollectionWidget extends Phaser.GameObjects.Container {
  readonly bg: Phaser.GameObjects.Image;

  constructor(scene: Phaser.Scene, bg: Picture, x = 0, y = 0) {
    super(scene, x, y);
    scene.add.existing(this);
    this.bg = this._createItem(bg);
  }

  _createItem(picture: Picture, { x, y }: Place = { x: 0, y: 0 }): Phaser.GameObjects.Image {
    const image = this.scene.add.image(x, y, ...findPicture(this.scene, picture));
    this.add(image);
    return image;
  }

  /** With an outline, which the game's letters don't have. */
  _createText(text: string, style: TextStyle, { x, y }: Place): PrintedText {
    const words = new PrintedText(this.scene, x, y, text, style);
    this.add(words);
    return words;
  }

  _createBitmapText(text: string, style: TextStyle, { x, y }: Place): VerdaText {
    const words = new VerdaText(this.scene, x, y, text, style);
    this.add(words);
    return words;
  }

  override destroy(fromScene?: boolean) {
    this.scene?.tweens.killTweensOf([this, ...this.list]);
    super.destroy(fromScene);
  }
}
