import { LevelMode } from '../core/LevelMode';
import type { Game } from '../Game';
import type { ChapterConfig, ChapterRecord } from './ContentTypes';
import { dataKey } from './challengeSources';
import { isPackaged } from './contentPlaces';
import { isLevelPaid } from './nextLevel';
import { startLevelScene } from './startLevelScene';
import { isOutdated, isReleased, lastReleased, newestOf, versionOf } from './versions';

export interface ListedLevel {
  name: string;
  completed: boolean;
  locked: boolean;
  isFirstFromChapter?: boolean;
}

export interface ListedChapter {
  name: string;
  locked: boolean;
  levels: ListedLevel[];
}

type ModeFlag = 'canPlayOneItem' | 'canPlaySilhouette' | 'canPlaySpotTheDifference' | 'canPlayBlackAndWhite';

const TAG = '[ Chapter Manager ] -';
const MODES: readonly LevelMode[] = Object.values(LevelMode);
const chapterOf = (entry: { chapter: number }) => entry.chapter;

/** Keeps the player's place in the story: which chapter, level and mode come next, and where they are. */
export class ChapterManager {
  readonly apkChaptersPath = '../../assets/dynamic/chapters';
  readonly downloadedChaptersPath: string;
  currentChapterData: ChapterConfig | undefined;
  lastChapter: number | undefined;
  previousLevel = { chapter: 0, level: 0, items: 0 };
  /** What the server has; nothing until it has told. */
  private offered?: readonly ChapterRecord[];

  constructor(
    private game: Game,
    downloadPath?: string,
  ) {
    console.log(TAG, 'initializing');
    this.downloadedChaptersPath = game.deviceType.isDesktop() ? this.apkChaptersPath : (downloadPath ?? 'chapters');
    if (!game.deviceType.isDesktop()) console.log(TAG, `will use ${this.downloadedChaptersPath} as download path`);
  }

  private get global() {
    return this.game.playerData.getGlobal();
  }

  private get local() {
    return this.game.playerData.getLocal();
  }

  get currentChapter() {
    return this.global.current_chapter;
  }

  get currentLevel() {
    return this.global.current_level;
  }

  get currentChapterLevels() {
    return this.global.currentChapterLevels;
  }

  get lastChapterAndLevelCompleted() {
    return this.global.lastChapterAndLevelCompleted;
  }

  get levelItems(): number | undefined {
    return this.currentChapterData?.levels.find(level => Number(level.id) === this.currentLevel)?.items;
  }

  private get lastPackaged() {
    return Math.max(...this.game.constant.chapters_in_apk);
  }

  isChapterInApk(chapter: number) {
    return isPackaged('chapters', chapter);
  }

  isChapterInDownloaded(chapter: number) {
    return this.local.downloaded_chapters.some(entry => entry.chapter === chapter);
  }

  isChapterOnDevice(chapter: number) {
    return this.isChapterInApk(chapter) || this.isChapterInDownloaded(chapter);
  }

  getChapterVersion(chapter: number) {
    return versionOf(this.local.downloaded_chapters, entry => entry.chapter === chapter);
  }

  /** False when the server has told that it doesn't have the chapter, or not yet. */
  isOffered(chapter: number) {
    return !this.offered || this.offered.some(record => record.chapter === chapter && isReleased(record));
  }

  /** A story that was played elsewhere can be further than can be followed here. A desktop fetches nothing. */
  get isOutOfReach() {
    const { currentChapter } = this;
    if (this.game.deviceType.isDesktop()) return !this.isChapterInApk(currentChapter);
    return !this.isChapterOnDevice(currentChapter) && !this.isOffered(currentChapter);
  }

  /** There is nothing to go on with for now, and no need to: a chapter that was only just reached can come later. */
  get isWaiting() {
    const isNew = this.currentChapterLevels === null; // it has never been here
    return this.isOutOfReach || (isNew && !this.isChapterOnDevice(this.currentChapter));
  }

  /** There is no next level here, or not yet. */
  get isAllPlayed() {
    return Boolean(this.lastChapterAndLevelCompleted) || this.isOutOfReach;
  }

  isChapterGreaterThanLast(chapter: number) {
    return this.lastChapter === undefined || chapter > this.lastChapter;
  }

  /** The story goes on, though its next chapter may have failed to come. */
  get isMoreOffered() {
    return !this.isChapterGreaterThanLast(this.currentChapter + 1);
  }

  currentChapterIsLast() {
    return this.currentChapter === this.lastChapter;
  }

  isLastChapter() {
    return this.currentChapterIsLast();
  }

  currentLevelIsLastOfChapter() {
    return this.currentChapterLevels !== null && this.currentLevel >= this.currentChapterLevels;
  }

  currentLevelIsGreaterThanLast() {
    return this.currentChapterLevels !== null && this.currentLevel > this.currentChapterLevels;
  }

  currentLevelIsLessThanLast() {
    return this.currentChapterLevels !== null && this.currentLevel < this.currentChapterLevels;
  }

  checkChapterVersions(chapters: readonly ChapterRecord[]) {
    return chapters.filter(record => isOutdated(this.getChapterVersion(record.chapter), record.version)).map(chapterOf);
  }

  setChaptersInfo(chapters: ChapterRecord[], save = true) {
    this.offered = chapters;
    this.local.chapters_info = chapters;
    if (save) this.game.playerData.save();
  }

  /** Without the server's list, all that is on the device can be played. The place reached stays valid in any case. */
  setLastChapter(chapters?: readonly ChapterRecord[] | null) {
    const released = lastReleased(chapters, chapterOf);
    const known = released ?? Math.max(0, ...this.local.downloaded_chapters.map(chapterOf));
    this.lastChapter = Math.max(this.lastPackaged, this.currentChapter, known);
  }

  /** A player who had finished the story goes on as soon as its next chapter is on the device. */
  continueStory() {
    if (!this.lastChapterAndLevelCompleted || !this.lastChapter || this.currentChapter >= this.lastChapter) return;
    if (!this.isChapterOnDevice(this.currentChapter + 1)) return;
    this.game.showNewChapterPopUp = true;
    this.increaseLevel(true);
  }

  /** A new version of the chapter can have more levels than the player knew, or fewer. */
  catchUp() {
    const hasGrown = this.lastChapterAndLevelCompleted && this.currentLevelIsLessThanLast();
    if (hasGrown || this.currentLevelIsGreaterThanLast()) this.increaseLevel();
  }

  getChaptersQueue(): number[] {
    const queue: number[] = [];
    if (!this.isChapterOnDevice(this.currentChapter) && !this.isOutOfReach) {
      console.log(TAG, `Current chapter ${this.currentChapter}, not in apk or downloaded. Adding to queue.`);
      queue.push(this.currentChapter);
    }
    if (this.currentLevelIsLastOfChapter()) {
      console.log(TAG, 'Current level is last of chapter!');
      const next = this.currentChapter + 1;
      if (!this.isChapterOnDevice(next) && !this.isChapterGreaterThanLast(next)) {
        console.log(TAG, `Next chapter ${next}, not in apk or downloaded. Adding to queue.`);
        queue.push(next);
      }
    }
    console.log(TAG, 'Chapter download queue is:', queue);
    return queue;
  }

  addToDownloadedChapters(entries: { chapter: number; version: number }[]) {
    console.log(TAG, 'Adding', entries, 'to downloaded...');
    this.local.downloaded_chapters = newestOf([...this.local.downloaded_chapters, ...entries], chapterOf);
    const { json } = this.game.cache;
    for (const { chapter } of entries) {
      json.remove(`chapter${chapter}_data`); // of an older version
      json.remove(dataKey({ fromChapter: chapter, isFromChapter: true }));
    }
    console.log(TAG, 'The new downloaded list is:', this.local.downloaded_chapters);
    this.game.playerData.save();
  }

  setCurrentChapterLevels(count: number | null) {
    console.log(TAG, 'Global current chapter levels set to:', count);
    this.global.currentChapterLevels = count;
    this.game.playerData.save();
  }

  setLastChapterAndLevelCompleted(completed: boolean) {
    this.global.lastChapterAndLevelCompleted = completed;
    this.game.playerData.save();
  }

  setPreviousLoadedLevelData(chapter: number, level: number, items: number) {
    this.previousLevel = { chapter, level, items };
  }

  /** Moves on to the next level, or marks the story as finished where there is none yet. */
  increaseLevel(countGlobal = false) {
    const { global } = this;
    const levels = this.currentChapterLevels;
    if (!global.current_level || !global.current_chapter || !levels) return console.log(TAG, 'Level not increased!');
    const atTheEnd = this.currentChapterIsLast() && this.currentLevelIsLastOfChapter();
    const wasAtTheEnd = this.lastChapterAndLevelCompleted;
    if (atTheEnd && wasAtTheEnd) {
      console.log(TAG, 'Level cannot be increased. Current chapter and level are last and completed');
      return;
    }
    if (atTheEnd) return this.setLastChapterAndLevelCompleted(true);
    const isPaid = wasAtTheEnd && isLevelPaid(this.game);
    if (global.current_level >= levels) this.enterNextChapter();
    else {
      global.current_level += 1;
      console.log(TAG, `Level increased! Current level is ${global.current_level}`);
    }
    global.lastChapterAndLevelCompleted = false;
    // The level that ended the story was won long ago but never counted.
    if (countGlobal || wasAtTheEnd) global.global_level += 1;
    if (isPaid) global.usedSunsForLevel = global.global_level; // the way here was paid: this is where it leads
    console.log(TAG, `Global level increased! Current global level is ${global.global_level}`);
    this.game.firebase?.setUserProperty('chapter', global.current_chapter);
    this.game.firebase?.setUserProperty('level', global.current_level);
    this.game.collection.update(global.global_level);
    this.game.playerData.save();
  }

  private enterNextChapter() {
    const { global } = this;
    const { json } = this.game.cache;
    const key = `chapter${global.current_chapter}`;
    const spoken = this.currentChapterData?.events?.flatMap(({ actions }) => actions) ?? [];
    for (const { id } of spoken) json.remove(`${key}_conversation${id}`);
    json.remove(`${key}_data`);
    global.current_chapter += 1;
    global.current_level = 1;
    console.log(TAG, `Chapter increased! Current chapter is ${global.current_chapter}`);
    this.currentChapterData = undefined;
    global.currentChapterLevels = null; // written with the new place
  }

  /** The way the level about to start is played: story chapters bring in the special modes one after another. */
  getMode(): LevelMode {
    const first = this.game.constant.firstModeAppearanceInChapter;
    const chapter = this.currentChapter;
    const levels = this.currentChapterLevels ?? 0;
    const { NORMAL, ONE_ITEM, SILHOUETTE } = LevelMode;
    if (chapter <= first) return NORMAL;
    if (chapter < first + 10) {
      const allowed = chapter < first + 5 ? [ONE_ITEM] : [ONE_ITEM, SILHOUETTE];
      this.enableMode(allowed.at(-1)!.name);
      return this.currentLevel === Math.ceil(0.67 * levels) ? this.getNextMode(allowed) : NORMAL;
    }
    const isSpecial = [0.33, 0.67].some(share => this.currentLevel === Math.floor(share * levels));
    if (!isSpecial) return NORMAL;
    this.enableMode(LevelMode.SPOT_THE_DIFFERENCE.name);
    this.enableMode(LevelMode.BLACK_AND_WHITE.name);
    return this.getNextMode();
  }

  /** Lets the daily challenge draw a mode from now on. */
  enableMode(name: string) {
    const { modes } = this.global.dailyChallenge;
    const flags: Partial<Record<string, ModeFlag>> = {
      [LevelMode.ONE_ITEM.name]: 'canPlayOneItem',
      [LevelMode.SILHOUETTE.name]: 'canPlaySilhouette',
      [LevelMode.SPOT_THE_DIFFERENCE.name]: 'canPlaySpotTheDifference',
      [LevelMode.BLACK_AND_WHITE.name]: 'canPlayBlackAndWhite',
    };
    const flag = flags[name];
    if (!flag || modes[flag]) return;
    modes[flag] = true;
    this.game.playerData.save();
  }

  /** The special modes take turns; a level that is played again keeps its mode. */
  getNextMode(allowed: readonly LevelMode[] = MODES): LevelMode {
    const { global } = this;
    const again = global.playedModes.find(played => played.level === global.global_level);
    if (again) return MODES.find(mode => mode.index === again.mode.index) ?? LevelMode.NORMAL;
    const mode = MODES.find(({ index }) => index === global.nextMode) ?? LevelMode.NORMAL;
    const played = global.playedModes.find(entry => entry.mode.index === mode.index);
    if (played) {
      played.level = global.global_level;
      played.timesPlayed += 1;
    }
    global.nextMode += 1;
    if (global.nextMode > Math.max(...allowed.map(({ index }) => index))) global.nextMode = 1;
    this.game.playerData.save();
    return mode;
  }

  startScene() {
    return startLevelScene(this.game, this.getMode());
  }

  /** All chapters with their levels, as the level list shows them. */
  async getLevelList(scene: Phaser.Scene): Promise<ListedChapter[]> {
    const loader = this.game.loaderOfLevels(scene);
    const list: ListedChapter[] = [];
    try {
      for (let chapter = 1; chapter <= this.lastPackaged; chapter++) {
        if (!loader.isChapterLoaded(chapter)) await loader.loadChapterConfig(chapter);
        const config = scene.cache.json.get(`chapter${chapter}_data`) as ChapterConfig | undefined;
        if (!config) throw new Error(`The configuration of chapter ${chapter} is missing`);
        this.listChapter(list, config.number_of_levels);
        this.forgetChapter(scene, chapter);
      }
    } finally {
      loader.destroy();
    }
    for (const record of this.local.chapters_info) {
      this.listChapter(list, record.number_of_levels);
      this.forgetChapter(scene, list.length);
    }
    return list;
  }

  private listChapter(list: ListedChapter[], levels: number) {
    const before = list.reduce((sum, chapter) => sum + chapter.levels.length, 0);
    const chapter = list.length + 1;
    const { global_level } = this.global;
    const { system } = this.game.localization;
    list.push({
      name: system.chapter.replace('#', `${chapter}`),
      locked: chapter > this.currentChapter,
      levels: Array.from({ length: levels }, (_, i) => ({
        name: system.level.replace('#', `${before + i + 1}`),
        completed: before + i + 1 < global_level,
        locked: before + i + 1 > global_level,
        ...(i === 0 && { isFirstFromChapter: true }),
      })),
    });
  }

  private forgetChapter(scene: Phaser.Scene, chapter: number) {
    if (chapter !== this.currentChapter) scene.cache.json.remove(`chapter${chapter}_data`);
  }

  destroy() {
    (this.game as Game | undefined) = undefined;
  }
}
