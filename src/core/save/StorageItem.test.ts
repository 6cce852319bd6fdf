import { expect, test } from 'vitest';
import { MemoryStore } from './deviceStore';
import { StorageItem } from './StorageItem';

test('set only fills, update only replaces, delete only removes what is there', () => {
  const store = new MemoryStore();
  const item = new StorageItem<{ a: number | null }>('My  -Item!', 'x', store);
  const stored = () => store.getItem('qbun-my-item--x');

  expect(stored()).toBe('{}');
  expect([item.update('a', 1), item.delete('a'), item.set('a', 1), item.set('a', 2)]).toEqual([
    false,
    false,
    true,
    false,
  ]);
  expect(stored()).toBe('{"a":1}');
  expect(item.update('a', null)).toBe(true);
  expect([item.exists('a'), item.set('a', 3), item.delete('a')]).toEqual([false, true, true]);
  expect(stored()).toBe('{}');
});
