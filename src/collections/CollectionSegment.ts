import type { CollectionSaveData, CollectionSectionSaveData } from '../core/save/defaultSave';
import type { CollectionSectionDefinition, CollectionSegmentDefinition } from './CollectionDefinitions';
import type { CollectionManager } from './CollectionManager';
import { CollectionSection } from './CollectionSection';
import { sortOut } from './savedRecords';

export type SavedSegment = CollectionSaveData['segments'][number];

/** Sets of cards that came together, with the game or by download. */
export class CollectionSegment {
  readonly sections: CollectionSection[] = [];
  readonly id: number;
  readonly key: string;
  readonly amount: number;
  readonly name: string;
  loaded = false;
  /** Saved sets that this version of the segment doesn't have; they go back into the save. */
  private strangers: CollectionSectionSaveData[] = [];

  constructor(
    { id, amount, name, sections }: CollectionSegmentDefinition,
    private readonly manager: CollectionManager,
  ) {
    this.id = id;
    this.key = `segment${id}`;
    this.amount = amount;
    this.name = name;
    this.createSections(sections);
  }

  createSections(sections: CollectionSectionDefinition[]) {
    this.sections.push(...sections.map(section => new CollectionSection(section, this.id, this.manager)));
  }

  isCompleted() {
    return this.sections.every(section => section.isCompleted());
  }

  getProgress() {
    return { target: this.sections.length, current: this.sections.filter(section => section.isCompleted()).length };
  }

  /** Whatever has no saved record is as it was at first. */
  loadSections(saved: CollectionSectionSaveData[]) {
    this.loaded = true;
    const { records, strangers } = sortOut(saved, id => this.sections.some(section => section.id === id));
    for (const { id } of strangers) console.warn(`Section with id "${id}" not found in segment with id "${this.id}".`);
    this.strangers = strangers;
    for (const section of this.sections) section.load(records.find(({ id }) => id === section.id));
  }

  getGlobalSaveData(): SavedSegment {
    const sections = this.sections.map(section => section.getGlobalSaveData());
    return { id: this.id, sections: [...sections, ...this.strangers] };
  }
}
