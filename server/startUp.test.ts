import { afterAll, beforeAll, describe, expect, test } from 'vitest';
import type { RestApi } from '../src/services/api/RestApi';
import { SyncStatus } from '../src/services/api/SyncStatus';
import { startPostgres } from './testing/startPostgres';
import { createSave, startGame, startServer } from './testing/startServer';

type Server = Awaited<ReturnType<typeof startServer>>;

const ANNA = '10000000000000183'; // as numbers, these two were one person
const BEN = '10000000000000184';

interface Case {
  outcome: keyof typeof SyncStatus;
  when: string;
  /** Levels of chapter 2: of the device that starts, and of the server's record of it. */
  device?: number;
  known?: number;
  /** Who is signed in now, who was the last time, and on which other device somebody plays. */
  signedIn?: string;
  linked?: string;
  elsewhere?: string;
  forced?: boolean;
  /** What the game asks after its first question. */
  asks?: string[];
  /** Coins of the state to play with: 1 from the device, 2 from its record, 3 from the other device, 4 forced. */
  coins?: number;
  ready?: boolean;
}

const LINK = 'PUT /user/update/';
const LOOK_UP = `GET /device/read/fb/${ANNA}`;
const CREATE = ['POST /user/create/', 'POST /device/create/'];

const cases: Case[] = [
  { outcome: 'NEW', when: 'the server has never heard of the device', asks: CREATE, coins: 1 },
  {
    outcome: 'NEW',
    when: 'its player is signed in for the first time',
    signedIn: ANNA,
    asks: [...CREATE, LOOK_UP, LINK],
    coins: 1,
  },
  {
    outcome: 'SYNC',
    when: 'a new device belongs to somebody known',
    signedIn: ANNA,
    elsewhere: ANNA,
    asks: [...CREATE, LOOK_UP],
  },
  { outcome: 'EQUAL', when: 'nothing has changed', known: 3, coins: 1 },
  { outcome: 'LOCAL', when: 'the device is further', known: 2, asks: ['PUT /device/update/'], coins: 1 },
  { outcome: 'SERVER', when: 'the server is further', known: 4, coins: 2 },
  {
    outcome: 'FORCE',
    when: 'support has set another state',
    known: 3,
    forced: true,
    signedIn: ANNA,
    coins: 4,
    ready: false,
  },
  {
    outcome: 'SYNC',
    when: 'the player has signed in and plays elsewhere',
    known: 3,
    signedIn: ANNA,
    elsewhere: ANNA,
    asks: [LOOK_UP],
    ready: false,
  },
  {
    outcome: 'EQUAL',
    when: 'the player has signed in and plays nowhere else',
    known: 3,
    signedIn: ANNA,
    elsewhere: BEN,
    asks: [LOOK_UP, LINK],
    coins: 1,
  },
  { outcome: 'DESYNC', when: 'the player has signed out', known: 3, linked: ANNA, ready: false },
  {
    outcome: 'CHOICE',
    when: 'the device is further and shares its progress',
    known: 2,
    linked: ANNA,
    signedIn: ANNA,
    elsewhere: ANNA,
    ready: false,
  },
];

describe.each(['SQLite', 'PostgreSQL'])('with %s', database => {
  let server: Server;
  let postgres: Awaited<ReturnType<typeof startPostgres>> | undefined;
  let number = 0;

  beforeAll(async () => {
    if (database === 'PostgreSQL') postgres = await startPostgres();
    server = await startServer({ databaseUrl: postgres?.url });
  }, 60_000);

  afterAll(async () => {
    await server?.stop();
    await postgres?.stop();
  });

  async function arrange({ known, linked, elsewhere, forced }: Case) {
    const device = `device-${database}-${++number}`;
    if (elsewhere) await startGame(server.createClient(`${device}-other`), createSave(2, 2, 3), elsewhere);
    if (known) {
      const client = server.createClient(device);
      const decision = await startGame(client, createSave(2, known, 2), linked);
      if (decision.status === SyncStatus.SYNC) await client.synchronize(decision.local_data, decision.server_data);
    }
    if (forced) await server.devices.force(device, createSave(2, 1, 4));
    return server.createClient(device);
  }

  async function forget() {
    for (const user of [ANNA, BEN]) {
      const client = server.createClient('cleaner');
      for (;;) {
        const found = await client.device.getByFacebookId(user).catch(() => undefined);
        if (!found || Array.isArray(found.data)) break;
        await server.createClient(found.data.device_uid).device.delete();
      }
    }
  }

  test.each(cases)('$outcome when $when', async setting => {
    await forget();
    const client: RestApi = await arrange(setting);
    server.requests.length = 0;
    const save = createSave(2, setting.device ?? 3, 1);
    const decision = await startGame(client, save, setting.signedIn);
    expect(decision.status).toBe(SyncStatus[setting.outcome]);
    expect(server.requests).toEqual([`GET /device/read/${client.device_id}`, ...(setting.asks ?? [])]);
    expect('data' in decision ? decision.data.resources.coins : undefined).toBe(setting.coins);
    expect(client.isReady()).toBe(setting.ready ?? true);
  });
});
