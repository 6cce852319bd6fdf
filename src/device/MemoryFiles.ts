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

  async find(path: string) {
    if (!this.has(path) && !(await this.list(path)).length) throw new Error(`There is no ${path}.`);
  }

  async list(folder: string) {
    return [...this.keys()].filter(path => path.startsWith(folder && `${folder}/`));
  }

  async makeFolder() {}

  async remove(path: string) {
    if (!this.delete(path)) throw new Error(`There is no ${path}.`);
  }

  async removeFolder(path: string) {
    for (const file of await this.list(path)) this.delete(file);
  }
}
