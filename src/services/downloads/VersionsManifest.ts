import type { PartialSection } from '../../collections/CollectionDefinitions';
import type { ChapterRecord, FlowerPackRecord } from '../../content/ContentTypes';
import { isRecord } from '../../core/isRecord';

export interface SegmentRecord {
  segment: number;
  version: number;
  sections: PartialSection[];
  is_live?: ChapterRecord['is_live'];
  allow_testing?: ChapterRecord['allow_testing'];
}

/** What the server has to offer, and how new it is. */
export interface VersionsManifest {
  chapters: ChapterRecord[];
  flower_packs: FlowerPackRecord[];
  collection: SegmentRecord[];
  /** Takes the place of the packaged prices and rewards. */
  economy?: unknown;
}

/** Takes from a server's answer what can be used; a missing list is an empty one. */
export function readManifest(answer: unknown): VersionsManifest {
  const data = isRecord(answer) ? answer : {};
  const read = <Entry>(name: string, ...numbers: (keyof Entry)[]) => {
    const list: unknown[] = Array.isArray(data[name]) ? data[name] : [];
    const isUsable = (entry: unknown) =>
      isRecord(entry) && numbers.every(number => Number.isInteger(entry[number as string]));
    return list.filter(isUsable) as Entry[];
  };
  return {
    chapters: read<ChapterRecord>('chapters', 'chapter', 'version', 'number_of_levels'),
    flower_packs: read<FlowerPackRecord>('flower_packs', 'flowerpack', 'version'),
    collection: read<SegmentRecord>('collection', 'segment', 'version').filter(
      ({ sections }) => Array.isArray(sections) && sections.every(isRecord),
    ),
    economy: data.economy,
  };
}
