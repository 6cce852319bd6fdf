import { AbstractLoader } from './AbstractLoader';
import type { ChapterConfig } from './ContentTypes';
import { dataKey, isOnDevice, type Source } from './challengeSources';

const PACKAGED = './assets/dynamic/';
const SLOTS = [1, 2, 3, 4, 5];

/** Puts daily levels into the engine's caches, each under the number of its slot, wherever it comes from. */
export class ChallengeLevelLoader extends AbstractLoader {
  override TAG = '[CHALLENGE-LVL-LOADER]';

  private get manager() {
    return this.game.dailyChallengeManager;
  }

  override setCustomLoaderPath() {
    this.useFolder('chapters/');
  }

  isChallengeLoaded(source: Source) {
    return this.game.cache.json.exists(dataKey(source));
  }

  /** Queues a file of a source, unless it is here already. */
  private queue(source: Source, type: 'json' | 'image', key: string, file: string) {
    const { cache, textures } = this.game;
    if (type === 'json' ? cache.json.exists(key) : textures.exists(key)) return;
    const { fromChapter: number, isFromChapter, fromDownloaded } = source;
    if (fromDownloaded) {
      this.setCustomLoaderPath();
      this.customLoader?.load[type](key, `chapter${number}/${file}`);
      return;
    }
    const folder = isFromChapter ? `chapters/chapter${number}` : `daily_challenge/challenge${number}`;
    this.dynamicLoader[type](key, `${PACKAGED}${folder}/${file}`);
  }

  async loadChallengeConfig(source: Source) {
    if (this.isChallengeLoaded(source)) return;
    this.queue(source, 'json', dataKey(source), 'data.json');
    await (source.fromDownloaded ? this.startCustomLoader() : this.startDynamicLoader());
  }

  /** A daily level has all its items, also those that the story leaves out. */
  async loadLevel(slot: number) {
    const source = this.manager.sourceOf(slot);
    if (!source) return;
    await this.loadChallengeConfig(source);
    const [folder, key] = [this.folderOf(source, slot), `challenge_level${slot}`];
    this.queue(source, 'image', `${key}_background`, `${folder}/bg.jpg`);
    this.queue(source, 'json', `${key}_json`, `${folder}/positions.json`);
    for (let i = 0; i < (this.manager.getLevelItems(slot) ?? 0); i++) {
      this.queue(source, 'image', `${key}_gui_item${i}`, `${folder}/gui_item${i}.png`);
      this.queue(source, 'image', `${key}_item${i}`, `${folder}/item${i}.png`);
    }
    if (this.instant) await this.startBoth();
  }

  /** Of all five slots, for the day's board. */
  async loadThumbnails() {
    for (const slot of SLOTS) {
      const source = this.manager.sourceOf(slot);
      if (!source || !isOnDevice(this.game, source)) continue;
      await this.loadChallengeConfig(source);
      this.queue(source, 'image', `challenge_level${slot}_thumbnail`, `${this.folderOf(source, slot)}/thumbnail.jpg`);
    }
    if (this.instant) await this.startBoth();
  }

  private folderOf(source: Source, slot: number) {
    const config: ChapterConfig | undefined = this.game.cache.json.get(dataKey(source));
    const level = `level${this.manager.modeCalculator.slot(slot).levelFromChapter}`;
    return config?.levelsPath === './levels' ? `levels/${level}` : level;
  }
}
