/** How the download of a file has ended. */
export const DownloadStatus = {
  NETWORK_ERROR: 'network error',
  DOWNLOAD_FAILED: 'download failed',
  BAD_REQUEST: 'bad request',
  NO_ACCESS: 'no access',
  NOT_FOUND: 'not found',
  OLD_VERSION: 'old version',
  FORBIDDEN: 'forbidden',
  SAVE_FAILED: 'save failed',
  DOWNLOAD_SUCCESS: 'download success',
  UNZIP_FAILED: 'unzip failed',
  UNZIP_SUCCESS: 'unzip success',
  EMPTY_QUEUE: 'empty queue',
} as const;
export type DownloadStatus = (typeof DownloadStatus)[keyof typeof DownloadStatus];

/** What is being done with a file; the texts are shown on the loading bar. */
export const DownloadProgress = { DOWNLOADING: 'Downloading', UNZIPPING: 'Unzipping', SAVING: 'Saving' } as const;
export type DownloadProgress = (typeof DownloadProgress)[keyof typeof DownloadProgress];
