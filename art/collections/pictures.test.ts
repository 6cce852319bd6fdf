import { resolve } from 'node:path';
import { expect, test } from 'vitest';
import { segments } from './cardSets';
import { moduleOf } from './crafts';
import type { CardSetPictures } from './picture';

test.each(segments.flatMap(({ sets }) => sets))('every card of "$name" has its picture', async ({ name, cards }) => {
  const { default: pictures }: { default: CardSetPictures } = await import(resolve(moduleOf(name)));
  expect(Object.keys(pictures.cards)).toEqual(cards);
});
