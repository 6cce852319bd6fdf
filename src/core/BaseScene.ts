import Phaser from 'phaser';
import { isAlive } from '../engine/isAlive';
import type { Game } from '../Game';

export interface BaseSceneConfig {
  game: Game;
  key: string;
  transparent?: boolean;
}

/** The base of every scene: the engine's scene, with the hub as its game. */
export class BaseScene extends Phaser.Scene {
  declare game: Game;
  readonly key: string;

  constructor(config: BaseSceneConfig) {
    super(config.key);
    this.key = config.key;
    this.game = config.game;
  }

  /** False once the scene is closing. Waits see to that by themselves: they don't go on then. */
  get isAlive(): boolean {
    return isAlive(this);
  }
}
