import type Phaser from 'phaser';
import type { Game } from '../Game';

/** The engine's scenes only know its own game: this is ours. */
export const hubOf = ({ game }: Phaser.Scene) => game as Game;

/** Pixels of the screen to one of the design, which is 1080 high. */
export const unitOf = ({ scale }: Phaser.Scene) => scale.height / 1080;

/** How far a finger may tremble when it taps, in pixels of the screen: a sharp one has more of them under the finger. */
export const tremblingOf = ({ scale }: Phaser.Scene) => 20 * scale.displayScale.x;
