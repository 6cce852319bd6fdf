import { mkdirSync, writeFileSync } from 'node:fs';
import { chapters } from './chapters';
import { searchOf } from './places';

/** A chapter's configuration and conversations to be written, and their folder below `assets/`. */
export interface ChapterOrder {
  chapter: number;
  folder: string;
}

const JASMINE = 2;

export async function make({ chapter, folder }: ChapterOrder, assets: string): Promise<void> {
  const { opening, levels } = chapters[chapter - 1]!;
  const into = `${assets}/${folder}`;
  mkdirSync(`${into}/events/conversation1`, { recursive: true });
  const config = {
    chapter,
    number_of_levels: levels.length,
    levelsPath: './levels',
    events: [
      {
        id: chapter,
        trigger: { name: 'CHAPTER_START', level: '', item: null },
        actions: [{ id: 1, name: 'Conversation', path: './events/conversation1/data.json' }],
      },
    ],
    levels: levels.map(({ place, unused }, i) => ({
      id: i + 1,
      name: `level${i + 1}`,
      gameMode: 'normal',
      items: searchOf(place).length,
      unusedItems: unused,
    })),
  };
  const conversation = {
    id: 1,
    characters: [{ id: JASMINE, name: 'Jasmine' }],
    conversations: [
      {
        characters: [{ id: JASMINE, position: 'Left', animation: 0 }],
        text: [{ character: JASMINE, text: opening }],
      },
    ],
  };
  writeFileSync(`${into}/data.json`, JSON.stringify(config));
  writeFileSync(`${into}/events/conversation1/data.json`, JSON.stringify(conversation));
}
