import Phaser from 'phaser';

/** False for no scene and for one that is closing: nothing new may begin there. */
export function isAlive(scene: Phaser.Scene | undefined): scene is Phaser.Scene {
  const status = scene?.sys?.settings?.status ?? Phaser.Scenes.DESTROYED;
  return status < Phaser.Scenes.SHUTDOWN;
}
