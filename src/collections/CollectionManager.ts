import { EventEmitter } from 'eventemitter3';
import type { CollectionLocalSaveData, CollectionSaveData } from '../core/save/defaultSave';

/** A record of the save that a service looks after. */
class Keeper<Data> {
  private data: Data | undefined;

  load(data: Data) {
    this.data = data;
  }

  isLoaded() {
    return this.data !== undefined;
  }

  getSaveData(): Data {
    return this.data!;
  }
}

/** The player's cards. There are none to find yet; it keeps what the save holds. */
export class CollectionManager extends EventEmitter {
  readonly events = { SECTION_COMPLETED: 'section_completed' } as const;
  readonly local = new Keeper<CollectionLocalSaveData>();
  private readonly global = new Keeper<CollectionSaveData>();

  loadSaved(saved: CollectionSaveData) {
    this.global.load(saved);
  }

  isLoaded() {
    return this.global.isLoaded();
  }

  getGlobalSaveData() {
    return this.global.getSaveData();
  }

  update(_globalLevel: number) {}
}
