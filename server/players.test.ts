import Libsql from 'libsql';
import { afterAll, beforeAll, beforeEach, describe, expect, test, vi } from 'vitest';
import { encryptDeviceUuid } from '../src/device/DeviceInfo';
import { ApiErrorCode } from '../src/services/api/ApiErrorCode';
import type { RestApi } from '../src/services/api/RestApi';
import { type SyncDecision, type SyncDevice, SyncStatus } from '../src/services/api/SyncStatus';
import { readToldId } from './readToldId';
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

type Joining = Extract<SyncDecision, { local_data: SyncDevice }>;

/** A new device goes on with what its player has elsewhere. */
async function takeOver(client: RestApi, facebookId: string) {
  const { server_data, local_data } = (await startGame(client, createSave(), facebookId)) as Joining;
  await client.synchronize(server_data, local_data);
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

test('a save that arrives late takes back no level, and none brings back deleted data', async () => {
  const client = server.createClient('late');
  await startGame(client, createSave(2, 3, 1));
  await client.save(createSave(2, 5, 2), 2, 5, 0);
  await client.save(createSave(2, 4, 3), 2, 4, 0);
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

describe('Eve shares her progress on phone and tablet, both of which are running', () => {
  let phone: RestApi;
  let tablet: RestApi;
  let number = 0;
  const save = (client: RestApi, coins: number, level = 2) => client.save(createSave(3, level, coins), 3, level, 0);

  beforeEach(async () => {
    const eve = `66${++number}`;
    [phone, tablet] = [server.createClient(`phone${eve}`), server.createClient(`tablet${eve}`)];
    for (const client of [phone, tablet, phone]) await join(client, eve, createSave(3, 2, 30));
  });

  test.each([
    ['nothing since', 30, SyncStatus.SERVER],
    ['something, too', 40, SyncStatus.CHOICE],
  ])(
    'what she earned on the tablet stays when the phone, on which she has earned %s, saves',
    async (_, coins, status) => {
      await save(tablet, 730);
      await expect(save(phone, coins)).rejects.toMatchObject({ data: { message: 'Progress has changed' } });
      expect(phone.isReady()).toBe(false); // so the way to the next level asks
      const decision = await startGame(phone, createSave(3, 2, coins), phone.facebook_id!);
      expect(decision.status).toBe(status);
      await phone.setState(createSave(3, 2, coins + 700), 3, 2, 0);
      expect(await coinsAfterLoss(tablet.device_id, phone.facebook_id!)).toBe(coins + 700);
    },
  );

  test('a look at the phone costs her no question on the tablet', async () => {
    await save(phone, 30);
    await expect(save(tablet, 730)).rejects.toBeDefined();
    const { status } = await startGame(tablet, createSave(3, 2, 730), tablet.facebook_id!);
    expect(status).toBe(SyncStatus.LOCAL);
  });

  test('the phone hears of it when she takes it up again', async () => {
    expect(await phone.isOutdated()).toBe(false);
    await save(tablet, 730);
    expect([await phone.isOutdated(), phone.isReady()]).toEqual([true, false]);
  });

  test('where she chooses the garden that is behind, both go on with it', async () => {
    await save(tablet, 30, 4);
    await expect(save(phone, 900, 3)).rejects.toBeDefined();
    await startGame(phone, createSave(3, 3, 900), phone.facebook_id!);
    await phone.setState(createSave(3, 3, 900), 3, 3, 0);
    await expect(save(tablet, 30, 4)).rejects.toBeDefined();
    expect(await startGame(tablet, createSave(3, 4, 30), tablet.facebook_id!)).toMatchObject({
      data: { current_level: 3, resources: { coins: 900 } },
    });
  });
});

test('a game that runs on while others join it saves for them too, but not over the progress that one has kept', async () => {
  const phone = server.createClient('kim-phone');
  const save = (client: RestApi, coins: number) => client.save(createSave(3, 1, coins), 3, 1, 0);
  await startGame(phone, createSave(3, 1, 30), '67');
  const tablet = server.createClient('kim-tablet');
  const choice = (await startGame(tablet, createSave(), '67')) as Joining;
  await save(phone, 40);
  await tablet.synchronize(choice.server_data, choice.local_data);
  await expect(save(tablet, 30)).rejects.toBeDefined(); // the phone has gone on while she chose
  await save(phone, 50);
  expect(await coinsAfterLoss('kim-tablet', '67')).toBe(50);
  await join(server.createClient('kim-second-phone'), '67', createSave(3, 1, 60));
  await expect(save(phone, 51)).rejects.toBeDefined();
  const heir = server.createClient('kim-third-phone');
  await takeOver(heir, '67');
  await save(heir, 70);
  expect(await coinsAfterLoss('kim-phone', '67')).toBe(70);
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
  await join(server.createClient('three'), '99', createSave(5, 5, 9)); // nor by one that joins them meanwhile
  const next = server.createClient('one');
  const decision = await startGame(next, createSave(4, 5, 3), '99');
  expect(decision).toMatchObject({ status: SyncStatus.FORCE, data: { resources: { coins: 2 } } });
  await next.acceptForce(createSave(2, 1, 2), 2, 1, 0);
  expect((await startGame(server.createClient('one'), createSave(2, 1, 2), '99')).status).toBe(SyncStatus.EQUAL);
  await next.save(createSave(2, 2, 5), 2, 2, 0);
  expect(await coinsAfterLoss('two', '99')).toBe(5); // not what is long over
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
  await takeOver(server.createClient('heir'), '55');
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
