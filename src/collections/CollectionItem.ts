/*
 * Ties a card's fixed definition to the player's changeable record of it, which is replaced on
 * loading and altered in place by the actions. An action changes the record first and then has the
 * manager emit the event with the card itself, so listeners read the new state. The questions
 * starting with "can" draw on the definition, the record and, for locking, on the set and the
 * player's level held by the manager.
 */
import type { CollectionItemSaveData } from '../core/save/defaultSave';
import type { CollectionItemDefinition } from './CollectionDefinitions';
import { CollectionEvent } from './CollectionEvent';
import type { CollectionManager } from './CollectionManager';
import { readItem } from './savedRecords';

/** One card, and what the player has of it. */
export class CollectionItem {
  /** What never changes of it. */
  readonly static: CollectionItemDefinition;
  readonly id: number;
  readonly key: string;
  data: CollectionItemSaveData;
  loaded = false;

  constructor(
    definition: CollectionItemDefinition,
    readonly sectionId: number,
    readonly segmentId: number,
    private readonly manager: CollectionManager,
  ) {
    this.static = definition;
    this.id = definition.id;
    this.key = `segment${segmentId}_section${sectionId}_item${this.id}`;
    this.data = readItem(this.id);
  }

  /** Without a saved record the card is as it was at first. */
  load(saved?: Partial<CollectionItemSaveData>) {
    this.loaded = true;
    this.data = readItem(this.id, saved);
  }

  /**
   * Checks nothing but the limit: being obtainable and unlocked is what canCollect tells. At a
   * limit of 2 with 2 copies held it returns without an event.
   */
  collect() {
    if (this.limitReached()) return;
    // A date already there is kept, so further copies leave the first one standing.
    this.data.dateCollected ||= this.manager.now();
    this.data.collected = true;
    this.data.amount++;
    this.manager.emit(CollectionEvent.ITEM_COLLECTED, this);
  }

  acknowledge() {
    this.data.acknowledged = true;
    this.manager.emit(CollectionEvent.ITEM_ACKNOWLEDGED, this);
  }

  collectReward() {
    this.data.rewardCollected = true;
    this.manager.emit(CollectionEvent.ITEM_REWARD_COLLECTED, this);
  }

  unlock() {
    this.data.unlocked = true;
    this.manager.emit(CollectionEvent.ITEM_UNLOCKED, this);
  }

  place(locationId: number) {
    this.data.placed = true;
    this.data.locationId = locationId;
    this.manager.emit(CollectionEvent.ITEM_PLACED, this);
  }

  sell() {
    if (this.canSell()) this.changeAmount(-1, CollectionEvent.ITEM_SOLD);
  }

  trade() {
    if (this.canTrade()) this.changeAmount(-1, CollectionEvent.ITEM_TRADED);
  }

  craft() {
    if (this.canCraft()) this.changeAmount(1, CollectionEvent.ITEM_CRAFTED);
  }

  /**
   * Leaves the collected mark alone, so a card sold down to 0 copies still counts as collected.
   */
  private changeAmount(by: number, event: string) {
    this.data.amount += by;
    this.manager.emit(event, this);
  }

  isCollected() {
    return this.data.collected;
  }

  canCollect() {
    return this.static.obtainable && !this.limitReached() && !this.isLocked();
  }

  isLocked() {
    const section = this.manager.data.getSection(this.segmentId, this.sectionId);
    return Boolean(section?.isLocked()) || this.static.unlocksAt > this.manager.getUnlockValue();
  }

  canCraft() {
    return this.static.craftable && !this.limitReached();
  }

  canSell() {
    return this.static.sellable && this.data.amount > 0;
  }

  canTrade() {
    return this.static.tradeable && this.data.amount > 0;
  }

  limitReached() {
    const { limit } = this.static;
    // A limit of 0, null or undefined turns false here, and the comparison is not reached.
    return Boolean(limit) && this.data.amount >= limit!;
  }

  getGlobalSaveData(): CollectionItemSaveData {
    // A shallow copy, so replacing a field of the result leaves the live record as it was.
    return { ...this.data };
  }
}
