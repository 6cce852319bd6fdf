import Phaser from 'phaser';
import type { SpecialFlowerData } from '../../content/ContentTypes';
import { PopUpMessage } from '../../ui/popups/PopUpMessage';
import { type GardenEmitter, GardenEvents } from '../GardenEvents';
import type { GardenGui } from '../GardenGui';

interface FlowerShopConfig {
  gui: GardenGui;
  scene: GardenGui;
  emitter: GardenEmitter;
  close: { texture: string; callback: () => void };
}

/** Where flowers are bought. As long as it has no shelves, it hands over one that the player can pay. */
export class FlowerShop extends Phaser.GameObjects.Container {
  constructor({ scene, emitter }: FlowerShopConfig) {
    super(scene);
    const { game } = scene;
    const { coins, stars } = game.playerData.getGlobal().resources;
    const isForSale = ({ cost, unlocksAt }: SpecialFlowerData) => cost <= coins && 3 * unlocksAt <= stars;
    const flowers = (game.flowerPackManager.getSpecialFlowers() ?? []).filter(isForSale);
    game.playerData.getGardenWalkthroughs().flowerShopTooltipShown = true;
    void this.close();
    if (flowers.length) emitter.emit(GardenEvents.Shop.FLOWER_PICKED, Phaser.Math.RND.pick(flowers).keys.creature);
    else new PopUpMessage({ scene, messageText: game.localization.garden.notEnoughCoinsForFlower });
  }

  async close() {
    this.destroy();
  }
}
