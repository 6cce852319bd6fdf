import type Phaser from 'phaser';
import { hubOf } from './hubOf';

/** The player's words for a name or sentence that content or code brings along in English. */
export const translate = (scene: Phaser.Scene, english: string): string =>
  hubOf(scene).localization.words?.[english] ?? english;
