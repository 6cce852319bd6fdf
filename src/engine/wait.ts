import { isAlive, type Living, sceneOf } from './isAlive';

/** Lets so many milliseconds of the scene's time pass; without an end, when whoever waits is gone before. */
export const wait = (one: Living | undefined, duration: number): Promise<void> =>
  new Promise(resolve => sceneOf(one)?.time.delayedCall(duration, () => isAlive(one) && resolve()));
