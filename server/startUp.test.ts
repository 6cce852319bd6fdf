import { afterAll, beforeAll, describe, expect, test } from 'vitest';
import { SyncStatus } from '../src/services/api/SyncStatus';
import { startPostgres } from './testing/startPostgres';
import { createSave, startGame, startServer } from './testing/startServer';

type Server = Awaited<ReturnType<typeof startServer>>;

/** As numbers, their ids would be the same. */
type Person = 'Anna' | 'Ben';

interface Case {
  outcome: keyof typeof SyncStatus;
  when: string;
  /** Level in the server's record of the device, which itself stands at level 3. */
  known?: number;
  /** Who is signed in now, who was the last time, and on which other device somebody plays. */
  signedIn?: Person;
  linked?: Person;
  elsewhere?: Person;
  forced?: boolean;
  /** What the game asks after its first question. */
  asks?: string[];
  /** Coins of the state to play with: 1 from the device, 2 from its record, 3 from the other device, 4 forced. */
  coins?: number;
  ready?: boolean;
}

const LINK = 'PUT /user/update/';
const LOOK_UP = 'GET /device/read/fb/Anna';
const CREATE = ['POST /user/create/', 'POST /device/create/'];

const cases: Case[] = [
  { outcome: 'NEW', when: 'the server has never heard of the device', asks: CREATE, coins: 1 },
  {
    outcome: 'NEW',
    when: 'its player is signed in for the first time',
    signedIn: 'Anna',
    asks: [...CREATE, LOOK_UP, LINK],
    coins: 1,
  },
  {
    outcome: 'SYNC',
    when: 'a new device belongs to somebody known',
    signedIn: 'Anna',
    elsewhere: 'Anna',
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
    signedIn: 'Anna',
    coins: 4,
    ready: false,
  },
  {
    outcome: 'SYNC',
    when: 'the player has signed in and plays elsewhere',
    known: 3,
    signedIn: 'Anna',
    elsewhere: 'Anna',
    asks: [LOOK_UP],
    ready: false,
  },
  {
    outcome: 'EQUAL',
    when: 'the player has signed in and plays nowhere else',
    known: 3,
    signedIn: 'Anna',
    elsewhere: 'Ben',
    asks: [LOOK_UP, LINK],
    coins: 1,
  },
  { outcome: 'DESYNC', when: 'the player has signed out', known: 3, linked: 'Anna', ready: false },
  {
    outcome: 'LOCAL',
    when: 'the device is further and shares its progress, with which nobody else has gone on',
    known: 2,
    linked: 'Anna',
    signedIn: 'Anna',
    elsewhere: 'Anna',
    asks: ['PUT /device/update/'],
    coins: 1,
  },
];

describe.each(['SQLite', 'PostgreSQL'])('with %s', database => {
  let server: Server;
  let postgres: Awaited<ReturnType<typeof startPostgres>> | undefined;
  let number = 0;

  beforeAll(async () => {
    if (database === 'PostgreSQL') postgres = await startPostgres();
    server = await startServer({ databaseUrl: postgres?.url });
  });

  afterAll(async () => {
    await server?.stop();
    await postgres?.stop();
  });

  /** Each case has players of its own. */
  const idOf = (person?: Person) => person && `10000000${100 + number}000${person === 'Anna' ? 18 : 19}`;

  async function arrange({ known, linked, elsewhere, forced }: Case) {
    const device = `device-${database}-${++number}`;
    if (elsewhere) await startGame(server.createClient(`${device}-other`), createSave(2, 2, 3), idOf(elsewhere));
    if (known) {
      const client = server.createClient(device);
      const decision = await startGame(client, createSave(2, known, 2), idOf(linked));
      if (decision.status === SyncStatus.SYNC) await client.synchronize(decision.local_data, decision.server_data);
    }
    if (forced) await server.devices.force(device, createSave(2, 1, 4));
    return server.createClient(device);
  }

  test.each(cases)('$outcome when $when', async setting => {
    const client = await arrange(setting);
    server.requests.length = 0;
    const decision = await startGame(client, createSave(2, 3, 1), idOf(setting.signedIn));
    expect(decision.status).toBe(SyncStatus[setting.outcome]);
    const asked = server.requests.map(request =>
      request.replace(client.device_id, 'me').replace(idOf('Anna')!, 'Anna'),
    );
    expect(asked).toEqual(['GET /device/read/me', ...(setting.asks ?? [])]);
    expect('data' in decision ? decision.data.resources.coins : undefined).toBe(setting.coins);
    expect(client.isReady()).toBe(setting.ready ?? true);
  });

  if (database === 'SQLite') return; // its file belongs to one server

  test('two servers know the same players, and no save overtakes a later one', async () => {
    const other = await startServer({ databaseUrl: postgres!.url });
    const client = server.createClient('traveller');
    await startGame(client, createSave(2, 1));
    const levels = Array.from({ length: 40 }, (_, index) => 40 - index);
    const save = (level: number) => ({ game_state: `{"level":${level}}`, chapter: 2, level, percent: 0 });
    await Promise.all(
      levels.map(level => (level % 2 ? server : other).devices.update('traveller', null, save(level), null)),
    );
    const answer = await fetch(`${other.baseURL}device/read/traveller`, { headers: client.getHeaders() });
    expect((await answer.json()).data).toMatchObject({ level: 40, game_state: '{"level":40}' });
    await other.stop();
  });
});
