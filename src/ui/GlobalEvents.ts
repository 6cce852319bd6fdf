/** Why the next level can't be played now. */
const DenyReason = {
  NOT_ENOUGH_SUNS: 'not-enough-suns',
  PICK_THE_FLOWER: 'pick-the-flower',
  WATER_FLOWER: 'water-flower',
  WATER_OVER_100: 'water-over-100',
  FINAL_LEVEL: 'final-level',
  END_OF_SCENE_UNRESOLVED: 'end-of-scene-unresolved',
} as const;

/** Events that the main menu, the garden and the heads-up display send over their scene's `emitter`. */
export const GlobalEvents = {
  DenyReason,
  /** The valley flower gets water. */
  WATER_FLOWER: 'water_flower',
  HEAL_FLOWER: 'heal_flower',
  /** The grown valley flower makes room for a new seed. */
  REPLANT_FLOWER: 'replant_flower',
  SEED_PLANTED: 'seedPlanted',
  FLOWER_UNPLANTED: 'flowerUnplanted',
  FLOWER_GROWS: 'flowerGrows',
  FLOWER_FINISHES_GROW: 'flowerFinishesGrow',
  FLOWER_PICTURE_WENT_TO_GARDEN: 'flowerPictureWentToGarden',
  FLOWER_SHOP_REQUESTED: 'flower-shop-requested',
  /** Asks whether a level may be played; answered by approved or denied. */
  PLAY_GAME_AVAILABILITY_REQUESTED: 'play-game-availability-requested',
  PLAY_GAME_REQUESTED: 'play-game-requested',
  PLAY_GAME_APPROVED: 'play-game-approved',
  PLAY_GAME_DENIED: 'play-game-denied',
  MAIN_MENU_ENTRANCE_TRANSITION_ENDED: 'mainMenuEntranceTransitionEnded',
  NO_RESOURCES_TO_TAKE: 'noResourcesToTake',
  /** The first icon set off. */
  RESOURCES_BEGIN_TO_FLY_TO_GUI: 'resourcesBeginToFly',
  /** The last icon landed. */
  RESOURCES_FINISHED_FLYING_TO_GUI: 'resourcesFinishedFlyingToGui',
  SUN_TICK: 'sun-tick',
  SUN_GENERATED: 'sun-generated',
  SCENE_CHANGE_REQUESTED: 'scene-change-requested',
  NOTIFICATION_SHOWING_ENDED: 'notification-showing-ended',
} as const;

export type DenyReason = (typeof DenyReason)[keyof typeof DenyReason];

/** What each event brings along. */
export interface GlobalPayloads {
  water_flower: [amount: number, isFast?: boolean];
  heal_flower: [];
  replant_flower: [];
  seedPlanted: [];
  flowerUnplanted: [];
  flowerGrows: [];
  flowerFinishesGrow: [];
  flowerPictureWentToGarden: [];
  'flower-shop-requested': [];
  'play-game-availability-requested': [showDialog?: boolean];
  'play-game-requested': [showDialog?: boolean];
  'play-game-approved': [];
  /** The flag is the request's own. */
  'play-game-denied': [reason?: DenyReason, showDialog?: boolean];
  mainMenuEntranceTransitionEnded: [];
  noResourcesToTake: [];
  /** With the object that the icons fly to. */
  resourcesBeginToFly: [receiver?: object];
  resourcesFinishedFlyingToGui: [receiver?: object];
  'sun-tick': [];
  'sun-generated': [];
  'scene-change-requested': [key: string];
  'notification-showing-ended': [];
}
