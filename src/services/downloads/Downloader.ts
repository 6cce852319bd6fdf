import { FileManager } from '../../content/FileManager';
import { isRecord } from '../../core/isRecord';
import { deviceFiles } from '../../device/deviceFiles';
import { fetchPatiently } from '../fetchPatiently';
import { DownloadProgress, DownloadStatus } from './DownloadStatus';

export interface DownloadEntry {
  url: string;
  /** Below the downloader's directory. */
  folder: string;
  save_as: string;
  params: Record<string, string | number>;
}

export interface FinishedEntry extends DownloadEntry {
  status: DownloadStatus;
  /** Version of the content, -1 when the server didn't tell. */
  data_version?: number;
}

/** What became of a queue. */
export interface DownloadOutcome {
  completed: FinishedEntry[];
  failed: FinishedEntry[];
}

export interface ProgressRecord {
  action: DownloadProgress;
  progress: number;
  /** The file. */
  name: string;
  description: string;
}

const STATUS_OF_ANSWER: Partial<Record<number, DownloadStatus>> = {
  400: DownloadStatus.BAD_REQUEST,
  401: DownloadStatus.NO_ACCESS,
  403: DownloadStatus.FORBIDDEN,
  404: DownloadStatus.NOT_FOUND,
};

/** So often the game looks for new bytes before it gives up. */
const LOOKS = 30;

type Params = DownloadEntry['params'];
type OnProgress = (record: ProgressRecord) => void;

/** Fetches archives one after the other and unpacks each where it belongs. */
export class Downloader {
  readonly TAG = '[Downloader] -';
  private queue: DownloadEntry[] = [];
  private headers: Record<string, string> = {};
  private progressCallback?: OnProgress;

  constructor(
    private directory = '',
    private readonly fileManager = new FileManager(deviceFiles),
    /** After so long without a byte the connection counts as lost. */
    private readonly patience = 30_000,
  ) {}

  /** From now on files are kept below another folder. */
  changeFileSystem(directory: string) {
    this.directory = directory;
  }

  setQueue(entries: readonly DownloadEntry[]) {
    this.queue = [...entries];
  }

  resetQueue() {
    this.queue = [];
  }

  addToQueue(url: string, save_as: string, folder = '', params: Params = {}) {
    this.queue.push({ url, folder, save_as, params });
  }

  setHeaders(headers: Record<string, string>) {
    this.headers = headers;
  }

  resetHeaders() {
    this.headers = {};
  }

  setProgressCallback(callback: OnProgress, context?: unknown) {
    this.progressCallback = callback.bind(context);
  }

  removeProgressCallback() {
    this.progressCallback = undefined;
  }

  getUrlsSearchParams(params: Params = {}) {
    const text = new URLSearchParams(Object.entries(params).map(([key, value]) => [key, String(value)])).toString();
    return text && `?${text}`;
  }

  /** One failure doesn't keep the others from coming. Rejects with the outcome when anything has failed. */
  async downloadQueue(): Promise<DownloadOutcome> {
    if (!this.queue.length) throw DownloadStatus.EMPTY_QUEUE;
    const outcome: DownloadOutcome = { completed: [], failed: [] };
    for (let entry = this.queue[0]; entry; entry = this.queue[0]) {
      const { url, save_as, folder, params } = entry;
      try {
        outcome.completed.push({ ...entry, ...(await this.downloadAndUnzip(url, save_as, folder, params)) });
        console.log(this.TAG, 'Completed file:', save_as);
      } catch (status) {
        outcome.failed.push({ ...entry, status: status as DownloadStatus });
        console.log(this.TAG, 'Failed file:', save_as, status);
      }
      this.queue.shift();
    }
    if (outcome.failed.length) throw outcome;
    return outcome;
  }

  async downloadAndUnzip(url: string, save_as: string, folder = '', params: Params = {}) {
    const address = [this.directory, folder].filter(Boolean).join('/');
    const { data_version } = await this.downloadAndSave(url, save_as, folder, params);
    return { status: await this.unzip(address, save_as, address), data_version };
  }

  async downloadAndSave(url: string, save_as: string, folder = '', params: Params = {}) {
    const report = (percent: number) => this.report(DownloadProgress.DOWNLOADING, save_as, percent);
    const { data, headers } = await this.download(url, params, report);
    this.report(DownloadProgress.SAVING, save_as, 0);
    try {
      await this.fileManager.saveFile(this.directory, folder, data, save_as);
    } catch (error) {
      console.log(this.TAG, 'Failed saving file.', error);
      throw DownloadStatus.SAVE_FAILED;
    }
    this.report(DownloadProgress.SAVING, save_as, 100);
    const data_version = Number.parseInt(headers.get('x-data-version') ?? '-1', 10);
    return { status: DownloadStatus.DOWNLOAD_SUCCESS, data_version };
  }

  async unzip(folder: string, file: string, destination: string, shouldRemove = true) {
    const report = (percent: number) => this.report(DownloadProgress.UNZIPPING, file, percent);
    try {
      await this.fileManager.unzip(`${folder}/${file}`, destination, report);
      return DownloadStatus.UNZIP_SUCCESS;
    } catch (error) {
      console.log(this.TAG, 'Failed unzipping file with error:', error);
      throw DownloadStatus.UNZIP_FAILED;
    } finally {
      if (shouldRemove)
        await this.fileManager.removeFile(folder, file).catch(() => console.log(this.TAG, 'Failed removing zip.'));
    }
  }

  async download(url: string, params: Params = {}, onProgress: (percent: number) => void = () => {}) {
    console.log(this.TAG, 'Starting download:', url);
    const line = new AbortController();
    let looks = 0;
    const clock = setInterval(() => {
      looks += 1; // an app that was away takes none, and has lost nothing
      if (looks >= LOOKS) line.abort();
    }, this.patience / LOOKS);
    const keepWaiting = () => {
      looks = 0;
    };
    try {
      const options = { headers: this.headers, signal: line.signal };
      const response = await fetchPatiently(url + this.getUrlsSearchParams(params), options);
      const { headers } = response;
      if (!response.ok) throw await this.explain(response);
      if (headers.get('Content-Type')?.startsWith('text/html')) throw DownloadStatus.NETWORK_ERROR; // a hotel's page
      return { data: await readBody(response, keepWaiting, onProgress), headers };
    } catch (reason) {
      throw typeof reason === 'string' ? reason : DownloadStatus.NETWORK_ERROR;
    } finally {
      clearInterval(clock);
    }
  }

  private async explain(response: Response): Promise<DownloadStatus> {
    const answer: unknown = await response.json().catch(() => undefined);
    if (!isRecord(answer)) return DownloadStatus.NETWORK_ERROR; // it wasn't the game's server that answered
    console.log(this.TAG, 'Failed downloading file with error:', answer);
    const status = STATUS_OF_ANSWER[response.status] ?? DownloadStatus.DOWNLOAD_FAILED;
    const isTooOld = status === DownloadStatus.FORBIDDEN && answer.message === 'Does not meet version requirement';
    return isTooOld ? DownloadStatus.OLD_VERSION : status;
  }

  private report(action: DownloadProgress, name: string, progress: number) {
    this.progressCallback?.({ action, progress, name, description: action });
  }
}

async function readBody({ headers, body }: Response, keepWaiting: () => void, onProgress: (percent: number) => void) {
  const total = Number(headers.get('Content-Length'));
  const parts: Uint8Array<ArrayBuffer>[] = [];
  let received = 0;
  const reader = body!.getReader();
  for (let part = await reader.read(); !part.done; part = await reader.read()) {
    keepWaiting();
    parts.push(part.value);
    received += part.value.length;
    if (total > 0) onProgress(Math.min(100, Math.floor((received / total) * 100)));
  }
  return new Uint8Array(await new Blob(parts).arrayBuffer());
}
