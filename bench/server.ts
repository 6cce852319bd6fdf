import { mkdtemp, rm } from 'node:fs/promises';
import { Agent, request } from 'node:http';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import Libsql from 'libsql';
import { ServerProcess } from '../server/testing/ServerProcess';
import { startPostgres } from '../server/testing/startPostgres';
import { createSave, startGame } from '../server/testing/startServer';
import { median } from './median';

const PLAYERS = 64;
const ROUNDS = 5;
const TIME = 1000;
/** As large as after some months, and new in every line: the database skips what it holds already. */
const SAVES = ['x', 'y'].map(sign => ({ ...createSave(), filler: sign.repeat(20_000) }));
/** Settings for a machine that has only this to do. */
const ROOMY = ['shared_buffers=1GB', 'max_wal_size=8GB', 'checkpoint_timeout=15min'];

/** Saves a second, each of them on disk: by the server, and by its database alone. */
export async function timeSaves() {
  const server = await ServerProcess.start();
  const upload = await preparePlayers([server]);
  const folder = await mkdtemp(join(tmpdir(), 'bench-'));
  const database = openDatabase(folder);
  const rates = { server: [] as number[], database: [] as number[] };
  for (let round = 0; round < ROUNDS; round++) {
    rates.server.push(await countSaves(upload));
    rates.database.push(await countSaves([async () => void database()]));
  }
  await server.remove();
  await rm(folder, { recursive: true });
  return { server: median(rates.server), database: median(rates.database) };
}

/** Saves a second by one server on a PostgreSQL, and by two that share it. */
export async function timeServers() {
  const postgres = await startPostgres(ROOMY);
  const start = () => ServerProcess.start({ DATABASE_URL: postgres.url });
  const servers = [await start(), await start()];
  const upload = { one: await preparePlayers(servers.slice(1)), two: await preparePlayers(servers) };
  const rates = { one: [] as number[], two: [] as number[] };
  for (let round = 0; round < ROUNDS; round++) {
    rates.one.push(await countSaves(upload.one));
    rates.two.push(await countSaves(upload.two));
  }
  for (const server of servers) await server.remove();
  await postgres.stop();
  return { one: median(rates.one), two: median(rates.two) };
}

/** Each saves again as soon as it has its answer. */
async function countSaves(players: (() => Promise<void>)[]) {
  let saves = 0;
  const start = performance.now();
  await Promise.all(
    players.map(async save => {
      for (; performance.now() < start + TIME; saves++) await save();
    }),
  );
  return (saves / (performance.now() - start)) * 1000;
}

async function preparePlayers(servers: ServerProcess[]) {
  const { log } = console;
  console.log = () => {}; // games tell much about their start
  const agent = new Agent({ keepAlive: true });
  const uploads = await Promise.all(
    Array.from({ length: PLAYERS }, async (_, index) => {
      const server = servers[index % servers.length]!;
      const player = server.createClient(`player${index}`);
      await startGame(player, createSave());
      const { device_id: device_uid, user_id } = player;
      const progress = { device_uid, user_id, chapter: 1, level: 1, percent: 0, sync: null };
      const bodies = SAVES.map(game_state => JSON.stringify({ ...progress, game_state }));
      let number = 0;
      const options = { method: 'PUT', agent, headers: player.getHeaders() };
      const address = `http://127.0.0.1:${server.port}/api/device/update/`;
      return () =>
        new Promise<void>((resolve, reject) => {
          request(address, options, response => {
            response
              .resume()
              .once('end', () => (response.statusCode === 200 ? resolve() : reject(response.statusCode)));
          })
            .on('error', reject)
            .end(bodies[number++ % 2]);
        });
    }),
  );
  console.log = log;
  return uploads;
}

function openDatabase(folder: string) {
  const database = new Libsql(join(folder, 'bare.db'));
  database.pragma('journal_mode = WAL');
  database.pragma('synchronous = FULL');
  database.exec('create table saves (id integer primary key, state text)');
  for (let id = 0; id < PLAYERS; id++) database.prepare('insert into saves values (?, ?)').run(id, '');
  const update = database.prepare('update saves set state = ? where id = ?');
  const states = SAVES.map(save => JSON.stringify(save));
  let number = 0;
  return () => update.run(states[Math.floor(number / PLAYERS) % 2], number++ % PLAYERS);
}
