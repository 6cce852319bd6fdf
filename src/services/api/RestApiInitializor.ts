import type { GlobalSave } from '../../core/save/defaultSave';
import { type ApiError, ApiErrorCode, isMessage, noConnection } from './ApiErrorCode';
import type { DeviceRecord } from './DeviceEndpoint';
import { findOtherDevice, parseRecord } from './findOtherDevice';
import type { RestApi } from './RestApi';
import { type SyncDecision, type SyncDevice, SyncStatus } from './SyncStatus';
import { findEarnings, isOldCopy, noteFound, settle } from './sharedGarden';

/** The device's side. */
interface Local {
  chapter: number;
  level: number;
  progress: number;
  game_state: GlobalSave;
}

const isOffline = (reason: unknown) => (reason as ApiError).code === ApiErrorCode.NO_CONNECTION;

/** Decides at a start with whose progress the game goes on: the device's, the server's, or as the player says. */
export class RestApiInitializor {
  readonly TAG = '[Rest API Initializor] -';

  constructor(private readonly client: RestApi) {}

  async init(chapter: number, level: number, progress: number, game_state: GlobalSave): Promise<SyncDecision> {
    const local = { chapter, level, progress, game_state };
    noteFound(game_state);
    let record: DeviceRecord;
    try {
      record = (await this.client.device.exists()).data;
    } catch (reason) {
      if (isMessage(reason, 'Device not found')) return this.createUserAndDevice(local);
      console.log(this.TAG, isOffline(reason) ? 'No Internet or access to the database.' : 'Internal server error.');
      throw reason;
    }
    this.client.user_id = record.user_id;
    this.client.sync = record.sync === 1;
    this.client.serverGameState = record.game_state;
    return this.processExistingDevice(record, local);
  }

  /** The first rule that applies decides. */
  private async processExistingDevice(record: DeviceRecord, local: Local): Promise<SyncDecision> {
    const { client } = this;
    const linkedId = record.facebook_id === null ? null : String(record.facebook_id);
    if (record.force_state === 1) return this.onForceUpdate(record);
    if (client.facebook_id && client.facebook_id !== linkedId) {
      try {
        const other = await findOtherDevice(client);
        if (other) return this.onDeviceSync(other, local);
      } catch (reason) {
        const isSomebodyElses = linkedId && client.facebook_id; // who isn't believed is signed out by now
        if (isSomebodyElses || isOffline(reason)) throw noConnection(); // two people's gardens must not mix
        console.log(this.TAG, 'Nobody knows yet who has signed in.', reason);
      }
    }
    if (!client.facebook_id && linkedId) return this.onDeviceDesync(record, local);
    return this.compare(record, local);
  }

  private compare(record: DeviceRecord, local: Local) {
    const own = JSON.parse(record.own_state ?? record.game_state);
    const isParted = record.sync && !this.client.sync; // then it's somebody else's garden
    const isOld = !isParted && isOldCopy(local.game_state, own);
    if (isOld || (this.client.sync && record.own_state)) return this.compareGardens(record, local, own);
    const order = this.client.compareData({
      local_chapter: local.chapter,
      local_level: local.level,
      local_progress: local.progress,
      server_chapter: record.chapter,
      server_level: record.level,
      server_progress: record.progress,
    });
    if (order === SyncStatus.SERVER && !isOldCopy(own, local.game_state)) return this.onServerData(record);
    if (this.client.sync) settle(local.game_state, parseRecord(record));
    return order === SyncStatus.EQUAL ? this.onEqualData(local) : this.onLocalData(local);
  }

  /**
   * Another device has saved since this one did, or the save here was lost and is an old one. The player chooses only when
   * something was earned in both gardens.
   */
  private compareGardens(record: DeviceRecord, local: Local, own: Partial<GlobalSave>) {
    const here = local.game_state;
    const there = parseRecord(record);
    const isNew = local.chapter === 1 && local.level === 1; // the phone was set up anew
    const hasSettled = record.updated_at <= here.settled.at; // but the answer was lost, or the server is back at an old copy
    const earned = hasSettled ? 'here' : isNew ? 'there' : findEarnings(here, there.game_state, own);
    if (earned === 'there') return this.onServerData(record);
    if (earned === 'both') return this.onDeviceChoice(record, local);
    settle(here, there);
    return this.onLocalData(local);
  }

  private async createUserAndDevice({ chapter, level, progress, game_state }: Local) {
    const { client } = this;
    console.log(this.TAG, client.device_id, 'does not exist in the database.');
    const text = JSON.stringify(game_state);
    client.user_id = (await client.user.create()).data.id;
    await client.device.create(game_state, chapter, level, progress);
    console.log(this.TAG, 'Created new device with device_id:', client.device_id);
    client.sync = false;
    client.serverGameState = text;
    client.initialized = true;
    return this.firstTimeFacebookStatus({ chapter, level, progress, game_state });
  }

  /** Nothing here may spoil the start; what fails is asked again at the next one. */
  private async firstTimeFacebookStatus(local: Local): Promise<SyncDecision> {
    const decision = { status: SyncStatus.NEW, data: local.game_state };
    if (!this.client.facebook_id) return decision;
    try {
      const other = await findOtherDevice(this.client);
      if (other) return this.onDeviceSync(other, local);
    } catch (reason) {
      console.log(this.TAG, 'Failed to update user.', reason);
    }
    return decision;
  }

  private onForceUpdate(record: DeviceRecord): SyncDecision {
    console.log(this.TAG, 'Force flag is set to true. Override with server game state.');
    return { status: SyncStatus.FORCE, data: this.readGarden(record) };
  }

  private onDeviceSync(server_data: SyncDevice, local: Local): SyncDecision {
    console.log(this.TAG, 'Found user with the same facebook id.');
    return { status: SyncStatus.SYNC, server_data, local_data: this.describe(local) };
  }

  private onDeviceDesync(record: DeviceRecord, local: Local): SyncDecision {
    console.log(this.TAG, 'Facebook desynchronization detected!');
    return { status: SyncStatus.DESYNC, server_data: parseRecord(record), local_data: this.describe(local) };
  }

  private onEqualData({ game_state }: Local): SyncDecision {
    console.log(this.TAG, 'Server data is equal to local data.');
    this.client.initialized = true;
    return { status: SyncStatus.EQUAL, data: game_state };
  }

  private onDeviceChoice(record: DeviceRecord, { chapter, level, progress, game_state }: Local): SyncDecision {
    console.log(this.TAG, 'Device is synchronized, player needs to choose game state.');
    const { chapter: serverChapter, level: serverLevel, percent, updated_at } = record;
    const server_data = {
      game_state: JSON.parse(record.game_state),
      chapter: serverChapter,
      level: serverLevel,
      percent,
      updated_at,
    };
    return { status: SyncStatus.CHOICE, server_data, local_data: { game_state, chapter, level, percent: progress } };
  }

  private onServerData(record: DeviceRecord): SyncDecision {
    console.log(this.TAG, 'Server data is more recent than local data.');
    this.client.initialized = true;
    return { status: SyncStatus.SERVER, data: this.readGarden(record) };
  }

  private readGarden(record: DeviceRecord) {
    const stored = parseRecord(record);
    return settle(stored.game_state, stored);
  }

  private async onLocalData({ chapter, level, progress, game_state }: Local): Promise<SyncDecision> {
    const { client } = this;
    console.log(this.TAG, 'Device is not synchronized, updating with local data.');
    try {
      await client.store(game_state, chapter, level, progress);
    } catch (reason) {
      if (!client.wasRefused) throw reason;
      return client.init(chapter, level, progress, game_state, client.facebook_id); // another device was quicker
    }
    client.initialized = true;
    return { status: SyncStatus.LOCAL, data: game_state };
  }

  private describe({ chapter, level, progress, game_state }: Local): SyncDevice {
    const { user_id, device_id: device_uid, facebook_id } = this.client;
    return { user_id, device_uid, facebook_id, game_state, chapter, level, percent: progress };
  }
}
