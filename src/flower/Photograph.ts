import Phaser from 'phaser';
import { hubOf } from '../core/hubOf';
import { findPicture } from '../ui/findPicture';
import { SpritesheetKey } from '../ui/SpritesheetKey';
import { type TextStyle, TextStyles } from '../ui/texts/TextStyles';

/** From the photo's middle. */
const GROUND = 165;
const HEADLINE = -152;
const NAME = -97;
/** What the flower may take of the photo's height. */
const FLOWER_HEIGHT = 185;

/** The photo of a flower that the player has grown: the valley in a white frame, with the flower's name. */
export class Photograph extends Phaser.GameObjects.Container {
  /** The flower's own picture has to lie here before. */
  static readonly KEY = 'flowerImage';
  readonly frameHeight: number;

  constructor(
    scene: Phaser.Scene,
    x: number,
    y: number,
    readonly picture_name: string,
  ) {
    super(scene, x, y);
    scene.add.existing(this);
    const frame = scene.add.image(0, 0, ...findPicture(scene, [SpritesheetKey.MAIN_MENU, 'marketing_photo']));
    this.frameHeight = frame.height;
    this.add(frame);
    if (scene.textures.exists(Photograph.KEY)) this.add(this.createFlower());
    const { DEFAULT, LARGE } = TextStyles.MARKETING;
    this.write(HEADLINE, hubOf(scene).localization.mainMenu.successfulyGrown, DEFAULT);
    this.write(NAME, picture_name, LARGE);
  }

  private write(y: number, text: string, style: TextStyle) {
    this.add(this.scene.add.text(0, y, text, style).setOrigin(0.5).setScale(0.5));
  }

  private createFlower() {
    const flower = this.scene.add.image(0, GROUND, Photograph.KEY).setOrigin(0.5, 1);
    return flower.setScale(FLOWER_HEIGHT / (flower.height - this.emptyRows(flower)));
  }

  /** Above the flower's tip. Small flowers stay small, and tall ones reach further up. */
  private emptyRows({ width, height }: Phaser.GameObjects.Image): number {
    const { textures } = this.scene;
    const unit = hubOf(this.scene).responsiveValue;
    let row = 0;
    while (row < height && !textures.getPixelAlpha(Math.floor(width / 2), row, Photograph.KEY)) row += 5;
    return Phaser.Math.Clamp(row, 600 * unit, 800 * unit);
  }
}
