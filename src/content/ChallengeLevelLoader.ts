import { AbstractLoader } from './AbstractLoader';
import type { ChapterConfig } from './ContentTypes';
import { dataKey, isOnDevice, isPackaged, nextSource, type Source } from './challengeSources';

const PACKAGED = './assets/dynamic/';
const SLOTS = [1, 2, 3, 4, 5];

/** Puts daily levels into the engine's caches, each under the number of its slot, wherever it comes from. */
export class ChallengeLevelLoader extends AbstractLoader {
  override TAG = '[CHALLENGE-LVL-LOADER]';

  get dailyChallengeManager() {
    return this.game.dailyChallengeManager;
  }

  override setCustomLoaderPath() {
    this.useFolder('chapters/');
  }

  isFromApk(number: number) {
    return this.dailyChallengeManager.challengeFromApk(number);
  }

  /** Of the level that the player has come to. */
  getApkUrl() {
    return `${PACKAGED}${this.dailyChallengeManager.getFromChapter() ? 'chapters' : 'daily_challenge'}`;
  }

  isChallengeLoaded(fromChapter: number, isFromChapter: boolean) {
    return this.game.cache.json.exists(dataKey({ fromChapter, isFromChapter }));
  }

  /** Queues a file of a source, unless it is here already. */
  private queue(source: Source, type: 'json' | 'image', key: string, file: string) {
    const { cache, textures } = this.game;
    if (type === 'json' ? cache.json.exists(key) : textures.exists(key)) return;
    const { fromChapter: number, isFromChapter } = source;
    if (!isPackaged(this.game, source)) {
      this.setCustomLoaderPath();
      this.customLoader?.load[type](key, `chapter${number}/${file}`);
      return;
    }
    const folder = isFromChapter ? `chapters/chapter${number}` : `daily_challenge/challenge${number}`;
    this.dynamicLoader[type](key, `${PACKAGED}${folder}/${file}`);
  }

  // ---- what the levels are taken from ----

  /** Of today's levels and of those that follow. What isn't on the device yet isn't needed today. */
  async loadChallengeConfigs(start = true) {
    const sources = new Map(this.sources.map(source => [dataKey(source), source]));
    for (const [key, source] of sources)
      if (isOnDevice(this.game, source)) this.queue(source, 'json', key, 'data.json');
    if (start || this.instant) await this.startBoth();
  }

  private get sources(): Source[] {
    const { dailyChallengeManager: days, game } = this;
    const { lastCompletedLevel: last } = days.getData();
    const left = last.numberOfLevels - last.levelFromChapter;
    const next = left <= 2 * game.constant.levelsPerChallenge ? [nextSource(game, last)] : [];
    return [last, ...next, ...SLOTS.map(slot => days.sourceOf(slot)).filter(source => source !== undefined)];
  }

  async loadChallengeConfig(source: Source) {
    if (this.isChallengeLoaded(source.fromChapter, source.isFromChapter)) return;
    this.queue(source, 'json', dataKey(source), 'data.json');
    await (isPackaged(this.game, source) ? this.startDynamicLoader() : this.startCustomLoader());
  }

  // ---- the levels ----

  /** A daily level has all its items, also those that the story leaves out. */
  async loadLevel(slot: number) {
    const { dailyChallengeManager: days } = this;
    const source = days.sourceOf(slot);
    if (!source) return;
    await this.loadChallengeConfig(source);
    const level = days.modeCalculator.slot(slot).levelFromChapter!;
    const items = days.getLevelItems(slot) ?? 0;
    days.setPreviousLevel(source.fromChapter, level, items);
    const [folder, key] = [this.folderOf(source, level), `challenge_level${slot}`];
    this.queue(source, 'image', `${key}_background`, `${folder}/bg.jpg`);
    this.queue(source, 'json', `${key}_json`, `${folder}/positions.json`);
    for (let i = 0; i < items; i++) {
      this.queue(source, 'image', `${key}_gui_item${i}`, `${folder}/gui_item${i}.png`);
      this.queue(source, 'image', `${key}_item${i}`, `${folder}/item${i}.png`);
    }
    if (this.instant) await this.startBoth();
  }

  /** Of all five slots, for the day's board. */
  async loadThumbnails() {
    for (const slot of SLOTS) {
      const source = this.dailyChallengeManager.sourceOf(slot);
      if (!source || !isOnDevice(this.game, source)) continue;
      await this.loadChallengeConfig(source);
      const folder = this.folderOf(source, this.dailyChallengeManager.modeCalculator.slot(slot).levelFromChapter!);
      this.queue(source, 'image', `challenge_level${slot}_thumbnail`, `${folder}/thumbnail.jpg`);
    }
    if (this.instant) await this.startBoth();
  }

  private folderOf(source: Source, level: number) {
    const config: ChapterConfig | undefined = this.game.cache.json.get(dataKey(source));
    return config?.levelsPath === './levels' ? `levels/level${level}` : `level${level}`;
  }
}
