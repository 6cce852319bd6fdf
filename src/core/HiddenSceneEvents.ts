/** The five steps of a run of quick finds, in order of strength. */
export const ComboEvents = { EXCELLENT: 1, OUTSTANDING: 2, PERFECT: 3, AMAZING: 4, ASTONISHING: 5 } as const;

export type ComboLevel = (typeof ComboEvents)[keyof typeof ComboEvents];

/** What the parts of a running level tell each other, on the one emitter of the run. */
export const HiddenSceneEvents = {
  OBJECT_CLICKED: 'objectClicked',
  OBJECT_MISSED: 'objectMissed',
  OBJECT_COLLECT: 'objectCollect',
  DONTRUSH: 'dontRush',
  SET_ITEMS_ON_STAGE: 'setItemsOnStage',
  LEVEL_CLEARED: 'levelCleared',
  LEVEL_RESUMED: 'levelResumed',
  SCENE_TIMER_STOP: 'sceneTimerStop',
  SCENE_TIMER_HAS_ENDED: 'sceneTimerHasEnded',
  SCENE_TIMER_HURRY_UP: 'sceneTimerHurryUp',
  SCENE_TIMER_UPDATE: 'sceneTimerUpdate',
  SCENE_TIMER_RESUME: 'sceneTimerResume',
  SCENE_TIMER_PAUSE: 'sceneTimerPuse',
  HINT_CLICKED: 'hintClicked',
  AUTOHINT_CLICKED: 'autoHintClicked',
  FLASHHINT_CLICKED: 'flashHintClicked',
  HINT_ITEM: 'hintItem',
  FIRE_HINT: 'fireHint',
  FIRE_AUTOHINT: 'fireAutoHint',
  FIRE_FLASHHINT: 'fireFlashHint',
  HIDE_HINT_ITEM: 'hideHintItem',
  UNLOCK_HINT: 'unlock_hint',
  FINISH_HINT: 'finishHint',
  GET_SCORE: 'getScore',
  GET_COMBO: 'getCombo',
  SHOW_INTRODUCE_TIMER_HOOK: 'show_introduce_timer_hook',
  COMBO: 'combo',
  ComboEvents,
} as const;

/** Which hint it is about; a plain one goes without saying. */
export type HintKind = 'hint' | 'auto_hint' | 'flash_hint' | 'walkthrough';

/** Where a hint will find its item, once the camera has moved for it. */
export interface ItemLocation {
  item_id: number;
  pos_X: number;
  pos_Y: number;
  /** So far from the picture's left end the camera moves first. */
  right_distance: number;
}

/** What each event brings along. */
export interface HiddenScenePayloads {
  objectClicked: [id: number, x: number, y: number];
  /** With the id of an item that isn't wanted yet; without one, the tap hit nothing. */
  objectMissed: [id?: number];
  objectCollect: [id: number, x: number, y: number];
  dontRush: [];
  setItemsOnStage: [];
  levelCleared: [];
  levelResumed: [];
  sceneTimerStop: [];
  sceneTimerHasEnded: [];
  /** The seconds that are left, when a change has led to exactly that many. */
  sceneTimerHurryUp: [seconds?: number];
  /** Seconds to add; fewer than none are taken away. */
  sceneTimerUpdate: [seconds: number];
  sceneTimerResume: [];
  sceneTimerPuse: [];
  hintClicked: [];
  autoHintClicked: [];
  flashHintClicked: [];
  hintItem: [];
  fireHint: [id: number, x: number, y: number, offset: number];
  fireAutoHint: [targets: ItemLocation[]];
  fireFlashHint: [count: number, hasSparks: boolean, dimsItems: boolean];
  hideHintItem: [];
  unlock_hint: [kind: HintKind];
  /** A flash has no item to end at. */
  finishHint: [id?: number, kind?: HintKind];
  getScore: [];
  getCombo: [];
  show_introduce_timer_hook: [description?: unknown];
  combo: [level: ComboLevel];
}
