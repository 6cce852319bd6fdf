import type { GlobalSave } from '../../core/save/defaultSave';
import type { PlayerData } from '../../core/save/PlayerData';
import type { FacebookService } from '../accounts/FacebookService';
import { type ApiAnswer, ApiConnection, type ApiRequest, findSafeAddress } from './ApiConnection';
import { type ApiError, ApiErrorCode, isApiError, isMessage } from './ApiErrorCode';
import { DeviceEndpoint } from './DeviceEndpoint';
import { ErrorEndpoint } from './ErrorEndpoint';
import { buildFakeToken } from './firstToken';
import { NotificationEndpoint } from './NotificationEndpoint';
import { ReportEndpoint } from './ReportEndpoint';
import { RestApiInitializor } from './RestApiInitializor';
import { type SyncDecision, type SyncDevice, SyncStatus } from './SyncStatus';
import { numberSave } from './sharedGarden';
import { UserEndpoint } from './UserEndpoint';

/** What is left out is empty. */
export interface RestApiSettings {
  device_id?: string;
  platform?: string;
  secret_key?: string;
  audience_claim?: string;
  call_name?: string;
  baseURL?: string;
  timeout?: number;
}

interface Compared {
  local_chapter: number;
  local_level: number;
  local_progress: number;
  server_chapter: number;
  server_level: number;
  server_progress: number;
}

/** After a question without an answer, in milliseconds: each one costs the player seconds. */
const PAUSE = 5 * 60_000;
/** With these words the server stores nothing more until game and server have settled anew. */
const REFUSALS = ['Device not found', 'Progress has changed'];

/** The game's line to its server, where the progress is kept beside the device's own save. */
export class RestApi {
  readonly TAG = '[Rest API] -';
  readonly enum = SyncStatus;
  readonly errorEnum = ApiErrorCode;
  readonly device_id: string;
  readonly platform: string;

  /** Says in every request who asks: a self-made token first, later one of the server's. */
  token: string;
  /** The token that the server has issued; the self-made one holds a secret and may stand in no address. */
  issuedToken?: string;
  facebook_id: string | null = null;
  /** What the player is to read when the progress of other devices couldn't be looked for. */
  whyNotJoined?: 'joinsLater' | 'disconnected';
  /** Knows how to prove that id. */
  facebook?: Pick<FacebookService, 'getTokens' | 'logout'>;
  /** Writes the progress on the device, before the server gets it: else the device could take its own garden for an old copy. */
  keep = () => {};
  user_id: number | null = null;
  /** The progress is shared with the player's other devices. */
  sync = false;
  initialized = false;
  /** What the server is known to hold, as JSON text; nothing when that isn't sure. */
  serverGameState?: string;
  /** The server has lost this device, or another one was quicker: until they have settled, it stores nothing from here. */
  wasRefused = false;

  readonly device = new DeviceEndpoint(this);
  readonly user = new UserEndpoint(this);
  readonly error = new ErrorEndpoint(this);
  readonly report = new ReportEndpoint(this);
  readonly notification = new NotificationEndpoint(this);

  private readonly connection: ApiConnection;
  private uploadsStarted = 0;
  private uploadsRunning = 0;

  constructor(private readonly settings: RestApiSettings = {}) {
    const { device_id = '', platform = '', baseURL = '', secret_key, timeout = 8000 } = settings;
    this.device_id = device_id;
    this.platform = platform;
    const address = secret_key ? findSafeAddress(baseURL) : undefined;
    if (!address) console.warn(this.TAG, 'No server: its address must be https or on this machine, and needs a key.');
    this.connection = new ApiConnection(address, timeout);
    this.token = this.generateFakeToken(device_id);
    console.log(this.TAG, 'Initialized API. Your device id:', device_id);
  }

  getHeaders() {
    return { Authorization: this.token, 'Content-Type': 'application/json' };
  }

  generateFakeToken(id: string) {
    const { secret_key = '', audience_claim = '', call_name = '' } = this.settings;
    return buildFakeToken(id, secret_key, audience_claim, call_name);
  }

  isReady() {
    return this.initialized;
  }

  /** It has just let somebody wait in vain. */
  get isSilent() {
    return Date.now() < this.connection.silentAt + PAUSE;
  }

  /** One that is a repetition already is not repeated again. */
  call<Data = unknown>({ url, method, data }: ApiRequest, isRepeated = false) {
    return this.request<Data>(url, method, data && JSON.stringify(data), isRepeated); // a repetition sends the same, not what it has become
  }

  /** For a request that names a Facebook id: a server in the world wants to see that it's theirs. */
  async callSignedIn<Data = unknown>({ url, method, data }: ApiRequest) {
    const body = data && JSON.stringify(data);
    const tokens = (await this.facebook?.getTokens()) ?? [];
    try {
      return await this.request<Data>(url, method, body, false, { 'Facebook-Token': tokens.join(' ') });
    } catch (reason) {
      if (isMessage(reason, 'Not signed in')) await this.signOut();
      throw reason;
    }
  }

  /** Whom the server doesn't believe can sign in again: the game offers it only to whoever is signed out. */
  private async signOut() {
    this.facebook_id = null;
    await this.facebook?.logout().catch(() => {});
  }

  private async request<Data>(
    url: string,
    method: string,
    body: string | undefined,
    isRepeated: boolean,
    proof: Record<string, string> = {},
  ): Promise<ApiAnswer<Data>> {
    const { isOk, answer } = await this.send(url, method, body, proof);
    if (isOk) return this.accept(answer) as ApiAnswer<Data>;
    if (isRepeated) throw fail(ApiErrorCode.NO_TOKEN, answer);
    if (answer.status !== 'Expired' && answer.message !== 'Syntax error, malformed JSON')
      throw fail(ApiErrorCode.ERROR, answer);
    try {
      await this.getToken();
      console.log(this.TAG, 'Successfully got new token, making the same call again.');
      return await this.request<Data>(url, method, body, true, proof);
    } catch (failure) {
      console.log(this.TAG, 'Failed getting new token.');
      throw isApiError(failure) && failure.code === ApiErrorCode.NO_TOKEN
        ? failure
        : fail(ApiErrorCode.NO_TOKEN, failure);
    }
  }

  async getToken() {
    const url = `/device/read/${this.device_id}`;
    const { answer } = await this.send(url, 'get');
    if (!answer.jwt) throw answer;
    return this.accept(answer);
  }

  /** A server that has moved may not know the tokens it has issued: to this one the game introduces itself anew. */
  private async send(url: string, method: string, body?: string, proof: Record<string, string> = {}) {
    const headers = { ...this.getHeaders(), ...proof };
    const reply = await this.connection.send(url, method, headers, body);
    if (reply.answer.status !== 'Denied' || !this.issuedToken) return reply;
    const Authorization = this.generateFakeToken(this.device_id);
    return this.connection.send(url, method, { ...headers, Authorization }, body);
  }

  private accept(answer: ApiAnswer) {
    const { jwt, ...rest } = answer;
    if (jwt) {
      this.issuedToken = jwt;
      this.token = `${this.settings.call_name} ${jwt}`;
    }
    console.log(this.TAG, rest);
    return answer;
  }

  /** Settles what the server knows with what the device holds. */
  init(
    chapter: number,
    level: number,
    progress: number,
    game_state: GlobalSave,
    facebook_id?: string | number | null,
  ): Promise<SyncDecision> {
    this.initialized = false; // until then nothing may replace what the server has
    this.wasRefused = false;
    this.whyNotJoined = undefined;
    const digits = String(facebook_id ?? '');
    this.facebook_id = /^\d+$/.test(digits) ? digits : null;
    return new RestApiInitializor(this).init(chapter, level, progress, game_state);
  }

  setState(game_state: GlobalSave, chapter: number, level: number, percent: number) {
    this.initialized = true;
    return this.save(game_state, chapter, level, percent);
  }

  async save(game_state: GlobalSave, chapter: number, level: number, percent: number) {
    if (!this.initialized) {
      console.log(this.TAG, 'Initial operations were not complete, cannot save to database');
      throw 'Not initialized.';
    }
    if (!this.sync && JSON.stringify(game_state) === this.serverGameState) {
      console.log(this.TAG, 'Local and server game states are equal. No need to update device.');
      return;
    }
    if (this.sync) {
      const upload = () => this.device.updateSynchronized(game_state, chapter, level, percent);
      await this.upload(game_state, upload, 'synchronized devices.');
      return;
    }
    console.log(this.TAG, 'Local game state is more recent than server state, updating device...');
    await this.store(game_state, chapter, level, percent);
  }

  /** Puts the state into this device's record. */
  store(game_state: GlobalSave, chapter: number, level: number, percent: number) {
    const update = () => this.device.update(game_state, chapter, level, percent);
    return this.upload(game_state, update, 'device.');
  }

  /** Of uploads that run side by side nobody knows which one the server stored last. */
  private async upload(game_state: GlobalSave, send: () => Promise<unknown>, what: string) {
    numberSave(game_state);
    this.keep();
    const text = JSON.stringify(game_state);
    this.serverGameState = undefined;
    const number = ++this.uploadsStarted;
    const isAlone = !this.uploadsRunning++;
    try {
      await send();
      console.log(this.TAG, 'Successfully updated', what);
      if (isAlone && number === this.uploadsStarted) this.serverGameState = text;
    } catch (reason) {
      console.log(this.TAG, 'Failed updating', what);
      this.noteRefusal(reason);
      throw reason;
    } finally {
      this.uploadsRunning--;
    }
  }

  private noteRefusal(reason: unknown) {
    if (REFUSALS.some(text => isMessage(reason, text))) this.mustSettle();
  }

  private mustSettle() {
    this.initialized = false;
    this.wasRefused = true;
  }

  /** Has another of the player's devices gone on with the progress meanwhile, or support? Fails without a connection. */
  async isOutdated(playerData: Pick<PlayerData, 'getGlobal'>) {
    const mayBeShared = this.initialized && this.facebook_id;
    if (!mayBeShared && !this.wasRefused) return false;
    const { own_state, updated_at, force_state } = (await this.device.exists()).data;
    const isNews = updated_at > playerData.getGlobal().settled.at; // while this was asked, the game may have heard of it
    if (force_state || (own_state && isNews)) this.mustSettle();
    return this.wasRefused;
  }

  /** Tells the server that its state was taken over, and the player's other devices of it. */
  async acceptForce(game_state: GlobalSave, chapter: number, level: number, percent: number) {
    console.log(this.TAG, 'Accepting forced  game state...');
    try {
      await this.device.updateForce();
    } catch (reason) {
      console.log(this.TAG, 'Failed accepting forced game state from server.');
      this.initialized = false;
      throw reason;
    }
    console.log(this.TAG, 'Accepted forced game state from server.');
    this.initialized = true;
    if (this.sync) await this.save(game_state, chapter, level, percent).catch(() => {}); // it has said so itself
  }

  /** Joins this device with another one of the player; the first one's state wins. */
  async synchronize(device_from: SyncDevice, device_to: SyncDevice) {
    console.log(this.TAG, 'Synchronizing devices.');
    console.log(this.TAG, 'Device_from:', device_from);
    console.log(this.TAG, 'Device_to:', device_to);
    try {
      await this.device.synchronize(device_from, device_to);
    } catch (reason) {
      console.log(this.TAG, 'Failed synchronizing device.');
      this.noteRefusal(reason);
      this.sync = false;
      this.initialized = false; // after the next level the valley asks again, before the two gardens grow apart
      throw reason;
    }
    console.log(this.TAG, 'Successfully synchronized device.');
    this.user_id = device_from.user_id;
    this.initialized = true;
    this.sync = true;
  }

  /** From now on this device plays for itself again. */
  async desynchronize(chapter: number, level: number, percent: number, game_state: GlobalSave) {
    const { token, device_id } = this;
    this.token = this.generateFakeToken(device_id);
    try {
      const { id } = (await this.user.create()).data;
      await this.device.update(game_state, chapter, level, percent, device_id, id, 0);
      this.user_id = id;
    } catch (reason) {
      console.log(this.TAG, 'Unable to desynchronize!');
      this.token = token;
      throw reason;
    }
    console.log(this.TAG, 'Successfully desynchronized device.');
    this.initialized = true;
    this.sync = false;
  }

  /** Who is further: the first difference decides. */
  compareData(data: Compared) {
    const differences = [
      data.local_chapter - data.server_chapter,
      data.local_level - data.server_level,
      data.local_progress - data.server_progress,
    ];
    const difference = differences.find(Boolean) ?? 0;
    if (!difference) return SyncStatus.EQUAL;
    return difference > 0 ? SyncStatus.LOCAL : SyncStatus.SERVER;
  }
}

const fail = (code: ApiError['code'], data: unknown): ApiError => ({ code, data: data as ApiError['data'] });
