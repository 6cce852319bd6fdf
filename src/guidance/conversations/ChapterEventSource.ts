import type { ChapterConfig } from '../../content/ContentTypes';
import type { ConversationFile, TriggerName } from './ConversationFile';
import { type ConversationMessage, type Language, toMessages } from './ConversationMessage';

/** What a chapter's conversations need of the hub. */
interface ChapterSource {
  cache: { json: { get(key: string): unknown } };
  chapterManager: { currentChapterData?: ChapterConfig };
  localization: Language;
}

const TAG = '[ChapterEventSource]';

/** Finds what people say at the chapter's great moments. */
export class ChapterEventSource {
  constructor(
    private readonly game: ChapterSource,
    private readonly chapter: number,
  ) {}

  /** All lines of that moment. A file that is missing or broken costs only its own. */
  getQueue(trigger: TriggerName): ConversationMessage[] {
    const events = this.game.chapterManager.currentChapterData?.events ?? [];
    const actions = events.filter(event => event.trigger.name === trigger).flatMap(event => event.actions);
    return actions.flatMap(({ id }) => this.read(id));
  }

  private read(id: number): ConversationMessage[] {
    const file = this.game.cache.json.get(`chapter${this.chapter}_conversation${id}`);
    if (!file) return [];
    try {
      return toMessages(file as ConversationFile, this.game.localization);
    } catch (error) {
      console.error(TAG, `conversation ${id} of chapter ${this.chapter} is left out:`, error);
      return [];
    }
  }
}
