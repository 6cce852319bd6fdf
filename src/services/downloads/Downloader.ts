import type { FileManager } from '../../content/FileManager';
import { isRecord } from '../../core/save/StorageItem';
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

/** Fetches archives one after the other and unpacks each where it belongs. */
export class Downloader {
  readonly TAG = '[Downloader] -';
  private queue: DownloadEntry[] = [];
  private headers: Record<string, string> = {};
  private onProgress: (record: ProgressRecord) => void = () => {};

  constructor(
    private readonly fileManager: FileManager,
    private readonly directory = fileManager.dataFolder,
    /** After so long without a byte the connection counts as lost. */
    private readonly patience = 30_000,
  ) {}

  setQueue(entries: readonly DownloadEntry[]) {
    this.queue = [...entries];
  }

  setHeaders(headers: Record<string, string>) {
    this.headers = headers;
  }

  setProgressCallback(callback: (record: ProgressRecord) => void, context?: unknown) {
    this.onProgress = callback.bind(context);
  }

  getUrlsSearchParams(params: DownloadEntry['params']) {
    const text = new URLSearchParams(Object.entries(params).map(([key, value]) => [key, String(value)])).toString();
    return text && `?${text}`;
  }

  /** One failure doesn't keep the others from coming. Rejects with the outcome when anything has failed. */
  async downloadQueue(): Promise<DownloadOutcome> {
    if (!this.queue.length) throw DownloadStatus.EMPTY_QUEUE;
    const outcome: DownloadOutcome = { completed: [], failed: [] };
    for (const entry of this.queue.splice(0)) {
      try {
        outcome.completed.push({ ...entry, ...(await this.downloadAndUnzip(entry)) });
        console.log(this.TAG, 'Completed file:', entry.save_as);
      } catch (status) {
        outcome.failed.push({ ...entry, status: status as DownloadStatus });
        console.log(this.TAG, 'Failed file:', entry.save_as, status);
      }
    }
    if (outcome.failed.length) throw outcome;
    return outcome;
  }

  private async downloadAndUnzip(entry: DownloadEntry) {
    const data_version = await this.downloadAndSave(entry);
    return { status: await this.unzip(entry), data_version };
  }

  private async downloadAndSave({ url, folder, save_as, params }: DownloadEntry) {
    const report = (percent: number) => this.report(DownloadProgress.DOWNLOADING, save_as, percent);
    const { data, version } = await this.download(url, params, report);
    this.report(DownloadProgress.SAVING, save_as, 0);
    try {
      await this.fileManager.saveFile(this.directory, folder, data, save_as);
    } catch (error) {
      console.log(this.TAG, 'Failed saving file.', error);
      throw DownloadStatus.SAVE_FAILED;
    }
    this.report(DownloadProgress.SAVING, save_as, 100);
    return version;
  }

  private async unzip({ folder, save_as }: DownloadEntry) {
    const address = [this.directory, folder].filter(Boolean).join('/');
    const report = (percent: number) => this.report(DownloadProgress.UNZIPPING, save_as, percent);
    try {
      await this.fileManager.unzip(`${address}/${save_as}`, address, report);
      return DownloadStatus.UNZIP_SUCCESS;
    } catch (error) {
      console.log(this.TAG, 'Failed unzipping file with error:', error);
      throw DownloadStatus.UNZIP_FAILED;
    } finally {
      await this.fileManager.removeFile(address, save_as).catch(() => console.log(this.TAG, 'Failed removing zip.'));
    }
  }

  async download(url: string, params: DownloadEntry['params'], onProgress: (percent: number) => void = () => {}) {
    console.log(this.TAG, 'Starting download:', url);
    const line = new AbortController();
    let timer = setTimeout(() => line.abort(), this.patience);
    const keepWaiting = () => {
      clearTimeout(timer);
      timer = setTimeout(() => line.abort(), this.patience);
    };
    try {
      const options = { headers: this.headers, signal: line.signal };
      const response = await fetch(url + this.getUrlsSearchParams(params), options);
      if (!response.ok) throw await this.explain(response);
      if (response.headers.get('Content-Type')?.startsWith('text/html')) throw DownloadStatus.NETWORK_ERROR; // a hotel's page
      const data = await readBody(response, keepWaiting, onProgress);
      return { data, version: Number.parseInt(response.headers.get('x-data-version') ?? '-1', 10) };
    } catch (reason) {
      throw typeof reason === 'string' ? reason : DownloadStatus.NETWORK_ERROR;
    } finally {
      clearTimeout(timer);
    }
  }

  private async explain(response: Response): Promise<DownloadStatus> {
    const answer: unknown = await response.json().catch(() => undefined);
    if (!isRecord(answer)) return DownloadStatus.NETWORK_ERROR; // it wasn't the game's server that answered
    console.log(this.TAG, 'Failed downloading file with error:', answer);
    if (answer.message === 'Does not meet version requirement') return DownloadStatus.OLD_VERSION;
    return STATUS_OF_ANSWER[response.status] ?? DownloadStatus.DOWNLOAD_FAILED;
  }

  private report(action: DownloadProgress, name: string, progress: number) {
    this.onProgress({ action, progress, name, description: action });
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
