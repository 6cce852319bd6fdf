import { generateKeyPairSync } from 'node:crypto';
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { ApiErrorCode } from '../src/services/api/ApiErrorCode';
import { type SyncDecision, SyncStatus } from '../src/services/api/SyncStatus';
import { settle } from '../src/services/api/sharedGarden';
import { checkSettings, type ServerSettings } from './settings';
import { createSignInCheck } from './signInCheck';
import { startFacebook } from './testing/startFacebook';
import { createSave, startGame, startServer } from './testing/startServer';

const ANNA = '10158391238471183';
const BEN = '10158391238471184';
const EVE = '10158391238471185';

const facebook = await startFacebook({
  EAAanna: ANNA,
  EAAben: BEN,
  EAAeve: EVE,
  EAAcarl: '3',
  EAAdora: '4',
  EAAfinn: '6',
});
Object.assign(facebook.tokens, {
  EAAother: { is_valid: true, app_id: '8', user_id: ANNA },
  EAAexpired: { is_valid: false, app_id: '7', user_id: ANNA },
  EAAnumber: { is_valid: true, app_id: 7, user_id: ANNA },
});
const strangers = generateKeyPairSync('rsa', { modulusLength: 2048 });
const sign = (claims: object = {}, keys?: typeof strangers) => facebook.sign({ sub: ANNA, ...claims }, keys);

let world: Awaited<ReturnType<typeof startServer>>;
beforeAll(async () => {
  world = await startServer({ ...facebook.settings, facebook: facebook.places });
});
afterAll(async () => {
  await world.stop();
  facebook.close();
});
beforeEach(() => {
  const log = (['log', 'error'] as const).map(level => vi.spyOn(console, level).mockReturnValue());
  return () => {
    expect(JSON.stringify(log.map(({ mock }) => mock.calls))).not.toMatch(/hush|EAA|eyJ/); // no secret, no token
    facebook.answers = Number.POSITIVE_INFINITY;
  };
});

test.each([{ facebookAppId: '' }, { facebookAppSecret: '' }])('with half of it set up no server starts: %o', half => {
  const keys = { secretKey: 'a', downloadKey: 'b' } as ServerSettings;
  expect(() => checkSettings({ ...keys, ...facebook.settings, ...half })).toThrow('FACEBOOK_APP_SECRET');
});

test.each([
  ['who has signed in', 404, 'EAAanna'],
  ['who has signed in, for an app that is named by a number', 404, 'EAAnumber'],
  ['who has signed in untracked', 404, sign()],
  ['whose token has the other of two names', 404, sign({ iss: 'https://limited.facebook.com' })],
  ['whose phone also holds a token that nobody can read', 404, `EAAgarbled ${sign()}`],
  ['who has not signed in', 403, ''],
  ['whose token nobody can read', 403, 'EAAgarbled'],
  ['somebody else', 403, 'EAAben'],
  ['a player of another game', 403, 'EAAother'],
  ['whose sign-in has expired', 403, 'EAAexpired'],
  ['somebody else untracked', 403, sign({ sub: BEN })],
  ['an untracked player of another game', 403, sign({ aud: '8' })],
  ['whose untracked sign-in has expired', 403, sign({ exp: Date.now() / 1000 - 1 })],
  ['who has signed in elsewhere', 403, sign({ iss: 'https://elsewhere.example' })],
  ['a forger', 403, sign({}, strangers)],
  ['who sends no more than two dots', 403, '..'],
  ['who tries one token after the other', 403, 'EAAben EAAben EAAanna'],
])("%s asks for Anna's other devices: %i", async (_, code, token) => {
  const headers = { ...world.createClient('curious').getHeaders(), 'Facebook-Token': token };
  expect((await fetch(`${world.baseURL}device/read/fb/${ANNA}`, { headers })).status).toBe(code);
});

test('a wrong secret keeps nobody from signing in for good, and the operator hears of it', async () => {
  const check = createSignInCheck({ ...facebook.settings, facebookAppSecret: 'hushed' }, facebook.places);
  const answer = check({ headers: { 'facebook-token': 'EAAanna' } }, ANNA);
  const message = expect.stringContaining('FACEBOOK_APP_SECRET');
  await expect(answer).rejects.toMatchObject({ statusCode: 502, message });
});

/** A device whose player has signed in with this token. */
function turnOn(device: string, token: string) {
  const client = world.createClient(device);
  client.facebook = { getTokens: async () => [token], logout: vi.fn(async () => ({ status: '', id: null })) };
  return client;
}

const coins = (decision: SyncDecision) => 'data' in decision && decision.data.resources.coins;

async function join(client: ReturnType<typeof turnOn>, id: string) {
  const decision = await startGame(client, createSave(), id);
  if (decision.status !== SyncStatus.SYNC) throw new Error('No other device was found.');
  settle(decision.server_data.game_state, decision.server_data);
  await client.synchronize(decision.server_data, decision.local_data);
  return decision.server_data;
}

test('one garden follows Anna from her phone to her tablet, and nobody who only knows the ids', async () => {
  await startGame(turnOn('phone', 'EAAanna'), createSave(3, 1, 30), ANNA);
  const tablet = turnOn('tablet', sign());
  const phone = await join(tablet, ANNA);
  await tablet.save({ ...createSave(3, 2, 40), settled: phone.game_state.settled }, 3, 2, 0);
  facebook.answers = 0; // who has joined needs no proof any more
  expect(coins(await startGame(turnOn('phone', ''), createSave(3, 1, 30), ANNA))).toBe(40);

  facebook.answers = Number.POSITIVE_INFINITY;
  const thief = turnOn('thief', 'EAAben');
  for (const start of ['first', 'second'])
    expect(coins(await startGame(thief, createSave(1, 2, 5), ANNA)), start).toBe(5);
  expect(thief.facebook!.logout).toHaveBeenCalledTimes(2); // so that the game offers to sign in again
  expect(thief.whyNotJoined).toBe('disconnected');
  const mine = { ...phone, device_uid: 'thief' };
  for (const attempt of [() => thief.device.synchronize(phone, mine), () => thief.user.update('5')])
    await expect(attempt()).rejects.toMatchObject({ data: { message: 'Not signed in' } });
  expect((await startGame(turnOn('tablet', 'EAAanna'), createSave(), BEN)).status).toBe(SyncStatus.DESYNC);
});

test.each([
  ['at once', 0, '3', 'EAAcarl'],
  ['in the middle', 1, '4', 'EAAdora'],
])('a Facebook that is away %s costs nobody a thing: all join later', async (_, answers, id, token) => {
  const [old, young] = [`old ${id}`, `new ${id}`].map(name => name.replace(' ', '-')) as [string, string];
  for (const level of [1, 2]) {
    facebook.answers = answers;
    const client = turnOn(old, token);
    expect(coins(await startGame(client, createSave(4, level, level), id))).toBe(level);
    expect([client.isReady(), client.whyNotJoined]).toEqual([true, 'joinsLater']);
    expect(client.facebook!.logout).not.toHaveBeenCalled();
  }
  expect(world.requests.filter(request => request.endsWith(`/fb/${id}`))).toHaveLength(2); // nobody insists
  facebook.answers = Number.POSITIVE_INFINITY;
  await startGame(turnOn(old, token), createSave(4, 2, 2), id);
  facebook.answers = answers;
  await expect(join(turnOn(young, token), id)).rejects.toBeDefined();
  facebook.answers = Number.POSITIVE_INFINITY;
  expect((await join(turnOn(young, token), id)).game_state.resources.coins).toBe(2);
});

test('a phone that could not be joined asks again after its next level, not only at its next start', async () => {
  await startGame(turnOn('long-known', 'EAAfinn'), createSave(5, 2, 9), '6');
  const bought = turnOn('just-bought', 'EAAfinn');
  facebook.answers = 1;
  await expect(join(bought, '6')).rejects.toBeDefined();
  expect(bought.isReady()).toBe(false);
  facebook.answers = Number.POSITIVE_INFINITY;
  const { settled } = (await join(bought, '6')).game_state;
  await bought.save({ ...createSave(5, 3, 10), settled }, 5, 3, 0);
  expect(coins(await startGame(turnOn('long-known', 'EAAfinn'), createSave(5, 2, 9), '6'))).toBe(10);
});

test("Ben signs in on Eve's tablet while Facebook is away: her garden stays hers, and his goes on without the server", async () => {
  await startGame(turnOn('home', 'EAAeve'), createSave(2, 1, 20), EVE);
  await join(turnOn('lent', 'EAAeve'), EVE);
  facebook.answers = 0;
  const ben = turnOn('lent', 'EAAben');
  await expect(startGame(ben, createSave(2, 2, 22), BEN)).rejects.toEqual({
    code: ApiErrorCode.NO_CONNECTION,
    data: null,
  });
  await expect(ben.save(createSave(2, 3, 23), 2, 3, 0)).rejects.toBe('Not initialized.');
  facebook.answers = Number.POSITIVE_INFINITY;
  expect(coins(await startGame(turnOn('lent', 'EAAben'), createSave(2, 3, 23), BEN))).toBe(23);
  expect(coins(await startGame(turnOn('home', ''), createSave(2, 1, 20), EVE))).toBe(20);
});
