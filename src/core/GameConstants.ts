import { settings } from './settings';

/**
 * The game's tuning values. Levels count over all chapters, and a threshold is met from that level on;
 * times are milliseconds.
 */
export const GameConstants = {
  storage_key: 'Thistlecove',

  api: {
    base_url: settings.apiUrl,
    secret_key: settings.secretKey,
    audience_claim: 'verdalune',
    call_name: 'Verdalune',
    download_key: settings.downloadKey,
    chapter_url: `${settings.apiUrl}chapter/read.php`,
    flowerpack_url: `${settings.apiUrl}flowerpack/read.php`,
    collection_url: `${settings.apiUrl}collection/read.php`,
  },
  admob_units_android: settings.admobAndroid,
  admob_units_ios: settings.admobIos,
  facebook: { permissions: ['public_profile'] },

  // Content inside the app package; everything else is downloaded.
  chapters_in_apk: [1, 2, 3, 4, 5, 6, 7, 8],
  flower_packs_in_apk: [1, 2],
  daily_challenges_in_apk: [1],
  collection_segments_in_apk: [1],
  apkChaptersInfo: [
    { chapter: 1, number_of_levels: 3 },
    { chapter: 2, number_of_levels: 3 },
    { chapter: 3, number_of_levels: 3 },
    { chapter: 4, number_of_levels: 5 },
    { chapter: 5, number_of_levels: 5 },
    { chapter: 6, number_of_levels: 5 },
    { chapter: 7, number_of_levels: 7 },
    { chapter: 8, number_of_levels: 7 },
  ],
  /** Flowers of this pack lie in the folder "special_flowers". */
  specialFlowerPackId: 0,

  /** From this level on players see the timer; an advert for more time needs a level above it. */
  timerComponentAppearsInLevel: 3,
  /** First chapter that introduces special level modes. */
  firstModeAppearanceInChapter: 5,
  spinTheWheel: { unlockLevel: 10 },
  /** Below this level nobody is asked for a review or feedback. */
  adStartsAfterLevel: 12,
  /** From this level on coins are offered for an advert. */
  adForCoinsShowAfterLevel: 15,
  collections_unlock_level: 25,
  /** A collection card drops in every second chapter. */
  collections_chapter_interval: 2,
  dailyChallengeUnlockLevel: 50,
  /** Up to this level items are scaled to be found more easily. */
  scaled_items_max_level: 55,
  /** The garden's first visit is guided at exactly this level. */
  showGardenWalkthroughLevel: 7,

  valleyFlower: {
    /** Water that it drinks at once. Each chapter brings as much. */
    canOfWater: 100,
    leastGrowth: 25,
  },
  /** For a won level. */
  starsPerLevel: 3,

  garden: {
    unlockLevel: 7,
    tendFromChapter: 5,
    /** Caterpillars, dirt spots or thirsty flowers per tending task. */
    tendingItemsPerAction: 5,
    tendGardenCooldown: 3_600_000,
    /** Suns of a whole tending task, shared out over its elements. */
    tendGardenReward: 44,
    /** Design pixels that flower scales are relative to. */
    defaultFlowerSize: 150,
  },

  /** Levels at which a mini-game becomes playable again; past the list, every multiple of the increment. */
  minigame: {
    unlockLevels: [
      16, 23, 30, 36, 41, 52, 60, 69, 77, 87, 97, 107, 117, 127, 134, 141, 149, 156, 163, 170, 178, 187, 193, 200,
    ],
    afterLastLevelIncrement: 11,
  },
  /** Level that each opening of the pinata needs; past the list, the increment more than the one before. */
  pinata: {
    unlockLevels: [22, 29, 43, 47, 60, 72, 82, 92, 110, 120, 130, 138, 147, 154, 161, 168, 176, 183, 190, 197, 204],
    afterLastLevelIncrement: 9,
  },

  hints: {
    hint_unlock_level: 1,
    auto_hint_unlock_level: 27,
    flash_hint_unlock_level: 33,
    auto_hint_reward_after_levels: 5,
    auto_hint_tooltip_count: 2,
    auto_hint_icon_visual_duration: 5000,
  },

  facebook_login: {
    popup_after_level: 15,
    /** Levels between two reminders. */
    interval_reminder: 50,
    reminder_count: 4,
    give_reward_on_start: false,
    minimum_reward_level: 5,
  },

  suns: {
    initial: 900,
    /** The garden makes suns only while those held and those waiting stay within this. */
    max: 500,
    /** The garden makes one sun in this time. */
    baseFillRate: 40_000,
    /** The price of a level where the economy names none. */
    requiredPerLevel: 22,
    /** One-time gift to players who run short; 0 turns it off. */
    giftedAfterSomeTime: 0,
    minimumSunsTresholdForGift: 50,
  },

  /** Levels in one daily challenge. */
  levelsPerChallenge: 5,
  /** Seconds that a miss costs. */
  reduceSecondsFromScene: 5,
  /** Share of the combo bar's collected rewards that is paid out. */
  comboBarRewardMultiplier: 0.5,
  /** Levels that count as "recent" when the economy measures play time. */
  numberOfLastLevelsForEconomy: 4,
};

export type GameConstants = typeof GameConstants;
