import Libsql from 'libsql';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import type { GlobalSave } from '../src/core/save/defaultSave';
import { encryptDeviceUuid } from '../src/device/DeviceInfo';
import { ApiErrorCode } from '../src/services/api/ApiErrorCode';
import type { RestApi } from '../src/services/api/RestApi';
import { type SyncDecision, SyncStatus } from '../src/services/api/SyncStatus';
import { readToldId } from './readToldId';
import { PlayedDevice } from './testing/PlayedDevice';
import { createSave, startGame, startServer } from './testing/startServer';

const ANNA = '10000000000000183';
const BEN = '10000000000000184';

let server: Awaited<ReturnType<typeof startServer>>;
beforeAll(async () => {
  server = await startServer();
});
afterAll(() => server.stop());

/** What a phone with a new save gets back. */
async function coinsAfterLoss(device: string, facebookId?: string) {
  const decision = await startGame(server.createClient(device), createSave(), facebookId);
  return 'data' in decision && decision.data.resources.coins;
}

/** Requests to these addresses get lost. */
function breakLine(address: string) {
  const send = globalThis.fetch;
  vi.spyOn(globalThis, 'fetch').mockImplementation((url, options) =>
    String(url).includes(address) ? Promise.reject(new TypeError('Failed to fetch')) : send(url, options),
  );
}

async function join(client: RestApi, facebookId: string, save = createSave(3)) {
  const decision = await startGame(client, save, facebookId);
  if (decision.status === SyncStatus.SYNC) await client.synchronize(decision.local_data, decision.server_data);
}

test('after a save has come back from the server, every change goes there again, and nothing goes there twice', async () => {
  await startGame(server.createClient('reinstalled'), createSave(4, 2, 10));
  const client = server.createClient('reinstalled');
  const decision = (await startGame(client, createSave())) as Extract<SyncDecision, { data: unknown }>;
  decision.data.resources.coins += 7;
  await client.save(decision.data, 4, 2, 0);
  expect(await coinsAfterLoss('reinstalled')).toBe(17);
  server.requests.length = 0;
  await client.save(decision.data, 4, 2, 0);
  expect(server.requests).toEqual([]);
});

test.each([
  ['gives way', 'server_data', 0, [0], 35, 0],
  ['is asked about when it was played on', 'server_data', 0, [9, 1], 35, 1],
  ['may be chosen', 'local_data', 0, [9, 1], 64, 1],
  ['may be chosen though it is some levels behind', 'local_data', 3, [10, 1], 65, 1],
] as const)('on a phone by itself an old backup %s', async (_, side, since, then, coins, questions) => {
  const turnOn = (save: GlobalSave) => new PlayedDevice(server.createClient(`backup-${coins}-${questions}`), '', save);
  const lost = turnOn(createSave(3, 2, 50));
  await lost.settle();
  await lost.save();
  lost.earn(5); // until the next save only the phone knows of it
  const backup = structuredClone(lost.global);
  lost.earn(-20, since, 1);
  await lost.save();
  const phone = await turnOn(backup).startAlone();
  phone.answer = async () => side;
  phone.earn(...then);
  for (let start = 0; start < 2; start++) await phone.settle();
  expect([phone.coins, phone.questions.length]).toEqual([coins, questions]);
  expect(await coinsAfterLoss(phone.api.device_id)).toBe(coins);
});

test.each([1, 2])('support gives a phone another garden, in level %i, and no late save takes it back', async level => {
  const phone = new PlayedDevice(server.createClient(`helped-${level}`), '', createSave(3, 2, 50));
  await phone.settle();
  await phone.save();
  const late = structuredClone(phone.global);
  await server.devices.force(phone.api.device_id, createSave(3, level, 500));
  await phone.settle();
  phone.earn(5);
  await phone.api.device.update(late, 3, 2, 0);
  await phone.settle();
  expect([phone.coins, phone.questions]).toEqual([505, []]);
});

test('a save that arrives late takes back no level, and none brings back deleted data', async () => {
  const client = server.createClient('late');
  await startGame(client, createSave(2, 3, 1));
  await client.save(createSave(2, 5, 2), 2, 5, 0);
  await client.device.update(createSave(2, 4, 3), 2, 4, 0);
  expect(await coinsAfterLoss('late')).toBe(2);
  await client.device.delete();
  await expect(client.save(createSave(2, 6), 2, 6, 0)).rejects.toMatchObject({ data: { message: 'Device not found' } });
  expect(client.isReady()).toBe(false); // if the server has lost them, the next level brings them there again
});

test('Ben signs in on the tablet that Anna shares with her phone: her progress stays hers', async () => {
  await join(server.createClient('anna-phone'), ANNA, createSave(3, 1, 30));
  const tablet = server.createClient('tablet');
  await join(tablet, ANNA, createSave(3, 2, 32));
  const ben = server.createClient('tablet');
  const { status } = await startGame(ben, createSave(3, 3, 33), BEN);
  expect(status).toBe(SyncStatus.LOCAL); // nobody else's progress to choose from
  await ben.save(createSave(5, 1, 50), 5, 1, 0);
  expect(await coinsAfterLoss('anna-phone', ANNA)).toBe(32);
  expect(await coinsAfterLoss('tablet', BEN)).toBe(50);
});

test('who signed in while the look-up failed is asked again at the next start', async () => {
  await join(server.createClient('old-phone'), '77', createSave(6));
  breakLine('/fb/');
  expect((await startGame(server.createClient('new-phone'), createSave(), '77')).status).toBe(SyncStatus.NEW);
  await expect(startGame(server.createClient('new-phone'), createSave(), '77')).rejects.toMatchObject({
    code: ApiErrorCode.NO_CONNECTION,
  });
  vi.restoreAllMocks();
  expect((await startGame(server.createClient('new-phone'), createSave(), '77')).status).toBe(SyncStatus.SYNC);
});

test('signing out half way changes nothing, and the second attempt parts the devices', async () => {
  await join(server.createClient('first'), '88', createSave(3, 1, 31));
  const second = server.createClient('second');
  await join(second, '88', createSave(3, 1, 33));
  const owner = second.user_id;
  breakLine('/device/update/');
  await expect(second.desynchronize(3, 1, 0, createSave(3, 1, 33))).rejects.toBeDefined();
  expect(second.user_id).toBe(owner);
  vi.restoreAllMocks();
  await second.save(createSave(3, 2, 34), 3, 2, 0);
  expect(await coinsAfterLoss('first', '88')).toBe(34);
  await second.desynchronize(3, 2, 0, createSave(3, 2, 34));
  await second.save(createSave(3, 3, 35), 3, 3, 0);
  expect(await coinsAfterLoss('first', '88')).toBe(34);
  expect(await coinsAfterLoss('second')).toBe(35);
});

test('a forced state reaches all devices of the player and is not saved over before it has', async () => {
  const one = server.createClient('one');
  await join(one, '99', createSave(4, 4, 1));
  await join(server.createClient('two'), '99', createSave(4, 4, 1));
  await join(one, '99', createSave(4, 4, 1));
  expect(await server.devices.force('two', createSave(2, 1, 2))).toBe(2);
  await one.save(createSave(4, 5, 3), 4, 5, 0);
  const next = server.createClient('one');
  const decision = (await startGame(next, createSave(4, 5, 3), '99')) as Extract<SyncDecision, { data: unknown }>;
  expect(decision).toMatchObject({ status: SyncStatus.FORCE, data: { resources: { coins: 2 } } });
  await next.acceptForce(decision.data, 2, 1, 0);
  expect((await startGame(server.createClient('one'), decision.data, '99')).status).toBe(SyncStatus.EQUAL);
});

test.each(['global_level', 'resources', 'gardenData'] as const)(
  'support forces nobody to go on without %s',
  async part => {
    await startGame(server.createClient('lucky'), createSave(4, 1, 77));
    const { [part]: _, ...rest } = createSave(4, 1, 78);
    expect(() => server.devices.force('lucky', rest)).toThrow('lacks');
    expect(await coinsAfterLoss('lucky')).toBe(77);
  },
);

test.each([
  ['an Android phone', '9774d56d682e549c'],
  ['an iPhone', '68753A44-4D6F-1226-9C60-0050E4C00067'],
  ['the browser of a phone', '8f14e45f-ceea-467f-9a36-dedd4bea2543'],
])('support finds %s by the id that its player reads there', async (_, uuid) => {
  await startGame(server.createClient(uuid), createSave());
  expect(await server.devices.find(readToldId(`vd@${encryptDeviceUuid(7, { uuid })}`, 7))).toBe(uuid);
});

test('nothing on the server names a device whose data was deleted, and who shared its progress plays on', async () => {
  const phone = server.createClient('forgetful-phone');
  await join(server.createClient('faithful-tablet'), '55');
  await join(phone, '55', { ...createSave(3, 1, 31), device: { duuid: 'forgetful-phone' } }); // the tablet gets this save
  await join(server.createClient('heir'), '55', createSave(3, 1, 31)); // which takes its place
  await phone.error.create('lost');
  await phone.device.delete();
  await phone.user.create(); // an attempt to begin anew that gets no further
  await phone.report.create('why?');
  await phone.device.delete();
  const database = new Libsql(`${server.dataFolder}/game.db`);
  const rows = ['devices', 'users', 'messages'].flatMap(table => database.prepare(`select * from ${table}`).all());
  expect(JSON.stringify(rows)).not.toContain('forgetful');
  expect(await coinsAfterLoss('faithful-tablet', '55')).toBe(31);
});
