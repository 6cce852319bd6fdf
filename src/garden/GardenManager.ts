import type { FlowerData, GardenConfig, GardenRegion, SpecialFlowerData } from '../content/ContentTypes';
import type { AvailableFlower, SavedGardenFlower } from '../core/save/defaultSave';
import type { Game } from '../Game';

/** A flower of the valley or of the shop. Only the shop's cost anything and pay suns. */
export type FlowerRecord = (FlowerData | SpecialFlowerData) &
  Partial<Pick<SpecialFlowerData, 'cost' | 'reward' | 'category' | 'shop_bought'>> & {
    initialQuantity?: number;
    availableQuantity?: number;
  };

type FlowerName = Pick<FlowerRecord, 'id' | 'flowerPackId'>;
type Id = number | string | undefined;
type Hub = Pick<Game, 'playerData' | 'cache' | 'flowerPackManager'>;

const TAG = '[GAR-MNG]- ';

/** A number and the same number written as text are the same. */
const isSame = (one: unknown, other: unknown) => String(one) === String(other);
const isSameFlower = (one: FlowerName, other: FlowerName) =>
  isSame(one.id, other.id) && isSame(one.flowerPackId, other.flowerPackId);

/** The player's gardens, their looks, and the flowers that can stand in them, always as the save has them now. */
export class GardenManager {
  private scene?: { game: Hub };

  constructor(scene: { game: Hub }) {
    this.scene = scene;
  }

  destroy() {
    this.scene = undefined;
  }

  private get game() {
    return this.scene!.game;
  }

  // ---- the player's gardens ----

  getGardenData() {
    return this.game.playerData.getGlobal().gardenData;
  }

  getSelectedGardenId() {
    return this.getGardenData().selectedGardenId;
  }

  /** Somebody else saves it. */
  setGardenId(id: number) {
    this.getGardenData().selectedGardenId = id;
  }

  getSelectedGarden() {
    const { gardens, selectedGardenId } = this.getGardenData();
    return gardens.find(({ id }) => isSame(id, selectedGardenId)) ?? gardens[0]!;
  }

  getSavedFlowers() {
    return this.getSelectedGarden().flowers;
  }

  getLastGarden() {
    return this.getGardenData().gardens.at(-1)!;
  }

  getSavedFlowerByFlowerObject(flower?: { growPoint?: { id: number } }): SavedGardenFlower | undefined {
    if (flower) return this.getSavedFlowers().find(({ point_id }) => isSame(point_id, flower.growPoint?.id));
    console.warn(TAG, 'You must pass a garden flower object to get this kind of data');
    return undefined;
  }

  // ---- how gardens look ----

  getAdditionalConfig(): GardenConfig[] {
    return this.game.cache.json.get('gardenSceneConfig') ?? [];
  }

  getAdditionalConfigForSelectedGarden(): GardenConfig {
    const { background_id } = this.getSelectedGarden();
    const looks = this.getAdditionalConfig();
    return looks.find(({ id }) => isSame(id, background_id)) ?? looks[0]!;
  }

  getAdditionalConfigForParticularGardenConfig(backgroundId: Id) {
    return this.getAdditionalConfig().find(({ key }) => key === `garden${backgroundId}`);
  }

  isFlipped() {
    return this.getAdditionalConfigForSelectedGarden().flip;
  }

  getTint() {
    return this.getAdditionalConfigForSelectedGarden().tint;
  }

  getUnlockedGardensConfigs() {
    const { global_level } = this.game.playerData.getGlobal();
    return this.getAdditionalConfig().filter(({ unlocks_on_level }) => unlocks_on_level <= global_level);
  }

  getNumberOfUnlockedGardens() {
    return this.getUnlockedGardensConfigs().length;
  }

  /** Mirrors marked places in a picture of this width. */
  flipObjects(regions: Record<string, GardenRegion> | GardenRegion[], width: number) {
    for (const region of Object.values(regions)) region.x = width - region.x;
  }

  // ---- room for more ----

  getNumberOfAvailableGrowPoints() {
    return this.getAdditionalConfigForSelectedGarden().flower_count - this.getSavedFlowers().length;
  }

  checkIfAllGardensAreFull() {
    const { gardens } = this.getGardenData();
    const roomOf = (look: number) => this.getAdditionalConfigForParticularGardenConfig(look)?.flower_count ?? 0;
    const planted = gardens.reduce((sum, { flowers }) => sum + flowers.length, 0);
    const capacity = gardens.reduce((sum, { background_id }) => sum + roomOf(background_id), 0);
    const isFull = planted >= capacity;
    console.log(TAG, `TOTAL FLOWERS: ${planted}, TOTAL CAPACITY: ${capacity}`);
    console.log(TAG, `all gardens are full: ${isFull}`);
    return isFull;
  }

  // ---- flowers ----

  /** The valley's that the player has grown, then all of the shop's. */
  getPackFlowers(): FlowerRecord[] {
    return [...this.game.flowerPackManager.getFlowers(), ...this.getShopItems()];
  }

  private getShopItems(): SpecialFlowerData[] {
    return this.game.flowerPackManager.getSpecialFlowers() ?? [];
  }

  getShopFlowerByCreatureKey(key?: string): SpecialFlowerData | undefined {
    const items = this.getShopItems();
    if (!key || !items.length) {
      console.warn(TAG, `no creature or flowershop items ${key},`, items);
      return undefined;
    }
    const found = items.find(({ keys }) => keys.creature === key);
    if (!found) console.warn(TAG, `no element found with the creature: ${key}`);
    return found;
  }

  getPackFlowerByCreatureKey(key?: string): FlowerRecord | undefined {
    const flowers = this.getPackFlowers();
    if (!key || !flowers.length) {
      console.warn(TAG, `no creatureKey or packFlowers items ${key},`, flowers);
      return undefined;
    }
    const found = flowers.find(({ keys }) => keys.creature === key);
    if (!found) console.warn(TAG, `no flower found with the creatureKey: ${key}`);
    return found;
  }

  getPackFlowerByIdAndPackId(id: Id, flowerPackId: Id): FlowerRecord | undefined {
    const flowers = this.getPackFlowers();
    const isNamed = id !== undefined && id !== null && flowerPackId !== undefined && flowerPackId !== null;
    if (!isNamed || !flowers.length) {
      console.warn(TAG, `no ids or packFlowers items id:${id}, flowerPackId: ${flowerPackId},`, flowers);
      return undefined;
    }
    const found = flowers.find(flower => isSame(flower.id, id) && isSame(flower.flowerPackId, flowerPackId));
    if (!found) console.warn(TAG, `no flower found with the id: ${id}, flowerPackId:${flowerPackId}`);
    return found;
  }

  getPackFlowerCreatureKeyByIdAndPackId(id: Id, flowerPackId: Id) {
    return this.getPackFlowerByIdAndPackId(id, flowerPackId)?.keys.creature;
  }

  // ---- how many of each there are to plant ----

  /** Each flower gets its entry at the first visit after it can be had. */
  setInitialAvailableFlowers() {
    const { availableFlowers } = this.getGardenData();
    for (const flower of this.getPackFlowers()) {
      if (availableFlowers.some(entry => isSameFlower(entry, flower))) continue;
      const { id, flowerPackId, initialQuantity } = flower;
      availableFlowers.push({ id, flowerPackId: flowerPackId!, availableQuantity: initialQuantity || 1 });
    }
  }

  getAvailableFlowersToPlant(): FlowerRecord[] {
    const flowers = this.getPackFlowers();
    return this.getGardenData().availableFlowers.flatMap(entry => {
      const flower = flowers.find(candidate => isSameFlower(candidate, entry));
      if (!flower) this.warnOfMissing(entry);
      return flower ? [{ ...flower, availableQuantity: entry.availableQuantity }] : [];
    });
  }

  deductFlowerQuantity(flower?: FlowerName, count = 1) {
    const entry = this.entryOf(flower);
    if (!entry) return;
    if (entry.availableQuantity <= 0) {
      entry.availableQuantity = 0;
      console.log(TAG, `no more quantity for flower id:${entry.id}, quantity now: 0`);
      return;
    }
    entry.availableQuantity -= count;
    const { id, availableQuantity } = entry;
    console.log(TAG, `flower quantity quantity has been deducted for id:${id}, quantity now: ${availableQuantity}`);
  }

  incrementFlowerQuantity(flower?: FlowerName, count = 1) {
    const entry = this.entryOf(flower);
    if (entry) entry.availableQuantity += count;
  }

  private entryOf(flower?: FlowerName): AvailableFlower | undefined {
    if (!flower) throw new Error('You must pass a flower object to deduct valuse');
    const found = this.getGardenData().availableFlowers.find(entry => isSameFlower(entry, flower));
    if (!found) this.warnOfMissing(flower);
    return found;
  }

  private warnOfMissing({ id }: FlowerName) {
    console.warn(TAG, 'Flower was not found, but should have been', id);
  }
}
