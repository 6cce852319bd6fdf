import { existsSync } from 'node:fs';
import { sql, type Transaction } from 'kysely';
import { type Database, findFile, hasPlayers, openPatiently, openSqlite, type Tables } from './database';
import { checkSettings, type ServerSettings } from './settings';

/** So many rows travel together: with the players' saves they take some megabytes. */
const LOAD = 100;

/** Takes everything that a single server has kept in its file over into the database that many share. */
export async function movePlayers(settings: ServerSettings) {
  checkSettings(settings); // or no server could start there
  const { dataFolder, databaseUrl } = settings;
  const file = findFile(dataFolder);
  if (!databaseUrl) throw new Error('DATABASE_URL names no PostgreSQL to go to');
  if (!existsSync(file)) throw new Error(`there is no ${file}`);
  const from = await openSqlite(file, 'exclusive').catch(explainLock);
  const to = await openPatiently(databaseUrl);
  try {
    const players = await to.transaction().execute(db => copyAll(from, db));
    return `Players who go on there: ${players}`;
  } finally {
    await Promise.all([from.destroy(), to.destroy()]);
  }
}

async function copyAll(from: Database, to: Transaction<Tables>) {
  await sql`lock table users in exclusive mode`.execute(to); // nobody new comes in between
  if (await hasPlayers(to)) throw new Error('that PostgreSQL has players of its own, and needs to be empty');
  const copied: Record<keyof Tables, number> = {
    users: await copy('users', from, to),
    devices: await copy('devices', from, to),
    messages: await copy('messages', from, to),
  };
  for (const table of ['users', 'messages'] as const) await goOnCounting(table, from, to);
  return copied.devices;
}

async function copy(table: keyof Tables, from: Database, to: Transaction<Tables>) {
  let rows: object[] = [];
  let count = 0;
  const send = async () => {
    if (rows.length)
      await to
        .insertInto(table)
        .values(rows as never)
        .execute();
    count += rows.length;
    rows = [];
  };
  for await (const row of from.selectFrom(table).selectAll().stream()) {
    rows.push(row);
    if (rows.length === LOAD) await send();
  }
  await send();
  return count;
}

/** A number is never given twice, also when nobody has it any more. */
async function goOnCounting(table: 'users' | 'messages', from: Database, to: Transaction<Tables>) {
  const { rows } = await sql<{ seq: number }>`select seq from sqlite_sequence where name = ${table}`.execute(from);
  const next = (rows[0]?.seq ?? 0) + 1;
  await sql`alter table ${sql.table(table)} alter column id restart with ${sql.lit(next)}`.execute(to);
}

function explainLock(error: Error): never {
  throw error.message.includes('locked') ? new Error('the server is still at work: stop it first') : error;
}
