import { join } from 'node:path';
import { type Generated, Kysely, PostgresDialect, SqliteDialect, sql } from 'kysely';
import Libsql from 'libsql';
import pg from 'pg';
import type { ServerSettings } from './settings';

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
  /** One row with the time of the last change. */
  clock: { time: number };
}

export type Database = Kysely<Tables>;

export async function openDatabase({ databaseUrl, dataFolder }: ServerSettings): Promise<Database> {
  const db = new Kysely<Tables>({ dialect: databaseUrl ? postgres(databaseUrl) : sqlite(dataFolder) });
  await createTables(db, Boolean(databaseUrl));
  return db;
}

function sqlite(folder: string) {
  const database = new Libsql(join(folder, 'game.db'));
  database.pragma('busy_timeout = 5000');
  database.pragma('journal_mode = WAL');
  database.pragma('synchronous = FULL'); // an answered change survives a power cut
  return new SqliteDialect({ database });
}

function postgres(connectionString: string) {
  // A server that hangs in the middle of a change must not hold up the others.
  const pool = new pg.Pool({ connectionString, idle_in_transaction_session_timeout: 10_000 });
  pool.on('error', error => console.error('[Database] -', error.message)); // an idle connection broke: the pool makes a new one
  return new PostgresDialect({ pool });
}

function createTables(database: Database, isPostgres: boolean) {
  return database.transaction().execute(async db => {
    if (isPostgres) await sql`select pg_advisory_xact_lock(1)`.execute(db); // servers that start together
    const create = (name: keyof Tables) => db.schema.createTable(name).ifNotExists();
    const createNumbered = (name: keyof Tables) =>
      create(name).addColumn('id', 'integer', id =>
        isPostgres ? id.primaryKey().generatedByDefaultAsIdentity() : id.primaryKey().autoIncrement(),
      );
    await createNumbered('users')
      .addColumn('facebook_id', 'text', id => id.unique())
      .addColumn('created_by', 'text', id => id.notNull())
      .execute();
    await create('devices')
      .addColumn('device_uid', 'text', id => id.primaryKey())
      .addColumn('user_id', 'integer', id => id.notNull())
      .addColumn('platform', 'text', text => text.notNull())
      .addColumn('game_state', 'text', text => text.notNull())
      .addColumn('chapter', 'integer', number => number.notNull())
      .addColumn('level', 'integer', number => number.notNull())
      .addColumn('progress', 'double precision', number => number.notNull())
      .addColumn('percent', 'double precision', number => number.notNull())
      .addColumn('sync', 'integer', flag => flag.notNull())
      .addColumn('force_state', 'integer', flag => flag.notNull())
      .addColumn('updated_at', 'bigint', time => time.notNull())
      .execute();
    await createNumbered('messages')
      .addColumn('kind', 'text', kind => kind.notNull())
      .addColumn('device_uid', 'text', id => id.notNull())
      .addColumn('description', 'text', text => text.notNull())
      .addColumn('time', 'bigint', time => time.notNull())
      .execute();
    await create('clock')
      .addColumn('time', 'bigint', time => time.notNull())
      .execute();
    const index = (name: string) => db.schema.createIndex(name).ifNotExists();
    await index('users_by_creator').on('users').column('created_by').execute();
    await index('devices_by_user').on('devices').column('user_id').execute();
    const clock = await db.selectFrom('clock').select('time').executeTakeFirst();
    if (!clock) await db.insertInto('clock').values({ time: 0 }).execute();
  });
}
