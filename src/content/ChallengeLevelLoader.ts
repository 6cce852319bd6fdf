/*
 * Daily levels load in two stages: first the data of the source that a slot draws from, then the
 * pictures and positions in a folder that depends on this data. A source is either a story
 * chapter, queued through the inherited `queue`, or a challenge pack, queued on the dynamic loader
 * itself. Data that a level needs is awaited at once, while the level's own files stay queued
 * until the caller starts the loaders, unless `instant` is set.
 */
import { AbstractLoader } from './AbstractLoader';
import type { ChapterConfig } from './ContentTypes';
import { dataKey, isOnDevice, isSourcePackaged, nextSource, type Source } from './challengeSources';

const PACKS = './assets/dynamic/daily_challenge/';
const SLOTS = [1, 2, 3, 4, 5];

/** Puts daily levels into the engine's caches, each under the number of its slot, wherever it comes from. */
export class ChallengeLevelLoader extends AbstractLoader {
  override TAG = '[CHALLENGE-LVL-LOADER]';

  get dailyChallengeManager() {
    return this.game.dailyChallengeManager;
  }

  isChallengeLoaded(fromChapter: number, isFromChapter: boolean) {
    return this.game.cache.json.exists(dataKey({ fromChapter, isFromChapter }));
  }

  /**
   * For number 4, "data.json" becomes chapter4/data.json or, in a pack, challenge4/data.json under
   * PACKS. A pack's file is passed over when its key is already here.
   */
  private queueFrom({ fromChapter: number, isFromChapter }: Source, type: 'json' | 'image', key: string, file: string) {
    if (isFromChapter) this.queue('chapters', number, type, key, `chapter${number}/${file}`);
    else if (!this.isHere(type, key)) this.dynamicLoader[type](key, `${PACKS}challenge${number}/${file}`);
  }

  // ---- what the levels are taken from ----

  /** Of today's levels and of those that follow. What isn't on the device yet isn't needed today. */
  async loadChallengeConfigs(start = true) {
    // Several slots can draw on one source; keyed this way, its data is queued once.
    const sources = new Map(this.sources.map(source => [dataKey(source), source]));
    for (const [key, source] of sources)
      if (isOnDevice(this.game, source)) this.queueFrom(source, 'json', key, 'data.json');
    if (start || this.instant) await this.startBoth();
  }

  private get sources(): Source[] {
    const { dailyChallengeManager: days, game } = this;
    const { lastCompletedLevel: last } = days.getData();
    // With `levelsPerChallenge` at 5, level 2 of 12 leaves 10, which is within 2 * 5, so the next
    // source is included; level 1 leaves 11 and it is not.
    const left = last.numberOfLevels - last.levelFromChapter;
    const next = left <= 2 * game.constant.levelsPerChallenge ? [nextSource(game, last)] : [];
    return [last, ...next, ...SLOTS.map(slot => days.sourceOf(slot)).filter(source => source !== undefined)];
  }

  async loadChallengeConfig(source: Source) {
    if (this.isChallengeLoaded(source.fromChapter, source.isFromChapter)) return;
    this.queueFrom(source, 'json', dataKey(source), 'data.json');
    await (isSourcePackaged(source) ? this.startDynamicLoader() : this.startCustomLoader());
  }

  // ---- the levels ----

  /** A daily level has all its items, also those that the story leaves out. */
  async loadLevel(slot: number) {
    const { dailyChallengeManager: days } = this;
    const source = days.sourceOf(slot);
    if (!source) return;
    // Must finish before `folderOf` reads the cached data, or the folder would be chosen without
    // knowing `levelsPath`.
    await this.loadChallengeConfig(source);
    const level = days.modeCalculator.slot(slot).levelFromChapter!;
    // Without a known count only the background and the positions are queued.
    const items = days.getLevelItems(slot) ?? 0;
    days.setPreviousLevel(source.fromChapter, level, items);
    const [folder, key] = [this.folderOf(source, level), `challenge_level${slot}`];
    this.queueFrom(source, 'image', `${key}_background`, `${folder}/bg.jpg`);
    this.queueFrom(source, 'json', `${key}_json`, `${folder}/positions.json`);
    for (let i = 0; i < items; i++) {
      this.queueFrom(source, 'image', `${key}_gui_item${i}`, `${folder}/gui_item${i}.png`);
      this.queueFrom(source, 'image', `${key}_item${i}`, `${folder}/item${i}.png`);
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
      this.queueFrom(source, 'image', `challenge_level${slot}_thumbnail`, `${folder}/thumbnail.jpg`);
    }
    if (this.instant) await this.startBoth();
  }

  /**
   * Level 3 is in levels/level3 if the data says "./levels", otherwise, or without data, in
   * level3.
   */
  private folderOf(source: Source, level: number) {
    const config: ChapterConfig | undefined = this.game.cache.json.get(dataKey(source));
    return config?.levelsPath === './levels' ? `levels/level${level}` : `level${level}`;
  }
}
