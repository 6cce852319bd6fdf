import { mkdirSync, writeFileSync } from 'node:fs';
import sharp from 'sharp';
import { chapters } from './chapters';
import { buildScene, icon, jpeg, loadProps } from './kit';

/** Writes the pictures and boxes of one level into its folder under `assets`. */
export async function buildLevel(chapter: number, level: number, assets = 'assets'): Promise<void> {
  const plan = chapters[chapter - 1]!.levels[level - 1]!;
  const folder = `${assets}/dynamic/chapters/chapter${chapter}/levels/level${level}`;
  const props = loadProps();
  const { background, composite, items } = await buildScene(plan.place, props, plan);
  mkdirSync(folder, { recursive: true });
  await jpeg(background).toFile(`${folder}/bg.jpg`);
  await jpeg(composite, 80).resize(512).toFile(`${folder}/thumbnail.jpg`);
  const boxes: [string, Record<string, object>][] = [];
  for (const [i, item] of items.entries()) {
    const raw = { width: item.width, height: item.height, channels: 4 as const };
    await sharp(item.data, { raw }).png().toFile(`${folder}/item${i}.png`);
    await (await icon(props.get(item.id)!)).toFile(`${folder}/gui_item${i}.png`);
    const box = { x: item.x + item.width / 2, y: -(item.y + item.height / 2), width: item.width, height: item.height };
    boxes.push([`item${i}`, { [`item${i}`]: box }]);
  }
  writeFileSync(`${folder}/positions.json`, JSON.stringify({ skins: { default: Object.fromEntries(boxes) } }));
}

/** Writes the chapter's configuration and its conversations. */
export function buildChapter(chapter: number, assets = 'assets'): void {
  const { opening, levels } = chapters[chapter - 1]!;
  const folder = `${assets}/dynamic/chapters/chapter${chapter}`;
  mkdirSync(`${folder}/events/conversation1`, { recursive: true });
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
    levels: levels.map(({ count, unused }, i) => ({
      id: i + 1,
      name: `level${i + 1}`,
      gameMode: 'normal',
      items: count,
      unusedItems: unused,
    })),
  };
  writeFileSync(`${folder}/data.json`, JSON.stringify(config));
  const conversation = {
    id: 1,
    characters: [{ id: 2, name: 'Jasmine' }],
    conversations: [
      { characters: [{ id: 2, position: 'Left', animation: 0 }], text: [{ character: 2, text: opening }] },
    ],
  };
  writeFileSync(`${folder}/events/conversation1/data.json`, JSON.stringify(conversation));
}

if (process.argv[1] === import.meta.filename) {
  const [chapter = 1, level = 1] = (process.argv[2] ?? '1.1').split('.').map(Number);
  buildChapter(chapter);
  await buildLevel(chapter, level);
}
