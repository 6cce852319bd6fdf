import type Phaser from 'phaser';
import { PopUpMessage } from './PopUpMessage';

/** Stands in for a screen that isn't built yet. */
export class ComingSoon extends PopUpMessage {
  constructor(scene: Phaser.Scene) {
    super({ scene, messageText: 'Coming soon!' });
  }
}
