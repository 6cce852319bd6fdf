import type { ChapterAction, ChapterConfig, ChapterEvent, LevelConfig } from '../../../src/content/ContentTypes';
import { agreeing, anything, count, listOf, mapOf, number, oneOf, optional, record, size, text } from './format';

const level = agreeing(
  record<LevelConfig>({ id: count, items: size, unusedItems: optional(listOf(count)), name: optional(text) }),
  ({ items, unusedItems }) => {
    const unused = new Set(unusedItems);
    return [
      unused.size !== (unusedItems ?? []).length && 'an unused item is named twice',
      [...unused].some(item => item >= items) && `an unused item lies beyond the ${items} items`,
      unused.size >= items && 'nothing is left to search for',
    ];
  },
);

const event = record<ChapterEvent>({
  id: count,
  trigger: record({ name: oneOf('CHAPTER_START', 'CHAPTER_END'), level: anything, item: anything }),
  actions: listOf(record<ChapterAction>({ id: count, name: oneOf('Conversation'), path: text })),
});

/** What a chapter holds. */
export const chapter = agreeing(
  record<ChapterConfig>({
    chapter: size,
    number_of_levels: size,
    levelsPath: optional(text),
    events: optional(listOf(event)),
    levels: listOf(level),
  }),
  ({ number_of_levels, levels, events = [] }) => {
    const actions = events.flatMap(({ actions }) => actions.map(({ id }) => id));
    return [
      number_of_levels !== levels.length && `it lists ${levels.length} levels, but counts ${number_of_levels}`,
      levels.some(({ id }, i) => id !== i + 1) && 'the levels are not numbered from 1 in their order',
      new Set(actions).size !== actions.length && 'two actions have the same id',
    ];
  },
);

const character = oneOf(1, 2, 3, 4, 5, 6, 7, 8);
const placement = record({
  id: character,
  position: oneOf('Left', 'Right', 'Center'),
  animation: oneOf(0, 1),
});
const line = record({ character, text, translations: optional(mapOf(text)) });
const step = record({ characters: listOf(placement), text: listOf(line) });

/** What people say when a chapter begins or ends. */
export const conversation = agreeing(
  record({ id: count, characters: listOf(record({ id: character, name: text })), conversations: listOf(step) }),
  ({ characters, conversations }) =>
    conversations.flatMap((step, i) => [
      ...characters.map(
        ({ id, name }) =>
          !step.characters.some(placed => placed.id === id) && `conversations[${i}] has no place for ${name}`,
      ),
      ...step.text.map(
        line => !characters.some(({ id }) => id === line.character) && `conversations[${i}]: a stranger speaks`,
      ),
    ]),
);

const box = record({ x: number, y: number, width: size, height: size });

/** Where the items lie in a level's picture. */
export const positions = agreeing(
  record({ skins: record({ default: mapOf(mapOf(box)) }) }),
  ({ skins: { default: boxes } }) => {
    const items = Object.keys(boxes).filter(name => name.startsWith('item'));
    return [
      !items.length && 'there is no item',
      ...items.map((_, i) => !boxes[`item${i}`]?.[`item${i}`] && `item${i} has no place`),
    ];
  },
);
