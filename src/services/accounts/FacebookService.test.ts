import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { MemoryStore } from '../../core/save/deviceStore';
import type { SocialLoginPlugin } from '../../device/socialLogin';
import { FacebookService } from './FacebookService';

const ANNA = '10158391238471183';

/** A phone with the provider's app, which knows who is signed in but won't say. */
function phone(userId: string | number = ANNA, isTracked = true) {
  let isLoggedIn = false;
  const set = (value: boolean) => async () => {
    isLoggedIn = value;
  };
  const accessToken = { userID: String(userId), token: 'secret', permissions: ['email'] };
  const proof = isTracked ? { accessToken } : { accessToken: null, profile: { userID: userId } };
  const plugin: SocialLoginPlugin = {
    initialize: async () => {},
    login: () => set(true)().then(() => ({ result: { ...proof, idToken: 'signed secret' } })),
    logout: set(false),
    isLoggedIn: async () => ({ isLoggedIn: isLoggedIn && isTracked }),
    getAuthorizationCode: async () => {
      if (!isLoggedIn) throw new Error('No valid access token found');
      return isTracked ? { accessToken: 'secret' } : { jwt: 'signed secret' };
    },
    providerSpecificCall: async ({ options: { fields } }) => ({ profile: { fields } }),
  };
  const store = new MemoryStore();
  return { plugin, store, start: () => new FacebookService(plugin, store) };
}

let log: ReturnType<typeof vi.spyOn>;
beforeEach(() => {
  log = vi.spyOn(console, 'log').mockReturnValue();
});
afterEach(() => vi.useRealTimers());

test('who has signed in is known by every digit until signing out, also after a restart, and no token is kept', async () => {
  const { start, store } = phone();
  await start().login(['email']);
  const next = start();
  expect([await next.isLoggedIn(), next.id, next.status]).toEqual([true, ANNA, 'connected']);
  expect(`${store.getItem('facebook-user')}${JSON.stringify(log.mock.calls)}`).not.toContain('secret');
  await next.logout();
  await expect(start().isLoggedIn()).rejects.toBe(false);
  expect(next.id).toBeNull();
});

test.each([
  ['does not want to be tracked', false, ['signed secret'], ['signed secret']],
  ['does not mind', true, ['secret', 'signed secret'], ['secret']],
])('who %s can prove who they are, and is still signed in after a restart', async (_, isTracked, first, later) => {
  const { start } = phone(ANNA, isTracked);
  const facebook = start();
  await facebook.login([]);
  expect(await facebook.getTokens()).toEqual(first);
  const next = start();
  expect([await next.isLoggedIn(), next.id, await next.getTokens()]).toEqual([true, ANNA, later]);
  await facebook.logout();
  expect(await facebook.getTokens()).toEqual([]);
  await expect(start().isLoggedIn()).rejects.toBe(false);
});

test('a sign-in that names nobody is none', async () => {
  const { start } = phone('');
  await expect(start().login([])).rejects.toThrow();
  await expect(start().isLoggedIn()).rejects.toBe(false);
});

test('the first screen never waits for ever for a phone that does not answer, and nobody is forgotten for it', async () => {
  vi.useFakeTimers();
  const { plugin, start } = phone();
  await start().login([]);
  plugin.isLoggedIn = () => new Promise(() => {});
  const next = start();
  const answer = expect(next.isLoggedIn()).rejects.toBe(false);
  await vi.advanceTimersByTimeAsync(5000);
  await answer;
  expect(next.id).toBe(ANNA);
});

test('only what the player has permitted is asked for', async () => {
  const facebook = phone().start();
  await facebook.login([]);
  expect(await facebook.api('/me?fields=id,email', ['email'])).toEqual({ fields: ['id', 'email'] });
  await expect(facebook.getFriends()).rejects.toThrow('user_friends');
});

test('without the plug-in every call says so', async () => {
  const facebook = new FacebookService();
  expect(facebook.exists()).toBe(false);
  await expect(facebook.login([])).rejects.toBe('Facebook plugin not present.');
  await expect(facebook.isLoggedIn()).rejects.toBe(false);
});
