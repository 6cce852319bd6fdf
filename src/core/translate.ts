import type Phaser from 'phaser';
import { hubOf } from './hubOf';

/** The player's words for a name or sentence that content or code brings along in English. */
export const translate = (scene: Phaser.Scene, english: string): string =>
  hubOf(scene).localization.words?.[english] ?? english;

/** Calls a name out, with the signs that the player's language sets: "¡Gatos!". */
export const callOut = (scene: Phaser.Scene, name: string): string =>
  translate(scene, '#!').replace('#', () => translate(scene, name));
