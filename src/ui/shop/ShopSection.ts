/*
 * Builds one shelf from its config: an optional background, a sliding strip, the cards inside the
 * strip and an optional caption added after them. Subclasses can replace single steps, as long as
 * `slider` is set before the cards are made. Cards take the shelf's shared values first and their
 * own settings on top. Those that are removed fade out in a tween and are destroyed only when it
 * ends.
 */
import Phaser from 'phaser';
import { unitOf } from '../../core/hubOf';
import { findPicture, type Picture } from '../findPicture';
import { SlidingContainer, type SlidingContainerConfig } from '../lists/SlidingContainer';
import type { TextStyle } from '../texts/TextStyles';
import { ShopItemCard, type ShopItemCardConfig } from './ShopItemCard';
import type { ShopLayer } from './ShopLayer';

type Card = Phaser.GameObjects.GameObject & Phaser.GameObjects.Components.Transform;

export interface ShopItemsConfig {
  startingX?: number;
  startingY?: number;
  /** Between neighbouring cards; without it they don't spread that way at all. */
  xOffset?: number;
  yOffset?: number;
  itemWidth?: number;
  itemHeight?: number;
  backgroundKey?: Picture;
  items: Partial<ShopItemCardConfig>[];
}

export interface StripConfig extends Pick<SlidingContainerConfig, 'x' | 'y' | 'xPadding' | 'maskWidth' | 'maskHeight'> {
  orientation?: number;
  /** For strips across the whole screen, in its pixels: of all cards with the margins at both ends. */
  width?: number;
  /** Of the part that shows. */
  height?: number;
  isHorizontal?: boolean;
}

export interface ShopSectionConfig {
  scene: Phaser.Scene;
  x?: number;
  y?: number;
  name: string;
  width?: number;
  height?: number;
  /** How long cards take to leave, in ms. */
  removeDuration?: number;
  shop: ShopLayer;
  background?: Picture;
  sliderConfig?: StripConfig;
  itemsConfig?: ShopItemsConfig;
  /** A text, or a picture's key. */
  display?: string;
  displayX?: number;
  displayY?: number;
  isDisplayText?: boolean;
  textStyle?: TextStyle;
  toDisplay?: boolean;
  isScrollable?: boolean;
}

const EASE = 'Quad.easeInOut';

/** One shelf of a shop: a strip of cards. Without `initNow` it's empty until its owner fills it with `init`. */
export class ShopSection extends Phaser.GameObjects.Container {
  shop!: ShopLayer;
  removeDuration = 0;
  background?: Phaser.GameObjects.Image;
  slider!: SlidingContainer;
  display?: Phaser.GameObjects.Text | Phaser.GameObjects.Image;

  constructor(config: ShopSectionConfig, initNow = false) {
    super(config.scene, config.x, config.y);
    if (initNow) this.init(config);
  }

  /**
   * The order counts. The background is centred by the size, the cards receive `shop` and `name`,
   * and both the cards and the check of `isScrollable` need the slider.
   */
  init(config: ShopSectionConfig) {
    this.name = config.name;
    this.setSize(config.width ?? 0, config.height ?? 0);
    this.removeDuration = config.removeDuration ?? 0;
    this.shop = config.shop;
    this.createBackground(config.background);
    this.createSlider(config.sliderConfig);
    this.createItems(config.itemsConfig);
    const { display, displayX, displayY, isDisplayText, textStyle, toDisplay } = config;
    this.createDisplayObject(display, displayX, displayY, isDisplayText, textStyle, toDisplay);
    // `isScrollable` has to be asked for: left out, it counts as false and the strip loses its own
    // input. Buttons on the cards keep theirs.
    if (!config.isScrollable) this.slider.removeInteractive();
    this.scene.add.existing(this);
  }

  protected createBackground(key?: Picture) {
    if (!key) return;
    this.background = this.scene.add.image(this.width / 2, this.height / 2, ...findPicture(this.scene, key));
    this.add(this.background);
  }

  /**
   * The empty default lets a section come without a `sliderConfig`; the places and measures are
   * then passed on as undefined, and the strip is horizontal.
   */
  protected createSlider({ x, y, orientation, xPadding, maskWidth, maskHeight }: StripConfig = {}) {
    this.useSlider({
      ...{ scene: this.scene, x, y, xPadding, maskWidth, maskHeight, shouldCropRatherThanMask: true },
      orientation: orientation ?? SlidingContainer.Orientation.HORIZONTAL,
    });
  }

  /**
   * An override of `createSlider` can end here with a config of its own, so that `slider` is set
   * and lies in the section whichever strip is built.
   */
  protected useSlider(config: SlidingContainerConfig) {
    this.slider = new SlidingContainer(config);
    this.add(this.slider);
  }

  protected createItems(config?: ShopItemsConfig) {
    if (!config) return;
    const { startingX = 0, startingY = 0, xOffset = 0, yOffset = 0, itemWidth = 0, itemHeight = 0 } = config;
    const { scene, shop, name: fromSection } = this;
    const base = {
      scene,
      shop,
      fromSection,
      width: itemWidth,
      height: itemHeight,
      backgroundKey: config.backgroundKey,
    };
    // An offset of 0 stops at `&&` and gives a step of 0, so the card's size counts only along an
    // axis that has an offset. An `xOffset` of 40 with an `itemWidth` of 200 gives a step of 240:
    // from a `startingX` of 100 the cards stand at 100, 340 and 580.
    const [stepX, stepY] = [xOffset && xOffset + itemWidth, yOffset && yOffset + itemHeight];
    const cards = config.items.map((item, i) => {
      // An item's own settings beat those of the shelf, but x and y come last, so its index
      // decides where it stands.
      const card = new ShopItemCard({ ...base, ...item, x: startingX + i * stepX, y: startingY + i * stepY }, true);
      return card.setScale(card.scale * unitOf(scene));
    });
    this.slider.add(cards);
  }

  /** Lets all cards go whose member has that value. */
  removeItems(attribute: string, value: unknown) {
    const { scene, slider, removeDuration: duration } = this;
    // `filter` returns a new list, which stays as it is while cards leave the strip. The
    // comparison is strict: '5' doesn't match 5.
    const going = (slider.list as Card[]).filter(card => Reflect.get(card, attribute) === value);
    for (const card of going) {
      // The card stays in the strip until its fade has ended; `true` destroys it as it's taken
      // out.
      const onComplete = () => slider.remove(card, true);
      scene.tweens.add({ targets: card, alpha: 0, duration, ease: EASE, onComplete });
    }
    // Runs even when no card matched. Only the strip moves back to its start; the cards that stay
    // keep their places in it.
    scene.tweens.add({ targets: slider, x: 0, y: 0, duration, ease: EASE });
  }

  protected createDisplayObject(display = '', x = 0, y = 0, isText = false, style: TextStyle = {}, toDisplay = false) {
    if (!toDisplay) return;
    const { add } = this.scene;
    // An image is centred on its place by default, a text begins there; `setOrigin` makes both
    // alike.
    this.display = isText
      ? add.text(x, y, display, style).setOrigin(0.5)
      : add.image(x, y, ...findPicture(this.scene, display));
    this.add(this.display);
  }
}
