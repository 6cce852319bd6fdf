import { createServer, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { zipSync } from 'fflate';
import { afterAll, expect, test } from 'vitest';
import { FileManager } from '../../content/FileManager';
import { MemoryFiles } from '../../device/MemoryFiles';
import { Downloader } from './Downloader';
import { DownloadStatus } from './DownloadStatus';

const ARCHIVE = zipSync({ 'chapter9/data.json': new Uint8Array(100), 'chapter9/more.json': new Uint8Array(100) });

let answer: (response: ServerResponse) => unknown;
const server = createServer((_, response) => void answer(response)).listen(0, '127.0.0.1');
afterAll(() => {
  server.closeAllConnections();
  server.close();
});

async function download({ files = new MemoryFiles(), patience = 60_000 } = {}) {
  const url = `http://127.0.0.1:${(server.address() as AddressInfo).port}/`;
  const downloader = new Downloader('', new FileManager(files), patience);
  downloader.setQueue([{ url, folder: 'chapters', save_as: 'chapter9.zip', params: {} }]);
  const { completed, failed } = await downloader.downloadQueue().catch(outcome => outcome);
  return { ...[...completed, ...failed][0], files: [...files.keys()] };
}

const refuse = (code: number, message: string) => (response: ServerResponse) =>
  response.writeHead(code).end(JSON.stringify({ message }));
const sendHalf = (response: ServerResponse) => {
  response.writeHead(200, { 'Content-Length': ARCHIVE.length }).write(ARCHIVE.subarray(0, 50));
  return response;
};

test.each<[string, typeof answer, DownloadStatus]>([
  ['says nothing', () => {}, DownloadStatus.NETWORK_ERROR],
  ['falls silent half way', sendHalf, DownloadStatus.NETWORK_ERROR],
  ['breaks off half way', response => setTimeout(() => sendHalf(response).destroy(), 10), DownloadStatus.NETWORK_ERROR],
  ['has stopped', response => response.writeHead(502).end(), DownloadStatus.NETWORK_ERROR],
  [
    'is a hotel',
    response => response.setHeader('Content-Type', 'text/html').end('Log in'),
    DownloadStatus.NETWORK_ERROR,
  ],
  ['is broken', refuse(500, 'Internal error'), DownloadStatus.DOWNLOAD_FAILED],
  ['knows no such file', refuse(404, 'Not found'), DownloadStatus.NOT_FOUND],
  ['wants a newer game', refuse(403, 'Does not meet version requirement'), DownloadStatus.OLD_VERSION],
  ['wants another token', refuse(401, 'Expired'), DownloadStatus.NO_ACCESS],
  ['sends nonsense', response => response.end('nonsense'), DownloadStatus.UNZIP_FAILED],
])('a server that %s leaves nothing behind', async (_, behaviour, status) => {
  answer = behaviour;
  const patience = status === DownloadStatus.NETWORK_ERROR ? 100 : undefined; // nobody waits for the others
  expect(await download({ patience })).toMatchObject({ status, files: [] });
});

test('whoever leaves the app while a chapter is coming finds it there', async () => {
  answer = response => {
    sendHalf(response);
    setTimeout(() => {
      const back = Date.now() + 400;
      while (Date.now() < back); // the phone lets nothing run meanwhile
      response.end(ARCHIVE.subarray(50));
    }, 20);
  };
  expect(await download({ patience: 300 })).toMatchObject({ status: DownloadStatus.UNZIP_SUCCESS });
});

test('an unknown version counts as the oldest', async () => {
  answer = response => response.end(ARCHIVE);
  expect(await download()).toMatchObject({
    data_version: -1,
    files: ['data', 'more'].map(name => `chapters/chapter9/${name}.json`),
  });
});

/** Like Android, it writes as far as there is room, and leaves that. */
class FullPhone extends MemoryFiles {
  constructor(private room: number) {
    super();
  }
  override async write(path: string, data: Blob) {
    await super.write(path, data.slice(0, this.room));
    this.room -= data.size;
    if (this.room < 0) throw new Error('No space left on device');
  }
}

test.each([
  ['the archive', ARCHIVE.length - 1, DownloadStatus.SAVE_FAILED],
  ['what is in it', ARCHIVE.length + 150, DownloadStatus.UNZIP_FAILED],
])('a phone without room for %s keeps no part of it', async (_, room, status) => {
  answer = response => response.end(ARCHIVE);
  expect(await download({ files: new FullPhone(room) })).toMatchObject({ status, files: [] });
});
