import { isRecord } from '../../core/isRecord';
import { fetchPatiently } from '../fetchPatiently';
import { noConnection } from './ApiErrorCode';

export interface ApiRequest {
  /** Below the base address, beginning with "/". */
  url: string;
  method: 'get' | 'post' | 'put' | 'delete';
  data?: object;
}

/** The server's answer to everything but a download. */
export interface ApiAnswer<Data = unknown> {
  /** A new token. */
  jwt?: string;
  data: Data;
  status: string;
  message: string;
}

/** Browsers send this much, in all, also when the page is closed. */
const OUTLIVES_PAGE = 64_000;

/** Carries requests to the server. Whatever doesn't answer like it counts as no connection. */
export class ApiConnection {
  /** When a question has last stayed without an answer for as long as anybody waits. */
  silentAt = Number.NEGATIVE_INFINITY;
  private outliving = 0;

  constructor(
    private readonly baseURL: string | undefined,
    private readonly timeout: number,
  ) {}

  async send(url: string, method: string, headers: HeadersInit, body?: string) {
    if (!this.baseURL) throw noConnection();
    const size = body ? new TextEncoder().encode(body).length : 0;
    const keepalive = size > 0 && this.outliving + size <= OUTLIVES_PAGE;
    if (keepalive) this.outliving += size;
    const signal = AbortSignal.timeout(this.timeout);
    try {
      const address = this.baseURL + url.slice(1);
      const response = await fetchPatiently(address, {
        method: method.toUpperCase(),
        headers,
        body,
        signal,
        keepalive,
      });
      const answer: unknown = await response.json();
      this.silentAt = Number.NEGATIVE_INFINITY;
      if (!isAnswer(answer)) throw noConnection(); // somebody else's page
      return { isOk: response.ok, answer };
    } catch {
      if (signal.aborted) this.silentAt = Date.now();
      throw noConnection();
    } finally {
      if (keepalive) this.outliving -= size;
    }
  }
}

const isAnswer = (body: unknown): body is ApiAnswer =>
  isRecord(body) && typeof body.status === 'string' && typeof body.message === 'string';

/** Progress and secrets leave the device only encrypted. */
export function findSafeAddress(baseURL: string) {
  try {
    const { protocol, hostname, href } = new URL(baseURL, globalThis.location?.href);
    const isHere = ['127.0.0.1', 'localhost', '[::1]'].includes(hostname);
    if (protocol === 'https:' || (protocol === 'http:' && isHere)) return href;
  } catch {} // no address at all
}
