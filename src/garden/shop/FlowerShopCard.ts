import Phaser from 'phaser';
import type { SpecialFlowerData } from '../../content/ContentTypes';
import { hubOf, tremblingOf, unitOf } from '../../core/hubOf';
import { translate } from '../../core/translate';
import { Button, type ButtonConfig } from '../../ui/buttons/Button';
import { containItem } from '../../ui/containItem';
import { findPicture, type Picture } from '../../ui/findPicture';
import { PopUpBadNews } from '../../ui/popups/PopUpBadNews';
import { SpritesheetKey } from '../../ui/SpritesheetKey';
import { FontFamily } from '../../ui/texts/FontFamily';
import { PrintedText } from '../../ui/texts/PrintedText';
import { VerdaText } from '../../ui/texts/VerdaText';
import type { FlowerShop } from './FlowerShop';

interface FlowerShopCardConfig {
  scene: Phaser.Scene;
  shop: FlowerShop;
  item: SpecialFlowerData;
  x: number;
  y: number;
  shouldCreateCardBackgrounds: boolean;
}

const BROWN = '#402925';
const SHADOW = 0x613181;
const TILT = -7;
const NAME_Y = -240;
const NAME = { x: 0, containPaddingX: 150 };
const BESIDE_RIBBON = { x: 38, containPaddingX: 172 };
const RIBBON = { x: -134, y: -237, label: 22 };
const Ribbon: Partial<Record<string, { tint: number; label: 'unique' | 'event' }>> = {
  Unique: { tint: 0x9600cf, label: 'unique' },
  Halloween: { tint: 0xffaa00, label: 'event' },
};
const UNKNOWN = { tint: 0x000fff, label: undefined };

/** A flower for sale, on its bag of seeds. While the player has too few stars, only its shadow shows. */
export class FlowerShopCard extends Phaser.GameObjects.Container {
  readonly item: SpecialFlowerData;
  /** By these the shop can take cards out, besides their names. */
  readonly id: number;
  readonly cost: number;
  readonly reward: number;
  readonly unlocksAt: number;
  readonly special?: string;
  readonly isLocked: boolean;
  readonly background: Phaser.GameObjects.Image;
  readonly card_image: Phaser.GameObjects.Image;
  readonly central_image: Phaser.GameObjects.Image;
  readonly label_text: VerdaText;
  readonly btn_buy?: Button;
  readonly btn_locked?: Button;
  readonly button: Button;
  private readonly shop: FlowerShop;

  constructor({ scene, shop, item, x, y, shouldCreateCardBackgrounds }: FlowerShopCardConfig) {
    super(scene, x, y);
    this.setScale(unitOf(scene));
    this.shop = shop;
    this.item = item;
    ({
      name: this.name,
      id: this.id,
      cost: this.cost,
      reward: this.reward,
      unlocksAt: this.unlocksAt,
      special: this.special,
    } = item);
    this.isLocked = this.resources.stars < this.starsNeeded;
    this.background = this.picture('store_item', 0, 0);
    this.card_image = this.picture(
      [SpritesheetKey.GARDEN, this.isLocked ? 'seed_bag_card_locked' : 'seed_bag_card'],
      0,
      10,
    );
    this.central_image = this.createFlower();
    if (!shouldCreateCardBackgrounds) this.showFlowerOnly();
    const { x: nameX, containPaddingX } = item.special ? BESIDE_RIBBON : NAME;
    this.label_text = this.write(nameX, NAME_Y, translate(scene, item.name), 65);
    containItem({ itemToBeContained: this.label_text, itemToCompareWith: this.background, containPaddingX });
    if (item.special) this.addRibbon(Ribbon[item.special] ?? UNKNOWN);
    if (this.isLocked) this.button = this.btn_locked = this.createLockedButton();
    else this.button = this.btn_buy = this.createBuyButton();
    this.addReward();
  }

  private get starsNeeded() {
    return hubOf(this.scene).constant.starsPerLevel * this.item.unlocksAt;
  }

  private get resources() {
    return hubOf(this.scene).playerData.getGlobal().resources;
  }

  private picture(picture: Picture, x: number, y: number) {
    const image = this.scene.add.image(x, y, ...findPicture(this.scene, picture));
    this.add(image);
    return image;
  }

  private write(x: number, y: number, words: string, size: number, color = BROWN) {
    const text = new VerdaText(this.scene, x, y, words, {
      fontFamily: FontFamily.DEFAULT,
      fontSize: `${size}px`,
      color,
    });
    this.add(text);
    return text;
  }

  // ---- the flower ----

  private createFlower() {
    const { displayWidth, displayHeight } = this.card_image;
    const flower = this.picture(this.item.keys.creature, 17, 149).setOrigin(0.5, 1).setAngle(TILT);
    flower.setCrop(0, 2, flower.width, flower.height - 2); // its upper edge may show a line
    if (this.isLocked) flower.setTint(SHADOW).setTintMode(Phaser.TintModes.FILL);
    return flower.setScale(Math.min((displayHeight - 150) / flower.height, (displayWidth - 90) / flower.width));
  }

  private showFlowerOnly() {
    this.card_image.setAlpha(0);
    this.central_image.setX(0).setAngle(0);
  }

  private get texts() {
    return hubOf(this.scene).localization.garden.shop;
  }

  private addRibbon({ tint, label }: NonNullable<(typeof Ribbon)[string]> | typeof UNKNOWN) {
    const { x, y, label: inset } = RIBBON;
    this.picture([SpritesheetKey.GARDEN, 'card_stripe_flower'], x, y).setTint(tint);
    this.write(x - inset, y - inset, label ? this.texts[label] : '_MISSING', 34, '#ffffff').setAngle(-45);
  }

  private addReward() {
    const { reward, rewardDescriptionText = '', rewardDescriptionIconKey: icon } = this.item;
    this.write(178, 209, translate(this.scene, rewardDescriptionText), 36).setOrigin(1, 0.5);
    this.write(118, 257, reward ? `+${reward}` : String(reward), 36).setOrigin(1, 0.5);
    if (icon) this.picture(pictureOf(icon), 148, 257).setScale(0.5);
  }

  // ---- the button ----

  private createButton(action: () => void, look: Pick<ButtonConfig, 'label' | 'color' | 'buttonFontSize'>) {
    const place = { scene: this.scene, x: 0, y: this.background.height / 2 - 20, scale: 0.8, buttonWidth: 230 };
    const buttonCallback = () => {
      const isTap = this.scene.input.activePointer.getDistance() < tremblingOf(this.scene);
      if (isTap) action(); // else the cards were dragged by the button
    };
    const outline = { shouldCreateStroke: true, ninesliceStrokeFrame: 'buttonStroke_card_nineslice' };
    const button = new Button({ ...place, ...look, ...outline, buttonCallback, labelIsCached: false });
    this.add(button);
    return button;
  }

  private createBuyButton() {
    const { cost, special } = this.item;
    const color = special === 'Unique' ? Button.Color.PURPLE : Button.Color.GREEN;
    const button = this.createButton(() => this.buy(), { label: String(cost), color, buttonFontSize: 60 });
    button.description_text?.setX(30);
    button.add(this.scene.add.image(-65, 0, ...findPicture(this.scene, 'coin')).setScale(0.7));
    return button;
  }

  private buy() {
    const { scene, item, shop } = this;
    if (this.resources.coins >= item.cost) void shop.choose(item);
    else this.refuse(hubOf(scene).localization.garden.notEnoughCoinsForFlower);
  }

  private createLockedButton() {
    const tell = () => this.refuse(hubOf(this.scene).localization.system.notEnoughStars);
    const look = { label: this.texts.unlocksAt, color: Button.Color.GRAY, buttonFontSize: 43 }; // two lines
    const button = this.createButton(tell, look);
    if (button.description_text) button.description_text.y -= 20;
    const style = { ...button.style, fontSize: `${button.buttonFontSize}px` };
    button.add(new PrintedText(this.scene, 20, 20, String(this.starsNeeded), style));
    button.add(this.scene.add.image(-45, 20, ...findPicture(this.scene, 'star')).setScale(0.4));
    return button;
  }

  private refuse(messageText: string) {
    new PopUpBadNews({ scene: this.scene, messageText, characterKey: PopUpBadNews.Character.FLORIAN });
  }
}

/** What stands after a dash is a picture of the garden's own sheet. */
function pictureOf(key: string): Picture {
  const dash = key.indexOf('-');
  return dash < 0 ? key : [SpritesheetKey.GARDEN, key.slice(dash + 1)];
}
