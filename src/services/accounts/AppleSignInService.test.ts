import { expect, test, vi } from 'vitest';
import { AppleSignInService } from './AppleSignInService';

const plugin = {
  signIn: vi.fn(async () => ({ user: 'anna', email: 'anna@valley.example', identityToken: 'secret' })),
  signOut: () => Promise.reject('Not logged in'),
};

test('who signs in with Apple is known, and nothing of the answer gets into the log', async () => {
  const log = vi.spyOn(console, 'log').mockReturnValue();
  const apple = new AppleSignInService(true, plugin);
  await apple.signIn();
  expect([apple.isSignedIn(), apple.user]).toEqual([true, 'anna']);
  expect(JSON.stringify(log.mock.calls)).not.toMatch(/secret|anna/);
});

test('only devices of Apple ask, and a cancelled sign-in signs nobody in', async () => {
  plugin.signIn.mockClear();
  await expect(new AppleSignInService(false, plugin).signIn()).rejects.toBeUndefined();
  expect(plugin.signIn).not.toHaveBeenCalled();
  const cancelled = new AppleSignInService(true, { ...plugin, signIn: () => Promise.reject('cancelled') });
  await expect(cancelled.signIn()).rejects.toBe('cancelled');
  expect(cancelled.isSignedIn()).toBe(false);
});
