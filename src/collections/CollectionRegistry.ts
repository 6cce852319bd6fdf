import { GameConstants } from '../core/GameConstants';
import type { PartialSection } from './CollectionDefinitions';
import type { CollectionManager } from './CollectionManager';

/** The segments that the server tells of, here or not. */
export class CollectionRegistry {
  readonly TAG = '[Collection Registry] -';
  readonly partial_segments: { id: number; partialSections: PartialSection[] }[] = [];

  constructor(private readonly manager: CollectionManager) {}

  registerPartialSegment(id: number, partialSections: PartialSection[]) {
    if (!this.partial_segments.some(segment => segment.id === id)) this.partial_segments.push({ id, partialSections });
  }

  /** Segments that the player needs soon and doesn't have. */
  getSegmentIdsForDownload(): number[] {
    const { local, data } = this.manager;
    return this.partial_segments
      .filter(({ id }) => !GameConstants.collection_segments_in_apk.includes(id) && !local.exists(id))
      .filter(({ id, partialSections }) => data.getSegment(id)?.isCompleted() || partialSections.some(this.isNear))
      .map(({ id }) => id);
  }

  private readonly isNear = ({ unlocksAt = 0 }: PartialSection) =>
    unlocksAt - this.manager.getUnlockValue() <= this.manager.unlockThreshold;
}
