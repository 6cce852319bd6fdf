import { readdirSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { segments } from '../../collections/cardSets';
import { gardens } from '../../gardens/gardens';

const read = (file: string) => readFileSync(file, 'utf8');
const flowers = ['art/dynamic/flower_packs', 'art/content/flowers'].flatMap(folder =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter(file => file.endsWith('.svg'))
    .map(file => `${folder}/${file}`),
);
const told = flowers.flatMap(file =>
  [...read(file).matchAll(/<(title|desc)>(.+?)<\/\1>/gs)].map(([, , words]) => words!),
);
const cards = segments.flatMap(({ sets }) => sets.flatMap(({ name, cards }) => [name, ...cards]));
const gardenNames = gardens.map(([, name]) => name);

test.each(['de', 'es', 'fr', 'pt', 'pt-br', 'zh'])('every flower, card and garden speaks %s', language => {
  const table = `art/dynamic/json/localization/${language}.json`;
  const { words } = JSON.parse(read(table));
  expect(flowers.length).toBeGreaterThan(30);
  const missing = [...told, ...cards, ...gardenNames].filter(english => !words[english]);
  expect(missing, `missing among the "words" of ${table}`).toEqual([]);
});
