/** Keys of the main scenes. */
export const SceneKey = {
  BOOT: 'boot',
  STATIC_LOADER: 'staticLoader',
  DOWNLOAD_SCENE: 'downloadScene',
  GARDEN_SCENE: 'gardenScene',
  MAIN_MENU: 'mainMenu',
  /** A level of a chapter. */
  LEVEL_SCENE: 'levelScene',
  /** A level of the daily challenge. */
  DAILY_CHALLENGE: 'dailyChallenge',
  /** The one scene that no scene switch removes. */
  TRANSITION_MANAGER: 'TransitionManager',
  /** The heads-up display. */
  GUI: 'Gui',
  /** The question whether to leave, above all others. */
  LEAVE_QUESTION: 'whatever',
  /** The display at the end of a level. */
  END_OF_SCENE_GUI: 'EndOfSceneGui',
} as const;

export type SceneKey = (typeof SceneKey)[keyof typeof SceneKey];

type Loading = typeof SceneKey.DOWNLOAD_SCENE;
type Daily = typeof SceneKey.DAILY_CHALLENGE;

/** A scene, and what it is told: levels of the day have a slot, and the loading screen leads on to another scene. */
export type Way =
  | [scene: Exclude<SceneKey, Loading | Daily>]
  | [scene: Daily, data?: { slot?: number }]
  /** Without a next scene the game is only starting. */
  | [scene: Loading, data?: { next: SceneKey; slot?: number }];
