import Phaser from 'phaser';
import { threeSlice } from '../../ui/panels/threeSlice';
import { SpritesheetKey } from '../../ui/SpritesheetKey';
import { FontFamily } from '../../ui/texts/FontFamily';
import { VerdaText } from '../../ui/texts/VerdaText';
import type { FlowerShop } from './FlowerShop';
import type { FlowerShopSection } from './FlowerShopSection';

interface FlowerShopTabConfig {
  scene: Phaser.Scene;
  x: number;
  y: number;
  shopSection: FlowerShopSection;
  shop: FlowerShop;
  scale?: number;
}

const BODY = { texture: SpritesheetKey.GARDEN, frame: 'tab_threeslice', width: 368, height: 75 };
const ENDS = { leftWidth: 54, rightWidth: 54 };
const Label = { ACTIVE: 0x000000, RESTING: 0xf5dcbe };
const JUMP = 30;

/** Brings a section of the shop to the front. */
export class FlowerShopTab extends Phaser.GameObjects.Container {
  isActive: boolean;
  readonly shopSection: FlowerShopSection;
  readonly backgroundImage: Phaser.GameObjects.NineSlice;
  readonly text: VerdaText;

  constructor({ scene, x, y, shopSection, shop, scale = 1 }: FlowerShopTabConfig) {
    super(scene, x, y);
    this.shopSection = shopSection;
    this.name = shopSection.name;
    this.isActive = shopSection.isActive;
    this.backgroundImage = threeSlice(scene, { ...BODY, ...ENDS }).setOrigin(0, 1);
    if (!this.isActive) this.backgroundImage.setTint(0xaaaaaa);
    const style = { fontFamily: FontFamily.DEFAULT, fontSize: '60px' };
    this.text = new VerdaText(scene, BODY.width / 2, 0, this.name, style).setOrigin(0.5, 1);
    this.text.setTint(this.isActive ? Label.ACTIVE : Label.RESTING);
    this.add([this.backgroundImage, this.text]).setScale(scale);
    this.backgroundImage.setInteractive().on(Phaser.Input.Events.POINTER_DOWN, () => shop.requestTab(this.name));
  }

  select() {
    if (this.isActive) return;
    const { shopSection } = this;
    this.isActive = shopSection.isActive = true;
    this.backgroundImage.setTint(0xffffff);
    this.text.setTint(Label.ACTIVE);
    shopSection.setAlpha(1).setY(-JUMP);
    this.scene.tweens.add({ targets: shopSection, y: 0, duration: 300, ease: 'Back.easeOut' });
  }

  deselect() {
    if (!this.isActive) return;
    this.isActive = this.shopSection.isActive = false;
    this.backgroundImage.setTint(0x999999);
    this.text.setTint(Label.RESTING);
    this.shopSection.setAlpha(0);
  }
}
