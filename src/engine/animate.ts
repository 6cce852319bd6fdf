import type Phaser from 'phaser';
import { isAlive, type Living, sceneOf } from './isAlive';

/** Plays a motion and ends with it, also when something stops it; never, when whoever waits for it is gone before. */
export const animate = (one: Living | undefined, motion: Phaser.Types.Tweens.TweenBuilderConfig): Promise<void> =>
  new Promise(resolve => {
    const done = () => isAlive(one) && resolve();
    sceneOf(one)?.tweens.add({ ...motion, onComplete: done, onStop: done });
  });
