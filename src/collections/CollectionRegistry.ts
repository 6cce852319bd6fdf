import { isPackaged } from '../content/contentPlaces';
import type { PartialSection } from './CollectionDefinitions';
import type { CollectionManager } from './CollectionManager';

/** The segments that the server tells of, here or not. */
export class CollectionRegistry {
  readonly TAG = '[Collection Registry] -';
  readonly partial_segments: { id: number; partialSections: PartialSection[]; isReleased: boolean }[] = [];

  constructor(private readonly manager: CollectionManager) {}

  /** What isn't released is announced to the player, but can't be fetched yet. */
  registerPartialSegment(id: number, partialSections: PartialSection[], isReleased = true) {
    const known = this.partial_segments.find(segment => segment.id === id);
    if (known) known.isReleased = isReleased;
    else this.partial_segments.push({ id, partialSections, isReleased });
  }

  /** Segments that the player needs soon and doesn't have. */
  getSegmentIdsForDownload(): number[] {
    const { local, data } = this.manager;
    return this.partial_segments
      .filter(({ id, isReleased }) => isReleased && !isPackaged('collection', id) && !local.exists(id))
      .filter(({ id, partialSections }) => data.getSegment(id)?.isCompleted() || partialSections.some(this.isNear))
      .map(({ id }) => id);
  }

  private readonly isNear = ({ unlocksAt = 0 }: PartialSection) =>
    unlocksAt - this.manager.getUnlockValue() <= this.manager.unlockThreshold;
}
