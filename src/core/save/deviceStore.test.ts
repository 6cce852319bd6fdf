import { afterEach, expect, test, vi } from 'vitest';

afterEach(() => vi.unstubAllGlobals());

const fail = () => {
  throw new Error('The operation is insecure.');
};
const refuse = Object.defineProperty({}, 'localStorage', { get: fail });
const full = { getItem: () => 'my garden', setItem: fail };

test.each<[string, object, string | null]>([
  ['forbidden', refuse, null],
  ['missing', { localStorage: null }, null],
  ['broken', { localStorage: { getItem: fail } }, null],
  ['full', { localStorage: full }, 'my garden'],
])('the game starts where the storage is %s', async (_, window, save) => {
  vi.stubGlobal('window', window);
  vi.resetModules();
  const { deviceStore } = await import('./deviceStore');
  expect(deviceStore.getItem('save')).toBe(save);
});
