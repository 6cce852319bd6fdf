import { readdir, readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { isWhatItSays } from '../src/content/isWhatItSays';
import { Archives } from './Archives';
import { ifMissing } from './ifMissing';
import { tellTrouble } from './tellTrouble';

/** What stands about an item in "versions.json" under its folder's name. Left out: version 1, published, for all. */
interface Release {
  version: number;
  isPublished: boolean;
  /** Older games can't play it. */
  minimumGame: number;
}

export interface ContentItem extends Release {
  kind: ContentKind;
  id: number;
  data: Record<string, unknown>;
  archive: string;
}

/** What comes in the app's package is not offered again. So no released chapter ever moves there. */
const KINDS = {
  chapters: { prefix: 'chapter', first: 9 },
  flowers: { prefix: 'flower_pack_', first: 3 },
  collection: { prefix: 'segment', first: 2 },
};

export type ContentKind = keyof typeof KINDS;

/** What the archives hold stands beside them. */
const LIST = 'items.json';
const MINUTE = 60_000;

/**
 * Chapters, flower packs and cards that games fetch: folders as the game reads them, handed out as archives. Each is
 * packed as soon as it's whole. While it's made anew, games get that archive, described as it was then.
 */
export class Content {
  private items: ContentItem[] = [];
  /** The items as they are stored. */
  private list = '[]';
  private readonly archives: Archives;
  private clock?: NodeJS.Timeout;
  private looking = Promise.resolve();

  constructor(
    private readonly folder: string,
    archiveFolder: string,
    private readonly offersUnpublished = false,
  ) {
    this.archives = new Archives(archiveFolder);
  }

  async open() {
    this.items = (await readJson<ContentItem[]>(this.archives.getPath(LIST)).catch(tellTrouble)) ?? [];
    await this.look().catch(tellTrouble);
    this.clock = setInterval(() => {
      this.looking = this.looking
        .then(() => this.look())
        .then(() => this.archives.clearOut())
        .catch(tellTrouble);
    }, MINUTE).unref();
    return this;
  }

  close() {
    clearInterval(this.clock);
    return this.looking;
  }

  /** What has come in is offered from now on. */
  async look() {
    const versions = (await readJson<Record<string, Partial<Release>>>(join(this.folder, 'versions.json'))) ?? {};
    const pieces = await this.listPieces(); // after the versions: one that rises with a renewal belongs to what comes of it
    const items: ContentItem[] = [];
    for (const kind of Object.keys(KINDS) as ContentKind[]) {
      const { prefix, first } = KINDS[kind];
      const ids = Object.keys(pieces).map(piece => Number(piece.replace(`${kind}/${prefix}`, '')));
      for (const id of ids.filter(id => id >= first).sort((a, b) => a - b)) {
        const release = { version: 1, isPublished: true, minimumGame: 0, ...versions[prefix + id] };
        const piece = `${kind}/${prefix}${id}`;
        const packed = pieces[piece] ? await this.pack(piece).catch(tellTrouble) : undefined;
        const last = this.find(kind, id);
        if (packed) items.push({ kind, id, ...packed, ...release });
        else if (last && (await this.archives.keep(last.archive)))
          items.push({ ...last, isPublished: release.isPublished });
      }
    }
    this.items = items;
    const list = JSON.stringify(items);
    if (list === this.list) return;
    await this.archives.write(LIST, list);
    this.list = list;
  }

  /** What there is, and how new. */
  getManifest() {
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
    return this.items.find(item => item.kind === kind && item.id === id);
  }

  getArchive({ archive }: ContentItem) {
    return this.archives.getPath(archive);
  }

  /** The story can't jump: what follows a gap waits. */
  private getChapters() {
    return this.getOffers('chapters').filter(({ id }, index) => id === KINDS.chapters.first + index);
  }

  private getOffers(kind: ContentKind) {
    return this.items.filter(item => item.kind === kind && (item.isPublished || this.offersUnpublished));
  }

  /** All that there is, and whether it's whole: the workshop keeps a list. Folders from elsewhere are. */
  private async listPieces(): Promise<Record<string, boolean>> {
    const list = await readJson<Record<string, boolean>>(join(this.folder, 'pieces.json'));
    const former = await readJson<string[]>(join(this.folder, 'whole.json')); // true until a newer workshop begins
    if (list || former) return { ...list, ...markWhole(former ?? []) };
    const folders = Object.keys(KINDS).map(async kind => {
      const names = await readdir(join(this.folder, kind)).catch(ifMissing(() => []));
      return names.map(name => `${kind}/${name}`);
    });
    return markWhole((await Promise.all(folders)).flat());
  }

  /** What a game could not read is not offered to any. */
  private async pack(piece: string) {
    const file = `${piece}/data.json`;
    const data = await readJson<Record<string, unknown>>(join(this.folder, file));
    if (!data || !isWhatItSays(file, data)) throw new Error(`${file} lacks what games read of it.`);
    const isStillWhole = async () => Boolean((await this.listPieces())[piece]);
    const archive = await this.archives.pack(join(this.folder, piece), isStillWhole);
    return archive && { data, archive };
  }
}

const markWhole = (pieces: string[]) => Object.fromEntries(pieces.map(piece => [piece, true]));

const describe = ({ version, isPublished }: ContentItem) => ({
  version,
  is_live: Number(isPublished),
  allow_testing: 1,
});

/** Some are written by hand: a slip is told with the file's name. */
async function readJson<Content>(file: string): Promise<Content | undefined> {
  const text = await readFile(file, 'utf8').catch(ifMissing(() => undefined));
  try {
    return text && JSON.parse(text);
  } catch (error) {
    throw new Error(`${file}: ${(error as Error).message}`);
  }
}
