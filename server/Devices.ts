import type { ExpressionBuilder, Transaction } from 'kysely';
import { isRecord } from '../src/core/isRecord';
import type { GlobalSave } from '../src/core/save/defaultSave';
import type { Database, DeviceRow, Tables } from './database';
import { type Ledger, Overtaken } from './Ledger';
import { deviceNotFound, forbidden, progressHasChanged, Refusal } from './Refusal';

type Change = Transaction<Tables>;

export interface Progress {
  chapter: number;
  level: number;
  percent: number;
}

/** A save on its way in; the state is JSON text. */
export interface SavedProgress extends Progress {
  game_state: string;
}

/** One of two devices that are to share their progress. */
export interface JoiningDevice extends SavedProgress {
  device_uid: string;
  facebook_id: string | null;
  /** Of the one that was here, as the player saw it; older games don't tell. */
  updated_at?: number;
}

const SENT = ['device_uid', 'user_id', 'game_state', 'chapter', 'level', 'progress', 'percent', 'sync'] as const;

const isAhead = (stored: Progress, { chapter, level }: Progress) =>
  stored.chapter > chapter || (stored.chapter === chapter && stored.level > level);

/** It has played on while the player chose. */
const hasGoneOn = (stored: Progress & { updated_at: number }, seen: JoiningDevice) =>
  seen.updated_at === undefined ? isAhead(stored, seen) : stored.updated_at !== seen.updated_at;

/** The devices, their saves, and the users who own them. "Me" is always the device that asks. */
export class Devices {
  constructor(
    private readonly database: Database,
    private readonly ledger: Ledger,
  ) {}

  async read(me: string) {
    const device = await this.selectSent().where('device_uid', '=', me).executeTakeFirst();
    if (!device) throw deviceNotFound();
    return device;
  }

  /** The device on which that player was last seen. */
  async readByFacebookId(me: string, facebookId: string) {
    const others = this.selectSent().where('facebook_id', '=', facebookId).where('device_uid', '!=', me);
    const device = await others.orderBy('updated_at', 'desc').executeTakeFirst();
    if (!device) throw new Refusal(404, 'Devices not found');
    return device;
  }

  private selectSent() {
    return this.database
      .selectFrom('devices')
      .innerJoin('users', 'users.id', 'devices.user_id')
      .select([...SENT, 'own_state', 'updated_at', 'force_state', 'facebook_id']);
  }

  createUser(me: string) {
    return this.ledger.change(async db => {
      await removeLeftOvers(db, me);
      return insertUser(db, me);
    });
  }

  create(me: string, userId: number, platform: string, save: Omit<SavedProgress, 'percent'> & { progress: number }) {
    return this.ledger.change(async db => {
      const known = await db.selectFrom('devices').select('user_id').where('device_uid', '=', me).executeTakeFirst();
      if (known) throw new Refusal(409, 'Device exists');
      if (!(await holdFreeUser(db, userId, me))) throw forbidden();
      const flags = { percent: 0, sync: 0, force_state: 0 };
      await db
        .insertInto('devices')
        .values({ device_uid: me, user_id: userId, platform, ...save, ...flags, updated_at: Date.now() })
        .execute();
    });
  }

  /**
   * `sync` is null in an ordinary save, which may come late and then must not take back a level. `basedOn`: when the
   * state was saved here that the game has settled with; older games don't tell.
   */
  update(me: string, userId: number | null, save: SavedProgress, sync: number | null, basedOn?: number) {
    return this.ledger.change(async db => {
      if (sync === null && (await saveAlone(db, me, userId, save))) return;
      const device = await holdDevice(db, me);
      if (!device) throw deviceNotFound();
      if (sync === null && device.sync) return saveShared(db, me, device, save, basedOn); // it may have been joined while it was played
      const hasOvertaken = isAhead(device, save) && !isLate(device, save); // else the player has chosen a lower level since
      if (device.force_state || (sync === null && hasOvertaken)) return;
      const isMoving = userId !== null && userId !== device.user_id && (await holdFreeUser(db, userId, me));
      const user_id = isMoving ? userId : device.user_id;
      await put(db, me, { ...save, user_id, sync: sync ?? device.sync, own_state: null, updated_at: Date.now() });
      if (isMoving) await removeIfFree(db, device.user_id);
    });
  }

  updateSynchronized(me: string, save: SavedProgress, basedOn?: number) {
    return this.ledger.change(async db => {
      const device = await holdDevice(db, me);
      if (!device) throw deviceNotFound();
      await saveShared(db, me, device, save, basedOn);
    });
  }

  /** Two devices of one player go on together, with the progress of the first. */
  synchronize(me: string, from: JoiningDevice, to: JoiningDevice) {
    const [mine, other] = from.device_uid === me ? [from, to] : [to, from];
    if (mine.device_uid !== me || other.device_uid === me) throw forbidden();
    return this.ledger.change(async db => {
      const device = await holdDevice(db, me);
      if (!device) throw deviceNotFound();
      const partner = await holdDevice(db, other.device_uid);
      if (!partner || !mine.facebook_id || partner.facebook_id !== mine.facebook_id) throw forbidden();
      if (device.force_state || (from === mine && hasGoneOn(partner, other))) throw progressHasChanged();
      const { user_id } = partner;
      await put(db, me, { user_id });
      await db.updateTable('devices').set({ sync: 1 }).where('user_id', '=', user_id).execute();
      if (from === mine) await spread(db, me, partner, mine);
      else await put(db, me, { ...(await readNewest(db, user_id, me)), own_state: other.game_state });
      await removeIfFree(db, device.user_id);
    });
  }

  /** Meanwhile others may have gone on: those who had it sooner, or one that has joined them. */
  acceptForce(me: string) {
    return this.ledger.change(async db => {
      const device = await holdDevice(db, me);
      if (!device) throw deviceNotFound();
      if (!device.force_state) return; // said twice: others may have gone on since
      await db
        .updateTable('devices')
        .set(({ ref }) => ({ force_state: 0, own_state: device.sync ? ref('game_state') : null }))
        .where('device_uid', '=', me)
        .execute();
      const newest = device.sync && (await readNewest(db, device.user_id, me));
      if (newest && newest.updated_at > device.updated_at) await put(db, me, newest);
    });
  }

  /** The one that is known by one of these ids. */
  async find(ids: string[]) {
    const device = await this.database
      .selectFrom('devices')
      .select('device_uid')
      .where('device_uid', 'in', ids)
      .executeTakeFirst();
    if (!device) throw deviceNotFound();
    return device.device_uid;
  }

  /** For support: these devices have to go on with this state. */
  force(id: string, state: unknown) {
    const { chapter, level } = readPlace(state);
    return this.ledger.change(async db => {
      const device = await holdDevice(db, id);
      if (!device) throw deviceNotFound();
      const { numUpdatedRows } = await db
        .updateTable('devices')
        .set({ game_state: JSON.stringify(state), chapter, level, force_state: 1, updated_at: Date.now() })
        .where(row => {
          const isJoined = row('user_id', '=', device.user_id).and('sync', '=', 1);
          return device.sync ? isJoined : row('device_uid', '=', id);
        })
        .executeTakeFirstOrThrow();
      return Number(numUpdatedRows);
    });
  }

  /** Nothing names the device afterwards, also when only its reports or a user of an attempt were left. */
  delete(me: string) {
    return this.ledger.change(async db => {
      const device = await holdDevice(db, me);
      await db.deleteFrom('devices').where('device_uid', '=', me).execute();
      if (device) {
        await forgetWhoSaved(db, device.user_id, me);
        await removeIfFree(db, device.user_id);
      }
      await removeLeftOvers(db, me);
      await db.updateTable('users').set({ created_by: '' }).where('created_by', '=', me).execute(); // others play on with it
      await db.deleteFrom('messages').where('device_uid', '=', me).execute();
    });
  }

  /** The player of this device has signed in. Somebody else's devices stay with whom they were. */
  linkFacebook(me: string, facebook_id: string) {
    return this.ledger.change(async db => {
      const device = await holdDevice(db, me);
      if (!device) throw deviceNotFound();
      const { user_id } = device;
      const known = await db.selectFrom('users').select('id').where('facebook_id', '=', facebook_id).executeTakeFirst();
      if (known?.id === user_id) return;
      if (known) throw new Refusal(409, 'Facebook user exists');
      const isShared = device.facebook_id !== null && (await hasDevices(db, user_id, me));
      if (!isShared) {
        await db.updateTable('users').set({ facebook_id }).where('id', '=', user_id).execute();
        return;
      }
      const id = await insertUser(db, me, facebook_id);
      await put(db, me, { user_id: id, sync: 0, own_state: null });
    });
  }

  deleteUser(me: string, id: number) {
    return this.ledger.change(db => removeFreeUser(db, id, me));
  }
}

/** What newer games have added may be missing in a save, and is filled in there. Without these the player would start anew. */
function readPlace(state: unknown) {
  const save = isRecord(state) ? state : {};
  const { current_chapter: chapter, current_level: level, global_level, resources, gardenData } = save;
  const isPlaced = isCount(chapter) && isCount(level) && isCount(global_level);
  if (!isPlaced || !isRecord(resources) || !isRecord(gardenData))
    throw new Refusal(400, 'The save lacks its level, resources or garden');
  return { chapter, level };
}

const isCount = (value: unknown): value is number => Number.isInteger(value) && Number(value) > 0;

/**
 * Nearly all saves concern one device and its known user: a single step, for which nobody has to wait. Where it's
 * further, or has to go on with another state, nothing changes.
 */
async function saveAlone(db: Change, me: string, userId: number | null, save: SavedProgress) {
  const { chapter, level } = save;
  const { numUpdatedRows } = await db
    .updateTable('devices')
    .set({ ...save, updated_at: Date.now() })
    .where('device_uid', '=', me)
    .where('user_id', '=', userId)
    .where('sync', '=', 0)
    .where('force_state', '=', 0)
    .where(row => row.or([row('chapter', '<', chapter), row('chapter', '=', chapter).and('level', '<=', level)]))
    .executeTakeFirstOrThrow();
  return numUpdatedRows > 0;
}

/** Of devices that share their progress none replaces what another one has saved since the two have settled. */
async function saveShared(db: Change, me: string, device: HeldDevice, save: SavedProgress, basedOn?: number) {
  if (device.force_state) return;
  const isNewest = basedOn === device.updated_at;
  if (basedOn !== undefined && !isNewest) {
    if (device.own_state !== null) throw progressHasChanged(); // another device has saved last
    if (isLate(save, device)) return; // this one has, though its game may not know it: answers get lost
  }
  if (isNewest || !isAhead(device, save)) await spread(db, me, device, save);
}

/** Saves of one device may overtake each other. */
function isLate(...saves: [SavedProgress, SavedProgress]) {
  const [save, stored] = saves.map(({ game_state }) => (JSON.parse(game_state) as Partial<GlobalSave>).settled);
  if (!save || !stored) return false;
  return save.at === stored.at ? save.saves < stored.saves : save.at < stored.at;
}

/** All who share it go on with this progress; who has yet to take over a forced state does so first. */
async function spread(db: Change, me: string, last: HeldDevice, save: SavedProgress) {
  const { game_state, chapter, level, percent } = save;
  const updated_at = Math.max(Date.now(), last.updated_at + 1); // also by another server's clock
  const changes = { game_state, chapter, level, percent, updated_at };
  await put(db, me, { ...changes, own_state: null });
  await db
    .updateTable('devices')
    .set({ ...changes, own_state: ({ fn }) => fn.coalesce('own_state', 'game_state') })
    .where('user_id', '=', last.user_id)
    .where('device_uid', '!=', me)
    .where('sync', '=', 1)
    .where('force_state', '=', 0)
    .execute();
}

const put = (db: Change, id: string, changes: Partial<DeviceRow>) =>
  db.updateTable('devices').set(changes).where('device_uid', '=', id).execute();

/**
 * Whoever changes more than one device, or whose it is, first writes into the row of its user, and be it what stands
 * there. Others who want to do so wait until the change is done; all else goes on.
 */
const holdUser = (db: Change) =>
  db
    .updateTable('users')
    .set(({ ref }) => ({ created_by: ref('created_by') }))
    .returning(['id', 'facebook_id']);

type HeldDevice = NonNullable<Awaited<ReturnType<typeof holdDevice>>>;

/** The device and its user, as they stay until the change is done. */
async function holdDevice(db: Change, id: string) {
  const owner = db.selectFrom('devices').select('user_id').where('device_uid', '=', id);
  const user = await holdUser(db).where('id', '=', owner).executeTakeFirst();
  const device = await db
    .updateTable('devices')
    .set(({ ref }) => ({ user_id: ref('user_id') })) // its own saves wait, too
    .where('device_uid', '=', id)
    .returning([
      'user_id',
      'game_state',
      'chapter',
      'level',
      'percent',
      'sync',
      'force_state',
      'own_state',
      'updated_at',
    ])
    .executeTakeFirst();
  if (device && device.user_id !== user?.id) throw new Overtaken(); // it has moved while this change waited
  return device && { ...device, facebook_id: user!.facebook_id };
}

/** A user made by this device who is nobody's yet, and stays so until the change is done. */
async function holdFreeUser(db: Change, id: number, creator: string) {
  const user = await holdUser(db).where('id', '=', id).where('created_by', '=', creator).executeTakeFirst();
  return Boolean(user) && !(await hasDevices(db, id));
}

/** Progress that devices share also describes the one that saved it last. */
async function forgetWhoSaved(db: Change, userId: number, me: string) {
  for (const column of ['game_state', 'own_state'] as const) {
    const heirs = db
      .selectFrom('devices')
      .select(['device_uid', `${column} as text`])
      .where('user_id', '=', userId);
    for (const { device_uid, text } of await heirs.execute()) {
      const state: Partial<GlobalSave> | null = text && JSON.parse(text);
      if (state?.device?.duuid !== me) continue;
      await db
        .updateTable('devices')
        .set({ [column]: JSON.stringify({ ...state, device: {} }) })
        .where('device_uid', '=', device_uid)
        .where(column, '=', text) // a save of its own may have come meanwhile
        .execute();
    }
  }
}

/** Users from attempts that got no further. */
async function removeLeftOvers(db: Change, creator: string) {
  const leftOver = db.selectFrom('users').select('id').where('created_by', '=', creator).where(ownsNothing);
  for (const { id } of await leftOver.execute()) await removeFreeUser(db, id, creator);
}

async function removeFreeUser(db: Change, id: number, creator: string) {
  if (await holdFreeUser(db, id, creator)) await removeIfFree(db, id);
}

/** What the others who share it have; a forced state only where all of them have yet to take it over. */
function readNewest(db: Change, userId: number, besides: string) {
  return db
    .selectFrom('devices')
    .select(['game_state', 'chapter', 'level', 'percent', 'updated_at'])
    .where('user_id', '=', userId)
    .where('device_uid', '!=', besides)
    .orderBy('force_state')
    .orderBy('updated_at', 'desc')
    .executeTakeFirst();
}

const ownsNothing = ({ not, exists, selectFrom }: ExpressionBuilder<Tables, 'users'>) =>
  not(exists(selectFrom('devices').select('device_uid').whereRef('devices.user_id', '=', 'users.id')));

async function insertUser(db: Change, created_by: string, facebook_id: string | null = null) {
  const { id } = await db
    .insertInto('users')
    .values({ created_by, facebook_id })
    .returning('id')
    .executeTakeFirstOrThrow();
  return id;
}

async function hasDevices(db: Change, userId: number, besides = '') {
  const devices = db.selectFrom('devices').select('device_uid').where('user_id', '=', userId);
  return Boolean(await devices.where('device_uid', '!=', besides).executeTakeFirst());
}

async function removeIfFree(db: Change, userId: number) {
  await db.deleteFrom('users').where('id', '=', userId).where(ownsNothing).execute();
}
