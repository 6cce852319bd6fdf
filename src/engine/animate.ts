import type Phaser from 'phaser';

/** Plays a motion and ends with it, also when something stops it; never, when the scene is gone before. */
export const animate = (
  scene: Phaser.Scene | undefined,
  motion: Phaser.Types.Tweens.TweenBuilderConfig,
): Promise<void> =>
  new Promise(resolve => {
    const done = () => resolve();
    scene?.tweens.add({ ...motion, onComplete: done, onStop: done });
  });
