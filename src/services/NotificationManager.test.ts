import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import texts from '../../art/boot/json/localization/en.json';
import { testHub } from '../core/testHub';
import { NotificationKind } from './NotificationKind';
import { NotificationManager } from './NotificationManager';

/** A phone that keeps what is planned. */
function phone({ isDesktop = false, permission = 'granted' as 'granted' | 'denied' } = {}) {
  const deviceType = { isDesktop: () => isDesktop };
  const { game, local } = testHub({ localization: texts, deviceType });
  const pending = new Map<number, { id: number; title: string; schedule?: { at?: Date } }>();
  const plugin = {
    schedule: vi.fn(async ({ notifications }) => {
      for (const reminder of notifications) pending.set(reminder.id, reminder);
      return { notifications };
    }),
    cancel: async ({ notifications }: { notifications: { id: number }[] }) => {
      for (const { id } of notifications) pending.delete(id);
    },
    removeDeliveredNotificationsById: async () => {},
    checkPermissions: async () => ({ display: permission }),
    requestPermissions: async () => ({ display: permission }),
  };
  return { pending, plugin, local, start: () => new NotificationManager(game, plugin) };
}

beforeEach(() => {
  vi.spyOn(console, 'log').mockReturnValue();
  vi.spyOn(Math, 'random').mockReturnValue(0.5);
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

test.each([
  ['SPIN_THE_WHEEL', '2027-05-01 23:30', '2027-05-03 00:30'],
  ['PLAY', '2027-05-01 23:30', '2027-05-02 19:30'],
  ['PLAY', '2027-05-01 00:10', '2027-05-02 19:30'],
  ['GARDEN', '2027-05-01 08:00', '2027-05-02 12:30'],
  ['PINATA', '2027-05-01 08:00', '2027-05-01 11:00'],
  ['CHALLENGE', '2027-05-01 08:00', '2027-05-01 11:00'],
  ['FLOWERPEDIA', '2027-05-01 08:00', '2027-05-01 13:00'],
  ['MINIGAME', '2027-05-01 08:00', '2027-05-01 11:00'],
] as const)('%s, planned on %s, comes on %s, once, and never when its reason is gone', async (key, now, then) => {
  vi.setSystemTime(new Date(now));
  const { pending, local, start } = phone();
  const manager = start();
  const id = NotificationKind[key];
  await manager.setEnumNotification(id);
  await manager.setEnumNotification(id);
  expect(pending.get(id)).toMatchObject({ title: expect.stringContaining(texts.notifications[key].title) });
  expect(pending.get(id)!.schedule!.at).toEqual(new Date(then));
  expect(local.notifications).toEqual([{ id, time_stamp: new Date(then).getTime() }]);
  start().removeLocal(id); // also after a restart
  expect([pending.size, local.notifications]).toEqual([0, []]);
});

test('a reason that goes while the phone still plans takes its reminder along', async () => {
  const { pending, start } = phone();
  const manager = start();
  const planned = manager.setEnumNotification(NotificationKind.MINIGAME);
  manager.removeLocal(NotificationKind.MINIGAME);
  await planned;
  expect(pending.size).toBe(0);
});

test('what has come meanwhile is cleared away at the next start', async () => {
  const { pending, local, start } = phone();
  await start().setEnumNotification(NotificationKind.PINATA);
  await start().setEnumNotification(NotificationKind.PLAY);
  vi.setSystemTime(Date.now() + 4 * 3_600_000);
  start();
  expect([[...pending.keys()], local.notifications.length]).toEqual([[NotificationKind.PLAY], 1]);
});

test.each([
  ['whose player wants none', { permission: 'denied' as const }, 0], // planning would ask again
  ['that cannot', {}, 1],
  ['on a desk', { isDesktop: true }, 0],
])('a device %s keeps no reminder', async (_, kind, attempts) => {
  const { plugin, local, start } = phone(kind);
  plugin.schedule.mockRejectedValue(new Error('not here'));
  await start().setEnumNotification(NotificationKind.PLAY);
  expect([local.notifications, plugin.schedule.mock.calls.length]).toEqual([[], attempts]);
});

test('a player who wants no reminders is taken at their word', async () => {
  await expect(phone({ permission: 'denied' }).start().requestNotificationPermission()).rejects.toThrow();
});
