import type Phaser from 'phaser';

/** Will point at what to do next when a player hesitates; it has no hints to give yet. */
export class HookManager {
  constructor(
    readonly scene: Phaser.Scene,
    readonly delay: number,
  ) {}

  destroy() {}
}
