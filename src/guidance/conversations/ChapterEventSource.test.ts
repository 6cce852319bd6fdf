import { beforeEach, expect, test, vi } from 'vitest';
import { ChapterEventSource } from './ChapterEventSource';

const jasmine = { id: 2, position: 'Left', animation: 0 };
const file = (id: number, ...text: object[]) => ({
  id,
  characters: [{ id: 2, name: 'Jasmine' }],
  conversations: [{ characters: [jasmine], text: text.map(line => ({ character: 2, ...line })) }],
});
const event = (name: string, ...ids: number[]) => ({ trigger: { name }, actions: ids.map(id => ({ id })) });

const source = (files: Record<number, unknown>, language = 'en', fullLocale = language) =>
  new ChapterEventSource(
    {
      cache: { json: { get: key => files[Number(key.replace('chapter7_conversation', ''))] } },
      chapterManager: {
        currentChapterData: { events: [event('CHAPTER_START', 1, 2), event('CHAPTER_END', 3)] } as never,
      },
      localization: { playerLanguage: language, fullLocale },
    },
    7,
  );

beforeEach(() => void vi.spyOn(console, 'error').mockReturnValue());

test('a moment has all lines of its files, in the nearest language there is', () => {
  const translations = { pt: 'Olá!', 'pt-br': 'Oi!' };
  const files = { 1: file(1, { text: 'Hello!', translations }, { text: 'Bye!' }), 3: file(3, { text: 'The end' }) };
  const words = (...language: string[]) =>
    source(files, ...(language as [string]))
      .getQueue('CHAPTER_START')
      .map(({ text }) => text);
  expect(words('pt', 'pt-br')).toEqual(['Oi!', 'Bye!']);
  expect(words('pt', 'pt-pt')).toEqual(['Olá!', 'Bye!']);
  expect(words('ja', 'ja-jp')).toEqual(['Hello!', 'Bye!']);
  expect(source(files).getQueue('CHAPTER_END')).toMatchObject([{ name: 'Jasmine', text: 'The end' }]);
});

test.each([
  ['is missing', undefined],
  ['holds something else', { id: 1 }],
  ['names a stranger', { ...file(1, { text: 'Boo!' }), characters: [{ id: 9 }] }],
])('a conversation that %s costs only itself', (_, broken) => {
  expect(source({ 1: broken, 2: file(2, { text: 'Hello!' }) }).getQueue('CHAPTER_START')).toHaveLength(1);
});
