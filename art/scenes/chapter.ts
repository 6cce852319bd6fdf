import { mkdirSync, writeFileSync } from 'node:fs';
import {
  ConversationCharacterId,
  type ConversationFile,
  characterNames,
} from '../../src/guidance/conversations/ConversationFile';
import { chapters, type Level } from './chapters';
import { laterChapters } from './later/chapters';
import { searchOf } from './places';
import type { Speech } from './speeches';

/** A chapter's configuration and conversations to be written, and their folder below `assets/`. */
export interface ChapterOrder {
  chapter: number;
  folder: string;
}

export async function make({ chapter, folder }: ChapterOrder, assets: string): Promise<void> {
  const { opening, closing, levels } = [...chapters, ...laterChapters][chapter - 1]!;
  const into = `${assets}/${folder}`;
  const moments = [{ trigger: 'CHAPTER_START', speeches: opening }];
  if (closing) moments.push({ trigger: 'CHAPTER_END', speeches: closing });
  const config = {
    chapter,
    number_of_levels: levels.length,
    levelsPath: './levels',
    events: moments.map(({ trigger }, i) => ({
      id: chapter + i,
      trigger: { name: trigger, level: '', item: null },
      actions: [{ id: i + 1, name: 'Conversation', path: `./events/conversation${i + 1}/data.json` }],
    })),
    levels: levels.map((level, i) => ({
      id: i + 1,
      name: `level${i + 1}`,
      gameMode: 'normal',
      items: searchOf(level.place).length,
      unusedItems: turnsOfUnused(level),
    })),
  };
  for (const [i, { speeches }] of moments.entries()) {
    mkdirSync(`${into}/events/conversation${i + 1}`, { recursive: true });
    writeFileSync(`${into}/events/conversation${i + 1}/data.json`, JSON.stringify(conversation(i + 1, speeches)));
  }
  writeFileSync(`${into}/data.json`, JSON.stringify(config));
}

/** The game knows the things of a place by their turn. */
function turnsOfUnused({ place, unused }: Level): number[] | undefined {
  const search = searchOf(place);
  const gone = unused?.find(id => !search.includes(id));
  if (gone) throw new Error(`${place}: "${gone}" can't be left out, as it isn't searched for any more`);
  return unused?.map(id => search.indexOf(id));
}

/** Jasmine always stands on the left. */
function conversation(id: number, speeches: Speech[]): ConversationFile {
  const cast = [...new Set(speeches.map(({ character }) => character))];
  return {
    id,
    characters: cast.map(character => ({ id: character, name: characterNames[character] })),
    conversations: speeches.map(({ isSad, ...line }) => ({
      characters: cast.map(character => ({
        id: character,
        position: character === ConversationCharacterId.JASMINE ? 'Left' : 'Right',
        animation: isSad && character === line.character ? 1 : 0,
      })),
      text: [line],
    })),
  };
}
