import type Phaser from 'phaser';

/** Plays a tween and ends with it; never, when the scene is gone before. */
export const animate = (scene: Phaser.Scene, config: Phaser.Types.Tweens.TweenBuilderConfig): Promise<void> =>
  new Promise(resolve => void scene.tweens.add({ ...config, onComplete: () => resolve() }));
