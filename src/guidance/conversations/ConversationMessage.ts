import type { Localization } from '../../core/Localization';
import {
  ConversationAnimation,
  ConversationCharacterId,
  type ConversationFile,
  type ConversationLine,
  ConversationPosition,
  characterNames,
} from './ConversationFile';

export interface MessageCharacter {
  id: ConversationCharacterId;
  position: ConversationPosition;
  animation: ConversationAnimation;
  speaker: boolean;
}

/** One line, with everybody who stands there while it is said. */
export interface ConversationMessage {
  characters: MessageCharacter[];
  /** Who speaks, as the player reads it. */
  name: string;
  text: string;
}

export type Language = Pick<Localization, 'fullLocale' | 'playerLanguage'>;

const known = {
  id: Object.values<unknown>(ConversationCharacterId),
  position: Object.values<unknown>(ConversationPosition),
  animation: Object.values<unknown>(ConversationAnimation),
};

/** A conversation line by line, in the player's language. Throws when somebody or something in it is unknown. */
export function toMessages({ characters: cast, conversations }: ConversationFile, language: Language) {
  return conversations.flatMap(({ characters: places, text: lines }) =>
    lines.map((line): ConversationMessage => {
      const present = cast.map(({ id }) => places.find(place => place.id === id) ?? refuse(`no place for ${id}`));
      const characters = present.map(place => ({ ...place, speaker: place.id === line.character }));
      for (const character of characters) check(character);
      return { characters, name: characterNames[line.character] ?? '', text: inLanguage(line, language) };
    }),
  );
}

function inLanguage({ text, translations = {} }: ConversationLine, { fullLocale, playerLanguage }: Language) {
  return translations[fullLocale] ?? translations[playerLanguage] ?? text;
}

function check({ id, position, animation }: MessageCharacter) {
  if (!known.id.includes(id)) refuse(`Invalid character with id: ${id}`);
  if (!known.animation.includes(animation)) refuse(`Invalid character ${id} animation: ${animation}`);
  if (!known.position.includes(position)) refuse(`Invalid character ${id} position: ${position}`);
}

function refuse(reason: string): never {
  throw new Error(`Invalid Conversation Message: ${reason}`);
}
