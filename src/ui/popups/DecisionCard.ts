import Phaser from 'phaser';
import { hubOf } from '../../core/hubOf';
import { Button } from '../buttons/Button';
import type { ButtonColor } from '../buttons/ButtonColor';
import { findPicture, type Picture } from '../findPicture';
import { type TextStyle, TextStyles } from '../texts/TextStyles';
import { VerdaText } from '../texts/VerdaText';
import { PopUpConfirm } from './PopUpConfirm';
import { isConfirmed } from './popupEnds';

export interface DecisionCardConfig {
  scene: Phaser.Scene;
  /** The card's middle inside itself. */
  x: number;
  y: number;
  /** The unit of the layout. */
  defaultOffset?: number;
  backgroundTexture?: Picture;
  hasImage?: boolean;
  imageTexture?: Picture;
  imageOffsetX?: number;
  imageOffsetY?: number;
  headlineText?: string;
  headlineOffsetX?: number;
  headlineOffsetY?: number;
  headlineStyle?: TextStyle;
  infoText?: string;
  infoOffsetX?: number;
  infoOffsetY?: number;
  infoStyle?: TextStyle;
  buttonText?: string;
  buttonOffsetX?: number;
  buttonOffsetY?: number;
  buttonColor?: ButtonColor;
  /** Runs when the choice is confirmed. */
  buttonCallback?: () => void;
  buttonContext?: unknown;
}

/** Of the card, with its frame. */
const MARGIN = 58;

/** One of the things between which a player chooses. Its button asks again before it counts. */
export class DecisionCard extends Phaser.GameObjects.Container {
  readonly positionX: number;
  readonly positionY: number;
  readonly defaultOffset: number;
  background!: Phaser.GameObjects.Image;
  image?: Phaser.GameObjects.Image;
  headline!: Phaser.GameObjects.Text;
  info!: VerdaText;
  button!: Button;

  constructor(config: DecisionCardConfig) {
    super(config.scene);
    const { x, y, defaultOffset: unit = 300, hasImage = false, imageTexture = 'store_item' } = config;
    this.positionX = x;
    this.positionY = y;
    this.defaultOffset = unit;
    this.addBackground(config.backgroundTexture ?? 'store_item');
    if (hasImage) this.addImages(imageTexture, config.imageOffsetX ?? 0, config.imageOffsetY ?? -unit / 2);
    this.addHeadline(
      config.headlineText ?? 'Headline',
      config.headlineOffsetX ?? 0,
      config.headlineOffsetY ?? -unit,
      config.headlineStyle ?? TextStyles.POPUP.HEADLINE,
    );
    this.addInfo(
      config.infoText ?? 'Info',
      config.infoOffsetX ?? 0,
      (config.infoOffsetY ?? 0) - (hasImage ? unit / 1.3 : 0),
      config.infoStyle ?? TextStyles.POPUP.INFO,
    );
    this.addButton(
      config.buttonText ?? 'button',
      config.buttonOffsetX ?? 0,
      config.buttonOffsetY ?? unit,
      config.buttonColor,
      config.buttonCallback,
      config.buttonContext,
    );
    this.scene.add.existing(this);
  }

  addBackground(texture: Picture): void {
    this.background = this.addPicture(texture, 0, 0);
  }

  addImages(texture: Picture, offsetX: number, offsetY: number): void {
    this.addPicture('seed_bag_card_empty', offsetX - 7.5, offsetY);
    this.image = this.addPicture(texture, offsetX, offsetY);
    const { height } = this.image;
    if (height > this.defaultOffset) this.image.setScale((0.8 * this.defaultOffset) / height);
  }

  addButton(
    label: string,
    offsetX: number,
    offsetY: number,
    color?: ButtonColor,
    callback: () => void = () => {},
    context: unknown = this,
  ): void {
    const place = { x: this.positionX + offsetX, y: this.positionY + offsetY };
    const look = { label, color, labelIsCached: false, shouldCreateStroke: true };
    const buttonCallback = () => this.askAgain(() => callback.call(context));
    this.button = new Button({ scene: this.scene, ...place, ...look, buttonCallback });
    this.add(this.button);
  }

  addHeadline(text: string, offsetX: number, offsetY: number, style: TextStyle): void {
    const headline = this.scene.add.text(this.positionX + offsetX, this.positionY + offsetY, text, style);
    this.headline = this.addText(headline.setOrigin(0.5));
  }

  addInfo(text: string, offsetX: number, offsetY: number, style: TextStyle): void {
    this.info = this.addText(
      new VerdaText(this.scene, this.positionX + offsetX, this.positionY + offsetY, text, style),
    );
  }

  private async askAgain(choose: () => void): Promise<void> {
    const { scene, headline } = this;
    const { part1, part2, part3 } = hubOf(scene).localization.system.decisionCardPrompt;
    const messageText = `${part1} ${headline.text}${part2} ${part3}`;
    const question = new PopUpConfirm({ scene, messageText, hasCharacter: false, shouldAddToManager: false });
    if (await isConfirmed(question)) choose();
  }

  private addPicture(picture: Picture, offsetX: number, offsetY: number): Phaser.GameObjects.Image {
    const place = [this.positionX + offsetX, this.positionY + offsetY] as const;
    const image = this.scene.add.image(...place, ...findPicture(this.scene, picture));
    this.add(image);
    return image;
  }

  private addText<Text extends Phaser.GameObjects.Text | VerdaText>(text: Text): Text {
    const room = this.background.width - 2 * MARGIN;
    if (room > 0) text.setScale(Math.min(1, room / text.width)); // a card whose picture is missing has none
    this.add(text);
    return text;
  }
}
