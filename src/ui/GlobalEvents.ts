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
  /** The valley flower gets water: the amount, and true when it pours fast. */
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
  /** With a `DenyReason` and the flag that came with the request. */
  PLAY_GAME_DENIED: 'play-game-denied',
  MAIN_MENU_ENTRANCE_TRANSITION_ENDED: 'mainMenuEntranceTransitionEnded',
  NO_RESOURCES_TO_TAKE: 'noResourcesToTake',
  /** The first icon set off; with the object it flies to. */
  RESOURCES_BEGIN_TO_FLY_TO_GUI: 'resourcesBeginToFly',
  /** The last icon landed; with the object it flew to. */
  RESOURCES_FINISHED_FLYING_TO_GUI: 'resourcesFinishedFlyingToGui',
  SUN_TICK: 'sun-tick',
  SUN_GENERATED: 'sun-generated',
  /** With the key of the scene to change to. */
  SCENE_CHANGE_REQUESTED: 'scene-change-requested',
  NOTIFICATION_SHOWING_ENDED: 'notification-showing-ended',
} as const;

export type DenyReason = (typeof DenyReason)[keyof typeof DenyReason];
