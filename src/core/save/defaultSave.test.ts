import { expect, test } from 'vitest';
import { createDefaultPlayerData } from './defaultSave';

test.each([
  ['pt-BR', 'pt', 'br'],
  ['de', 'de', 'us'],
  [undefined, 'en', 'us'],
])('a player whose device speaks %s starts with %s and %s', (language, localization, subLocalization) => {
  expect(createDefaultPlayerData(language).global).toMatchObject({ localization, subLocalization });
});

test('two new saves share nothing', () => {
  const [one, other] = [createDefaultPlayerData('en', 0), createDefaultPlayerData('en', 0)];
  const untouched = structuredClone(other);
  change(one);
  expect(other).toEqual(untouched);
});

/** Empties every list and changes every value. */
function change(values: object): void {
  for (const [key, value] of Object.entries(values)) {
    if (typeof value === 'object' && value !== null) change(value);
    else Reflect.set(values, key, 'changed');
  }
  if (Array.isArray(values)) values.length = 0;
}
