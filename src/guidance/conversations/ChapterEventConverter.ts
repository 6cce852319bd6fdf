import type { ChapterEvent } from '../../content/ContentTypes';
import type { ConversationFile, TriggerName } from './ConversationFile';
import { ConversationMessage, type Language } from './ConversationMessage';

const TAG = '[ChapterEventConverter]';

/** Makes of a chapter's events what is said at each of its moments, line by line. */
export class ChapterEventConverter {
  constructor(
    private readonly events: readonly ChapterEvent[],
    private readonly files: readonly ConversationFile[],
    private readonly language?: Language,
  ) {}

  /** Level and item count only when they are given. Nothing when the chapter has no such moment. */
  getQueue(name: TriggerName, level?: unknown, item?: unknown): ConversationMessage[] | null {
    const events = this.events.filter(
      ({ trigger }) =>
        trigger.name === name &&
        (level === undefined || trigger.level === level) &&
        (item === undefined || trigger.item === item),
    );
    return events.length ? this.convertToConversationMessages(events) : null;
  }

  convertToConversationMessages(events: readonly ChapterEvent[]): ConversationMessage[] {
    return events
      .flatMap(({ actions }) => actions)
      .flatMap(({ id }) => this.files.find(file => file.id === id) ?? [])
      .flatMap(file => this.read(file));
  }

  /** One that is broken costs only itself. */
  private read(file: ConversationFile): ConversationMessage[] {
    try {
      return file.conversations.flatMap(({ characters, text }) =>
        text.map(line => new ConversationMessage(file.characters, characters, line, this.language)),
      );
    } catch (error) {
      console.error(TAG, `conversation ${file.id} is left out:`, error);
      return [];
    }
  }
}
