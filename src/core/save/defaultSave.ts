import type { DeviceInfo } from '../../device/DeviceInfo';
import type { ResourceDefinitions } from '../economy/ResourceDefinitions';
import { GameConstants } from '../GameConstants';
import { LevelMode } from '../LevelMode';

// The keys are the format that devices and the server store: they stay as they are, used or not.
// Times are milliseconds since the epoch, durations milliseconds. Null means not yet known.

const MINUTE = 60_000;
const DAY = 1440 * MINUTE;

/** Nothing yet, later a T. */
const none = <T>(): T | null => null;
const list = <T>(...items: T[]): T[] => items;

export type SavedResources = Record<(typeof ResourceDefinitions)[number]['name'], number> & Record<string, number>;

export interface Reward {
  /** Name of the resource. */
  type: string;
  value: number;
  /** Texture key of the icon. */
  texture: string;
}

/** Rewards that were granted and not yet claimed. */
export interface PendingReward {
  rewards: Reward[];
}

export interface PlayedMode {
  mode: LevelMode;
  /** Global level for which the mode was last chosen. */
  level: number;
  timesPlayed: number;
}

export interface SavedGardenFlower {
  shop_bought: boolean;
  unique: boolean;
  flower_id: number;
  flowerPackId: number;
  /** Id of the grow point it stands on. */
  point_id: number;
  scaleX: number;
  scaleY: number;
  /** 100 is healthy. */
  health: number;
  timeFirstPlanted: number;
  timeLastTended: number;
  timeLastChecked: number;
}

export interface SavedGarden {
  id: number;
  flowers: SavedGardenFlower[];
  background_id: number;
  /** Every grow point was occupied once. */
  firstTimeCompleted: boolean;
  unlocked: boolean;
  hasUnlockedAnotherGarden?: boolean;
}

export interface AvailableFlower {
  id: number;
  flowerPackId: number;
  availableQuantity: number;
}

/** A valley flower that the garden tried to plant by itself. */
export interface SelfPlantedFlower {
  id: number;
  flowerPackId: number;
  hasBeenPlanted: boolean;
}

export interface TendTask {
  timeLastActivated: number;
  elementsTended: number;
  elementsOnCreation: number | null;
  timesCompleted: number;
}

export interface SavedWalkthrough {
  id: number;
  name: string;
  isDone: boolean;
}

export interface ObjectiveSaveData {
  id: number;
  type: string;
  difficulty: number;
  priority: number;
  title: string;
  iconKey: string;
  description: string;
  duration: number;
  properties: Record<string, unknown> | null;
  requirements: Record<string, unknown> | null;
  reward: unknown;
  isSkippable: boolean;
  alreadyCompleted: boolean;
  rewardCollected: boolean;
  acknowledged: boolean;
  acknowledgedAfterCompleted: boolean;
  milestone?: { amount: number; current: number; infinite: boolean };
}

/** Empty until the objectives were first generated. */
export interface ObjectiveManagerSaveData {
  objectives?: ObjectiveSaveData[];
  /** When the list expires. */
  duration?: number;
  skips?: number;
}

export interface CollectionItemSaveData {
  id: number;
  unlocked: boolean;
  collected: boolean;
  acknowledged: boolean;
  rewardCollected: boolean;
  placed: boolean;
  amount: number;
  locationId: number;
  dateCollected: number;
}

export interface CollectionSectionSaveData {
  id: number;
  unlocked: boolean;
  completed: boolean;
  acknowledged: boolean;
  rewardCollected: boolean;
  dateCompleted: number;
  items: CollectionItemSaveData[];
}

export interface CollectionSaveData {
  segments: { id: number; sections: CollectionSectionSaveData[] }[];
}

/** The collection segments on this device and the version of their data. */
export interface CollectionLocalSaveData {
  segments: { id: number; version: number }[];
}

/** One change of the player's economy category, with the play measures that led to it. */
export interface EconomyEvent {
  type: string;
  coins: number;
  lvl: number;
  lvl_hint: number;
  lvl_time: number;
  lvl_time_4: number;
}

/** One of the five levels of a daily challenge. */
export interface DailyChallengeSlot {
  /** Its mode is decided. */
  alreadySet: boolean;
  /** `index` of the drawn mode. */
  value?: number;
  /** Best share of items found, 0 to 1. */
  progress: number;
  alreadyPlayed: boolean;
  fromChapter: number | null;
  levelFromChapter: number | null;
  fromDownloaded: boolean;
  /** Taken from a story chapter, not from a challenge pack. */
  isFromChapter: boolean;
}

/** A chapter as the server's list describes it; 1 sets a flag. */
export interface ChapterInfo {
  chapter: number;
  version: number;
  number_of_levels: number;
  is_live?: number | string | boolean | null;
  allow_testing?: number | string | boolean | null;
}

export interface WheelSpins {
  start: number;
  end: number;
  first_spin?: boolean;
}

/** What the game adds to the global section while it runs. */
interface LaterGlobals {
  lastChapterAndLevelCompleted?: boolean;
  lastFlowerPackAndFlowerCompleted?: boolean;
  auto_hint_rewarded_at_level?: number;
  /** When the app last went to the background. */
  lastTimePlayed?: number;
  versionNumber?: string;
  /** Version with which the save was last settled with the server. */
  versionCode?: string;
  firstInstalledVersionNumber?: string;
  firstInstalledVersionCode?: string;
}

/** The player's progress, also kept on the server. */
export interface GlobalSave extends ReturnType<typeof createGlobal>, LaterGlobals {}

/** What never leaves the device. */
export interface LocalSave extends ReturnType<typeof createLocal> {}

export interface PlayerSave {
  global: GlobalSave;
  local: LocalSave;
}

/** The save of a new player; what an older save lacks is filled in from it too. */
export function createDefaultPlayerData(language = globalThis.navigator?.language, now = Date.now()): PlayerSave {
  return { global: createGlobal(language, now), local: createLocal() };
}

function createGlobal(language: string | undefined, now: number) {
  return {
    ...progress(),
    ...languageAndPrompts(language),
    walkthroughPopups: walkthroughPopups(),
    ...resources(now),
    ...garden(),
    ...unlocks(),
    device: {} as Partial<DeviceInfo>,
    objectives: {} as Record<string, unknown>,
    dailyObjectives: {} as ObjectiveManagerSaveData,
    achievements: {} as ObjectiveManagerSaveData,
    ...collection(),
    minigames: minigames(),
    pinataUnlockConfiguration: { openCount: 0, requiredLevel: GameConstants.pinata.unlockLevels[0]! },
    wheel: { spins: { start: 0, end: 0 } as WheelSpins },
    walkthrough: list<SavedWalkthrough>(),
    mustWatchAd: false,
    /** A level ended while the server was out of reach; the next one first synchronises. */
    forceSync: false,
    /**
     * With which state of the server's this garden has settled last: when that was saved, and what was in it. `chosen` is
     * such a time, too: of the last one that the player has given up for this garden. `saves` rises with each save for the
     * server; `found` is what was here when the game began, until the two have settled again.
     */
    settled: {
      at: 0,
      chosen: 0,
      saves: 0,
      garden: {} as Record<string, number>,
      found: {} as Record<string, number>,
    },
    introPopUpShowed: false,
    bonusHintsReceived: false,
    dailyChallengeIntroPopUp: false,
    economy: { logs: list<EconomyEvent>() },
    dailyChallenge: dailyChallenge(now),
    activity: activity(),
    performance: {
      mainMenuAverageFps: 0,
      levelAverageFps: 0,
      miniGameAverageFps: 0,
      fps: 0,
      canvasPoolTextures: 0,
      numberOfTextures: 0,
    },
  };
}

function createLocal() {
  return {
    chapters_info: list<ChapterInfo>(),
    downloaded_chapters: list<{ chapter: number; version: number }>(),
    downloaded_flower_packs: list<{ flowerPack: number; version: number }>(),
    /** Volumes from 0 to 1, brightness in percent. */
    settings: { SFX: 1, ambience: 0.5, music: 0.5, brightness: 100, vibrations: true, debugger_data: false },
    collection: { segments: [] } as CollectionLocalSaveData,
    notifications: list<{ id: number; time_stamp: number }>(),
    /** JSON text of progress that the server forced here, until it knows that it was taken. */
    forcedState: '',
  };
}

function progress() {
  const { ONE_ITEM, SILHOUETTE, SPOT_THE_DIFFERENCE, BLACK_AND_WHITE } = LevelMode;
  return {
    current_chapter: 1,
    current_level: 1,
    /** Counts over all chapters. */
    global_level: 1,
    currentChapterLevels: 3 as number | null,
    current_flower_pack: 1,
    current_flower_id: 1,
    currentFlowerLoadedInLevel: 1,
    currentFlowerGrowth: 100,
    /** `index` of the special mode to give next. */
    nextMode: 1,
    playedModes: [ONE_ITEM, SILHOUETTE, SPOT_THE_DIFFERENCE, BLACK_AND_WHITE].map(
      (mode): PlayedMode => ({ mode: { ...mode }, level: 0, timesPlayed: 0 }),
    ),
  };
}

function languageAndPrompts(deviceLanguage: string | undefined) {
  const [language, region] = (deviceLanguage ?? '').toLowerCase().split('-');
  return {
    localization: language || 'en',
    subLocalization: (region || 'us') as string | null,
    reviewPopUpShown: false,
    betaFeedback: {
      hasVisitedGardenOnLevelTwelve: false,
      hasVisitedGardenOnAndAfterLevelSixteen: false,
      popupShownOnce: false,
      popupShownTwice: false,
      feedbackGiven: false,
    },
  };
}

/** Explanations and marks that are shown once. */
function walkthroughPopups() {
  return {
    garden: {
      visitedAfterUnlocked: { gardenId0: false, gardenId1: false, gardenId2: false },
      visitedVipTabInFlowerShop: false,
      chooseGrowPointHook: false,
      confirmPlantingHook: false,
      newGardenPopupShownOnLevel: none<number>(),
      gardenFlowerTendPopupShown: false,
      gardenFlowerHealthWarningShown: false,
      unplantTooltipShown: false,
      caterpillarTooltipShown: false,
      cleanDirtTooltipShown: false,
      wateringFlowerTooltipShown: false,
      wateringCanHandTooltipShown: false,
      showFlowerpediaExclamationMark: false,
      showFlowerStoreExclamationMark: false,
      showGardenUnlockedExclamationMark: false,
      flowerpediaHandWalkthroughShown: false,
      flowerShopTooltipShown: false,
    },
    mainMenu: {
      flowerGrowExplanationShown: false,
      flowerPlantingExplanationShown: { once: false, twice: false },
    },
    hiddenScene: {
      pinataUnlockedShownOnce: false,
      pinataUnlockedShownTwice: false,
      newMinigameUnlockedShownOnce: false,
      newMinigameUnlockedShownTwice: false,
      newChallengeUnlockedShownOnce: false,
      newChallengeUnlockedShownTwice: false,
      spinTheWheelAvailableShown: false,
      timerExplanationShown: false,
    },
    minigames: {
      match3: { popupShown: false, handPointerShown: false },
      crossword: { popupShown: false, handPointerShown: false },
      memory: { popupShown: false, handPointerShown: false },
    },
  };
}

function resources(now: number) {
  const amounts: SavedResources = {
    coins: 400,
    water: 0,
    suns: GameConstants.suns.initial,
    hints: 0,
    flash_hints: 0,
    auto_hints: 0,
    stars: 0,
  };
  return {
    rewardsToClaim: list<PendingReward>(),
    resources: amounts,
    /** Suns made by the garden that wait to be collected. */
    sunsResourceParameters: { sunsToCollect: 0, tick: 0 },
    /** Global level whose start is already paid. */
    usedSunsForLevel: 0,
    bonusSunsGifted: false,
    /** More than a day ago, so that a new player can spin the wheel at once. */
    lastTimeSurpriseCollected: now - DAY - 4 * MINUTE,
    /** Global level at which the advert for coins was last watched, and how often it was. */
    adForCoins: { viewedAt: -1, timesWatched: 0 },
    watchedAdAfterLevelWon: 0,
  };
}

function garden() {
  const tendTask = (): TendTask => ({
    timeLastActivated: 0,
    elementsTended: 0,
    elementsOnCreation: null,
    timesCompleted: 0,
  });
  const firstGarden: SavedGarden = {
    id: 0,
    flowers: [],
    background_id: 0,
    firstTimeCompleted: false,
    unlocked: true,
    hasUnlockedAnotherGarden: false,
  };
  return {
    gardenData: {
      selfPlantedFlowers: list<SelfPlantedFlower>(),
      tendTasks: {
        /** Picks the next task in turn. */
        iterator: 0,
        timeAllTasksTended: 0,
        levelAllTasksTended: 0,
        waterFlowers: { growPointIndexes: list<number>(), ...tendTask() },
        cleanDirt: { dirtPointIndexes: list<number>(), ...tendTask() },
        cleanVermin: {
          growPointIndexes: list<number>(),
          ...tendTask(),
          elementsOnCreation: GameConstants.garden.tendingItemsPerAction as number | null,
        },
      },
      firstTimeEnteredGarden: none<number>(),
      timeEnteredGarden: none<number>(),
      timeLeftGarden: none<number>(),
      /** Since when the garden works on its next sun. */
      timeGeneratedSun: none<number>(),
      timeBonusActivated: none<number>(),
      selectedGardenId: 0,
      gardens: list(firstGarden),
      availableFlowers: list<AvailableFlower>({ id: 1, flowerPackId: 1, availableQuantity: 1 }),
    },
    profile: { garden_badge: -1 },
    firstGardenVisit: true,
    firstFlowerPlanted: false,
    lastGardenVisitByDay: none<number>(),
    flowerpedia: { visits: 0, acknowledged: list<string>() },
  };
}

function unlocks() {
  return {
    unlocked_hints: { hint: false, auto_hint: false, flash_hint: false },
    auto_hint_tooltip_count: 0,
    facebook_reward_claimed: false,
    facebook_login_reminder_count: 0,
    loggedInWithApple: false,
    unlocked_elements: { seeGarden: false, pinata: false, wheelComponent: false, minigames: false, challenge: false },
  };
}

function collection() {
  return {
    collectionData: {
      firstShownOnChapter: none<number>(),
      wasShownEndOfSceneWalkthrough: false,
      /** Level of the chapter on which a card drops. */
      collectsOnLevel: 0,
      levelWasSetForChapter: 0,
      wasCollectedForChapter: -Infinity as number | null, // null once it went through JSON
    },
    collection: { segments: [] } as CollectionSaveData,
  };
}

function minigames() {
  return {
    introPopupShown: false,
    totalPlayed: 0,
    currentUnlockOnLevel: 0,
    wonMinigameOnLevel: 0,
    totalUnlocks: 0,
    nextUnlockOnLevel: GameConstants.minigame.unlockLevels[0]!,
    hasPlayedMinigameForLevelCap: false,
    match3: { target_score: 15, horizontal: 7, vertical: 4, different: 5, wins: 0 },
    memory: { vertical: 2, horizontal: 5, tiles_match: 2, set: 7, wins: 0 },
    crossword: { number_of_words: 0, wins: 0 },
  };
}

function dailyChallenge(now: number) {
  const slot = (level: number): DailyChallengeSlot => ({
    alreadySet: level % 2 === 1,
    progress: 0,
    alreadyPlayed: false,
    fromChapter: 1,
    levelFromChapter: level,
    fromDownloaded: false,
    isFromChapter: false,
  });
  return {
    forDay: now,
    challenge: 1,
    level: 1,
    levelFromChapter: 1,
    lastCompletedLevel: {
      day: now,
      index: 1,
      fromChapter: 1,
      levelFromChapter: 1,
      fromDownloaded: false,
      isFromChapter: false,
      numberOfLevels: 18,
    },
    modes: {
      canPlaySilhouette: false,
      canPlaySpotTheDifference: false,
      canPlayBlackAndWhite: false,
      canPlayOneItem: false,
      silhouetteIntro: false,
      spotTheDifferenceIntro: false,
      blackAndWhiteIntro: false,
      oneItemIntro: false,
      currentModes: [1, 2, 3, 4, 5].map(slot),
    },
  };
}

/** How the game is played: counters and average times. */
function activity() {
  return {
    general: {
      numberOfSessions: 0,
      hookShowedUp: 0,
      facebookLoggedInFromSplash: none<boolean>(),
      lastSessionTimeSpent: none<number>(),
      averageSessionTimeSpent: none<number>(),
      watchedInterstitialAd: 0,
      watchedRewardedAd: 0,
      adForHint: 0,
      adForTime: 0,
      /** Key of the scene in which the app went to the background. */
      leftGameAt: none<string>(),
      appleUsername: none<string>(),
      appleEmail: none<string>(),
    },
    download: {
      numberOfSessions: 0,
      numberOfDownloadingSessions: 0,
      numberOfUnzippingSessions: 0,
      numberOfSavingSessions: 0,
      averageSessionTimeSpent: none<number>(),
      averageDownloadingSession: none<number>(),
      averageUnzippingSession: none<number>(),
      averageSavingSession: none<number>(),
    },
    loader: {
      numberOfSessions: 0,
      numberOfCustomLoadingSessions: 0,
      numberOfDynamicLoadingSessions: 0,
      averageSessionTimeSpent: none<number>(),
      averageCustomLoadingSession: none<number>(),
      averageDynamicLoadingSession: none<number>(),
    },
    flowerpedia: {
      numberOfSessions: 0,
      lastSessionTimeSpent: none<number>(),
      averageSessionTimeSpent: none<number>(),
      lastTimePagesTurned: 0,
      averagePagesTurned: none<number>(),
    },
    level: {
      numberOfSessions: 0,
      lastSessionTimeSpent: none<number>(),
      averageSessionTimeSpent: none<number>(),
      pauseClicked: 0,
      timesFailed: 0,
      timesReplayed: 0,
      timesAddTime: 0,
      timesHintClicked: 0,
      timesItemMissed: 0,
      timesClosedAfterFailed: 0,
      timesLeftScene: 0,
      lastLevelItemsCollected: 0,
      combo: { excellent: 0, outstanding: 0, perfect: 0, amazing: 0, astonishing: 0 },
    },
    garden: {
      numberOfSessions: 0,
      lastSessionTimeSpent: none<number>(),
      averageSessionTimeSpent: none<number>(),
      flowerMenuOpened: 0,
      flowerMenuClosed: 0,
      flowerDragged: 0,
      flowerPlanted: 0,
      flowerUnplanted: 0,
      flowerWatered: 0,
      coinsSpent: 0,
      flowerCanceled: 0,
    },
    walkthrough: {
      numberOfSessions: 0,
      averageSessionTimeSpent: none<number>(),
      /** By walkthrough id; there is no 3. */
      sessionTimeSpent: { 0: 0, 1: 0, 2: 0, 4: 0, 5: 0, 6: 0, 7: 0 } as Record<string, number>,
      stepsFinished: 0,
      stepsDismissed: 0,
    },
    minigames: {
      numberOfMemorySessions: 0,
      averageSessionMemory: none<number>(),
      leftMemory: 0,
      numberOfMatch3Sessions: 0,
      averageSessionMatch3: none<number>(),
      leftMatch3: 0,
      numberOfCrosswordSessions: 0,
      averageSessionCrossword: none<number>(),
      leftCrossword: 0,
    },
    menu: {
      soundAdjusted: 0,
      musicAdjusted: 0,
      ambienceAdjusted: 0,
      brightnessAdjusted: 0,
      vibrationsAdjusted: 0,
      feedbackClicked: 0,
      supportClicked: 0,
      bagOfSeedsClicked: 0,
      sharedPhoto: 0,
      likedGame: none<boolean>(),
    },
    transition: { numberOfSessions: 0, averageSessionTimeSpent: none<number>() },
    bootTime: {
      numberOfSessions: 0,
      lastSessionTimeSpent: none<number>(),
      averageSessionTimeSpent: none<number>(),
    },
    economy: {
      numberOfSessions: 0,
      averageSessionTimeSpent: none<number>(),
      numberOfLastLevels: GameConstants.numberOfLastLevelsForEconomy,
      /** Times of the last levels, oldest first. */
      levels: list<number>(),
      averageTimePerLastLevels: none<number>(),
      averageLevelsPerHint: none<number>(),
      hintsUsed: 0,
      lastSessionTimeSpent: 0,
    },
  };
}
