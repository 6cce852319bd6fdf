/*
 * Joins the parts of the collection: card definitions and progress, drawing, download records, the
 * server's segments and the loaded pictures. The parts that need the player's level, the clock or
 * the events get this manager and ask it. Segments must be added before loadSaved, which otherwise
 * returns without marking the collection as loaded. Loading and every new level then unlock what
 * has become open, and a collected card may complete its set.
 */
import { EventEmitter } from 'eventemitter3';
import type { CollectionSaveData } from '../core/save/defaultSave';
import { CollectionCache } from './CollectionCache';
import type { CollectionSegmentDefinition } from './CollectionDefinitions';
import { CollectionEvent } from './CollectionEvent';
import type { CollectionItem } from './CollectionItem';
import { CollectionLocalVersionManager } from './CollectionLocalVersionManager';
import { CollectionRegistry } from './CollectionRegistry';
import { ItemCollector } from './ItemCollector';
import { SegmentManager } from './SegmentManager';

interface CollectionOptions {
  duplicatesEnabled?: boolean;
  unlockValue?: number;
  unlockThreshold?: number;
  now?: () => number;
  random?: () => number;
}

/** The player's picture cards. Tells what happens to them by the names in `events`. */
export class CollectionManager extends EventEmitter {
  readonly TAG = '[Collection Manager] -';
  readonly events = CollectionEvent;
  readonly duplicatesEnabled: boolean;
  /** The player's level over all chapters, which opens sets and cards. */
  unlockValue: number;
  /** A segment is fetched this many levels before the player needs it. */
  readonly unlockThreshold: number;
  readonly now: () => number;
  readonly random: () => number;

  /**
   * These are created before the constructor's body runs, so the options are not set yet: the
   * constructors that receive the manager may keep it but not read its level or clock.
   */
  readonly registry = new CollectionRegistry(this);
  readonly data = new SegmentManager(this);
  readonly collect = new ItemCollector(this);
  readonly local = new CollectionLocalVersionManager();
  readonly cache = new CollectionCache();
  loaded = false;

  constructor(options: CollectionOptions = {}) {
    super();
    this.duplicatesEnabled = options.duplicatesEnabled ?? false;
    this.unlockValue = options.unlockValue ?? 0;
    // Only null or undefined brings the default, so a given threshold of 0 is kept.
    this.unlockThreshold = options.unlockThreshold ?? 10;
    this.now = options.now ?? Date.now;
    this.random = options.random ?? Math.random;
    // Registered during construction, so it runs ahead of listeners added later: they hear of a
    // set's last card when the set has been dealt with.
    this.on(CollectionEvent.ITEM_COLLECTED, this.onItemCollected, this);
  }

  addSegment(segment: CollectionSegmentDefinition | CollectionSegmentDefinition[] | null | undefined) {
    if (Array.isArray(segment)) this.data.addMultipleSegments(segment);
    else this.data.addSegment(segment);
  }

  /** Until there are cards here, the saved progress is left alone. */
  loadSaved(saved?: CollectionSaveData) {
    if (!this.data.segments.length) return;
    this.data.load(saved?.segments);
    // Comes after the saved records are in place, so that what was unlocked earlier isn't
    // announced again.
    this.unlockNewItems();
    this.loaded = true;
  }

  isLoaded() {
    return this.loaded;
  }

  getGlobalSaveData(): CollectionSaveData {
    return { segments: this.data.getGlobalSaveData() };
  }

  /** The player has reached this level. */
  update(unlockValue: number) {
    // Must be stored first, because the locks of cards are checked against this value.
    this.unlockValue = unlockValue;
    this.unlockNewItems();
  }

  getUnlockValue() {
    return this.unlockValue;
  }

  /**
   * The mark in the record makes the event come once per set or card, however often this runs. A
   * lower level later doesn't take the mark back.
   */
  unlockNewItems() {
    for (const one of [...this.data.getAllSections(), ...this.data.getAllItems()])
      if (!one.data.unlocked && !one.isLocked()) one.unlock();
  }

  onItemCollected({ segmentId, sectionId }: CollectionItem) {
    const section = this.data.getSection(segmentId, sectionId);
    // The card's record is already updated when this runs, so the check counts the new card.
    if (section?.canComplete()) section.complete();
  }
}
