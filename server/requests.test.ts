import { rm, writeFile } from 'node:fs/promises';
import { request } from 'node:http';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { ApiErrorCode } from '../src/services/api/ApiErrorCode';
import { buildFakeToken } from '../src/services/api/firstToken';
import type { RestApi } from '../src/services/api/RestApi';
import { makeContent } from './testing/makeContent';
import { createClient, createSave, startGame, startServer } from './testing/startServer';

const HOUR = 3_600_000;
const save = { device_uid: 'me', user_id: 1, game_state: {}, chapter: 1, level: 1, percent: 0, sync: null };

const joining = (from: string, to: string) => ({
  device_from: { ...save, device_uid: from, facebook_id: '5' },
  device_to: { ...save, device_uid: to, facebook_id: '5' },
});

let server: Awaited<ReturnType<typeof startServer>>;
let me: RestApi;

beforeAll(async () => {
  server = await startServer();
  me = server.createClient('me');
  await startGame(me, createSave());
  await startGame(server.createClient('you'), createSave(1, 1, 9));
});
afterAll(() => server.stop());
afterEach(() => vi.useRealTimers());

async function ask(method: string, path: string, body?: unknown, headers: HeadersInit = me.getHeaders()) {
  const text = typeof body === 'string' ? body : JSON.stringify(body);
  const response = await fetch(server.baseURL + path, { method, headers, body: text });
  const { status, message, jwt, data } = await response.json();
  return { code: response.status, status, message, jwt, data };
}

test.each([
  ['broken JSON', 'device/update/', '{"device_uid":', 400, 'Invalid JSON'],
  ['a save that is a text', 'device/update/', { ...save, game_state: 'text' }, 400, 'Invalid request'],
  ['a level of 0', 'device/update/', { ...save, level: 0 }, 400, 'Invalid request'],
  ['a level as text', 'device/update/', { ...save, level: '2' }, 400, 'Invalid request'],
  ['a huge body', 'device/update/', { ...save, game_state: { a: 'a'.repeat(2 ** 20) } }, 413, 'Too large'],
  ['a save for somebody else', 'device/update/', { ...save, device_uid: 'you' }, 403, 'Forbidden'],
  ['a Facebook id without digits', 'user/update/', { id: 1, facebook_id: "1' or 1" }, 400, 'Invalid request'],
  [
    'a Facebook id that lost digits',
    'user/update/',
    '{"id":1,"facebook_id":10000000000000183}',
    400,
    'Invalid request',
  ],
  ['devices of strangers', 'device/synchronize/', joining('you', 'me'), 403, 'Forbidden'],
  ['an unknown path', 'device/steal/', {}, 404, 'Not found'],
])('%s is refused with a clear word', async (_, path, body, code, message) => {
  expect(await ask('PUT', path, body)).toMatchObject({ code, message });
  expect(await ask('GET', 'device/read/me')).toMatchObject({ code: 200, data: { chapter: 1, level: 1 } });
});

test.each([
  ['nobody', () => undefined, 401],
  ['a game with another key', () => createClient('me', server.baseURL, 'x'.repeat(60)).token, 401],
  ['a forged token', () => me.token.replace(/\.(.)/, (_, sign) => `.${sign === 'a' ? 'b' : 'a'}`), 401],
  ['somebody else', () => server.createClient('you').token, 403],
  [
    'a device with a path for a name',
    () => buildFakeToken('../me', 'secret'.repeat(10), 'verdalune', 'Verdalune'),
    400,
  ],
])('%s does not get to a record', async (_, token, code) => {
  expect((await ask('GET', 'device/read/me', undefined, { Authorization: token() ?? '' })).code).toBe(code);
});

test('an expired token is good only for a new one, which the game asks for by itself', async () => {
  vi.useFakeTimers({ toFake: ['Date'] });
  vi.setSystemTime(Date.now() + 2 * HOUR);
  expect(await ask('GET', 'notification/read/all')).toMatchObject({ code: 401, status: 'Expired' });
  server.requests.length = 0;
  expect((await me.notification.getAll()).data).toEqual([]);
  expect(server.requests).toEqual(['GET /notification/read/all', 'GET /device/read/me', 'GET /notification/read/all']);
});

test('whoever slips while writing a notice reads of it in the log, and no game hears half a notice', async () => {
  const noticesFile = join(tmpdir(), `notices-${process.pid}.json`);
  await writeFile(noticesFile, '[{"type": ');
  const log = vi.spyOn(console, 'error').mockReturnValue();
  const slip = await startServer({ noticesFile });
  await expect(slip.createClient('me').notification.getAll()).rejects.toMatchObject({ code: ApiErrorCode.ERROR });
  expect(log).toHaveBeenCalledOnce();
  await slip.stop();
  await rm(noticesFile);
});

test('a platform with a sign that PostgreSQL does not take is refused by all', async () => {
  const { percent, sync, ...first } = save;
  const body = { ...first, platform: 'andr\0id', progress: 0 };
  expect(await ask('POST', 'device/create/', body)).toMatchObject({ code: 400, message: 'Invalid request' });
});

test('a page under a foreign name finds no server here, and the log tells once which name it was', async () => {
  const log = vi.spyOn(console, 'error').mockReturnValue();
  const { port } = new URL(server.baseURL);
  const headers = { host: `evil.example:${port}` };
  const knock = () =>
    new Promise(done => {
      request({ host: '127.0.0.1', port, path: '/', headers }, response => done(response.resume().statusCode)).end();
    });
  expect([await knock(), await knock()]).toEqual([403, 403]);
  expect(log.mock.calls).toEqual([['[Server] -', expect.stringContaining(headers.host)]]);
});

test('browsers ask each time whether the page is new, but not for files that they have only just fetched', async () => {
  const gameFolder = await makeContent({ 'page.json': {}, 'assets/list.json': {} });
  const { baseURL, stop } = await startServer({ gameFolder });
  const lifeOf = async (file: string) => (await fetch(new URL(`/${file}`, baseURL))).headers.get('Cache-Control');
  expect([await lifeOf('page.json'), await lifeOf('assets/list.json')]).toEqual([
    'public, max-age=0',
    'public, max-age=300',
  ]);
  await stop();
});

test('of reported errors the newest are kept, cut to a readable length', async () => {
  await me.error.create('first');
  await Promise.all(Array.from({ length: 1000 }, () => server.messages.add('error', 'you', `\0${'x'.repeat(20_000)}`)));
  const kept = await server.messages.read('error');
  expect(kept).toHaveLength(1000);
  expect(kept.at(-1)).toMatchObject({ device_uid: 'you', description: 'x'.repeat(16_384) });
});

test.each([
  ['the app on Android', 'https://localhost', true],
  ['the app on iOS', 'capacitor://localhost', true],
  ['a foreign page', 'https://elsewhere.example', false],
])('%s may reach a public server: %s, %s', async (_, Origin, isWelcome) => {
  const world = await startServer({ publicAddress: 'https://game.example' });
  const path = `${world.baseURL}notification/read/all`;
  const asked = await fetch(path, { method: 'OPTIONS', headers: { Origin } });
  expect(asked.ok).toBe(isWelcome);
  expect(/Authorization.+Facebook-Token/.test(asked.headers.get('Access-Control-Allow-Headers')!)).toBe(isWelcome);
  const answer = await fetch(path, { headers: { Origin, Authorization: world.createClient('me').token } });
  for (const { headers } of [asked, answer])
    expect(headers.get('Access-Control-Allow-Origin')).toBe(isWelcome ? Origin : null);
  await world.stop();
});

test.each([
  ['GET', 'device/read/fb/5', undefined],
  ['PUT', 'user/update/', { id: 1, facebook_id: '6' }],
  ['PUT', 'device/synchronize/', joining('me', 'you')],
])('a public server believes nobody a Facebook id: %s %s', async (method, path, body) => {
  const world = await startServer({ publicAddress: 'https://game.example' });
  const client = world.createClient('me');
  for (const game of [client, world.createClient('you')]) await startGame(game, createSave());
  await world.devices.linkFacebook('you', '5');
  const headers = client.getHeaders();
  const { status } = await fetch(world.baseURL + path, { method, headers, body: JSON.stringify(body) });
  expect(status).toBe(403);
  await world.stop();
});
