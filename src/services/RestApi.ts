import type { GlobalSave } from '../core/save/defaultSave';
import { type ApiError, ApiErrorCode } from './ApiErrorCode';

export interface RestApiSettings {
  device_id: string;
  platform: string;
  secret_key: string;
  audience_claim: string;
  call_name: string;
  baseURL: string;
}

const unreachable = () => Promise.reject<void>({ code: ApiErrorCode.NO_CONNECTION, data: null } satisfies ApiError);
const nothingThere = () => Promise.resolve();

/** The game's line to its server. As long as there is no server it is never ready, and nothing is stored there. */
export class RestApi {
  readonly errorEnum = ApiErrorCode;
  readonly device_id: string;
  facebook_id: string | null = null;
  sync = false;
  /** The bearer token that the server has issued; the self-made first one never counts. */
  issuedToken?: string;

  readonly device = { delete: nothingThere };
  readonly user = { delete: nothingThere };
  readonly error = { create: (_report: string, _summary = '') => unreachable() };

  constructor({ device_id }: RestApiSettings) {
    this.device_id = device_id;
  }

  isReady() {
    return false;
  }

  save(_state: GlobalSave, _chapter: number, _level: number, _percent: number): Promise<void> {
    return Promise.reject('Not initialized.');
  }
}
