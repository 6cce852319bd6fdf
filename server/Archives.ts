import { createHash } from 'node:crypto';
import { mkdir, readdir, readFile, rename, rm, stat, utimes, writeFile } from 'node:fs/promises';
import { basename, join, sep } from 'node:path';
import { type Zippable, zipSync } from 'fflate';
import { ifMissing } from './ifMissing';

const HOUR = 3_600_000;

/** Packed folders. An archive never changes: another state of its folder gets one of its own. */
export class Archives {
  constructor(private readonly place: string) {}

  getPath(name: string) {
    return join(this.place, name);
  }

  /** Keeps an archive for another hour. False when it isn't there. */
  keep(name: string) {
    const now = new Date();
    return utimes(this.getPath(name), now, now).then(
      () => true,
      ifMissing(() => false),
    );
  }

  /** Gives the name of the archive that holds the folder as it is now; none when that has changed under way. */
  async pack(folder: string, isUnchanged: () => Promise<boolean>) {
    const files = await listFiles(folder);
    const state = createHash('sha1').update(JSON.stringify(files)).digest('hex').slice(0, 12);
    const archive = `${basename(folder)}-${state}.zip`;
    if (await this.keep(archive)) return archive;
    const content: Zippable = {};
    for (const { path } of files) {
      const name = [basename(folder), ...path.split(sep)].join('/');
      content[name] = [await readFile(join(folder, path)), { level: 0 }]; // pictures are small already
    }
    if (!(await isUnchanged())) return undefined;
    await this.write(archive, zipSync(content));
    return archive;
  }

  /** A file comes as a whole or not at all, also when the disk is full or the power fails. */
  async write(name: string, content: string | Uint8Array) {
    const draft = `${this.getPath(name)}.${process.pid}`;
    await mkdir(this.place, { recursive: true });
    try {
      await writeFile(draft, content, { flush: true });
      await rename(draft, this.getPath(name));
    } finally {
      await rm(draft, { force: true });
    }
  }

  /** Removes what no server has kept. */
  async clearOut() {
    for (const name of await readdir(this.place).catch(ifMissing(() => []))) {
      const { mtimeMs } = await stat(this.getPath(name));
      if (!name.endsWith('.json') && mtimeMs < Date.now() - HOUR) await rm(this.getPath(name), { force: true });
    }
  }
}

async function listFiles(folder: string) {
  const files: { path: string; size: number; time: number }[] = [];
  for (const path of (await readdir(folder, { recursive: true })).sort()) {
    const entry = await stat(join(folder, path));
    if (entry.isFile()) files.push({ path, size: entry.size, time: entry.mtimeMs });
  }
  return files;
}
