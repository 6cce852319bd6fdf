import { expect, test } from 'vitest';
import type { FlowerData, SpecialFlowerData } from '../../content/ContentTypes';
import { listed, openEntries } from './bookEntries';

const flower = (key: string, more: object = {}) =>
  ({ key, name: key, description: '', keys: { creature: key }, ...more }) as FlowerData | SpecialFlowerData;

const iris = flower('iris');
const rose = flower('rose', { shop_bought: true, category: 1 });
const moon = flower('moon', { shop_bought: true, category: 2 });

test('a flower is new at the first visit that shows it, and never again', () => {
  const saved = { visits: 0, acknowledged: ['rose'] };
  const isNew = (...flowers: (typeof iris)[]) => openEntries(flowers, saved).map(entry => entry.isNew);
  expect(isNew(rose, iris)).toEqual([false, true]);
  expect(isNew(rose, moon, iris)).toEqual([false, true, false]);
  expect(isNew(rose, moon, iris)).toEqual([false, false, false]);
  expect(saved).toEqual({ visits: 3, acknowledged: ['rose', 'iris', 'moon'] });
});

test.each([
  ['all', ['rose', 'moon', 'iris']],
  ['picked', ['iris']],
  ['shop', ['rose']],
  ['categoryTwo', ['moon']],
] as const)('the tab "%s" lists its flowers', (tab, keys) => {
  const entries = openEntries([rose, moon, iris], { visits: 0, acknowledged: [] });
  expect(entries.filter(listed[tab]).map(({ key }) => key)).toEqual(keys);
});
