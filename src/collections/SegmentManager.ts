import type { CollectionSegmentDefinition } from './CollectionDefinitions';
import type { CollectionManager } from './CollectionManager';
import { CollectionSegment, type SavedSegment } from './CollectionSegment';
import { sortOut } from './savedRecords';

/** Every card that is on this device, by segment and set. */
export class SegmentManager {
  private readonly TAG = '[Segment Manager] -';
  readonly segments: CollectionSegment[] = [];
  /** Progress in segments that are not here, or not yet; it goes back into the save. */
  private absent: SavedSegment[] = [];

  constructor(private readonly manager: CollectionManager) {}

  addMultipleSegments(definitions: CollectionSegmentDefinition[]) {
    for (const definition of definitions) this.addSegment(definition);
  }

  /** What can't be read costs only itself: it may have been downloaded. */
  addSegment(definition: CollectionSegmentDefinition | null | undefined) {
    if (!definition) {
      console.warn(this.TAG, 'A segment without data was left out.');
      return;
    }
    if (this.getSegment(definition.id)) return;
    try {
      this.take(new CollectionSegment(structuredClone(definition), this.manager));
    } catch (error) {
      console.error(this.TAG, 'A segment with broken data was left out:', definition.id, error);
    }
  }

  private take(segment: CollectionSegment) {
    this.segments.push(segment);
    const saved = this.absent.find(({ id }) => id === segment.id);
    if (!saved) return;
    segment.loadSections(saved.sections);
    this.absent = this.absent.filter(entry => entry !== saved);
  }

  /** Takes over a whole save: nothing of the progress before it is left. */
  load(saved: SavedSegment[] | undefined) {
    const { records } = sortOut(saved, () => true);
    this.absent = [];
    for (const segment of this.segments) segment.loadSections([]);
    for (const record of records) this.loadSegment(record);
  }

  loadSegment(saved: SavedSegment) {
    const segment = this.getSegment(saved.id);
    if (segment) return segment.loadSections(saved.sections);
    console.warn(this.TAG, `Segment with id "${saved.id}" not found in added segments.`);
    console.warn(this.TAG, 'Make sure to add the segment first with the "add" function.');
    this.absent = [...this.absent.filter(({ id }) => id !== saved.id), saved];
  }

  getGlobalSaveData(): SavedSegment[] {
    return [...this.segments.map(segment => segment.getGlobalSaveData()), ...this.absent];
  }

  getSegment(segmentId: number) {
    return this.segments.find(({ id }) => id === segmentId);
  }

  getSection(segmentId: number, sectionId: number) {
    return this.getAllSectionsInSegment(segmentId)?.find(({ id }) => id === sectionId);
  }

  getItem(segmentId: number, sectionId: number, itemId: number) {
    return this.getAllItemsInSection(segmentId, sectionId).find(({ id }) => id === itemId);
  }

  getAllItemsInSegment(segmentId: number) {
    return this.getAllSectionsInSegment(segmentId)?.flatMap(({ items }) => items) ?? [];
  }

  getAllItemsInSection(segmentId: number, sectionId: number) {
    return this.getSection(segmentId, sectionId)?.items ?? [];
  }

  getAllSegments() {
    return this.segments;
  }

  getAllSections() {
    return this.segments.flatMap(({ sections }) => sections);
  }

  getAllSectionsInSegment(segmentId: number) {
    return this.getSegment(segmentId)?.sections;
  }

  getAllItems() {
    return this.getAllSections().flatMap(({ items }) => items);
  }

  /** Segments that the server tells of and that are not here. */
  getPartialSegments() {
    return this.manager.registry.partial_segments.filter(({ id }) => !this.getSegment(id));
  }

  getPartialSections() {
    return this.getPartialSegments().flatMap(({ partialSections }) => partialSections);
  }
}
