import type Phaser from 'phaser';
import type { ListedChapter } from '../../content/ChapterManager';
import { ComingSoon } from '../../ui/popups/ComingSoon';

/** The levels of all chapters. They can't be shown yet. */
export class LevelListPopup extends ComingSoon {
  constructor(
    scene: Phaser.Scene,
    readonly chapters: ListedChapter[],
  ) {
    super(scene);
  }
}
