import { beforeEach, expect, test, vi } from 'vitest';
import { ChapterEventConverter } from './ChapterEventConverter';
import { ChapterEventSource } from './ChapterEventSource';
import type { TriggerName } from './ConversationFile';

const jasmine = { id: 2, position: 'Left', animation: 0 };
const file = (id: number, ...text: object[]) => ({
  id,
  characters: [{ id: 2, name: 'Jasmine' }],
  conversations: [{ characters: [jasmine], text: text.map(line => ({ character: 2, ...line })) }],
});
const event = (name: string, ...ids: number[]) => ({ trigger: { name, level: '' }, actions: ids.map(id => ({ id })) });

const converter = (files: Record<number, unknown>, playerLanguage = 'en', fullLocale = playerLanguage) => {
  const events = [event('CHAPTER_START', 1, 2), event('CHAPTER_END', 3)];
  const source = new ChapterEventSource(
    {
      cache: { json: { get: key => files[Number(key.replace('chapter7_conversation', ''))] } },
      chapterManager: { currentChapterData: { events } as never },
    },
    7,
  );
  const language = { playerLanguage, fullLocale };
  return new ChapterEventConverter(source.getTriggerEvents(), source.getConversationConfigurations(), language);
};
const linesAt = (moment: TriggerName, ...how: Parameters<typeof converter>) =>
  converter(...how)
    .getQueue(moment)!
    .map(message => message.getText());

beforeEach(() => void vi.spyOn(console, 'error').mockReturnValue());

test('a moment has all lines of its files, in the nearest language there is', () => {
  const translations = { pt: 'Olá!', 'pt-br': 'Oi!' };
  const files = { 1: file(1, { text: 'Hello!', translations }, { text: 'Bye!' }), 3: file(3, { text: 'The end' }) };
  expect(linesAt('CHAPTER_START', files, 'pt', 'pt-br')).toEqual(['Oi!', 'Bye!']);
  expect(linesAt('CHAPTER_START', files, 'pt', 'pt-pt')).toEqual(['Olá!', 'Bye!']);
  expect(linesAt('CHAPTER_START', files, 'ja', 'ja-jp')).toEqual(['Hello!', 'Bye!']);
  expect(linesAt('CHAPTER_END', files)).toEqual(['The end']);
  expect(converter(files).getQueue('CHAPTER_END')![0]!.getName()).toBe('Jasmine');
  expect(converter(files).getQueue('CHAPTER_START', 1)).toBeNull(); // for that level alone there is nothing
});

test.each([
  ['is missing', undefined],
  ['holds something else', { id: 1 }],
  ['names a stranger', { ...file(1, { text: 'Boo!' }), characters: [{ id: 9 }] }],
])('a conversation that %s costs only itself', (_, broken) => {
  expect(linesAt('CHAPTER_START', { 1: broken, 2: file(2, { text: 'Hello!' }) })).toEqual(['Hello!']);
});
