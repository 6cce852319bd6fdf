import { mkdir, readdir, readFile, rename, stat, writeFile } from 'node:fs/promises';
import { join, relative, sep } from 'node:path';
import { type Zippable, zipSync } from 'fflate';
import { isWhatItSays } from '../src/content/isWhatItSays';
import { isRecord } from '../src/core/isRecord';
import { ifMissing } from './ifMissing';

/** What stands about an item in "versions.json" under its folder's name. Left out: version 1, published, for all. */
interface Release {
  version: number;
  isPublished: boolean;
  /** Older games can't play it. */
  minimumGame: number;
}

export interface ContentItem extends Release {
  id: number;
  name: string;
  data: Record<string, unknown>;
}

/** What comes in the app's package is not offered again. */
const KINDS = {
  chapters: { prefix: 'chapter', first: 9 },
  flowers: { prefix: 'flower_pack_', first: 3 },
  collection: { prefix: 'segment', first: 2 },
};

export type ContentKind = keyof typeof KINDS;

/** So old may the list of content be. */
const MINUTE = 60_000;

/** Chapters, flower packs and cards that games fetch: folders as the game reads them, handed out as archives. */
export class Content {
  private readonly items: Record<ContentKind, ContentItem[]> = { chapters: [], flowers: [], collection: [] };
  private readonly archives = new Map<string, Promise<string>>();
  private readAt = 0;

  constructor(
    private readonly folder: string,
    private readonly archiveFolder: string,
    private readonly offersUnpublished = false,
    /** The content is being drawn on this machine: only what is whole is offered. */
    private readonly isBeingDrawn = false,
  ) {}

  async open() {
    this.readAt = Date.now();
    const versions: Record<string, unknown> = await readJson(join(this.folder, 'versions.json')).catch(
      ifMissing(() => ({})),
    );
    const whole = this.isBeingDrawn ? await this.readWhole() : undefined;
    for (const kind of ['chapters', 'flowers', 'collection'] as const) {
      const { prefix, first } = KINDS[kind];
      const names = await readdir(join(this.folder, kind)).catch(ifMissing(() => []));
      const ids = names.filter(name => name.startsWith(prefix)).map(name => Number(name.slice(prefix.length)));
      const items: ContentItem[] = [];
      for (const id of ids.filter(id => id >= first).sort((a, b) => a - b)) {
        const name = prefix + id;
        if (whole && !whole.includes(`${kind}/${name}`)) continue;
        const data = await this.readItem(`${kind}/${name}/data.json`).catch(leaveOut);
        if (!data) continue;
        const release = isRecord(versions[name]) ? (versions[name] as Partial<Release>) : {};
        items.push({ id, name, data, version: 1, isPublished: true, minimumGame: 0, ...release });
      }
      this.items[kind] = items;
    }
    return this;
  }

  /** What a game could not read is not offered to any. */
  private async readItem(path: string) {
    const data = await readJson(join(this.folder, path));
    if (!isWhatItSays(path, data)) throw new Error(`${path} lacks what games read of it.`);
    return data;
  }

  /** What there is, and how new. What comes in while the server runs is offered soon after. */
  async getManifest() {
    if (Date.now() > this.readAt + MINUTE) await this.open().catch(error => console.error('[Content] -', error));
    return {
      chapters: this.getChapters().map(item => ({
        chapter: item.id,
        ...describe(item),
        number_of_levels: item.data.number_of_levels,
      })),
      flower_packs: this.getOffers('flowers').map(item => ({ flowerpack: item.id, ...describe(item) })),
      collection: this.getOffers('collection').map(item => ({
        segment: item.id,
        ...describe(item),
        sections: (item.data.sections as Record<string, unknown>[]).map(({ id, name, unlocksAt }) => ({
          id,
          name,
          unlocksAt,
        })),
      })),
    };
  }

  find(kind: ContentKind, id: number) {
    return this.items[kind].find(item => item.id === id);
  }

  /** A plain file, made when it is first asked for. */
  getArchive(kind: ContentKind, { name, version }: ContentItem) {
    const archiveName = `${name}-${version}.zip`;
    const known = this.archives.get(archiveName);
    if (known) return known;
    const archive = this.pack(join(this.folder, kind), name, archiveName);
    this.archives.set(archiveName, archive);
    archive.catch(() => this.archives.delete(archiveName));
    return archive;
  }

  private async readWhole(): Promise<string[]> {
    const list = await readFile(join(this.folder, 'whole.json'), 'utf8').catch(ifMissing(() => '[]'));
    return JSON.parse(list);
  }

  /** The story can't jump: what follows a gap waits. */
  private getChapters() {
    return this.getOffers('chapters').filter(({ id }, index) => id === KINDS.chapters.first + index);
  }

  private getOffers(kind: ContentKind) {
    return this.items[kind].filter(item => item.isPublished || this.offersUnpublished);
  }

  private async pack(folder: string, name: string, archiveName: string) {
    const files: Zippable = {};
    for (const path of await readdir(join(folder, name), { recursive: true })) {
      const file = join(folder, name, path);
      if (!(await stat(file)).isFile()) continue;
      files[relative(folder, file).split(sep).join('/')] = [await readFile(file), { level: 0 }]; // pictures are small already
    }
    const archive = join(this.archiveFolder, archiveName);
    await mkdir(this.archiveFolder, { recursive: true });
    await writeFile(`${archive}.${process.pid}`, zipSync(files));
    await rename(`${archive}.${process.pid}`, archive);
    return archive;
  }
}

const describe = ({ version, isPublished }: ContentItem) => ({
  version,
  is_live: Number(isPublished),
  allow_testing: 1,
});

async function readJson(file: string): Promise<Record<string, unknown>> {
  const record: unknown = JSON.parse(await readFile(file, 'utf8'));
  if (!isRecord(record)) throw new Error(`${file} holds no record.`);
  return record;
}

/** A piece that can't be read costs only itself. */
const leaveOut = (error: unknown) => console.error('[Content] -', error);
