import type { DeviceFiles } from '../device/deviceFiles';
import { readArchive } from './readArchive';

type OnProgress = (percent: number) => void;

const KINDS: Record<string, string> = {
  jpg: 'image/jpeg',
  png: 'image/png',
  webp: 'image/webp',
  json: 'application/json',
  mp3: 'audio/mpeg',
  ogg: 'audio/ogg',
};

const join = (...parts: string[]) => parts.filter(Boolean).join('/').replace(/\/+/g, '/');

/** The game's own files on the device, where downloads are kept. A desktop has none: there every call is refused. */
export class FileManager {
  readonly TAG = '[File Manager] -';
  /** All addresses begin here. */
  readonly dataFolder = '';

  constructor(private readonly deviceFiles?: DeviceFiles) {}

  private get files() {
    if (!this.deviceFiles) throw new Error('This device keeps no files.');
    return this.deviceFiles;
  }

  async getFileData(address: string, asText: true): Promise<{ data: string; file_type: string }>;
  async getFileData(address: string, asText?: false): Promise<{ data: ArrayBuffer; file_type: string }>;
  async getFileData(address: string, asText = false) {
    try {
      const file = await this.files.read(address);
      const data = asText ? await file.text() : await file.arrayBuffer();
      return { data, file_type: KINDS[address.split('.').pop() ?? ''] ?? '' };
    } catch (error) {
      console.log(this.TAG, 'Failed reading data for file:', address, error);
      throw error;
    }
  }

  async saveFile(base: string, folder: string, data: Uint8Array<ArrayBuffer>, name: string) {
    await this.files.write(join(base, folder, name), new Blob([data]));
  }

  /** Writes nothing unless the whole archive is sound. */
  async unzip(archive: string, destination: string, onProgress: OnProgress = () => {}) {
    const { data } = await this.getFileData(archive);
    const files = readArchive(new Uint8Array(data));
    for (const [index, [name, content]] of files.entries()) {
      await this.files.write(join(destination, name), new Blob([content as Uint8Array<ArrayBuffer>]));
      onProgress(Math.floor(((index + 1) / files.length) * 100));
    }
  }

  async removeFile(base: string, name: string) {
    await this.files.remove(join(base, name));
    return 'File deleted!';
  }

  async removeFolder(base: string, name: string) {
    await this.files.removeFolder(join(base, name));
    return "Folder and it's contents removed!";
  }
}
