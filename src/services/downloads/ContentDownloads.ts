import { isReleased } from '../../content/versions';
import type { EconomyConfig } from '../../core/economy/EconomyConfig';
import type { Game } from '../../Game';
import { type DownloadEntry, Downloader, type DownloadOutcome, type ProgressRecord } from './Downloader';
import { DownloadStatus } from './DownloadStatus';
import { type DownloadQueues, findMissing, noQueues, unique, withoutFailed } from './missingContent';
import { readManifest, type VersionsManifest } from './VersionsManifest';

const TAG = '[Download Scene] -';

/** Finds out which chapters, flowers and cards the player needs from the server, and brings them to the device. */
export class ContentDownloads {
  private manifest?: Promise<VersionsManifest | undefined>;

  constructor(private readonly game: Game) {}

  /** What the player is about to need, and what has become newer. */
  async getVersionsQueue(): Promise<DownloadQueues> {
    const offered = await this.learnWhatIsOffered();
    return offered.chapters.length || offered.flower_packs.length ? this.chooseFrom(offered) : noQueues();
  }

  /** From now on the game knows how far it goes. The server is asked once, whatever it answers. */
  async learnWhatIsOffered(): Promise<VersionsManifest> {
    const manifest = await this.askForVersions();
    if (manifest) this.game.chapterManager.setChaptersInfo(manifest.chapters);
    if (manifest?.economy) this.useEconomy(manifest.economy);
    const fetches = !this.game.deviceType.isDesktop(); // what can't come here is not waited for either
    const offered = (fetches && manifest) || readManifest(undefined);
    this.announce(offered);
    return offered;
  }

  /** How far story, flowers and cards go for now. */
  private announce({ chapters, flower_packs, collection }: VersionsManifest) {
    const { chapterManager, flowerPackManager, collection: cards } = this.game;
    flowerPackManager.setLastFlowerPack(flower_packs);
    chapterManager.setLastChapter(chapters);
    for (const record of collection)
      cards.registry.registerPartialSegment(record.segment, record.sections, isReleased(record));
  }

  /** Of what was released: whatever is missing here, and whatever is here in an older version. */
  private chooseFrom(manifest: VersionsManifest): DownloadQueues {
    const { chapterManager, flowerPackManager, collection } = this.game;
    const missing = findMissing(this.game);
    const chapters = manifest.chapters.filter(isReleased);
    const packs = manifest.flower_packs.filter(isReleased);
    const segments = manifest.collection.filter(isReleased);
    const queue = (offered: number[], wanted: number[], outdated: number[]) =>
      unique([...wanted.filter(number => offered.includes(number)), ...outdated]);
    return withoutFailed(this.game, {
      chapterVersionsQueue: queue(
        chapters.map(({ chapter }) => chapter),
        missing.chapterVersionsQueue,
        chapterManager.checkChapterVersions(
          chapters.filter(({ chapter }) => chapterManager.isChapterInDownloaded(chapter)),
        ),
      ),
      packVersionsQueue: queue(
        packs.map(({ flowerpack }) => flowerpack),
        missing.packVersionsQueue,
        flowerPackManager.checkFlowerPackVersions(
          packs.filter(({ flowerpack }) => flowerPackManager.isFlowerPackInDownloaded(flowerpack)),
        ),
      ),
      collectionVersionsQueue: queue(
        segments.map(({ segment }) => segment),
        missing.collectionVersionsQueue,
        collection.local.getOutdatedSegments(segments).map(({ id }) => id),
      ),
    });
  }

  /** Asks the server what it has, if it hasn't answered yet; that can be done beside the other questions of a start. */
  askForVersions() {
    this.manifest ??= this.game
      .api!.call({ url: '/chapter/read/versions/combined', method: 'get' })
      .then(({ data }) => readManifest(data))
      .catch(reason => {
        console.log(TAG, 'Unable to get versions:', reason);
        return undefined;
      });
    return this.manifest;
  }

  /** Prices from the server count only when none is missing or no number. */
  private useEconomy(economy: unknown) {
    const packaged: EconomyConfig = this.game.cache.json.get('economyConfiguration');
    try {
      const config = economy as EconomyConfig;
      const usable = config.baseValues.values.filter(({ value }) => [value].flat().every(Number.isFinite));
      const missing = packaged.baseValues.values.find(({ name }) => !usable.some(entry => entry.name === name));
      if (missing) throw new Error(`It has no value for ${missing.name}.`);
      this.loadEconomy(config);
    } catch (error) {
      console.warn(TAG, "The server's economy can't be used:", error);
      this.loadEconomy(packaged);
    }
  }

  private loadEconomy(config: EconomyConfig) {
    this.game.economy.removeAllCategories();
    this.game.economy.loadConfig(config);
    this.game.calculateEconomy();
  }

  /** Fetches everything in the queues. What has arrived is remembered, also when the rest has not. */
  async download(queues: DownloadQueues, onProgress: (record: ProgressRecord) => void = () => {}) {
    const entries = this.createEntries(queues);
    console.log(TAG, 'Downloading queue:', entries.map(({ save_as }) => save_as).join(', ')); // the rest holds a token
    const downloader = new Downloader(this.game.fileManager.dataFolder, this.game.fileManager);
    downloader.setHeaders(this.game.api!.getHeaders());
    downloader.setProgressCallback(onProgress);
    downloader.setQueue(entries);
    const outcome = await downloader.downloadQueue().catch((reason: unknown): DownloadOutcome => {
      if (reason === DownloadStatus.EMPTY_QUEUE) return { completed: [], failed: [] };
      return reason as DownloadOutcome;
    });
    this.setDownloaded(outcome);
    return outcome;
  }

  private createEntries(queues: DownloadQueues): DownloadEntry[] {
    const { chapter_url, flowerpack_url, collection_url } = this.game.constant.api;
    const { earlyAccessDownloadToken: download_token, versionCode } = this.game;
    const rest = { game_version: versionCode, ...(download_token && { download_token }) };
    const entry = (url: string, folder: string, file: string, kind: string) => (number: number) => ({
      url,
      folder,
      save_as: `${file}${number}.zip`,
      params: { [kind]: number, ...rest },
    });
    return [
      ...queues.chapterVersionsQueue.map(entry(chapter_url, 'chapters', 'chapter', 'chapter')),
      ...queues.packVersionsQueue.map(entry(flowerpack_url, 'flowers', 'flower_pack', 'flower_pack')),
      ...queues.collectionVersionsQueue.map(entry(collection_url, 'collection', 'collection_segment', 'collection')),
    ];
  }

  setDownloaded({ completed }: DownloadOutcome) {
    const { chapterManager, flowerPackManager, collection, playerData } = this.game;
    const arrived = (kind: string) =>
      completed
        .filter(({ params }) => kind in params)
        .map(({ params, data_version: version = -1 }) => ({ number: Number(params[kind]), version }));
    const chapters = arrived('chapter').map(({ number: chapter, version }) => ({ chapter, version }));
    const packs = arrived('flower_pack').map(({ number: flowerPack, version }) => ({ flowerPack, version }));
    if (chapters.length) chapterManager.addToDownloadedChapters(chapters);
    if (packs.length) flowerPackManager.addToDownloadedPacks(packs);
    for (const { number: id, version } of arrived('collection')) {
      if (collection.local.exists(id)) collection.local.update(id, version);
      else collection.local.add({ id, version });
    }
    playerData.save();
  }
}
