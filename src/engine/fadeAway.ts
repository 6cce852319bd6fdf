import type Phaser from 'phaser';

/** Takes things off the screen softly. */
export function fadeAway(scene: Phaser.Scene, targets: readonly Phaser.GameObjects.GameObject[], duration = 200) {
  const onComplete = () => {
    for (const target of targets) target.destroy();
  };
  scene.tweens.add({ targets, alpha: 0, duration, onComplete });
}
