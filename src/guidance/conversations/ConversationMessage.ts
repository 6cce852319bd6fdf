import { bindSigns } from '../../core/bindSigns';
import type { Localization } from '../../core/Localization';
import {
  type ConversationCharacterId,
  type ConversationFile,
  type ConversationLine,
  characterNames,
} from './ConversationFile';

type ConversationCharacter = ConversationFile['characters'][number];
type CharacterPlacement = ConversationFile['conversations'][number]['characters'][number];

export interface MessageCharacter extends ConversationCharacter, CharacterPlacement {
  speaker: boolean;
}

export type Language = Pick<Localization, 'fullLocale' | 'playerLanguage'>;

/** One line, with everybody who stands there while it is said. */
export class ConversationMessage {
  private readonly characters: MessageCharacter[];

  constructor(
    cast: readonly ConversationCharacter[],
    places: readonly CharacterPlacement[],
    private readonly line: ConversationLine,
    private readonly language?: Language,
  ) {
    this.characters = cast.map(({ id, name }) => {
      const place = places.find(place => place.id === id);
      if (!place) throw new Error(`There is no place for character ${id}.`);
      return { ...place, name, speaker: id === line.character };
    });
  }

  getCharacters(): MessageCharacter[] {
    return this.characters;
  }

  /** Who speaks, as the player reads it. */
  getName(): string {
    return findCharacterNameById(this.line.character);
  }

  /** In the player's language, if the line is there in it. */
  getText(): string {
    const { text, translations = {} } = this.line;
    const { fullLocale = '', playerLanguage = '' } = this.language ?? {};
    return bindSigns(translations[fullLocale] ?? translations[playerLanguage] ?? text);
  }
}

/** As players read it; a stranger has none. */
export const findCharacterNameById = (id: ConversationCharacterId): string => characterNames[id] ?? '';
