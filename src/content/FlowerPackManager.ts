import type { Game } from '../Game';
import type {
  FlowerData,
  FlowerPackData,
  FlowerPackRecord,
  SpecialFlowerData,
  SpecialFlowersData,
} from './ContentTypes';
import { isPackaged } from './contentPlaces';
import { isOutdated, lastReleased, newestOf, versionOf } from './versions';

type Hub = Pick<Game, 'playerData' | 'constant' | 'deviceType' | 'cache' | 'saveToServer' | 'showNewFlowersPopUp'>;
type StoredPack = { flowerPack: number; version: number };

/** Files of a flower pack; their paths begin where the packs lie. */
interface PackFiles {
  key: string;
  pack: number;
}

export interface DataFile extends PackFiles {
  path: string;
}

export interface CreatureFiles extends PackFiles {
  image: string;
  binary: string;
}

export interface SkeletonFiles extends PackFiles {
  json: string;
  atlas: string;
  texture: string;
}

const TAG = '[ Flower Pack Manager ]';
const packOf = (entry: StoredPack) => entry.flowerPack;

/** Keeps the player's place in the flower packs and knows which flowers are theirs. */
export class FlowerPackManager {
  currentPackData: FlowerPackData | undefined;
  lastFlowerPack: number | undefined;

  constructor(private game: Hub) {
    console.log(TAG, 'initializing');
  }

  private get global() {
    return this.game.playerData.getGlobal();
  }

  private get downloaded(): StoredPack[] {
    return this.game.playerData.getLocal().downloaded_flower_packs;
  }

  get currentFlower() {
    return this.global.current_flower_id;
  }

  get currentFlowerPack() {
    return this.global.current_flower_pack;
  }

  get currentFlowerGrowth() {
    return this.global.currentFlowerGrowth;
  }

  get lastFlowerPackAndFlowerCompleted() {
    return this.global.lastFlowerPackAndFlowerCompleted;
  }

  /** Whether a can of water would make the valley's flower grow. The screen tells which flower stands there, if any. */
  canWaterFlower(flower?: object): boolean {
    if (!flower || this.lastFlowerPackAndFlowerCompleted) return false;
    const { currentFlowerData: data } = this;
    return data !== undefined && data.grow < data.maxGrow;
  }

  get currentPackFlowers() {
    return this.currentPackData?.flowers.length;
  }

  get currentFlowerData(): FlowerData | undefined {
    if (!this.currentPackData) console.error(TAG, 'the current flower pack has no data');
    return this.currentPackData?.flowers.find(flower => flower.id === this.currentFlower);
  }

  private get lastPackaged() {
    return Math.max(...this.game.constant.flower_packs_in_apk);
  }

  isFlowerPackInApk(pack: number) {
    return isPackaged('flowers', pack);
  }

  isFlowerPackInDownloaded(pack: number) {
    return this.downloaded.some(entry => entry.flowerPack === pack);
  }

  isFlowerPackOnDevice(pack: number) {
    return this.isFlowerPackInApk(pack) || this.isFlowerPackInDownloaded(pack);
  }

  getFlowerPackVersion(pack: number) {
    return versionOf(this.downloaded, entry => entry.flowerPack === pack);
  }

  isFlowerPackGreaterThanLast(pack: number) {
    return this.lastFlowerPack === undefined || pack > this.lastFlowerPack;
  }

  /** There are more flowers, though they may have failed to come. */
  get isMoreOffered() {
    return !this.isFlowerPackGreaterThanLast(this.currentFlowerPack + 1);
  }

  currentFlowerPackIsLast() {
    return this.currentFlowerPack === (this.game.deviceType.isDesktop() ? this.lastPackaged : this.lastFlowerPack);
  }

  currentFlowerIsLastOfPack() {
    return this.currentPackFlowers !== undefined && this.currentFlower >= this.currentPackFlowers;
  }

  checkFlowerPackVersions(packs: readonly FlowerPackRecord[]) {
    const outdated = packs
      .filter(record => isOutdated(this.getFlowerPackVersion(record.flowerpack), record.version))
      .map(record => record.flowerpack);
    console.log(TAG, 'new flower packs version for downloading:', outdated);
    return outdated;
  }

  setCurrentFlowerGrowth(growth: number) {
    this.global.currentFlowerGrowth = Math.max(this.game.constant.valleyFlower.leastGrowth, growth);
    this.game.playerData.save();
    this.game.saveToServer();
  }

  /** Without the server's list, all that is on the device can be grown. The place reached stays valid in any case. */
  setLastFlowerPack(packs?: readonly FlowerPackRecord[] | null) {
    const released = lastReleased(packs, record => record.flowerpack);
    const known = released ?? Math.max(0, ...this.downloaded.map(packOf));
    this.lastFlowerPack = Math.max(this.lastPackaged, this.currentFlowerPack, known);
  }

  setLastFlowerPackAndFlowerCompleted(completed: boolean) {
    this.global.lastFlowerPackAndFlowerCompleted = completed;
    this.game.playerData.save();
  }

  /**
   * A player who had grown every flower goes on as soon as the next pack is on the device: the menu tells the news and
   * then takes the next flower. Until then the last one counts as picked, also when the game ends in between.
   */
  continueGrowing() {
    if (!this.lastFlowerPackAndFlowerCompleted || !this.lastFlowerPack) return;
    if (this.currentFlowerPack >= this.lastFlowerPack || !this.isFlowerPackOnDevice(this.currentFlowerPack + 1)) return;
    this.game.showNewFlowersPopUp = true;
  }

  addToDownloadedPacks(entries: StoredPack[]) {
    console.log(TAG, 'Adding', entries, 'to downloaded...');
    const merged = newestOf([...this.downloaded, ...entries], packOf);
    this.game.playerData.getLocal().downloaded_flower_packs = merged;
    console.log(TAG, 'The new downloaded list is:', merged);
    this.game.playerData.save();
  }

  /** The packs to fetch: the current one, all older ones (their flowers are owned) and, in time, the next one. */
  getPacksQueue(): number[] {
    const queue: number[] = [];
    const current = this.currentFlowerPack;
    if (!this.isFlowerPackInApk(current)) {
      if (!this.isFlowerPackInDownloaded(current)) {
        console.log(TAG, `Current pack ${current}, not in apk or downloaded. Adding to queue.`);
        queue.push(current);
      }
      for (let old = current - 1; old > this.lastPackaged; old--) {
        if (this.isFlowerPackInDownloaded(old)) continue;
        console.log(TAG, `Old pack ${old}, not in downloaded. Adding to queue.`);
        queue.push(old);
      }
    }
    const next = current + 1;
    if (
      this.currentFlowerIsLastOfPack() &&
      !this.isFlowerPackOnDevice(next) &&
      !this.isFlowerPackGreaterThanLast(next)
    ) {
      console.log(TAG, `Next pack ${next}, not in apk or downloaded. Adding to queue.`);
      queue.push(next);
    }
    return queue;
  }

  nextFlower() {
    const { global } = this;
    if (!global.current_flower_id || !global.current_flower_pack) {
      console.log(TAG, 'The next flower cannot be taken.');
      return;
    }
    if (this.currentFlowerIsLastOfPack() && this.currentFlowerPackIsLast()) {
      if (!this.lastFlowerPackAndFlowerCompleted) return this.setLastFlowerPackAndFlowerCompleted(true);
      console.log(TAG, 'Current flower pack and flower are last and cannot be increased!');
      return;
    }
    if (this.currentFlowerIsLastOfPack()) {
      global.current_flower_pack += 1;
      global.current_flower_id = 1;
      console.log(TAG, `Flower pack increased! Current pack is ${global.current_flower_pack}`);
    } else {
      global.current_flower_id += 1;
      console.log(TAG, `Flower increased! Current flower is ${global.current_flower_id}`);
    }
    global.lastFlowerPackAndFlowerCompleted = false;
    global.currentFlowerGrowth = this.firstGrowth; // written with the new place
    this.game.playerData.save();
  }

  /** Planted, a flower has its first leaves already; the first few of all come up faster. */
  private get firstGrowth() {
    const { currentFlowerPack: pack, currentFlower: id } = this;
    const { leastGrowth } = this.game.constant.valleyFlower;
    const own = this.packData(pack)?.flowers.find(flower => flower.id === id)?.grow;
    return leastGrowth + (own || (pack === 1 && id < 5 ? 45 : leastGrowth));
  }

  /** The next pack comes too when it is there, so that its first flower is known in time. */
  private packsOnDevice(): number[] {
    const packs = Array.from({ length: this.currentFlowerPack + 1 }, (_, i) => this.currentFlowerPack + 1 - i);
    return packs.filter(pack => this.isFlowerPackOnDevice(pack));
  }

  private packData(pack: number): FlowerPackData | undefined {
    return this.game.cache.json.get(`flower_pack_${pack}`) ?? undefined;
  }

  private get specialData(): SpecialFlowersData | undefined {
    return this.game.cache.json.get('special_flowers') ?? undefined;
  }

  private get specialPack() {
    return this.game.constant.specialFlowerPackId;
  }

  getJSONsForLoading(): DataFile[] {
    const files: DataFile[] = [
      { key: 'special_flowers', path: 'special_flowers/data.json', pack: this.specialPack },
      ...this.packsOnDevice().map(pack => {
        const key = `flower_pack_${pack}`;
        return { key, path: `${key}/data.json`, pack };
      }),
    ];
    console.log(TAG, "flower packs' JSONs for loading:", files);
    return files;
  }

  getAllCreaturesForLoading(): CreatureFiles[] {
    const files = (flowers: readonly (FlowerData | SpecialFlowerData)[], pack: number): CreatureFiles[] =>
      flowers.map(({ key, fullPath: { creature_image: image, creature_data: binary } }) => ({
        key: `${key}_creature`,
        image,
        binary,
        pack,
      }));
    const creatures = [
      ...files(this.specialData?.flowers ?? [], this.specialPack),
      ...this.packsOnDevice().flatMap(pack => files(this.packData(pack)?.flowers ?? [], pack)),
    ];
    console.log(TAG, "flowers' images creatures for loading:", creatures);
    return creatures;
  }

  getCurrentFlowerForLoading(): SkeletonFiles | undefined {
    const flower = this.currentFlowerData;
    if (!flower) return undefined;
    const { json, atlas, texture } = flower.fullPath;
    return { key: flower.key, pack: this.currentFlowerPack, json, atlas, texture };
  }

  getTexture(flowerId: number, packId: number): string | undefined {
    const data = packId === this.specialPack ? this.specialData : this.packData(packId);
    if (!data) {
      console.log(TAG, 'Data with provided FlowerPackId does not exist!');
      return undefined;
    }
    const flower = (data.flowers as { id: number; key: string }[]).find(({ id }) => id === flowerId);
    if (!flower) console.log(TAG, 'Data with provided FlowerId in the provided FlowerPackId does not exist!');
    return flower?.key;
  }

  /** The flowers the player has grown, pack after pack. */
  getFlowers(): FlowerData[] {
    const owned: FlowerData[] = [];
    for (let pack = 1; pack <= this.currentFlowerPack; pack++) {
      const data = this.packData(pack);
      if (!data) {
        console.error(TAG, `Flower data with number ${pack} not found`);
        continue;
      }
      const grown = data.flowers.filter(flower => pack < this.currentFlowerPack || this.isGrown(flower));
      owned.push(...grown.map(flower => Object.assign(flower, { flowerPackId: pack, unique: true })));
    }
    return owned;
  }

  private isGrown({ id }: FlowerData) {
    return id < this.currentFlower || (id === this.currentFlower && this.lastFlowerPackAndFlowerCompleted);
  }

  getSpecialFlowers(): SpecialFlowerData[] | undefined {
    const data = this.specialData;
    if (!data) console.error(TAG, 'Special flowers data not found');
    return data?.flowers.map(flower => ({ ...flower, flowerPackId: data.flowerPackId }));
  }

  getAllFlowers(): (FlowerData | SpecialFlowerData)[] {
    const level = this.global.resources.stars / this.game.constant.starsPerLevel;
    const special = this.getSpecialFlowers() ?? [];
    return [...special.filter(({ unlocksAt }) => unlocksAt <= level), ...this.getFlowers()];
  }

  destroy() {
    (this.game as Hub | undefined) = undefined;
  }
}
