import {
  type ColumnDefinitionBuilder,
  DEFAULT_MIGRATION_TABLE,
  type Kysely,
  type Migration,
  Migrator,
  sql,
} from 'kysely';
import type { Database } from './database';

const required = (column: ColumnDefinitionBuilder) => column.notNull();

/** The first servers made these tables without noting it down, and a clock that they still use beside newer ones. */
async function makeTables(db: Kysely<unknown>, isPostgres: boolean) {
  const create = (name: string) => db.schema.createTable(name).ifNotExists();
  const createNumbered = (name: string) =>
    create(name).addColumn('id', 'integer', id =>
      isPostgres ? id.primaryKey().generatedByDefaultAsIdentity() : id.primaryKey().autoIncrement(),
    );
  await createNumbered('users')
    .addColumn('facebook_id', 'text', id => id.unique())
    .addColumn('created_by', 'text', required)
    .execute();
  await create('devices')
    .addColumn('device_uid', 'text', id => id.primaryKey())
    .addColumn('user_id', 'integer', required)
    .addColumn('platform', 'text', required)
    .addColumn('game_state', 'text', required)
    .addColumn('chapter', 'integer', required)
    .addColumn('level', 'integer', required)
    .addColumn('progress', 'double precision', required)
    .addColumn('percent', 'double precision', required)
    .addColumn('sync', 'integer', required)
    .addColumn('force_state', 'integer', required)
    .addColumn('updated_at', 'bigint', required)
    .execute();
  await createNumbered('messages')
    .addColumn('kind', 'text', required)
    .addColumn('device_uid', 'text', required)
    .addColumn('description', 'text', required)
    .addColumn('time', 'bigint', required)
    .execute();
  const index = (name: string) => db.schema.createIndex(name).ifNotExists();
  await index('users_by_creator').on('users').column('created_by').execute();
  await index('devices_by_user').on('devices').column('user_id').execute();
}

/** Until a device has saved anew, nobody knows what it had itself when it shares its progress. */
async function keepOwnStates(db: Kysely<unknown>) {
  await db.schema.alterTable('devices').addColumn('own_state', 'text').execute();
  await sql`update devices set own_state = '{}' where sync = 1`.execute(db);
}

/**
 * The way from an empty database to today's, in the order of the names. A step that has been released stays as it is:
 * whoever changes a table adds one. Servers are replaced one after the other, so it leaves what the last version needs.
 */
const listSteps = (isPostgres: boolean): Record<string, Migration> => ({
  '001 tables': { up: db => makeTables(db, isPostgres) },
  '002 own states': { up: keepOwnStates },
});

/** Brings the tables up to date. Servers that start together do it one after the other. */
export async function migrate(db: Database, isPostgres: boolean) {
  const steps = { ...(await listDone(db)), ...listSteps(isPostgres) };
  const { error } = await new Migrator({ db, provider: { getMigrations: async () => steps } }).migrateToLatest();
  if (error) throw error;
}

/** A newer server may have gone further. Whoever returns to this one finds it at work all the same. */
async function listDone(db: Database): Promise<Record<string, Migration>> {
  const tables = await db.introspection.getTables({ withInternalKyselyTables: true });
  if (!tables.some(({ name }) => name === DEFAULT_MIGRATION_TABLE)) return {};
  const { rows } = await sql<{ name: string }>`select name from ${sql.table(DEFAULT_MIGRATION_TABLE)}`.execute(db);
  return Object.fromEntries(rows.map(({ name }) => [name, { up: async () => {} }]));
}
