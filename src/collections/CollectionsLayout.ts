import type Phaser from 'phaser';
import { ComingSoon } from '../ui/popups/ComingSoon';

/** The album of picture cards, in front of the given picture. It can't be opened yet. */
export class CollectionsLayout extends ComingSoon {
  constructor(
    scene: Phaser.Scene,
    readonly backdrop?: string,
  ) {
    super(scene);
  }
}
