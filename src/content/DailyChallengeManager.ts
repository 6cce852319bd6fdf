import { LevelMode } from '../core/LevelMode';
import { SceneKey } from '../core/SceneKey';
import type { Game } from '../Game';
import type { ChapterConfig } from './ContentTypes';
import {
  dataKey,
  isOnDevice,
  isSkipped,
  isSourcePackaged,
  levelsAfter,
  levelsOf,
  nextSource,
  type Source,
} from './challengeSources';
import { DailyChallengeModeCalculator } from './DailyChallengeModeCalculator';
import { startLevelScene } from './startLevelScene';

const TAG = '[ Daily Challenge Manager ]';
const PACKAGED_PATH = '../../../assets/dynamic/daily_challenge';
const DAY_IN_MS = 86_400_000;

/** Local midnight, so many days from now: days of 23 and of 25 hours count as one, too. */
function midnight(daysAhead = 0): number {
  const now = new Date();
  return new Date(now.getFullYear(), now.getMonth(), now.getDate() + daysAhead).getTime();
}

/** Five levels a day, one after the other. Whoever finishes them all gets new ones at the next midnight. */
export class DailyChallengeManager {
  readonly modeCalculator: DailyChallengeModeCalculator;
  downloadedChaptersPath = PACKAGED_PATH;
  /** Slot of the level that is being played. */
  currentLevelPlaying?: number;
  /** The level that was loaded last. */
  previousLevel?: { chapter: number; level: number; items: number };

  constructor(
    private game: Game,
    downloadPath?: string,
  ) {
    this.modeCalculator = new DailyChallengeModeCalculator(game);
    this.setDownloadPath(downloadPath);
  }

  setDownloadPath(path = 'chapters') {
    if (this.game.deviceType.isDesktop()) return;
    this.downloadedChaptersPath = path;
    console.log(TAG, `will use ${path} as download path`);
  }

  // ---- where the player is ----

  getData() {
    return this.game.playerData.getGlobal().dailyChallenge;
  }

  /** The slot that the player has come to, 1 to 5. A damaged save can hold any number. */
  getLevel(): number {
    return Math.min(Math.max(1, this.getData().level), this.levelsPerDay);
  }

  getChallenge(): number {
    return this.getData().challenge;
  }

  getLevelFromChapter(): number {
    return this.getData().levelFromChapter;
  }

  getFromChapter(): boolean {
    return this.modeCalculator.slot(this.getLevel()).isFromChapter;
  }

  sourceOf(slot: number): Source | undefined {
    const { fromChapter, isFromChapter } = this.modeCalculator.slot(slot);
    return fromChapter ? { fromChapter, isFromChapter } : undefined;
  }

  private get levelsPerDay() {
    return this.game.constant.levelsPerChallenge;
  }

  /** The slot to play when the player goes on; the one after the last means that all were played. */
  get nextSlot(): number {
    const slot = this.getLevel();
    return this.modeCalculator.slot(slot).alreadyPlayed ? slot + 1 : slot;
  }

  /** A slot that the day doesn't have changes nothing. */
  setLevel(slot: number) {
    const record = this.modeCalculator.slots[slot - 1];
    if (!record) return;
    const { fromChapter, levelFromChapter } = record;
    Object.assign(this.getData(), { level: slot, challenge: fromChapter, levelFromChapter });
    this.game.playerData.save();
  }

  setPreviousLevel(chapter: number, level: number, items: number) {
    this.previousLevel = { chapter, level, items };
  }

  // ---- the day ----

  getToday(): number {
    return midnight();
  }

  isToday(one: number, other: number): boolean {
    return new Date(one).toDateString() === new Date(other).toDateString();
  }

  isFuture(one: number, other: number): boolean {
    return one - other >= DAY_IN_MS;
  }

  /** Nothing to play now: the player is not that far yet, or has finished the day. */
  isLocked(): boolean {
    if (this.game.playerData.getGlobal().global_level < this.game.constant.dailyChallengeUnlockLevel) return true;
    return this.modeCalculator.isChallengeFinised() || !this.isToday(this.getData().forDay, this.getToday());
  }

  /** A level has to be fetched from the server first. */
  isMissing(slot = this.getLevel()): boolean {
    const source = this.sourceOf(slot);
    return source !== undefined && !isOnDevice(this.game, source);
  }

  /** Draws new levels when the day of the old ones is over, or further away than tomorrow: then the clock was wrong. */
  setForDay() {
    const { forDay } = this.getData();
    if (forDay >= this.getToday() && forDay <= midnight(1)) return;
    this.getData().forDay = this.getToday();
    this.setLevels();
  }

  setForTomorrow() {
    this.getData().forDay = midnight(1);
    this.setLevels();
  }

  /** Something of today's levels was played: the day's board tells how far the player is. */
  get hasBegun(): boolean {
    return this.modeCalculator.slots.some(({ alreadyPlayed }) => alreadyPlayed);
  }

  setLevels() {
    this.unloadChallenge();
    this.modeCalculator.restartCurrentModes();
    this.modeCalculator.setNextLevels(this.getNextLevels(this.levelsPerDay));
    this.setLevel(1);
  }

  /** What follows the level that was played last. */
  getNextLevels(count: number) {
    return levelsAfter(this.game, this.getData().lastCompletedLevel, count);
  }

  /** Too well known from the story to come again. */
  isLevelReplayable(isFromChapter: boolean, source: number, level: number): boolean {
    return isSkipped(isFromChapter, source, level);
  }

  // ---- playing ----

  startScene(slot = this.getLevel(), challenge = this.sourceOf(slot)?.fromChapter) {
    this.currentLevelPlaying = slot;
    const name = this.modeCalculator.getMode(slot);
    const mode = Object.values(LevelMode).find(mode => mode.name === name) ?? LevelMode.NORMAL;
    return startLevelScene(this.game, mode, { fromDaily: true, level: slot, challenge });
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
    this.setLastCompletedLevel();
    return this.modeCalculator.getReward(found, total, slot);
  }

  /** The coming days go on from here. An earlier level that is played again changes nothing. */
  setLastCompletedLevel(index = this.currentLevelPlaying) {
    if (!index) return;
    const data = this.getData();
    const { forDay: day, lastCompletedLevel: last } = data;
    const { levelFromChapter } = this.modeCalculator.slot(index);
    const source = this.sourceOf(index);
    if ((last.day === day && last.index >= index) || !source || !levelFromChapter) return;
    const numberOfLevels = levelsOf(this.game, source) ?? levelFromChapter;
    const fromDownloaded = !isSourcePackaged(source);
    data.lastCompletedLevel = { day, index, ...source, fromDownloaded, levelFromChapter, numberOfLevels };
  }

  /** On to the next slot, or, once every level of the day is finished, to the next day. */
  async incrementLevel() {
    const slot = this.getLevel();
    if (slot < this.levelsPerDay) this.setLevel(slot + 1);
    else if (this.modeCalculator.isChallengeFinised()) {
      const isOver = this.getData().forDay < this.getToday(); // midnight has passed meanwhile
      if (isOver) this.setForDay();
      else this.setForTomorrow();
      await this.deleteOldChapters();
    }
  }

  isCurrentLevelLastInChapter(): boolean {
    const { fromChapter, isFromChapter } = this.modeCalculator.slot(this.getLevel());
    const key = dataKey({ fromChapter: fromChapter ?? this.getChallenge(), isFromChapter });
    const data: ChapterConfig | null = this.game.cache.json.get(key);
    if (!data) console.warn(TAG, `Challenge data not loaded: ${key}`);
    return data?.number_of_levels === this.getLevelFromChapter();
  }

  // ---- where the levels come from ----

  challengeIsLast(source = this.getChallenge()): boolean {
    return source === this.game.playerData.getGlobal().current_chapter;
  }

  /** Chapters that the levels of today and tomorrow come from and that aren't here. The story fetches its own. */
  getQueue(): number[] {
    const { lastCompletedLevel: last, modes } = this.getData();
    const sources = [...modes.currentModes.map((_, i) => this.sourceOf(i + 1)), last];
    const left = last.numberOfLevels - last.levelFromChapter;
    if (left < 2 * this.levelsPerDay) sources.push(nextSource(this.game, last));
    const queue = sources
      .filter(source => source !== undefined)
      .filter(source => !isOnDevice(this.game, source) && !this.challengeIsLast(source.fromChapter))
      .map(({ fromChapter }) => fromChapter);
    for (const chapter of queue) console.log(TAG, `Chapter ${chapter}, not in apk or downloaded. Adding to queue.`);
    console.log(TAG, 'Challenge download queue is:', queue);
    return queue;
  }

  /** Fetches what is missing, and then opens a level of the day. */
  openDownloadScene(slot = this.getLevel()) {
    this.game.changeScene(SceneKey.DOWNLOAD_SCENE, { next: SceneKey.DAILY_CHALLENGE, slot });
  }

  // ---- files ----

  /** Lets go of the day's pictures, whatever day it was. */
  unloadChallenge() {
    this.unload(/^challenge_level\d/);
  }

  /** Nobody may show the level any more. Its small picture stays for the board. */
  unloadLevel(slot: number) {
    this.unload(new RegExp(`^challenge_level${slot}_(?!thumbnail)`));
  }

  private unload(names: RegExp) {
    const { textures, cache } = this.game;
    for (const key of textures.getTextureKeys()) if (names.test(key)) textures.remove(key);
    for (const key of cache.json.getKeys()) if (names.test(key)) cache.json.remove(key);
  }

  /** Downloaded chapters that both the story and the days have left behind. */
  private async deleteOldChapters() {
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
      cache.json.remove(dataKey({ fromChapter: chapter, isFromChapter: true }));
      await fileManager
        .removeFolder(fileManager.dataFolder + this.downloadedChaptersPath, `chapter${chapter}`)
        .catch((error: unknown) => console.warn(TAG, `chapter ${chapter} could not be deleted`, error));
    }
  }

  destroy() {
    this.modeCalculator.destroy();
    (this.game as Game | undefined) = undefined;
  }
}
