import { getDeviceInfo } from '../../device/DeviceInfo';
import type { ResourceChange, Showing, ShownChange } from '../economy/ResourceChange';
import { isRecord } from '../isRecord';
import { settings } from '../settings';
import {
  type CollectionLocalSaveData,
  type CollectionSaveData,
  createDefaultPlayerData,
  type EconomyEvent,
  type GlobalSave,
  type LocalSave,
  type ObjectiveManagerSaveData,
  type PlayerSave,
  type SavedGarden,
  type SavedGardenFlower,
  type SavedResources,
} from './defaultSave';
import type { KeyValueStore } from './deviceStore';
import { tidyList } from './listEntries';
import { StorageItem } from './StorageItem';
import { usableValue } from './usableValue';

interface Objectives {
  getSaveData(): ObjectiveManagerSaveData;
}

/** What the save needs of the hub: the services whose state it keeps. */
export interface SaveOwner {
  dataWasDeleted: boolean;
  resourcesToCollect: ShownChange[];
  tasks: { generated: boolean; achievements: Objectives; daily: Objectives; generate(): void };
  collection: {
    isLoaded(): boolean;
    getGlobalSaveData(): CollectionSaveData;
    loadSaved(saved: CollectionSaveData): void;
    update(globalLevel: number): void;
    local: { isLoaded(): boolean; getSaveData(): CollectionLocalSaveData };
  };
  economy: {
    logger: { getLogs(): EconomyEvent[]; loadLogs(logs: EconomyEvent[]): void };
    updateResource(name: string, amount: number): void;
  };
  resourceManager: { updateResourceValues(values: SavedResources): void };
  calculateEconomy(): void;
}

/** A flower standing in the garden. */
export interface PlantedFlower {
  id: number;
  flowerPackId: number;
  growPoint: { id: number };
  scaleXToSave: number;
  scaleYToSave: number;
  health: number;
  timeFirstPlanted: number;
  timeLastTended: number;
  timeLastChecked: number;
  shop_bought?: boolean;
  unique?: boolean;
}

/**
 * The player's progress. Everybody changes the sections it hands out in place and then calls `save`;
 * the device's store only holds a copy.
 */
export class PlayerData extends StorageItem<{ data: PlayerSave }> {
  readonly TAG = '[Player Data] -';
  private isHeldBack = false;

  constructor(
    private readonly game: SaveOwner,
    storageKey: string,
    store?: KeyValueStore,
  ) {
    super(storageKey, 'player', store);
    this.init();
  }

  getGlobal(): GlobalSave {
    return this.data.global;
  }

  getLocal(): LocalSave {
    return this.data.local;
  }

  save(): void {
    console.log(this.TAG, 'Saving.');
    this.saveObjectives();
    this.saveCollection();
    this.saveEconomy();
    this.write();
  }

  /** Changes that belong together reach the store together: whoever cuts the game off finds all of them or none. */
  saveTogether(change: () => void): void {
    this.isHeldBack = true;
    try {
      change();
    } finally {
      this.isHeldBack = false;
    }
    this.save();
  }

  /** Takes over the server's progress; the services follow it before anything is saved. */
  replaceGlobal(global: unknown, save = true): void {
    if (!isRecord(global)) {
      console.error(this.TAG, 'Progress that is not a record was refused.');
      return;
    }
    this.data.global = global as unknown as GlobalSave; // what it lacks is filled in next
    this._iterateData(createDefaultPlayerData(), this.data);

    const { resourceManager, tasks, collection, economy } = this.game;
    const { resources } = this.getGlobal();
    resourceManager.updateResourceValues(resources);
    for (const [name, amount] of Object.entries(resources)) economy.updateResource(name, amount);
    tasks.generate();
    this.game.calculateEconomy();
    collection.loadSaved(this.getGlobal().collection);
    collection.update(this.getGlobal().global_level);
    economy.logger.loadLogs(this.getGlobal().economy.logs);

    if (save) this.save();
    this.saveDevice();
    console.log(this.TAG, 'Replaced global');
  }

  /** Keeps a changed amount and leaves the change for the display, whose icons fly to the counter. */
  saveResource(change: Pick<ResourceChange, 'name' | 'oldValue' | 'newValue'> & Showing): void {
    const { name, oldValue, newValue, from, delay, isShownElsewhere } = change;
    this.getGlobal().resources[name] = newValue;
    this.save();
    this.game.economy.updateResource(name, newValue);
    if (isShownElsewhere) return;
    const waiting = this.game.resourcesToCollect;
    if (!waiting.some(entry => entry.name === name)) waiting.push({ name, value: newValue - oldValue, from, delay });
  }

  saveDevice(): void {
    this.getGlobal().device = getDeviceInfo(settings.deviceIdShift);
    this.save();
  }

  saveObjectives(): void {
    const { tasks } = this.game;
    if (!tasks.generated) return;
    this.getGlobal().achievements = tasks.achievements.getSaveData();
    this.getGlobal().dailyObjectives = tasks.daily.getSaveData();
  }

  saveCollection(): void {
    const { collection } = this.game;
    if (collection.isLoaded()) this.getGlobal().collection = collection.getGlobalSaveData();
    if (collection.local.isLoaded()) this.getLocal().collection = collection.local.getSaveData();
  }

  saveEconomy(): void {
    this.getGlobal().economy.logs = this.game.economy.logger.getLogs();
  }

  saveWalkthrough(name: string | undefined, id: number | undefined, isDone: boolean): void {
    if (!name || id === undefined || id === null) return;
    const { walkthrough } = this.getGlobal();
    const known = walkthrough.find(entry => entry.id === id);
    if (known?.isDone === isDone) return;
    if (known) Object.assign(known, { name, isDone });
    else walkthrough.push({ id, name, isDone });
    this.save();
  }

  getCurrentGarden(): SavedGarden {
    const { gardens, selectedGardenId } = this.getGlobal().gardenData;
    console.log(this.TAG, 'New garden created to config!', selectedGardenId);
    return gardens.find(garden => garden.id === selectedGardenId) ?? gardens[0]!;
  }

  setCurrentGarden(id: number): void {
    this.getGlobal().gardenData.selectedGardenId = id;
  }

  saveGardenFlower(flower: PlantedFlower | undefined): SavedGardenFlower | undefined {
    if (!flower) {
      console.error(this.TAG, 'you must provide a flower to save');
      return;
    }
    const saved: SavedGardenFlower = {
      shop_bought: Boolean(flower.shop_bought),
      unique: Boolean(flower.unique),
      flower_id: flower.id,
      flowerPackId: flower.flowerPackId,
      point_id: flower.growPoint.id,
      scaleX: flower.scaleXToSave,
      scaleY: flower.scaleYToSave,
      health: flower.health,
      timeFirstPlanted: flower.timeFirstPlanted,
      timeLastTended: flower.timeLastTended,
      timeLastChecked: flower.timeLastChecked,
    };
    this.getCurrentGarden().flowers.push(saved);
    this.save();
    return saved;
  }

  deleteGardenFlower({ growPoint }: Pick<PlantedFlower, 'growPoint'>): void {
    const { flowers } = this.getCurrentGarden();
    const index = flowers.findLastIndex(flower => flower.point_id === growPoint.id);
    if (index < 0) return;
    flowers.splice(index, 1);
    console.log(this.TAG, 'successfuly deleted flower from config');
    this.save();
  }

  getGardenWalkthroughs(): GlobalSave['walkthroughPopups']['garden'] {
    return this.getGlobal().walkthroughPopups.garden;
  }

  /** Lets go of the hub. */
  destroy(): void {
    Reflect.deleteProperty(this, 'game');
  }

  /** Once the player has deleted the data, the copy in memory must not bring it back. */
  protected override write(): void {
    if (!this.game.dataWasDeleted && !this.isHeldBack) super.write();
  }

  private get data(): PlayerSave {
    return this.get('data')!;
  }

  private init(): void {
    console.log(this.TAG, 'Player data initialized');
    const defaults = createDefaultPlayerData();
    if (!isRecord(this.get('data'))) {
      console.log(this.TAG, 'No player data exists.');
      this.delete('data');
      this.set('data', defaults);
      return;
    }
    console.log(this.TAG, 'Player data already exists.');
    console.log(this.TAG, 'Checking for new values... ');
    this._iterateData(defaults, this.data);
    console.log(this.TAG, 'Finished checking for values.');
    this.write();
  }

  /**
   * Gives an older save the values that came with later versions. Lists are filled up position by position, and rid of
   * what can't belong into them.
   * A stored value that isn't what it should be is replaced.
   */
  private _iterateData(defaults: object, target: object): void {
    const stored = target as Record<string, unknown>;
    for (const [key, value] of Object.entries(defaults)) {
      if (typeof value !== 'object' || value === null) {
        const usable = usableValue(key, stored[key], value);
        if (key in stored && Object.is(stored[key], usable)) continue;
        console.log(this.TAG, `Adding new property: "${key}"`);
        stored[key] = usable;
      } else if (isSameKind(stored[key], value)) {
        const own = stored[key];
        if (Array.isArray(own) && Array.isArray(value)) this._iterateData(tidyList(key, own, value), own);
        this._iterateData(value, own);
      } else {
        console.log(this.TAG, `Adding new object: "${key}"`);
        stored[key] = value;
      }
    }
  }
}

function isSameKind(stored: unknown, value: object): stored is object {
  return typeof stored === 'object' && stored !== null && Array.isArray(stored) === Array.isArray(value);
}
