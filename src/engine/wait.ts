import type Phaser from 'phaser';

/** Lets so many milliseconds of the scene's time pass; without an end, when the scene is gone before. */
export const wait = (scene: Phaser.Scene | undefined, duration: number): Promise<void> =>
  new Promise(resolve => scene?.time.delayedCall(duration, resolve));
