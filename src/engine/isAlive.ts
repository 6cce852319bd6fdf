import Phaser from 'phaser';

/** Whoever can move and wait: a scene, or what stands on it. */
export type Living = Phaser.Scene | Phaser.GameObjects.GameObject;

export const sceneOf = (one: Living | undefined): Phaser.Scene | undefined => (one && 'sys' in one ? one : one?.scene);

/** False for nobody, for what was destroyed, and on a scene that is closing: nothing new may begin there. */
export function isAlive<One extends Living>(one: One | undefined): one is One {
  const status = sceneOf(one)?.sys?.settings?.status ?? Phaser.Scenes.DESTROYED;
  return status < Phaser.Scenes.SHUTDOWN;
}
