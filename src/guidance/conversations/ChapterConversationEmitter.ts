import { EventEmitter } from 'eventemitter3';
import { ConversationDialogLayer } from './ConversationDialogLayer';
import type { ConversationEmitterConfig } from './ConversationEmitterConfig';
import type { ConversationMessage } from './ConversationMessage';

/** "next" comes with each line, "finish" when the screen is free again. */
const Events = { START: 'start', NEXT: 'next', CALL_NEXT: 'callnext', END: 'end', FINISH: 'finish' } as const;

/** Holds a conversation, and tells how it goes. It stays silent when its screen closes before the end. */
export class ChapterConversationEmitter extends EventEmitter {
  static readonly Events = Events;

  constructor(private readonly config: ConversationEmitterConfig) {
    super();
  }

  /** Whatever is wrong with the conversation, it comes to an end. */
  async start() {
    const { scene, conversationMessages } = this.config;
    const layer = new ConversationDialogLayer(scene);
    this.emit(Events.START);
    try {
      for (const message of conversationMessages) this.check(message);
      await layer.open();
      for (const message of conversationMessages) {
        this.emit(Events.NEXT, message);
        await layer.say(message);
        this.emit(Events.CALL_NEXT);
      }
      this.emit(Events.END);
      await layer.close();
    } catch (error) {
      console.error('[Conversation] -', error);
      layer.destroy();
      await Promise.resolve(); // whoever has just started it listens only now
    }
    this.emit(Events.FINISH);
  }

  /** Nobody speaks when there is a stranger among them. */
  private check(message: ConversationMessage) {
    const { validCharacters, validAnimations, validPositions } = this.config;
    const isOneOf = (valid: object, value: unknown) => Object.values(valid).includes(value);
    for (const { id, animation, position } of message.getCharacters()) {
      if (!isOneOf(validCharacters, id)) refuse(`Invalid character with id: ${id}`);
      if (!isOneOf(validAnimations, animation)) refuse(`Invalid character ${id} animation: ${animation}`);
      if (!isOneOf(validPositions, position)) refuse(`Invalid character ${id} position: ${position}`);
    }
  }
}

function refuse(reason: string): never {
  throw new Error(`Invalid Conversation Message: ${reason}`);
}
