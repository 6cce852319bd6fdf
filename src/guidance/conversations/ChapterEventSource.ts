import type { ChapterConfig } from '../../content/ContentTypes';
import type { ConversationFile } from './ConversationFile';

/** What a chapter's conversations need of the hub. */
interface ChapterSource {
  cache: { json: { get(key: string): unknown } };
  chapterManager: { currentChapterData?: ChapterConfig };
}

type ChapterEvents = NonNullable<ChapterConfig['events']>;

/** The great moments of a chapter, and of what people say there all that is on the device. */
export class ChapterEventSource {
  private readonly events?: ChapterEvents;
  private readonly files: ConversationFile[];

  constructor({ cache, chapterManager }: ChapterSource, chapter: number) {
    this.events = chapterManager.currentChapterData?.events;
    this.files = this.getTriggerEvents()
      .flatMap(({ actions }) => actions)
      .map(({ id }) => cache.json.get(`chapter${chapter}_conversation${id}`) as ConversationFile)
      .filter(Boolean);
  }

  hasTriggerEvents(): boolean {
    return this.events !== undefined;
  }

  getTriggerEvents(): ChapterEvents {
    return this.events ?? [];
  }

  hasConversationConfigurations(): boolean {
    return this.files.length > 0;
  }

  getConversationConfigurations(): ConversationFile[] {
    return this.files;
  }
}
