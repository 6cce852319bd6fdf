import { expect, test, vi } from 'vitest';
import type { Game } from '../Game';
import { ApiErrorCode } from './api/ApiErrorCode';
import { describeRejection, report } from './errorReports';

test.each([
  ['no reason', undefined, undefined],
  ['a call without a connection', { code: ApiErrorCode.NO_CONNECTION, data: null }, undefined],
  ['a refusal of the server', { code: ApiErrorCode.ERROR, data: null }, '{"code":2,"data":null} '],
  ['an error', { message: 'lost', stack: 'at home' }, 'lost - at home '],
  ['a text', 'Not initialized.', 'Not initialized. '],
])('of %s the server hears what it needs', (_, reason, text) => {
  expect(describeRejection(reason)).toBe(text);
});

test('a report says where the player was, and goes to no server that is not ready or has just forgotten the player', async () => {
  const create = vi.fn(() => Promise.reject('Error has not been sent to database!'));
  let isReady = false;
  const game = {
    api: { isReady: () => isReady, error: { create } },
    versionNumber: '1.1.16',
    scale: { width: 1920, height: 1080 },
    scene: { keys: { boot: {}, Gui: {} } },
    playerData: { getGlobal: () => ({ current_chapter: 2, current_level: 3 }) },
    timelineLogger: { getLogs: () => 'Boot,Level' },
  } as unknown as Game;
  await report(game, 'too early');
  isReady = true;
  await report(game, 'lost');
  game.dataWasDeleted = true;
  await report(game, 'too late');
  const where = 'Resolution: 1920x1080 - Chapter: 2, Level: 3 - Active scenes: 2 - boot,Gui - Timeline: Boot,Level';
  expect(create.mock.calls).toEqual([['v1.1.16 - lost', where]]);
});
