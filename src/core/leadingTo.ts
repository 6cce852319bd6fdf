import { SceneKey } from './SceneKey';

/**
 * Tells the loading screen where to go on: not from the start, but to a level, to one of the day, anew after a sign-in,
 * or to the garden. Without any of them it leads to the valley.
 */
export const leadingTo = (key: SceneKey) => [
  false,
  key === SceneKey.LEVEL_SCENE,
  key === SceneKey.DAILY_CHALLENGE,
  key === SceneKey.STATIC_LOADER,
  key === SceneKey.GARDEN_SCENE,
];
