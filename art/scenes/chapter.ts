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
  const { opening, closing, levels } = chapters[chapter - 1]!;
  const into = `${assets}/${folder}`;
  const speeches = [{ trigger: 'CHAPTER_START', text: opening }];
  if (closing) speeches.push({ trigger: 'CHAPTER_END', text: closing });
  const config = {
    chapter,
    number_of_levels: levels.length,
    levelsPath: './levels',
    events: speeches.map(({ trigger }, i) => ({
      id: chapter + i,
      trigger: { name: trigger, level: '', item: null },
      actions: [{ id: i + 1, name: 'Conversation', path: `./events/conversation${i + 1}/data.json` }],
    })),
    levels: levels.map(({ place, unused }, i) => ({
      id: i + 1,
      name: `level${i + 1}`,
      gameMode: 'normal',
      items: searchOf(place).length,
      unusedItems: unused,
    })),
  };
  for (const [i, { text }] of speeches.entries()) {
    mkdirSync(`${into}/events/conversation${i + 1}`, { recursive: true });
    writeFileSync(`${into}/events/conversation${i + 1}/data.json`, JSON.stringify(conversation(i + 1, text)));
  }
  writeFileSync(`${into}/data.json`, JSON.stringify(config));
}

const conversation = (id: number, text: string) => ({
  id,
  characters: [{ id: JASMINE, name: 'Jasmine' }],
  conversations: [
    { characters: [{ id: JASMINE, position: 'Left', animation: 0 }], text: [{ character: JASMINE, text }] },
  ],
});
