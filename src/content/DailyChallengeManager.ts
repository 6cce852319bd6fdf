import type { Game } from '../Game';
import type { ChapterConfig } from './ContentTypes';
import { dataKey, isOnDevice, levelsAfter, levelsOf, type Source, sourcesNeeded } from './challengeSources';
import { DailyChallengeModeCalculator } from './DailyChallengeModeCalculator';
import { startLevelScene } from './startLevelScene';

const TAG = '[ Daily Challenge Manager ]';

/** Local midnight, so many days from now: days of 23 and of 25 hours count as one, too. */
function midnight(daysAhead = 0): number {
  const now = new Date();
  return new Date(now.getFullYear(), now.getMonth(), now.getDate() + daysAhead).getTime();
}

/** Five levels a day, one after the other. Whoever finishes them all gets new ones at the next midnight. */
export class DailyChallengeManager {
  readonly modeCalculator: DailyChallengeModeCalculator;
  readonly downloadedChaptersPath: string;
  /** Slot of the level that is being played. */
  currentLevelPlaying?: number;

  constructor(
    private readonly game: Game,
    downloadPath = 'chapters',
  ) {
    this.modeCalculator = new DailyChallengeModeCalculator(game);
    this.downloadedChaptersPath = downloadPath;
  }

  // ---- where the player is ----

  getData() {
    return this.game.playerData.getGlobal().dailyChallenge;
  }

  /** The slot that the player has come to, 1 to 5. */
  getLevel(): number {
    return this.getData().level;
  }

  getChallenge(): number {
    return this.getData().challenge;
  }

  getLevelFromChapter(): number {
    return this.getData().levelFromChapter;
  }

  sourceOf(slot: number): Source | undefined {
    const { fromChapter, ...source } = this.modeCalculator.slot(slot);
    return fromChapter ? { ...source, fromChapter } : undefined;
  }

  private get levelsPerDay() {
    return this.game.constant.levelsPerChallenge;
  }

  /** The slot to play when the player goes on; the one after the last means that all were played. */
  get nextSlot(): number {
    const slot = this.getLevel();
    return this.modeCalculator.slot(slot).alreadyPlayed ? slot + 1 : slot;
  }

  private goTo(slot: number) {
    const { fromChapter, levelFromChapter } = this.modeCalculator.slot(slot);
    Object.assign(this.getData(), { level: slot, challenge: fromChapter, levelFromChapter });
    this.game.playerData.save();
  }

  // ---- the day ----

  /** Nothing to play now: the player is not that far yet, or has finished the day. */
  isLocked(): boolean {
    if (this.game.playerData.getGlobal().global_level < this.game.constant.dailyChallengeUnlockLevel) return true;
    const { forDay } = this.getData();
    return this.modeCalculator.isChallengeFinised() || forDay < midnight() || forDay >= midnight(1);
  }

  /** A level has to be fetched from the server first. */
  isMissing(slot = this.getLevel()): boolean {
    const source = this.sourceOf(slot);
    return source !== undefined && !isOnDevice(this.game, source);
  }

  /** Draws new levels when the day of the old ones is over. */
  setForDay() {
    if (this.getData().forDay < midnight()) this.drawLevels(midnight());
  }

  /** Something of today's levels was played: the day's board tells how far the player is. */
  get hasBegun(): boolean {
    return this.modeCalculator.slots.some(({ alreadyPlayed }) => alreadyPlayed);
  }

  private setForTomorrow() {
    this.drawLevels(midnight(1));
    this.deleteOldChapters();
  }

  private drawLevels(forDay: number) {
    this.unloadChallenge();
    const data = this.getData();
    data.forDay = forDay;
    data.modes.currentModes = levelsAfter(this.game, data.lastCompletedLevel, this.levelsPerDay).map((level, i) => ({
      ...level,
      alreadySet: i % 2 === 0,
      progress: 0,
      alreadyPlayed: false,
    }));
    this.goTo(1);
  }

  // ---- playing ----

  startScene(slot = this.getLevel()) {
    this.currentLevelPlaying = slot;
    const challenge = this.sourceOf(slot)?.fromChapter;
    return startLevelScene(this.game, this.modeCalculator.getMode(slot), { fromDaily: true, level: slot, challenge });
  }

  updateAlreadyPlayed() {
    if (this.currentLevelPlaying) this.modeCalculator.setAlreadyPlayed(this.currentLevelPlaying);
  }

  /** How many things there are to find; nothing as long as the data of the level's source isn't loaded. */
  getLevelItems(slot = this.currentLevelPlaying): number | undefined {
    if (!slot) return undefined;
    const { levelFromChapter } = this.modeCalculator.slot(slot);
    return this.dataOf(slot)?.levels.find(({ id }) => Number(id) === levelFromChapter)?.items;
  }

  private dataOf(slot: number): ChapterConfig | undefined {
    const source = this.sourceOf(slot);
    return (source && this.game.cache.json.get(dataKey(source))) ?? undefined;
  }

  /** Notes how the level went, and gives the coins that it earned. */
  getReward(found: number, total: number): number {
    const slot = this.currentLevelPlaying;
    if (!slot) return 0;
    this.setLastCompletedLevel(slot);
    return this.modeCalculator.getReward(found, total, slot);
  }

  /** The coming days go on from here. An earlier level that is played again changes nothing. */
  private setLastCompletedLevel(index: number) {
    const data = this.getData();
    const { forDay: day, lastCompletedLevel: last } = data;
    const { fromChapter, levelFromChapter, fromDownloaded, isFromChapter } = this.modeCalculator.slot(index);
    if ((last.day === day && last.index >= index) || !fromChapter || !levelFromChapter) return;
    const source = { fromChapter, fromDownloaded, isFromChapter };
    const numberOfLevels = levelsOf(this.game, source) ?? levelFromChapter;
    data.lastCompletedLevel = { day, index, ...source, levelFromChapter, numberOfLevels };
  }

  /** On to the next slot, or, once every level of the day is finished, to the next day. */
  incrementLevel() {
    const slot = this.getLevel();
    if (slot < this.levelsPerDay) this.goTo(slot + 1);
    else if (this.modeCalculator.isChallengeFinised()) this.setForTomorrow();
  }

  // ---- files ----

  /** Chapters that the next levels come from and that aren't here. The story fetches its own. */
  getQueue(): number[] {
    const missing = sourcesNeeded(this.game).filter(source => !isOnDevice(this.game, source));
    const { current_chapter } = this.game.playerData.getGlobal();
    const queue = missing.map(({ fromChapter }) => fromChapter).filter(chapter => chapter !== current_chapter);
    console.log(TAG, 'Challenge download queue is:', queue);
    return queue;
  }

  /** Lets go of the day's pictures. */
  unloadChallenge() {
    for (let slot = 1; slot <= this.levelsPerDay; slot++) this.unloadLevel(slot, ['thumbnail']);
  }

  /** Nobody may show the level any more. Its small picture stays for the board. */
  unloadLevel(slot: number, more: string[] = []) {
    const { textures, cache } = this.game;
    const items = Array.from({ length: this.getLevelItems(slot) ?? 0 }, (_, i) => [`item${i}`, `gui_item${i}`]).flat();
    for (const picture of ['background', ...items, ...more]) {
      const key = `challenge_level${slot}_${picture}`;
      if (textures.exists(key)) textures.remove(key);
    }
    cache.json.remove(`challenge_level${slot}_json`);
  }

  /** Downloaded chapters that both the story and the days have left behind. */
  private deleteOldChapters() {
    const { playerData, fileManager, cache } = this.game;
    const { fromChapter, isFromChapter } = this.getData().lastCompletedLevel;
    const reached = Math.min(isFromChapter ? fromChapter : 0, playerData.getGlobal().current_chapter);
    const isWanted = (chapter: number) =>
      this.modeCalculator.slots.some(slot => slot.isFromChapter && slot.fromChapter === chapter);
    const local = playerData.getLocal();
    const old = local.downloaded_chapters.map(entry => entry.chapter).filter(one => one < reached && !isWanted(one));
    if (!old.length) return;
    local.downloaded_chapters = local.downloaded_chapters.filter(({ chapter }) => !old.includes(chapter));
    playerData.save();
    for (const chapter of old) {
      cache.json.remove(dataKey({ fromChapter: chapter, isFromChapter: true, fromDownloaded: true }));
      fileManager
        .removeFolder(fileManager.dataFolder + this.downloadedChaptersPath, `chapter${chapter}`)
        .catch((error: unknown) => console.warn(TAG, `chapter ${chapter} could not be deleted`, error));
    }
  }
}
