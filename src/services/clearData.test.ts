import { expect, test, vi } from 'vitest';
import type { Game } from '../Game';
import { ApiErrorCode } from './api/ApiErrorCode';
import { clearData } from './clearData';

const offline = { code: ApiErrorCode.NO_CONNECTION, data: null };
const refused = { code: ApiErrorCode.ERROR, data: { message: 'Server error' } };
const alreadyGone = { code: ApiErrorCode.ERROR, data: { message: 'Device not found' } };
const fine = () => Promise.resolve();
const fails = (reason: unknown) => () => Promise.reject(reason);

function player({ signedIn = false, sync = false, device = fine, user = fine } = {}) {
  const done: string[] = [];
  const forget = vi.fn(fine);
  const game = {
    isPartlyForgotten: false,
    dataWasDeleted: false,
    deviceType: { isDesktop: () => false },
    facebook: {
      isLoggedIn: () => (signedIn ? Promise.resolve(true) : Promise.reject(false)),
      logout: vi.fn(fails('Facebook plugin not present.')),
    },
    apple: { signOut: forget },
    notificationManager: { cancelAll: forget },
    admob: { consent: { reset: forget } },
    firebase: { reset: forget },
    api: {
      sync,
      device: { delete: () => device().then(() => void done.push('device')) },
      user: { delete: () => user().then(() => void done.push('user')) },
    },
    playerData: { clearStorage: () => done.push(`store ${game.dataWasDeleted ? 'after' : 'before'} the mark`) },
  };
  return { game: game as unknown as Game, done, forget, logout: game.facebook.logout };
}

test.each([
  ['nobody is signed in', {}, ['device', 'user', 'store after the mark'], 0],
  ['signing out fails', { signedIn: true }, ['device', 'user', 'store after the mark'], 1],
  ['an earlier attempt got half way', { device: fails(alreadyGone) }, ['user', 'store after the mark'], 0],
  ['other devices share the user', { sync: true }, ['device', 'store after the mark'], 0],
])('data is deleted when %s', async (_, state, expected, logouts) => {
  const { game, done, forget, logout } = player(state);
  await clearData(game);
  expect(done).toEqual(expected);
  expect(logout).toHaveBeenCalledTimes(logouts);
  expect(forget).toHaveBeenCalledTimes(4); // sign-in, reminders, the answer about adverts, and analytics
});

test.each([
  ['the connection is lost', { device: fails(offline) }, offline, false],
  ['the server refuses half way', { user: fails(refused) }, refused, true],
])('nothing on the device is touched when %s', async (_, state, reason, hasBegun) => {
  const { game, done, forget, logout } = player({ signedIn: true, ...state });
  await expect(clearData(game)).rejects.toBe(reason);
  expect(game.dataWasDeleted).toBe(false);
  expect(done).not.toContain('store after the mark');
  expect([game.isPartlyForgotten, logout.mock.calls.length, forget.mock.calls.length]).toEqual([hasBegun, 0, 0]);
});
