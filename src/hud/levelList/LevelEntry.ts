import Phaser from 'phaser';
import type { ListedChapter } from '../../content/ChapterManager';
import { findPicture } from '../../ui/findPicture';
import { TextStyles } from '../../ui/texts/TextStyles';
import { VerdaText } from '../../ui/texts/VerdaText';

type ListedLevel = ListedChapter['levels'][number];

const FIRST = 151;
const PITCH = 136;

/** One level of an open chapter: played, the next to play, or still locked. */
export class LevelEntry extends Phaser.GameObjects.Container {
  /** How far below its chapter it lies when that is open. */
  readonly drop: number;
  /** Only the next level has one. */
  readonly playButton?: Phaser.GameObjects.Image;

  constructor(scene: Phaser.Scene, index: number, { name, completed, locked }: ListedLevel) {
    super(scene);
    this.drop = FIRST + PITCH * index;
    const isNext = !completed && !locked;
    const icon = this.picture(locked ? 'level-lock' : isNext ? 'level-play' : 'level-complete').setX(260);
    const label = new VerdaText(scene, -330, 0, name, TextStyles.POPUP.LEVEL_LIST).setOrigin(0, 0.5);
    this.add([this.picture(locked ? 'level-panel-locked' : 'level-panel'), label, icon]);
    if (isNext) this.playButton = icon;
  }

  private picture(key: string) {
    return new Phaser.GameObjects.Image(this.scene, 0, 0, ...findPicture(this.scene, key));
  }
}
