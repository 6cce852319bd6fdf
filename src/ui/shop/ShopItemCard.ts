/*
 * Builds one shop card as a container from a single config: background, text and icon, then the
 * buy button with its price, and last the bonus, the additional text and the reward. The order
 * matters twice: the background sets the size from which left-out places are worked out, and later
 * children are drawn over earlier ones. Optional parts without words or a picture are skipped, and
 * their fields stay undefined.
 */
import Phaser from 'phaser';
import { Button } from '../buttons/Button';
import { findPicture, type Picture } from '../findPicture';
import type { TextStyle } from '../texts/TextStyles';
import { ShopImageButton } from './ShopImageButton';
import type { ShopLayer } from './ShopLayer';

/** Places are the card's own; those left out are shares of its background. */
export interface ShopItemCardConfig {
  scene: Phaser.Scene;
  x: number;
  y: number;
  name?: string;
  shop?: ShopLayer;
  fromSection?: string;
  width?: number;
  height?: number;
  backgroundKey?: Picture;
  text?: string;
  textX?: number;
  textY?: number;
  textStyle?: TextStyle;
  iconKey?: Picture;
  iconX?: number;
  iconY?: number;
  iconScale?: number;
  /** A picture's key with `buyButtonIsKey`; without it the button is drawn. */
  buyButton?: Picture;
  buyButtonIsKey?: boolean;
  buyButtonX?: number;
  buyButtonY?: number;
  onBuyCallback?: () => void;
  onBuyContext?: unknown;
  price?: string | number;
  priceX?: number;
  priceY?: number;
  priceTextStyle?: TextStyle;
  bonus?: string;
  bonusKey?: Picture;
  bonusX?: number;
  bonusY?: number;
  hasText?: boolean;
  bonusTextX?: number;
  bonusTextY?: number;
  bonusTextStyle?: TextStyle;
  additionalText?: string;
  additionalTextX?: number;
  additionalTextY?: number;
  additionalTextStyle?: TextStyle;
  reward?: { value: string | number };
  rewardKey?: Picture;
  rewardX?: number;
  rewardY?: number;
  rewardText?: string;
  rewardTextX?: number;
  rewardTextY?: number;
  rewardTextStyle?: TextStyle;
}

const BLACK: TextStyle = { color: '#000000' };

/** Something for sale. Without `initNow` it's empty until its owner fills it with `init`. */
export class ShopItemCard extends Phaser.GameObjects.Container {
  bonus?: string;
  reward?: { value: string | number };
  background?: Phaser.GameObjects.Image;
  text?: Phaser.GameObjects.Text;
  icon?: Phaser.GameObjects.Image;
  button?: ShopImageButton | Button;
  price?: Phaser.GameObjects.Text;
  bonusDisplay?: Phaser.GameObjects.Image;
  bonusText?: Phaser.GameObjects.Text;
  additionalText?: Phaser.GameObjects.Text;
  rewardDisplay?: Phaser.GameObjects.Image;
  rewardText?: Phaser.GameObjects.Text;

  constructor(config: ShopItemCardConfig, initNow = false) {
    super(config.scene, config.x, config.y);
    if (initNow) this.init(config);
  }

  /**
   * Meant to run once for a card. It adds children and sets the fields anew but removes nothing,
   * so a second call would leave the first set of children in the container.
   */
  init(config: ShopItemCardConfig) {
    this.name = config.name ?? '';
    // Kept on the card whether or not it's shown: `hasText` decides about the text, while a
    // section's `removeItems` can pick cards by the value of such a field.
    this.bonus = config.bonus;
    this.reward = config.reward;
    if (config.backgroundKey) this.background = this.picture(config.backgroundKey, 0, 0);
    // Has to come before the parts, since `across` and `down` multiply by this size. With a
    // background of 200 by 300, a price without a place goes to 0.5 * 200 = 100 and 0.8 * 300 =
    // 240. Without a background the size is 0, and so is each place that was left out.
    this.setSize(this.background?.width ?? 0, this.background?.height ?? 0);
    this.describe(config);
    this.offer(config);
    this.promise(config);
    this.scene.add.existing(this);
  }

  /**
   * An undefined `text` falls back to the card's name, which `init` has set by now.
   */
  private describe({ text = this.name, textX, textY, textStyle, ...config }: ShopItemCardConfig) {
    this.text = this.write(text, textX, 0.5, textY, 0.1, textStyle);
    if (!config.iconKey) return;
    this.icon = this.picture(config.iconKey, this.across(config.iconX, 0.5), this.down(config.iconY, 0.5));
    this.icon.setScale(config.iconScale ?? 1);
  }

  private offer({ buyButton, buyButtonX, buyButtonY, onBuyCallback, onBuyContext, ...config }: ShopItemCardConfig) {
    const place = { x: this.across(buyButtonX, 0.5), y: this.down(buyButtonY, 0.9) };
    const action = { buttonCallback: onBuyCallback, referenceClass: onBuyContext };
    this.button = config.buyButtonIsKey
      ? new ShopImageButton(this.scene, { ...place, ...action, texture: buyButton })
      : new Button({ scene: this.scene, ...place, ...action, label: 'Buy' });
    // Added before the price, so that the price is drawn above the button where they overlap; by
    // default they sit at 0.9 and 0.8 of the height.
    this.add(this.button);
    this.price = this.write(config.price, config.priceX, 0.5, config.priceY, 0.8, config.priceTextStyle);
  }

  private promise(config: ShopItemCardConfig) {
    const { bonus, bonusKey, hasText, additionalText, reward, rewardKey } = config;
    if (bonusKey)
      this.bonusDisplay = this.picture(bonusKey, this.across(config.bonusX, 0.5), this.down(config.bonusY, 0.6));
    if (hasText)
      this.bonusText = this.write(bonus, config.bonusTextX, 0.5, config.bonusTextY, 0.6, config.bonusTextStyle);
    const { additionalTextX, additionalTextY, additionalTextStyle } = config;
    this.additionalText = this.write(additionalText, additionalTextX, 0.5, additionalTextY, 0.2, additionalTextStyle);
    if (rewardKey)
      this.rewardDisplay = this.picture(rewardKey, this.across(config.rewardX, 0.4), this.down(config.rewardY, 0.7));
    // The reward's value stands in when no text is given. With neither, `write` gets undefined and
    // adds nothing.
    const { rewardText = reward?.value, rewardTextX, rewardTextY, rewardTextStyle } = config;
    this.rewardText = this.write(rewardText, rewardTextX, 0.6, rewardTextY, 0.7, rewardTextStyle);
  }

  /**
   * A given place wins, also when it's 0, because `??` passes over null and undefined only. With a
   * width of 200, a left-out x with the share 0.4 becomes 80.
   */
  private across(x: number | undefined, share: number) {
    return x ?? share * this.width;
  }

  private down(y: number | undefined, share: number) {
    return y ?? share * this.height;
  }

  /**
   * The image first enters the scene's display list; adding it to the card takes it out of there,
   * so it's drawn once and moves with the card.
   */
  private picture(key: Picture, x: number, y: number) {
    const image = this.scene.add.image(x, y, ...findPicture(this.scene, key));
    this.add(image);
    return image;
  }

  /** Nothing, when there is nothing to say. */
  private write(
    words: string | number | undefined,
    x: number | undefined,
    shareX: number,
    y: number | undefined,
    shareY: number,
    style = BLACK,
  ) {
    // Compared strictly, so that a price of 0 isn't taken for nothing: it shows as '0'.
    if (words === undefined || words === '') return undefined;
    const text = this.scene.add.text(this.across(x, shareX), this.down(y, shareY), String(words), style).setOrigin(0.5);
    this.add(text);
    return text;
  }
}
