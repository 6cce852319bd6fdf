import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import Libsql from 'libsql';
import { ServerProcess } from '../server/testing/ServerProcess';
import { startPostgres } from '../server/testing/startPostgres';
import { Crowd } from './Crowd';
import { median } from './median';

const ROUNDS = 7;
/** Settings for a machine that has only this to do. */
const ROOMY = ['shared_buffers=1GB', 'max_wal_size=8GB', 'checkpoint_timeout=15min'];

/** Saves a second, each of them on disk: by the server, and by its database alone. */
export async function timeSaves() {
  const server = await ServerProcess.start();
  const crowd = await Crowd.start(server);
  const folder = await mkdtemp(join(tmpdir(), 'bench-'));
  const database = openDatabase(folder);
  const rates = { server: [] as number[], database: [] as number[] };
  for (let round = 0; round < ROUNDS; round++) {
    rates.server.push(await crowd.countSaves(server));
    rates.database.push(countWrites(database));
  }
  crowd.leave();
  await server.remove();
  await rm(folder, { recursive: true });
  return { server: median(rates.server), database: median(rates.database) };
}

/** Saves a second by one server on a PostgreSQL, and by two that share it. */
export async function timeServers() {
  const postgres = await startPostgres(ROOMY);
  const start = () => ServerProcess.start({ DATABASE_URL: postgres.url });
  const servers = [await start(), await start()] as const;
  const crowd = await Crowd.start(servers[0]);
  const rates = { one: [] as number[], two: [] as number[], gain: [] as number[] };
  for (let round = 0; round < ROUNDS; round++) {
    const one = await crowd.countSaves(servers[round % 2]!);
    const two = await crowd.countSaves(...servers);
    rates.one.push(one);
    rates.two.push(two);
    rates.gain.push(two / one); // what else the machine does changes less from one to the next
  }
  crowd.leave();
  for (const server of servers) await server.remove();
  await postgres.stop();
  return { one: median(rates.one), two: median(rates.two), gain: median(rates.gain) };
}

function countWrites(write: () => void) {
  const start = performance.now();
  let writes = 0;
  for (; performance.now() < start + 1000; writes++) write();
  return (writes / (performance.now() - start)) * 1000;
}

function openDatabase(folder: string) {
  const players = 64;
  const database = new Libsql(join(folder, 'bare.db'));
  database.pragma('journal_mode = WAL');
  database.pragma('synchronous = FULL');
  database.exec('create table saves (id integer primary key, state text)');
  for (let id = 0; id < players; id++) database.prepare('insert into saves values (?, ?)').run(id, '');
  const update = database.prepare('update saves set state = ? where id = ?');
  const states = ['x', 'y'].map(sign => sign.repeat(25_000));
  let number = 0;
  return () => update.run(states[Math.floor(number / players) % 2], number++ % players);
}
