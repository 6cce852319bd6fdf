import { expect, test } from 'vitest';
import en from '../../art/boot/json/localization/en.json';

const tables = import.meta.glob<Record<string, unknown>>('../../art/dynamic/json/localization/*.json', {
  eager: true,
  import: 'default',
});

/** Every text with the path to it. */
function texts(table: object, path = ''): [string, string][] {
  return Object.entries(table).flatMap(([key, value]): [string, string][] =>
    typeof value === 'string' ? [[path + key, value]] : texts(value, `${path + key}.`),
  );
}

/** What the game relies on in a text: icons, line breaks and the blanks at its ends. */
function shape(text: string) {
  return {
    icons: text.match(/[½¼Œ¶Æ≠✿]|🎬/gu) ?? [],
    lines: text.split('\n').length,
    startsWithBlank: /^n? /.test(text), // English joins "a" and "n extraordinary"
    endsWithBlank: text.endsWith(' '),
  };
}

const shapes = (table: object) =>
  Object.fromEntries(
    texts(table)
      .filter(([path]) => path !== 'localization')
      .map(([path, text]) => [path, shape(text)]),
  );

test.each(Object.entries(tables))('%s has every text, and each fits its place', (file, table) => {
  expect(file).toContain(`/${table.localization}.json`);
  expect(shapes(table)).toEqual(shapes(en));
});
