import type { FinishedEntry } from './Downloader';
import { DownloadStatus } from './DownloadStatus';
import type { DownloadQueues } from './missingContent';

/** What the loading screen does about downloads that have failed. Messages are keys of the language table's "system". */
export type Reaction =
  | { action: 'retry'; message: 'noInternetConnectionLong' | 'filesFailedToDownload'; again: DownloadQueues }
  | { action: 'renewToken'; again: DownloadQueues }
  | { action: 'upgrade' }
  | { action: 'report'; message: 'somethingWentReallyWrong'; report: string }
  | { action: 'goOn' };

/** Picture cards can come another time: a bad line keeps nobody from playing because of them. */
const canWait = ({ params, status }: FinishedEntry) =>
  'collection' in params && (status === DownloadStatus.NETWORK_ERROR || status === DownloadStatus.DOWNLOAD_FAILED);

/** The first failure that decides counts; some only mean that the game goes on without a file. */
export function reactToFailures(failed: readonly FinishedEntry[]): Reaction {
  if (failed.every(canWait)) return { action: 'goOn' };
  const unfinished = failed.filter(({ status }) => status === DownloadStatus.DOWNLOAD_FAILED);
  for (const entry of failed) {
    switch (entry.status) {
      case DownloadStatus.NETWORK_ERROR:
        return { action: 'retry', message: 'noInternetConnectionLong', again: toQueues(failed) };
      case DownloadStatus.NO_ACCESS:
        return { action: 'renewToken', again: toQueues(failed) };
      case DownloadStatus.OLD_VERSION:
        return { action: 'upgrade' };
      case DownloadStatus.SAVE_FAILED:
      case DownloadStatus.UNZIP_FAILED:
      case DownloadStatus.NOT_FOUND:
        return { action: 'report', message: 'somethingWentReallyWrong', report: describeFailure(entry) };
    }
  }
  if (unfinished.length) return { action: 'retry', message: 'filesFailedToDownload', again: toQueues(unfinished) };
  return { action: 'goOn' };
}

/** Says nothing of the request, which holds a token. */
const describeFailure = ({ save_as, status, data_version }: FinishedEntry) =>
  `Failed: ${status}. Complete object: ${JSON.stringify({ save_as, status, data_version })}`;

export function toQueues(entries: readonly FinishedEntry[]): DownloadQueues {
  const numbers = (kind: string) =>
    entries.filter(({ params }) => kind in params).map(({ params }) => Number(params[kind]));
  return {
    chapterVersionsQueue: numbers('chapter'),
    packVersionsQueue: numbers('flower_pack'),
    collectionVersionsQueue: numbers('collection'),
  };
}
