import { SoundEffects } from '../../core/sound/SoundEffects';
import { PopUpBadNews } from '../../ui/popups/PopUpBadNews';
import { Glyph } from '../../ui/texts/Glyph';
import { showFloatingValue } from '../../ui/texts/showFloatingValue';
import type { GardenFlower } from '../flowers/GardenFlower';
import { hasFigure } from '../flowers/hasFigure';
import { GardenEvents } from '../GardenEvents';
import type { FlowerRecord } from '../GardenManager';
import type { GardenScene } from '../GardenScene';
import { noteAsPlanted } from '../selfPlanted';
import type { GrowPoint } from './GrowPoint';
import { PlantingRing } from './PlantingRing';
import type { PotObject } from './PotObject';
import { newScale } from './potRules';

/** One flower's way into its pot: bought, moved, or come from the valley. */
export class Planting {
  private readonly isMove: boolean;

  constructor(
    private readonly scene: GardenScene,
    private readonly pot: PotObject,
    private readonly place: GrowPoint,
    private readonly key: string,
    private readonly byHand: boolean,
  ) {
    this.isMove = scene.isRelocatingAFlower;
  }

  private get game() {
    return this.scene.game;
  }

  /** Ends with the flower, or without one when it was refused or called off. */
  async run(): Promise<GardenFlower | undefined> {
    const { scene, place, key, byHand } = this;
    const record = this.findRecord();
    if (!record || !hasFigure(scene, key) || !this.isAllowed(record)) return undefined;
    scene.emitter.emit(GardenEvents.Shop.FLOWER_PLANT_APPROVED, key);
    if (await new PlantingRing(scene, place, byHand).run()) return this.plant(record);
    scene.emitter.emit(GardenEvents.Shop.REFRESH_MENU, key);
    console.log('[POT-OBJ] ', 'flower planting canceled');
    return undefined;
  }

  private findRecord(): FlowerRecord | undefined {
    const { gardenManager } = this.scene;
    return this.byHand
      ? gardenManager.getShopFlowerByCreatureKey(this.key)
      : gardenManager.getPackFlowerByCreatureKey(this.key);
  }

  private isAllowed({ cost = 0 }: FlowerRecord): boolean {
    const { potAlreadyOccupied, notEnoughCoinsToPlant } = this.game.localization.garden;
    const coins = this.game.resourceManager.getResource('coins')!.value;
    if (this.place.isOccupied) return this.refuse(potAlreadyOccupied);
    return this.isMove || cost <= coins || this.refuse(notEnoughCoinsToPlant);
  }

  private refuse(messageText: string): false {
    const { gui: scene, activeCharacter: characterKey } = this.scene;
    new PopUpBadNews({ scene, characterKey, messageText });
    return false;
  }

  private plant(record: FlowerRecord): GardenFlower {
    const flower = this.createFlower(record);
    this.game.playerData.saveTogether(() => this.settle(flower, record));
    this.blossom(flower);
    this.scene.emitter.emit(GardenEvents.Garden.FLOWER_PLANTED, flower);
    return flower;
  }

  private createFlower({ id, flowerPackId, shop_bought, unique, category }: FlowerRecord): GardenFlower {
    const { place, key } = this;
    const now = Date.now();
    return this.pot.createExistingFlower({
      ...{ growPoint: place, key, id, flowerPackId: flowerPackId!, category },
      ...{ shop_bought: Boolean(shop_bought), unique: Boolean(unique) },
      ...newScale(place.flowerSize, this.game.constant.garden.defaultFlowerSize),
      ...{ timeFirstPlanted: now, timeLastTended: now, timeLastChecked: now },
    });
  }

  /** Whatever ends the game here, the player finds either all of this or nothing. */
  private settle(flower: GardenFlower, record: FlowerRecord) {
    const { game, scene, isMove, byHand } = this;
    const { cost = 0, reward = 0, shop_bought } = record;
    game.playerData.saveGardenFlower(flower);
    if (isMove) scene.flowerToRelocate?.unplant();
    if (byHand && reward) this.reward(flower, reward);
    if (!isMove) game.tracker.garden.incrementCoins(cost);
    if (!isMove && cost) game.resourceManager.updateResource('coins', -cost);
    if (!shop_bought) noteAsPlanted(scene.gardenData, record);
  }

  private reward(flower: GardenFlower, suns: number) {
    const { scene, game } = this;
    const { worldView, zoom } = scene.cameras.main;
    const from = { x: (flower.x - worldView.x) * zoom, y: (flower.y - worldView.y) * zoom };
    void showFloatingValue(scene, suns, Glyph.SUN, flower);
    SoundEffects.sunsCollect(scene);
    game.resourceManager.updateResource('suns', suns, { from });
  }

  private blossom(flower: GardenFlower) {
    const { scene, pot } = this;
    const { scaleX, scaleY } = flower;
    scene.tweens.add({ targets: flower.setScale(0), scaleX, scaleY, duration: 2000, ease: 'Expo.easeOut' });
    scene.add.flowerExplosion(pot.x, pot.y - 50);
    SoundEffects.flowerPlaced(scene);
  }
}
