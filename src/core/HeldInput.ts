import type Phaser from 'phaser';
import { hubOf } from './hubOf';

/** The game's input for somebody who takes it in one place and gives it back in others, once or more often. */
export class HeldInput {
  private release?: () => void;

  constructor(private readonly holder: Phaser.GameObjects.GameObject) {}

  hold() {
    this.release ??= hubOf(this.holder.scene).hold('input', this.holder);
  }

  giveBack() {
    this.release?.();
    this.release = undefined;
  }
}
