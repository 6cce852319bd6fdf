import { Capacitor } from '@capacitor/core';
import { Directory, Filesystem } from '@capacitor/filesystem';

/** The folder that the app has on the device for itself. Paths are relative to it. */
export interface DeviceFiles {
  read(path: string): Promise<Blob>;
  /** Replaces an old file and makes the folders it needs. */
  write(path: string, data: Blob): Promise<unknown>;
  /** Rejects when there is neither a file nor a folder. */
  find(path: string): Promise<unknown>;
  list(path: string): Promise<string[]>;
  /** Rejects only when there is none afterwards. */
  makeFolder(path: string): Promise<unknown>;
  remove(path: string): Promise<unknown>;
  removeFolder(path: string): Promise<unknown>;
}

/** Everything in it can be fetched again: Apple's store takes no game that fills the player's cloud with such files. */
const directory = Directory.LibraryNoCloud;

export const deviceFiles: DeviceFiles = {
  async read(path) {
    const { data } = await Filesystem.readFile({ path, directory });
    return typeof data === 'string' ? fromBase64(data) : data;
  },

  async write(path, blob) {
    const data = Capacitor.isNativePlatform() ? await toBase64(blob) : blob; // only browsers take it as it is
    return Filesystem.writeFile({ path, directory, data, recursive: true });
  },

  find: path => Filesystem.stat({ path, directory }),

  async list(path) {
    const { files } = await Filesystem.readdir({ path, directory });
    return files.map(({ name }) => name);
  },

  async makeFolder(path) {
    await Filesystem.mkdir({ path, directory, recursive: true }).catch(() => {}); // it may be there already
    await Filesystem.stat({ path, directory });
  },

  remove: path => Filesystem.deleteFile({ path, directory }),
  removeFolder: path => Filesystem.rmdir({ path, directory, recursive: true }),
};

const fromBase64 = (text: string) => new Blob([Uint8Array.from(atob(text), sign => sign.charCodeAt(0))]);

function toBase64(blob: Blob) {
  return new Promise<string>((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result).replace(/^.*,/, ''));
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(blob);
  });
}
