import type { SpecialFlowerData } from '../../content/ContentTypes';
import { unitOf } from '../../core/hubOf';
import { ShopSliderSection } from '../../ui/shop/ShopSliderSection';
import type { GardenGui } from '../GardenGui';
import { cardsInView } from './cardsInView';
import type { FlowerShop } from './FlowerShop';
import { FlowerShopCard } from './FlowerShopCard';

interface FlowerShopSectionConfig {
  scene: GardenGui;
  shop: FlowerShop;
  name?: string;
  id: number;
  shopItems: SpecialFlowerData[];
  isActive: boolean;
  shouldCreateCardBackgrounds?: boolean;
}

/** All flowers of one kind, side by side. */
export class FlowerShopSection extends ShopSliderSection {
  declare shop: FlowerShop;
  declare scene: GardenGui;
  readonly id: number;
  isActive: boolean;
  readonly shouldCreateCardBackgrounds: boolean;
  itemsOnScreen = 0;
  /** From card to card, in the design. */
  xOffset = 0;
  /** Of the first card, on the screen. */
  startingX = 0;
  private readonly shopItems: SpecialFlowerData[];

  constructor({ scene, shop, name = 'MISSING_SECTION_NAME', shopItems, ...config }: FlowerShopSectionConfig) {
    super({ scene, shop, name });
    this.id = config.id;
    this.isActive = config.isActive;
    this.shouldCreateCardBackgrounds = config.shouldCreateCardBackgrounds ?? true;
    this.shopItems = shopItems;
    this.calculateDistanceBetween(cardsInView(this.screenWidth, shopItems.length));
    const sliderConfig = { width: this.lengthOf(shopItems.length), height: scene.scale.height, isHorizontal: true };
    this.init({ scene, shop, name, sliderConfig, isScrollable: true });
  }

  get cards(): FlowerShopCard[] {
    return this.slider.list as FlowerShopCard[];
  }

  /** In the design. */
  private get screenWidth() {
    return this.scene.scale.width / unitOf(this.scene);
  }

  calculateDistanceBetween(itemsOnScreen: number) {
    this.itemsOnScreen = itemsOnScreen;
    this.xOffset = this.screenWidth / itemsOnScreen;
    this.startingX = this.scene.scale.width / itemsOnScreen / 2;
  }

  private placeOf(i: number) {
    return this.startingX + i * this.xOffset * unitOf(this.scene);
  }

  private lengthOf(cards: number) {
    return this.placeOf(cards - 1) + this.startingX;
  }

  protected override createItems() {
    const { scene, shop, shouldCreateCardBackgrounds } = this;
    const y = scene.scale.height / 2;
    const cards = this.shopItems.map(
      (item, i) => new FlowerShopCard({ scene, shop, item, shouldCreateCardBackgrounds, x: this.placeOf(i), y }),
    );
    this.slider.add(cards);
    for (const { button } of cards) this.passDrags(button);
  }

  override removeItems(attribute: string, value: unknown) {
    super.removeItems(attribute, value);
    const { removeDuration: duration, scene, slider, cards } = this;
    scene.time.delayedCall(1.01 * duration, () => {
      this.calculateDistanceBetween(cardsInView(this.screenWidth, cards.length));
      slider.config.contentLength = this.lengthOf(cards.length);
      for (const [i, card] of cards.entries())
        scene.tweens.add({ targets: card, x: this.placeOf(i), duration, ease: 'Quad.easeInOut' });
    });
  }
}
