import type { DeviceFiles } from './deviceFiles';

/** Files for tests; there are no folders, only paths. */
export class MemoryFiles extends Map<string, Blob> implements DeviceFiles {
  async read(path: string) {
    const file = this.get(path);
    if (!file) throw new Error(`There is no ${path}.`);
    return file;
  }

  async write(path: string, data: Blob) {
    this.set(path, data);
  }

  async remove(path: string) {
    if (!this.delete(path)) throw new Error(`There is no ${path}.`);
  }

  async removeFolder(path: string) {
    for (const file of this.keys()) if (file.startsWith(`${path}/`)) this.delete(file);
  }
}
