import type { ChapterRecord, FlowerPackRecord } from '../content/ContentTypes';

/** What the server has to offer, and how new it is. */
export interface VersionsManifest {
  chapters: ChapterRecord[];
  flower_packs: FlowerPackRecord[];
  /** Takes the place of the packaged prices and rewards. */
  economy?: unknown;
}
