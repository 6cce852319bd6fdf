import type { DeviceFiles } from '../device/deviceFiles';
import { readArchive } from './readArchive';

/** A file or folder on the device. */
export interface FileEntry {
  address: string;
}

interface FileData<AsText> {
  data: AsText extends true ? string : ArrayBuffer;
  /** MIME type. */
  file_type: string;
}

type OnPercent = (percent: number) => void;
type OnProgress = (written: { loaded: number; total: number }) => void;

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

  // ---- what is there ----

  async getFileEntry(address = this.dataFolder): Promise<FileEntry> {
    if (!this.deviceFiles) return Promise.reject();
    if (address !== this.dataFolder) await this.deviceFiles.find(address);
    return { address };
  }

  getFile(base: string, name: string) {
    return this.getFileEntry(join(base, name));
  }

  /** Makes the folder if there is none. */
  async getFolder(base = this.dataFolder, name = ''): Promise<FileEntry> {
    if (!this.deviceFiles) throw 'Unable to get fileSystem';
    const address = join(base, name);
    await this.deviceFiles.makeFolder(address);
    return { address };
  }

  /** For whoever looks for a fault. */
  listDir(address: string) {
    this.deviceFiles?.list(address).then(
      names => console.log(this.TAG, address, names),
      error => console.log(this.TAG, address, error),
    );
  }

  // ---- reading ----

  async getFileData<AsText extends boolean = false>(address: string, asText?: AsText): Promise<FileData<AsText>> {
    try {
      return await this.readBinaryFile({ address }, asText);
    } catch (error) {
      console.log(this.TAG, 'Failed reading data for file:', address, error);
      throw error;
    }
  }

  async readBinaryFile<AsText extends boolean = false>({ address }: FileEntry, asText?: AsText) {
    const file = await this.files.read(address);
    const data = asText ? await file.text() : await file.arrayBuffer();
    return { data, file_type: KINDS[address.split('.').pop() ?? ''] ?? '' } as FileData<AsText>;
  }

  // ---- writing ----

  async writeToFile(entry: FileEntry, data: BlobPart, onProgress: OnProgress = () => {}): Promise<FileEntry> {
    const content = new Blob([data]);
    try {
      await this.files.write(entry.address, content);
    } catch (error) {
      console.log(this.TAG, 'Error writing to file:', entry.address, error);
      await this.clear([entry.address]);
      return Promise.reject();
    }
    onProgress({ loaded: content.size, total: content.size });
    return entry;
  }

  async saveFile(base: string, folder: string, data: BlobPart, name: string, onProgress?: OnProgress) {
    const { address } = await this.getFolder(base, folder);
    return this.writeToFile({ address: join(address, name) }, data, onProgress);
  }

  /** Writes nothing unless the whole archive is sound. */
  async unzip(archive: string, destination: string, onProgress: OnPercent = () => {}) {
    const { data } = await this.getFileData(archive);
    const files = new Map(
      readArchive(new Uint8Array(data)).map(([name, content]) => [join(destination, name), content]),
    );
    const [first] = files.keys();
    const isUpdate = await this.getFileEntry(first).catch(() => undefined);
    let written = 0;
    try {
      for (const [address, content] of files) {
        await this.files.write(address, new Blob([content as Uint8Array<ArrayBuffer>]));
        onProgress(Math.floor((++written / files.size) * 100));
      }
    } catch (error) {
      if (!isUpdate) await this.clear(files.keys()); // of an older copy most can still be used
      throw error;
    }
  }

  // ---- clearing away ----

  /** Android writes as much as a full phone takes, and leaves it there. */
  private async clear(addresses: Iterable<string>) {
    for (const address of addresses) await this.files.remove(address).catch(() => {});
  }

  async removeFile(base: string, name: string) {
    const { address } = await this.getFile(base, name).catch(() => Promise.reject('Error getting file.'));
    await this.files.remove(address);
    return 'File deleted!';
  }

  /** A missing folder counts as removed. */
  async removeFolder(base: string, name: string) {
    const { address } = await this.getFolder(base, name).catch(() => Promise.reject('Error getting folder.'));
    await this.files.removeFolder(address);
    return "Folder and it's contents removed!";
  }
}
