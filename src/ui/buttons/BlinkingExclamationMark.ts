import type Phaser from 'phaser';
import { SpritesheetKey } from '../SpritesheetKey';
import { ExclamationMark } from './ExclamationMark';

/** The game's own badge: a white exclamation mark on red, with a light behind it. */
export const exclamationBadge = {
  texture: 'izvicnik_obrac',
  lightTexture: SpritesheetKey.POPUPS_AND_BUTTONS,
  lightFrame: 'exclamation_mark_light',
  shouldInitialize: true,
};

/** A badge that needs nothing but its place and shows itself at once. */
export class BlinkingExclamationMark extends ExclamationMark {
  constructor(config: { scene: Phaser.Scene; x?: number; y?: number; scale?: number }) {
    super({ ...exclamationBadge, ...config });
  }
}
