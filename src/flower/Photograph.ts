import Phaser from 'phaser';
import { hubOf } from '../core/hubOf';
import { translate } from '../core/translate';
import { drawLasting } from '../engine/drawLasting';
import { findPicture } from '../ui/findPicture';
import { SpritesheetKey } from '../ui/SpritesheetKey';
import { type TextStyle, TextStyles } from '../ui/texts/TextStyles';

interface PhotographConfig {
  scene: Phaser.Scene;
  x: number;
  y: number;
  /** The flower's. */
  name: string;
  addToScene?: boolean;
}

/** In the frame's own pixels, from its middle. */
const GROUND = 165;
const HEADLINE = -152;
const NAME = -97;
/** What the flower may take of the photo's height. */
const FLOWER_HEIGHT = 185;

/** The photo of a flower that the player has grown: one picture of the valley in a white frame, with the flower's name. */
export class Photograph extends Phaser.GameObjects.RenderTexture {
  /** The flower's own picture has to lie here before; it goes with the photo. */
  static readonly KEY = 'flowerImage';
  readonly picture_name: string;
  /** At which the frame is as tall as the screen. */
  readonly initial_scale: number;

  constructor({ scene, x, y, name, addToScene }: PhotographConfig) {
    const frame = scene.textures.getFrame(...findPicture(scene, [SpritesheetKey.MAIN_MENU, 'marketing_photo']))!;
    const scale = scene.scale.height / frame.height;
    super(scene, x, y, Math.round(frame.width * scale), Math.round(frame.height * scale));
    this.picture_name = name;
    this.initial_scale = scale;
    drawLasting(scene, this, () => this.setPhoto());
    if (addToScene) scene.add.existing(this);
  }

  /** The photo as the address of a picture. */
  getBase64(): Promise<string> {
    return new Promise((resolve, reject) => {
      this.snapshot(image => {
        if (image instanceof HTMLImageElement) resolve(image.src);
        else reject(new Error('The photo could not be read.'));
      });
    });
  }

  private setPhoto() {
    const { scene, width, height, initial_scale: scale } = this;
    const picture = scene.make.container({ x: width / 2, y: height / 2 }, false).setScale(scale);
    picture.add(
      scene.make.image({}, false).setTexture(...findPicture(scene, [SpritesheetKey.MAIN_MENU, 'marketing_photo'])),
    );
    if (scene.textures.exists(Photograph.KEY)) picture.add(this.createFlower());
    const { DEFAULT, LARGE } = TextStyles.MARKETING;
    picture.add(this.write(HEADLINE, hubOf(scene).localization.mainMenu.successfulyGrown, DEFAULT));
    picture.add(this.write(NAME, translate(scene, this.picture_name), LARGE));
    this.clear().draw(picture).render();
    picture.destroy();
  }

  private write(y: number, text: string, style: TextStyle) {
    return this.scene.make.text({ y, text, style }, false).setOrigin(0.5).setScale(0.5);
  }

  private createFlower() {
    const flower = this.scene.make.image({ y: GROUND, key: Photograph.KEY }, false).setOrigin(0.5, 1);
    return flower.setScale(FLOWER_HEIGHT / (flower.height - this.emptyRows(flower)));
  }

  /** Above the flower's tip. Small flowers stay small, and tall ones reach further up. */
  private emptyRows({ width, height }: Phaser.GameObjects.Image): number {
    const { textures } = this.scene;
    const unit = hubOf(this.scene).responsiveValue;
    let row = 0;
    while (row < height && !textures.getPixelAlpha(Math.floor(width / 2), row, Photograph.KEY)) row += 5;
    return Phaser.Math.Clamp(row < height ? row : 0, 600 * unit, 800 * unit);
  }

  override destroy(fromScene?: boolean) {
    const textures = this.scene?.textures;
    super.destroy(fromScene);
    if (textures?.exists(Photograph.KEY)) textures.remove(Photograph.KEY);
  }
}
