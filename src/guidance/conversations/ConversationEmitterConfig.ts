import type Phaser from 'phaser';
import { ConversationAnimation, ConversationCharacterId, ConversationPosition } from './ConversationFile';
import type { ConversationMessage } from './ConversationMessage';

/** What is to be said, on which screen, and who may take part. */
export class ConversationEmitterConfig {
  readonly validAnimations = ConversationAnimation;
  readonly validPositions = ConversationPosition;
  readonly validCharacters = ConversationCharacterId;

  constructor(
    readonly scene: Phaser.Scene,
    readonly conversationMessages: readonly ConversationMessage[],
  ) {}
}
