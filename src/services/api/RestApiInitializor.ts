import type { GlobalSave } from '../../core/save/defaultSave';
import { type ApiError, ApiErrorCode, isMessage, noConnection } from './ApiErrorCode';
import type { DeviceRecord } from './DeviceEndpoint';
import { findOtherDevice, parseRecord } from './findOtherDevice';
import type { RestApi } from './RestApi';
import { type SyncDecision, type SyncDevice, SyncStatus } from './SyncStatus';

/** The device's side. */
interface Local {
  chapter: number;
  level: number;
  progress: number;
  game_state: GlobalSave;
}

/** What a player would miss. Suns grow again, and Play has just taken some; by a mere look nothing of this changes. */
function listBelongings(save: Partial<GlobalSave>) {
  const { current_chapter, current_level, rewardsToClaim, gardenData } = save;
  const { suns: _, ...resources } = save.resources ?? {};
  const flowers = gardenData?.gardens?.map(garden => garden.flowers.map(({ flower_id }) => flower_id));
  return JSON.stringify([current_chapter, current_level, resources, rewardsToClaim, flowers]);
}

const isOffline = (reason: unknown) => (reason as ApiError).code === ApiErrorCode.NO_CONNECTION;

/** Decides at a start with whose progress the game goes on: the device's, the server's, or as the player says. */
export class RestApiInitializor {
  readonly TAG = '[Rest API Initializor] -';

  constructor(private readonly client: RestApi) {}

  async init(chapter: number, level: number, progress: number, game_state: GlobalSave): Promise<SyncDecision> {
    const local = { chapter, level, progress, game_state };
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
    this.client.basedOn = record.updated_at;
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
    if (this.client.sync && record.own_state) return this.compareShared(record, local, record.own_state);
    const order = this.client.compareData({
      local_chapter: local.chapter,
      local_level: local.level,
      local_progress: local.progress,
      server_chapter: record.chapter,
      server_level: record.level,
      server_progress: record.progress,
    });
    if (order === SyncStatus.SERVER) return this.onServerData(record);
    if (order === SyncStatus.EQUAL) return this.onEqualData(local);
    return this.client.sync ? this.onDeviceChoice(record, local) : this.onLocalData(local);
  }

  /** Another device has saved since this one did. The player chooses only when something was earned on both. */
  private compareShared(record: DeviceRecord, local: Local, ownState: string) {
    const isNew = local.chapter === 1 && local.level === 1; // the phone was set up anew
    const [there, before] = [record.game_state, ownState].map(text => listBelongings(JSON.parse(text)));
    const here = listBelongings(local.game_state);
    if (isNew || here === before || here === there) return this.onServerData(record);
    return there === before ? this.onLocalData(local) : this.onDeviceChoice(record, local);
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

  private onForceUpdate({ game_state }: DeviceRecord): SyncDecision {
    console.log(this.TAG, 'Force flag is set to true. Override with server game state.');
    return { status: SyncStatus.FORCE, data: JSON.parse(game_state) };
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
    const { chapter: serverChapter, level: serverLevel, percent } = record;
    const server_data = {
      game_state: JSON.parse(record.game_state),
      chapter: serverChapter,
      level: serverLevel,
      percent,
    };
    return { status: SyncStatus.CHOICE, server_data, local_data: { game_state, chapter, level, percent: progress } };
  }

  private onServerData({ game_state }: DeviceRecord): SyncDecision {
    console.log(this.TAG, 'Server data is more recent than local data.');
    this.client.initialized = true;
    return { status: SyncStatus.SERVER, data: JSON.parse(game_state) };
  }

  private async onLocalData({ chapter, level, progress, game_state }: Local): Promise<SyncDecision> {
    console.log(this.TAG, 'Device is not synchronized, updating with local data.');
    await this.client.store(game_state, chapter, level, progress);
    this.client.initialized = true;
    return { status: SyncStatus.LOCAL, data: game_state };
  }

  private describe({ chapter, level, progress, game_state }: Local): SyncDevice {
    const { user_id, device_id: device_uid, facebook_id } = this.client;
    return { user_id, device_uid, facebook_id, game_state, chapter, level, percent: progress };
  }
}
