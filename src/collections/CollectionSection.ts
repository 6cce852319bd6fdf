import type { CollectionItemSaveData, CollectionSectionSaveData } from '../core/save/defaultSave';
import type { CollectionItemDefinition, CollectionSectionDefinition } from './CollectionDefinitions';
import { CollectionEvent } from './CollectionEvent';
import { CollectionItem } from './CollectionItem';
import type { CollectionManager } from './CollectionManager';
import { readSection, sortOut } from './savedRecords';

/** A set of cards. */
export class CollectionSection {
  readonly items: CollectionItem[] = [];
  /** What never changes of it. */
  readonly static: CollectionSectionDefinition;
  readonly id: number;
  readonly key: string;
  data: CollectionSectionSaveData;
  loaded = false;
  /** Saved cards that this version of the set doesn't have; they go back into the save. */
  private strangers: CollectionItemSaveData[] = [];

  constructor(
    definition: CollectionSectionDefinition,
    readonly segmentId: number,
    private readonly manager: CollectionManager,
  ) {
    this.static = definition;
    this.id = definition.id;
    this.key = `segment${segmentId}_section${this.id}`;
    this.data = readSection(this.id);
    this.createItems(definition.items);
  }

  createItems(items: CollectionItemDefinition[]) {
    this.items.push(...items.map(item => new CollectionItem(item, this.id, this.segmentId, this.manager)));
  }

  /** Whatever has no saved record is as it was at first. */
  load(saved?: Partial<CollectionSectionSaveData>) {
    this.loaded = true;
    this.data = readSection(this.id, saved);
    const { records, strangers } = sortOut(saved?.items, id => this.items.some(item => item.id === id));
    for (const { id } of strangers) console.warn(`Item with id "${id}" not found in section with id "${this.id}".`);
    this.strangers = strangers;
    for (const item of this.items) item.load(records.find(({ id }) => id === item.id));
  }

  complete() {
    this.data.dateCompleted = this.manager.now();
    this.data.completed = true;
    this.manager.emit(CollectionEvent.SECTION_COMPLETED, this);
  }

  collectReward() {
    this.data.rewardCollected = true;
    this.manager.emit(CollectionEvent.SECTION_REWARD_COLLECTED, this);
  }

  /** The player has seen the set, and with it every card in it. */
  acknowledge() {
    this.data.acknowledged = true;
    for (const item of this.newItems) item.acknowledge();
    this.manager.emit(CollectionEvent.SECTION_ACKNOWLEDGED, this);
  }

  private get newItems() {
    return this.items.filter(({ data }) => data.collected && !data.acknowledged);
  }

  unlock() {
    this.data.unlocked = true;
    this.manager.emit(CollectionEvent.SECTION_UNLOCKED, this);
  }

  getProgress() {
    return { target: this.items.length, current: this.items.filter(item => item.isCollected()).length };
  }

  canComplete() {
    return this.items.every(item => item.isCollected());
  }

  isCompleted() {
    return this.data.completed;
  }

  isAcknowledged() {
    return this.data.acknowledged && !this.newItems.length;
  }

  isLocked() {
    return this.static.unlocksAt > this.manager.getUnlockValue();
  }

  getGlobalSaveData(): CollectionSectionSaveData {
    this.data.items = [...this.items.map(item => item.getGlobalSaveData()), ...this.strangers];
    return { ...this.data };
  }
}
