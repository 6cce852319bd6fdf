import { beforeEach, expect, test, vi } from 'vitest';
import texts from '../../../art/boot/json/localization/en.json';
import { ChapterManager } from '../../content/ChapterManager';
import { DailyChallengeManager } from '../../content/DailyChallengeManager';
import { FlowerPackManager } from '../../content/FlowerPackManager';
import { type ChapterInfo, createDefaultPlayerData } from '../../core/save/defaultSave';
import { testHub } from '../../core/testHub';
import { ActivityTracker } from '../activity/ActivityTracker';
import { ApiErrorCode } from '../api/ApiErrorCode';
import { SyncStatus } from '../api/SyncStatus';
import { ContentDownloads } from './ContentDownloads';
import type { DownloadOutcome } from './Downloader';
import { DownloadFlow } from './DownloadFlow';
import type { DownloadScreen } from './DownloadScreen';
import { DownloadProgress, DownloadStatus } from './DownloadStatus';
import { type DownloadQueues, noQueues } from './missingContent';
import { readManifest } from './VersionsManifest';

const { system } = texts;
const offline = { code: ApiErrorCode.NO_CONNECTION, data: null };
const broken = { code: ApiErrorCode.ERROR, data: null };
const tokenless = { code: ApiErrorCode.NO_TOKEN, data: null };
const equal = { status: SyncStatus.EQUAL };

beforeEach(() => {
  for (const level of ['log', 'warn', 'error'] as const) vi.spyOn(console, level).mockReturnValue();
});

interface Wishes {
  global?: object;
  /** One for each time the server is asked; the last one stays. */
  answers?: object[];
  notices?: object[];
  /** What the server offers that isn't here. */
  queues?: Partial<DownloadQueues>;
  /** The server's list of them. */
  chapters?: ChapterInfo[];
  /** How each download ends; after these all is well. */
  downloads?: DownloadStatus[];
  fromBoot?: boolean;
  /** Between two screens, on the way into a level. */
  toLevel?: boolean;
  whyNotJoined?: 'joinsLater' | 'disconnected';
}

/** Takes a player through the screen, who closes every message, and gives back what happened in turn. */
async function walk(wishes: Wishes = {}) {
  const { global, answers = [equal], notices = [], queues, downloads = [], chapters, toLevel } = wishes;
  const { fromBoot = !toLevel } = wishes;
  const story: string[] = [];
  const made = testHub({ global, textures: { getTextureKeys: () => [] } });
  const { game } = made;
  const answer = () => (answers.length > 1 ? answers.shift() : answers[0]) as { code?: number };
  const replaceGlobal = (data: object) => void story.push(`takes ${Object.keys(data)}`);
  Object.assign(game, {
    versionCode: '137',
    localization: texts,
    report: (text: string) => story.push(`report: ${text}`),
    tracker: new ActivityTracker(game),
    facebook: { id: null },
    collection: { update() {}, registry: { getSegmentIdsForDownload: () => [] } },
    failedDownloads: noQueues(),
    firebase: { setUserProperty() {} },
    chapterManager: new ChapterManager(game),
    flowerPackManager: new FlowerPackManager(game),
    dailyChallengeManager: new DailyChallengeManager(game),
    playerData: { ...game.playerData, replaceGlobal },
    api: {
      init: async () => {
        const next = answer();
        story.push('asks');
        if (next.code !== undefined) throw next;
        return next;
      },
      acceptForce: async () => {
        const next = answer();
        if (next.code !== undefined) throw next;
        story.push('acknowledges');
      },
      synchronize: async () => story.push('joins'),
      getToken: async () => story.push('new token'),
      notification: { getAll: async () => ({ data: notices }) },
      isReady: () => !toLevel,
      whyNotJoined: wishes.whyNotJoined,
    },
  });
  const say = async (text: string) => void story.push(text);
  const screen: DownloadScreen = {
    isAlive: true,
    canDoWithout: fromBoot || toLevel === true,
    showProgress() {},
    apologise: say,
    tell: say,
    announceBreak: async message => {
      notices.length = 0; // the player comes back when it is over
      await say(message);
    },
    choose: async () => 'server_data',
    askAboutSigningIn: async () => {
      story.push('signs in');
      game.api!.whyNotJoined = undefined;
      return 'sync';
    },
    showLockout: async () => {
      await say('locked');
      vi.setSystemTime(Date.now() + 40_000);
    },
    demandUpgrade: () => void story.push('upgrade'),
  };
  let missing = { ...noQueues(), ...queues };
  vi.spyOn(ContentDownloads.prototype, 'askForVersions').mockResolvedValue(chapters && readManifest({ chapters }));
  vi.spyOn(ContentDownloads.prototype, 'getVersionsQueue').mockImplementation(async () => missing);
  vi.spyOn(ContentDownloads.prototype, 'download').mockImplementation(async (wanted, onProgress) => {
    const status = downloads.shift();
    story.push(`fetches ${Object.values(wanted).flat()}`);
    onProgress?.({ action: DownloadProgress.UNZIPPING, progress: 5, name: '', description: '' });
    const outcome: DownloadOutcome = { completed: [], failed: [] };
    const entry = { url: '', folder: '', save_as: 'chapter9.zip', params: { chapter: 9 } };
    if (status) outcome.failed.push({ ...entry, status });
    else {
      missing = noQueues();
      game.playerData.getLocal().downloaded_chapters = [{ chapter: 9, version: 1 }];
    }
    return outcome;
  });
  const content = { isComplete: true, load: async () => void story.push('loads') };
  const flow = new DownloadFlow(game, screen, content, fromBoot);
  vi.useFakeTimers({ toFake: ['Date'] });
  const canPlay = await flow.run();
  vi.useRealTimers();
  return [...story, canPlay ? 'plays' : 'stops'];
}

test('the levels of a new day go on through chapters that only the server knows of', async () => {
  const { dailyChallenge } = createDefaultPlayerData().global;
  const last = { fromChapter: 9, isFromChapter: true, levelFromChapter: 5, numberOfLevels: 5 };
  Object.assign(dailyChallenge, { forDay: 0, lastCompletedLevel: { ...dailyChallenge.lastCompletedLevel, ...last } });
  const chapters = [9, 10].map(chapter => ({ chapter, version: 1, number_of_levels: 5, is_live: 1 }));
  await walk({ global: { dailyChallenge, current_chapter: 12 }, chapters });
  expect(dailyChallenge.modes.currentModes[0]).toMatchObject({ fromChapter: 10, levelFromChapter: 1 });
});

const chapter9 = { chapterVersionsQueue: [9] };
const { serverConnectError, noInternetConnectionLong, filesFailedToDownload, somethingWentReallyWrong } = system;

test.each<[string, Wishes, string[]]>([
  ['asks once, and goes on', {}, ['asks', 'loads', 'plays']],
  ['needs no connection with all at hand', { answers: [offline] }, ['asks', 'loads', 'plays']],
  [
    'tells whoever has signed in why the progress of other devices is missing',
    { answers: [offline], whyNotJoined: 'joinsLater' },
    ['asks', system.joinsLater, 'loads', 'plays'],
  ],
  [
    'lets players sign in again whom the server has not believed',
    { whyNotJoined: 'disconnected' },
    ['asks', 'signs in', 'asks', 'loads', 'plays'],
  ],
  [
    'waits for a connection when the chapter is missing',
    { answers: [offline, offline, equal], global: { current_chapter: 9 } },
    ['asks', noInternetConnectionLong, 'asks', noInternetConnectionLong, 'asks', 'loads', 'plays'],
  ],
  [
    'waits for nothing when the missing chapter was only just reached',
    { answers: [offline], global: { current_chapter: 9, currentChapterLevels: null } },
    ['asks', 'loads', 'plays'],
  ],
  [
    'tries again after whatever the server has said',
    { answers: [broken, tokenless, {}, equal], global: { current_chapter: 9 } },
    ['asks', serverConnectError, 'asks', serverConnectError, 'asks', 'loads', 'plays'],
  ],
  [
    'goes on with what is here when the server is still in trouble',
    { answers: [broken, tokenless], queues: chapter9 },
    ['asks', serverConnectError, 'asks', 'loads', 'plays'],
  ],
  [
    'takes over a state once, and only when the server knows of it',
    {
      answers: [
        { status: SyncStatus.FORCE, data: { coins: 1 } },
        offline,
        { status: SyncStatus.FORCE, data: { coins: 1 } },
        equal,
      ],
    },
    ['asks', 'takes coins', serverConnectError, 'asks', 'acknowledges', 'loads', 'plays'],
  ],
  [
    'keeps what the player has chosen before it tells the server',
    {
      answers: [
        {
          status: SyncStatus.SYNC,
          server_data: { game_state: { current_level: 2 } },
          local_data: { game_state: { global_level: 2 } },
        },
      ],
    },
    ['asks', 'takes current_level,versionCode,settled', 'joins', 'loads', 'plays'],
  ],
  ['fetches what is new', { queues: chapter9 }, ['asks', 'fetches 9', 'loads', 'plays']],
  [
    'survives a bad line for the chapter that the story needs',
    {
      queues: chapter9,
      downloads: [DownloadStatus.NETWORK_ERROR, DownloadStatus.DOWNLOAD_FAILED],
      global: { current_chapter: 9 },
    },
    ['asks', 'fetches 9', noInternetConnectionLong, 'fetches 9', filesFailedToDownload, 'fetches 9', 'loads', 'plays'],
  ],
  [
    'tries anything else only once more',
    { queues: chapter9, downloads: [DownloadStatus.DOWNLOAD_FAILED, DownloadStatus.NETWORK_ERROR] },
    ['asks', 'fetches 9', filesFailedToDownload, 'fetches 9', 'loads', 'plays'],
  ],
  [
    'leaves to a newer game what the story can do without',
    { queues: chapter9, downloads: [DownloadStatus.OLD_VERSION] },
    ['asks', 'fetches 9', system.outdatedVersion.moreToPlay, 'loads', 'plays'],
  ],
  [
    'ends where the story itself needs a newer game',
    { queues: chapter9, downloads: [DownloadStatus.OLD_VERSION], global: { current_chapter: 9 } },
    ['asks', 'fetches 9', 'upgrade', 'stops'],
  ],
  [
    'leaves out what is broken, as long as the story can do without',
    { queues: chapter9, downloads: [DownloadStatus.UNZIP_FAILED] },
    ['asks', 'fetches 9', somethingWentReallyWrong, expect.stringMatching(/^report: .*chapter9/), 'loads', 'plays'],
  ],
])('a start %s', async (_, wishes, story) => {
  expect(await walk(wishes)).toEqual(story);
});

test('whose chapter is missing is locked out by five failures for a minute, and no longer', async () => {
  const answers = [broken, broken, broken, broken, broken, equal];
  const story = await walk({ answers, global: { current_chapter: 9 } });
  expect(story.slice(-7)).toEqual([serverConnectError, 'locked', 'locked', 'locked', 'asks', 'loads', 'plays']);
});

test('a server that refuses every new token is not asked for ever', async () => {
  const refusals = Array(7).fill(DownloadStatus.NO_ACCESS);
  const story = await walk({ queues: chapter9, downloads: refusals, global: { current_chapter: 9 } });
  expect(story.filter(step => step === 'fetches 9')).toHaveLength(8);
  expect(story.indexOf('locked')).toBeGreaterThan(story.indexOf('new token'));
});

const minimum = (location: number) => ({ type: 'minimum_version_code', location, message: '' });
const blocker = (location: number) => ({ type: 'blocker_popup_notification', location, message: 'We are moving.' });
test.each<[string, Wishes, string[]]>([
  [
    'is new enough',
    { notices: [null as never, minimum(137), blocker(136)], global: { versionCode: '136' } },
    ['loads', 'plays'],
  ],
  ['is too old for the server', { notices: [minimum(138)] }, ['upgrade', 'stops']],
  [
    'is too old for a server in trouble',
    { answers: [broken], notices: [minimum(138)] },
    [serverConnectError, 'asks', 'upgrade', 'stops'],
  ],
  ['is too old for its own save', { global: { versionCode: '138' } }, ['upgrade', 'stops']],
  ['has to rest for a while', { notices: [blocker(137)] }, ['We are moving.', 'asks', 'loads', 'plays']],
])('a game that %s', async (_, wishes, story) => {
  expect((await walk(wishes)).slice(1)).toEqual(story);
});

test('between two screens the server is only asked for what is missing', async () => {
  const story = await walk({ fromBoot: false, global: { current_chapter: 9 } });
  expect(story).toEqual(['fetches 9', 'loads', 'plays']);
});

test.each([
  ['nothing when the level is here', {}, ['asks', 'loads', 'plays']],
  [
    'why its chapter has not come',
    { current_chapter: 9, currentChapterLevels: null },
    ['asks', serverConnectError, 'asks', 'loads', 'plays'],
  ],
])('while the server is in trouble, who wants to play hears %s', async (_, global, story) => {
  expect(await walk({ toLevel: true, answers: [broken], global })).toEqual(story);
});

test('unpacking is timed only as long as it lasts', async () => {
  const { activity } = createDefaultPlayerData().global;
  await walk({ queues: chapter9, global: { activity } });
  expect(activity.download.numberOfUnzippingSessions).toBe(1);
});
