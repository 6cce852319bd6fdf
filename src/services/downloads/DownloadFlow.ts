import { isRecord } from '../../core/isRecord';
import type { Game } from '../../Game';
import { ApiErrorCode, isApiError } from '../api/ApiErrorCode';
import type { ServerNotice } from '../api/NotificationEndpoint';
import { ContentDownloads } from './ContentDownloads';
import type { FinishedEntry, ProgressRecord } from './Downloader';
import type { DownloadScreen } from './DownloadScreen';
import { DownloadProgress, DownloadStatus } from './DownloadStatus';
import type { LocalContent } from './LocalContent';
import { countQueued, type DownloadQueues, findMissing, noQueues, noteFailed, withoutQueued } from './missingContent';
import { type Reaction, reactToFailures, toQueues } from './reactToFailures';
import { settleProgress } from './settleProgress';

/** What is to be done now, or how it has ended. */
type Step = 'connect' | 'getContent' | 'play' | 'stop';

const TAG = '[Download Scene] -';
const ATTEMPTS = 5;
/** What the loading bar says to it. */
const WORDS = {
  [DownloadProgress.DOWNLOADING]: 'downloading',
  [DownloadProgress.SAVING]: 'saving',
  [DownloadProgress.UNZIPPING]: 'unzipping',
} as const;

/**
 * The way through the download screen: progress and news from the server, then new content, then the data of the next
 * screens. Whatever goes wrong, it ends in the game or in a message with which the player gets on.
 */
export class DownloadFlow {
  attempts = ATTEMPTS;
  readonly apiTimeout = 60_000;
  private lockedUntil?: number;
  private isOffline = false;
  private hasConnected = false;
  private downloads: ContentDownloads;

  constructor(
    private readonly game: Game,
    private readonly screen: DownloadScreen,
    private readonly content: Pick<LocalContent, 'load' | 'isComplete'>,
    private readonly fromBoot: boolean,
  ) {
    this.downloads = new ContentDownloads(game);
  }

  private get texts() {
    return this.game.localization.system;
  }

  /** True when the game can go on. */
  async run(): Promise<boolean> {
    // Progress from another device has other levels today, under the same names.
    this.game.dailyChallengeManager.unloadChallenge();
    let step: Step = !this.fromBoot && this.game.api!.isReady() ? 'getContent' : 'connect';
    while (this.screen.isAlive && (step === 'connect' || step === 'getContent')) step = await this.take(step);
    return this.screen.isAlive && step === 'play';
  }

  private async take(step: 'connect' | 'getContent'): Promise<Step> {
    try {
      return step === 'connect' ? await this.connectWithServer() : await this.getContent();
    } catch (error) {
      if (!this.screen.isAlive) return 'stop';
      this.game.report(`${TAG} ${error}`);
      await this.screen.apologise(
        this.isOffline ? this.texts.noInternetConnectionLong : this.texts.problemWillBeReported,
      );
      return 'connect';
    }
  }

  // ---- the server ----

  async connectWithServer(): Promise<Step> {
    if (!this.attempts && !this.hasStory) return this.blockAttempts();
    const { api, playerData, chapterManager, flowerPackManager, facebook } = this.game;
    this.isOffline = false;
    this.screen.showProgress(this.texts.loaderBar.connecting, 100);
    chapterManager.setLastChapter([]);
    flowerPackManager.setLastFlowerPack([]);
    const global = playerData.getGlobal();
    // All questions at once: on a slow line each one takes seconds. The first one brings the token for the others.
    const asked = api!.init(global.current_chapter, global.current_level, 0, global, facebook.id);
    const settled = asked.finally(() => this.explainMissingDevices());
    this.downloads = new ContentDownloads(this.game);
    void this.downloads.askForVersions();
    const notices = this.askForNotices();
    try {
      if (!(await settleProgress(this.game, this.screen, await settled))) return 'connect';
    } catch (failure) {
      return this.onConnectionFailed(failure, notices);
    }
    return (await this.findRefusal(await notices)) ?? this.greetPlayer();
  }

  /** Whoever has signed in waits for the progress of another device, and must not take it for lost. */
  private async explainMissingDevices() {
    const isWaiting = this.fromBoot && this.game.api!.whyNotJoined === 'joinsLater';
    if (isWaiting) await this.screen.apologise(this.texts.joinsLater);
  }

  private async onConnectionFailed(failure: unknown, notices: Promise<ServerNotice[]>): Promise<Step> {
    const { code, data } = isApiError(failure) ? failure : { code: ApiErrorCode.ERROR, data: null };
    if (code === ApiErrorCode.NO_CONNECTION) {
      this.isOffline = true;
      if (this.screen.canDoWithout && (this.game.inDevMode || !this.isSomethingMissing())) return 'getContent';
      await this.screen.apologise(this.texts.noInternetConnectionLong);
      return this.hasStory ? 'getContent' : 'connect';
    }
    console.error(TAG, 'The server could not be asked:', failure);
    if (code === ApiErrorCode.FATAL_ERROR) this.game.report(`Fatal error while connecting: ${JSON.stringify(data)}`);
    // Once is enough, and who only wants the next level needn't hear of it at all, if it's here.
    const isPassing = !this.fromBoot && this.screen.canDoWithout && !this.game.chapterManager.isWaiting;
    const needsNoWord = this.attempts < ATTEMPTS || isPassing;
    this.useAttempt();
    if (needsNoWord && this.hasStory) return (await this.findRefusal(await notices)) ?? this.goOnAlone();
    await this.screen.apologise(this.texts.serverConnectError);
    return 'connect';
  }

  /** A server in trouble keeps nobody from what is here. The next level settles the progress, if it can. */
  private goOnAlone(): Step {
    this.isOffline = true;
    return 'getContent';
  }

  /** Of the story or its flowers. The levels of the day can wait, and at a start a chapter that is new. */
  private isSomethingMissing() {
    const { deviceType, chapterManager, flowerPackManager } = this.game;
    if (deviceType.isDesktop()) return false;
    const chapters = this.fromBoot && chapterManager.isWaiting ? [] : chapterManager.getChaptersQueue();
    return chapters.length + flowerPackManager.getPacksQueue().length > 0;
  }

  private useAttempt() {
    this.attempts = Math.max(0, this.attempts - 1);
  }

  /** After a minute there are new attempts. */
  private async blockAttempts(): Promise<Step> {
    const now = Date.now();
    if (!this.lockedUntil) this.lockedUntil = now + this.apiTimeout;
    else if (this.lockedUntil > now) console.log(TAG, 'Time left till next attempts:', this.lockedUntil - now);
    else {
      this.attempts = ATTEMPTS;
      this.lockedUntil = undefined;
    }
    this.screen.showProgress(this.texts.loaderBar.failed);
    await this.screen.showLockout();
    return 'connect';
  }

  // ---- may this game be played? ----

  private async askForNotices(): Promise<ServerNotice[]> {
    const { game } = this;
    try {
      game.apiData ??= await game.api!.notification.getAll();
    } catch (reason) {
      console.log(TAG, 'No news from the server:', reason);
    }
    return Array.isArray(game.apiData?.data) ? game.apiData.data.filter(isRecord) : [];
  }

  /** Nothing when it may. */
  private async findRefusal(notices: readonly ServerNotice[]): Promise<Step | undefined> {
    const { game } = this;
    const find = (type: string) => notices.find(notice => notice.type === type);
    const code = Number.parseInt(game.versionCode, 10);
    const blocker = find('blocker_popup_notification');
    if (blocker && Number(blocker.location) >= code) {
      game.apiData = undefined; // it may be over when the player looks again
      await this.screen.announceBreak(blocker.message);
      return 'connect';
    }
    const global = game.playerData.getGlobal();
    const needed = Math.max(
      Number(find('minimum_version_code')?.location) || 0,
      Number.parseInt(global.versionCode ?? '', 10) || 0, // a newer game has played here
    );
    if (code < needed) {
      console.log(TAG, `Game version ${code} can't run with config version ${needed}`);
      this.screen.demandUpgrade();
      return 'stop';
    }
    return undefined;
  }

  private greetPlayer(): Step {
    const { playerData, versionCode, collection, firebase } = this.game;
    const global = playerData.getGlobal();
    collection.update(global.global_level);
    Object.assign(global, { versionCode, forceSync: false });
    firebase.setUserProperty('chapter', global.current_chapter);
    firebase.setUserProperty('level', global.current_level);
    playerData.save();
    this.hasConnected = true;
    return 'getContent';
  }

  // ---- content ----

  /** What has arrived can show that more is needed: until then a chapter's end is not known. */
  async getContent(): Promise<Step> {
    const { content } = this;
    if (this.fromBoot) await this.beginDay();
    const queues = await this.findQueues();
    const otherStep = await this.downloadQueue(queues);
    if (otherStep) return otherStep;
    await this.load();
    const more = withoutQueued(await this.findQueues(), queues);
    if (content.isComplete && !countQueued(more)) return 'play';
    this.attempts = 3;
    const laterStep = await this.downloadQueue(more);
    if (laterStep) return laterStep;
    await this.load();
    return 'play';
  }

  /** The levels of a new day follow those of the last one, through chapters that perhaps only the server knows. */
  private async beginDay() {
    if (!this.isOffline && this.hasConnected) await this.downloads.learnWhatIsOffered();
    this.game.dailyChallengeManager.setForDay();
  }

  private load() {
    this.screen.showProgress(this.texts.loaderBar.loading, 100);
    return this.content.load();
  }

  /** Between two screens the server is not asked for news: the game knows what it lacks. */
  private async findQueues(): Promise<DownloadQueues> {
    if (this.isOffline) return noQueues();
    return this.hasConnected ? this.downloads.getVersionsQueue() : findMissing(this.game);
  }

  /** Gives the next step when the game can't simply go on. */
  private async downloadQueue(queues: DownloadQueues): Promise<Step | undefined> {
    let missing = queues;
    for (let isRetry = false; countQueued(missing); isRetry = true) {
      if (!this.attempts) return this.goOnWithoutRest();
      const outcome = await this.downloads.download(missing, this.onProgress);
      this.game.tracker.download.endWork();
      if (!this.screen.isAlive) return 'stop';
      noteFailed(this.game, toQueues(outcome.failed));
      const failed = await this.leaveToNewerGame(outcome.failed);
      if (failed.length) this.screen.showProgress(this.countFailed(failed.length));
      const reaction = reactToFailures(failed);
      switch (reaction.action) {
        case 'goOn':
          return undefined;
        case 'upgrade':
          this.screen.demandUpgrade();
          return 'stop';
        case 'report':
          await this.reportFailure(reaction);
          return this.goOnWithoutRest();
      }
      if (isRetry && this.hasStory) return undefined;
      if (reaction.action === 'renewToken') await this.renewToken();
      else await this.announceRetry(reaction.message);
      missing = reaction.again;
    }
    return undefined;
  }

  /** What only a newer game can play is no reason to stop, unless the story has come to it. Gives back the rest. */
  private async leaveToNewerGame(failed: FinishedEntry[]): Promise<FinishedEntry[]> {
    const needed = this.hasStory ? undefined : this.game.chapterManager.currentChapter;
    const isLeft = ({ status, params }: FinishedEntry) =>
      status === DownloadStatus.OLD_VERSION && params.chapter !== needed;
    if (failed.some(isLeft)) await this.screen.tell(this.texts.outdatedVersion.moreToPlay);
    return failed.filter(entry => !isLeft(entry));
  }

  /** What the story needs now is here, or it can wait. */
  private get hasStory() {
    const { chapterManager } = this.game;
    return chapterManager.isChapterOnDevice(chapterManager.currentChapter) || chapterManager.isWaiting;
  }

  /** Nobody is kept by a piece that can't be had, unless the story needs it now. */
  private goOnWithoutRest(): Step | undefined {
    return this.hasStory ? undefined : 'connect';
  }

  private countFailed(files: number): string {
    const { singular, plural } = this.texts.loaderBar.failedFiles;
    return (files > 1 ? plural : singular).replace('#', String(files));
  }

  private async reportFailure({ message, report }: Extract<Reaction, { action: 'report' }>) {
    this.useAttempt();
    await this.screen.apologise(this.texts[message]);
    this.game.report(report);
  }

  private async announceRetry(message: Extract<Reaction, { action: 'retry' }>['message']) {
    this.useAttempt();
    await this.screen.apologise(this.texts[message]);
    if (message === 'filesFailedToDownload') this.useAttempt(); // a server in trouble is not asked so often
  }

  private async renewToken() {
    this.useAttempt();
    try {
      await this.game.api!.getToken();
    } catch {
      await this.screen.apologise(this.texts.somethingWentWrong);
    }
  }

  private readonly onProgress = ({ action, progress }: ProgressRecord) => {
    const { download } = this.game.tracker;
    if (action === DownloadProgress.DOWNLOADING) {
      download.endUnzippingSession();
      download.startDownloadingSession();
    } else if (action === DownloadProgress.SAVING) {
      download.endDownloadingSession();
      download.startSavingSession();
    } else {
      download.endSavingSession();
      download.startUnzippingSession();
    }
    this.screen.showProgress(`${this.texts.loaderBar[WORDS[action]]} ${progress}%`, progress);
  };
}
