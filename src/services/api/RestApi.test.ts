import { afterEach, expect, test, vi } from 'vitest';
import { createDefaultPlayerData, type GlobalSave } from '../../core/save/defaultSave';
import { ApiErrorCode } from './ApiErrorCode';
import { RestApi } from './RestApi';

const FINE = '{"data":null,"status":"OK","message":""}';

const createClient = (baseURL = 'https://game.example/api/', secret_key = 'key') =>
  new RestApi({ device_id: 'me', platform: 'ios', secret_key, audience_claim: '', call_name: 'Game', baseURL });

const saveWith = (coins: number) => {
  const { global } = createDefaultPlayerData('en', 0);
  return { ...global, resources: { ...global.resources, coins } };
};

function answerWith(...answers: (Response | Promise<Response>)[]) {
  const fetch = vi.fn<typeof globalThis.fetch>(async () => answers.shift() ?? new Response(FINE));
  vi.stubGlobal('fetch', fetch);
  return fetch;
}
afterEach(() => {
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

test.each([
  ['a stopped server behind the page', new Response('', { status: 502 })],
  ['a release without a server', new Response('<h1>Not found</h1>', { status: 404 })],
  ['a hotel that wants a password first', new Response('{"login":"here"}')],
])('%s is no connection', async (_, response) => {
  answerWith(response);
  const reason = { code: ApiErrorCode.NO_CONNECTION, data: null };
  await expect(createClient().device.exists()).rejects.toEqual(reason);
});

test.each([
  [2, 'fulfilled', 3],
  [9, 'rejected', 4],
])('a question that a busy proxy puts off %i times is %s', async (times, outcome, questions) => {
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  const fetch = answerWith(...Array.from({ length: times }, () => new Response('<h1>Busy</h1>', { status: 503 })));
  const end = Promise.allSettled([createClient().user.create()]);
  await vi.runAllTimersAsync();
  expect((await end)[0].status).toBe(outcome);
  expect(fetch).toHaveBeenCalledTimes(questions);
});

test('a server with another key than before hears once more who asks, with each request that it denies', async () => {
  const deny = () => new Response('{"data":null,"status":"Denied","message":"Denied"}', { status: 401 });
  const welcome = new Response('{"jwt":"old","data":null,"status":"OK","message":""}');
  const fetch = answerWith(welcome, deny(), deny(), new Response(FINE), new Response(FINE), deny(), deny());
  const client = createClient();
  await client.device.exists();
  await Promise.all([client.report.create('one'), client.report.create('two')]);
  await expect(client.getToken()).rejects.toMatchObject({ status: 'Denied' });
  expect(fetch).toHaveBeenCalledTimes(7);
  const tokens = fetch.mock.calls.map(([, options]) => new Headers(options?.headers).get('Authorization')!);
  const isOwn = tokens.map(token => token.split('.').length === 3);
  expect(isOwn).toEqual([true, false, false, true, true, false, true]);
});

test.each([
  ['in the clear to another machine', 'http://game.example/api/', 'key'],
  ['to no address', '/api/', 'key'],
  ['without a key', 'https://game.example/api/', ''],
])('nothing is ever sent %s', async (_, address, key) => {
  const fetch = answerWith();
  await expect(createClient(address, key).device.exists()).rejects.toMatchObject({ code: ApiErrorCode.NO_CONNECTION });
  expect(fetch).not.toHaveBeenCalled();
});

test('a server that leaves a question without an answer is left alone for some minutes, unless it answers', async () => {
  vi.useFakeTimers({ toFake: ['Date'] });
  const client = new RestApi({ baseURL: 'https://game.example/api/', secret_key: 'key', timeout: 10 });
  const waitInVain = (_: unknown, { signal }: RequestInit) =>
    new Promise((_, refuse) => signal!.addEventListener('abort', refuse));
  const isSilentAfter = async (fetch: unknown) => {
    vi.stubGlobal('fetch', fetch);
    await client.user.create().catch(() => {});
    return client.isSilent;
  };
  const fail = () => Promise.reject(new TypeError('Failed to fetch')); // which costs nobody time
  expect([await isSilentAfter(fail), await isSilentAfter(waitInVain)]).toEqual([false, true]);
  vi.setSystemTime(Date.now() + 10 * 60_000);
  expect(client.isSilent).toBe(false);
  await isSilentAfter(waitInVain);
  expect(await isSilentAfter(async () => new Response(FINE))).toBe(false);
});

test('after uploads side by side the server may hold either state, so the next one goes there again', async () => {
  let arrive = () => {};
  const late = new Promise<Response>(resolve => {
    arrive = () => resolve(new Response(FINE));
  });
  const fetch = answerWith(late);
  const client = createClient();
  client.initialized = true;
  const upload = (save: GlobalSave) => client.save(save, 1, 1, 0);
  const first = upload(saveWith(1));
  const next = saveWith(2);
  await upload(next);
  arrive();
  await first;
  await upload(next);
  await upload(next);
  expect(fetch).toHaveBeenCalledTimes(3);
});

test('what is on its way when the page closes never exceeds what browsers let through', async () => {
  const fetch = answerWith();
  const client = createClient();
  await Promise.all([1, 2, 3].map(() => client.report.create('x'.repeat(30_000))));
  expect(fetch.mock.calls.map(([, options]) => options?.keepalive)).toEqual([true, true, false]);
});

test('an error is reported once in half an hour, if the report has arrived', async () => {
  const fetch = answerWith(new Response('', { status: 502 }));
  const { error } = createClient();
  await expect(error.create('lost')).rejects.toBe('Error has not been sent to database!');
  expect(await error.create('lost', 'here')).toBe('Error has been sent to database!');
  expect(await error.create('lost', 'there')).toBe('Error already sent to database!');
  expect(fetch).toHaveBeenCalledTimes(2);
  vi.useFakeTimers({ now: Date.now() + 1_800_000 });
  expect(await error.create('lost')).toBe('Error has been sent to database!');
  vi.useRealTimers();
});
