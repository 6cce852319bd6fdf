import { existsSync } from 'node:fs';
import { join } from 'node:path';
import { setTimeout } from 'node:timers/promises';
import { type Generated, Kysely, PostgresDialect, SqliteDialect, type SqliteStatement } from 'kysely';
import Libsql from 'libsql';
import pg from 'pg';
import { migrate } from './migrations';
import type { ServerSettings } from './settings';
import { tellTrouble } from './tellTrouble';

/** Whose devices belong together. */
interface UserRow {
  id: Generated<number>;
  facebook_id: string | null;
  created_by: string;
}

export interface DeviceRow {
  device_uid: string;
  user_id: number;
  platform: string;
  /** The save as the device sent it: a text, so that both sides can compare it letter for letter. */
  game_state: string;
  chapter: number;
  level: number;
  progress: number;
  percent: number;
  /** 1: shares its progress with the user's other devices. */
  sync: number;
  /** 1: the device has to take over the state from here. */
  force_state: number;
  updated_at: number;
  /** What the device itself had, while the state of another one that shares its progress stands in its place. */
  own_state: string | null;
}

/** What games report about themselves. */
interface MessageRow {
  id: Generated<number>;
  kind: 'error' | 'report';
  device_uid: string;
  description: string;
  time: number;
}

export interface Tables {
  users: UserRow;
  devices: DeviceRow;
  messages: MessageRow;
}

export type Database = Kysely<Tables>;

/** After so many milliseconds without an answer it is given up, before the game gives up its server. */
const PATIENCE = 3000;

export async function openDatabase({ databaseUrl, dataFolder, waitsForDatabase }: ServerSettings): Promise<Database> {
  const file = findFile(dataFolder);
  if (!databaseUrl) return openSqlite(file);
  const database = await (waitsForDatabase ? openWhenBack(databaseUrl) : openPostgres(databaseUrl));
  if ((await hasPlayers(database)) || !(await holdsPlayers(file))) return database;
  await database.destroy();
  throw new Error(`"npm run server -- --move" comes first: ${file} has players, and the PostgreSQL has none yet.`);
}

/** Where a single server keeps its players. */
export const findFile = (dataFolder: string) => join(dataFolder, 'game.db');

export const hasPlayers = async (database: Pick<Database, 'selectFrom'>) =>
  Boolean(await database.selectFrom('users').select('id').limit(1).executeTakeFirst());

async function holdsPlayers(file: string) {
  if (!existsSync(file)) return false;
  const database = await openSqlite(file);
  return hasPlayers(database).finally(() => database.destroy());
}

/** With an exclusive lock no server can be at work on the file, nor begin to. */
export async function openSqlite(file: string, lock: 'normal' | 'exclusive' = 'normal') {
  const database = new Libsql(file);
  database.pragma(`busy_timeout = ${PATIENCE}`);
  database.pragma(`locking_mode = ${lock}`);
  database.pragma('journal_mode = WAL');
  database.pragma('synchronous = FULL'); // an answered change survives a power cut
  const known = new Map<string, SqliteStatement>(); // each save asks the same
  const prepare = (text: string) => {
    const statement = known.get(text) ?? database.prepare(text === 'begin' ? 'begin immediate' : text); // else another program could write in between
    known.set(text, statement);
    return statement;
  };
  const connection = {
    prepare,
    close: () => closeSqlite(database),
    get inTransaction() {
      return database.inTransaction; // a full disk ends one by itself
    },
  };
  const db = new Kysely<Tables>({ dialect: new SqliteDialect({ database: connection }) });
  database.exec('begin immediate'); // tables change as a whole or not at all
  await migrate(db, false);
  database.exec('commit');
  return db;
}

/** Leaves nothing beside the file, so that a copy can take its place. Another program that has it open sees to that itself. */
function closeSqlite(database: Libsql.Database) {
  database.pragma('busy_timeout = 0');
  try {
    database.pragma('journal_mode = DELETE');
  } catch {}
  database.close();
}

/** For changes to all players at once, which take their time. */
export async function openPatiently(connectionString: string) {
  const db = connect({ connectionString, connectionTimeoutMillis: PATIENCE });
  try {
    await migrate(db, true);
    return db;
  } catch (error) {
    await db.destroy();
    throw error;
  }
}

/** How the codes and messages begin while a PostgreSQL is away or still starting. A wrong password has another. */
const AWAY = /^(E(?!RR_)|08|53|57P|Connection terminated|timeout)/;

/** After a power cut the database may come back later than its servers. */
async function openWhenBack(connectionString: string) {
  for (let isTold = false; ; isTold = true) {
    try {
      return await openPostgres(connectionString);
    } catch (error) {
      const { code, message } = error as Error & { code?: string };
      if (!AWAY.test(code ?? message)) throw error;
      if (!isTold) console.error('[Server] - Waits for its database:', message || code);
      await setTimeout(1000);
    }
  }
}

async function openPostgres(connectionString: string) {
  await (await openPatiently(connectionString)).destroy();
  return connect({
    connectionString,
    connectionTimeoutMillis: PATIENCE,
    query_timeout: PATIENCE,
    lock_timeout: 1000, // whoever waits for one player's row shares the trip with others, who then go on without
    pipeline: true, // a question without an answer takes its connection along
    idle_in_transaction_session_timeout: 10_000, // a server that hangs in the middle of a change must not hold up the others
  });
}

pg.types.setTypeParser(pg.types.builtins.INT8, Number); // times, and on some databases all whole numbers

function connect(settings: pg.PoolConfig) {
  const pool = new pg.Pool(settings);
  pool.on('error', tellTrouble); // an idle connection broke: the pool makes a new one
  pool.on('connect', client => client.on('error', () => {})); // one at work broke: whoever uses it hears of it, but unheard it ends the server
  return new Kysely<Tables>({ dialect: new PostgresDialect({ pool }) });
}
