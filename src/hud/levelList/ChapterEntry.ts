import Phaser from 'phaser';
import type { ListedChapter } from '../../content/ChapterManager';
import { hubOf } from '../../core/hubOf';
import { findPicture } from '../../ui/findPicture';
import { TextStyles } from '../../ui/texts/TextStyles';
import { VerdaText } from '../../ui/texts/VerdaText';
import { LevelEntry } from './LevelEntry';

const STYLE = TextStyles.POPUP.LEVEL_LIST;
const RIBBON = 280;

/** One chapter of the list, with a ribbon that tells how much of it is played. Its levels slide out from under it. */
export class ChapterEntry extends Phaser.GameObjects.Container {
  readonly background: Phaser.GameObjects.Image;
  /** They exist as long as something of them shows. */
  levels: LevelEntry[] = [];
  private openness = 0;

  constructor(
    scene: Phaser.Scene,
    readonly info: ListedChapter,
  ) {
    super(scene);
    this.background = this.picture(info.locked ? 'chapter-panel-locked' : 'chapter-panel');
    const label = new VerdaText(scene, -391, 0, info.name, STYLE).setOrigin(0, 0.5);
    this.add([this.background, label, ...this.createProgress()]);
  }

  /** From 0, closed, to 1. */
  get open(): number {
    return this.openness;
  }

  set open(openness: number) {
    if (openness && !this.levels.length) this.createLevels();
    this.openness = openness;
    for (const level of this.levels) level.y = openness * level.drop;
    if (!openness) for (const level of this.levels.splice(0)) level.destroy();
  }

  /** How much room the levels take when all of them are out. */
  get fullDrop(): number {
    return 151 + 136 * (this.info.levels.length - 1);
  }

  /** Behind the chapter, from where they come. */
  private createLevels() {
    this.levels = this.info.levels.map((level, i) => new LevelEntry(this.scene, i, level));
    this.addAt(this.levels, 0);
  }

  private createProgress(): Phaser.GameObjects.GameObject[] {
    const { locked, levels } = this.info;
    if (locked) return [this.picture('level-lock').setX(RIBBON)];
    const played = levels.filter(({ completed }) => completed).length / levels.length;
    const full = this.picture('chapter-banner').setX(RIBBON);
    if (played === 1) {
      const { completed } = hubOf(this.scene).localization.mainMenu.levelList;
      return [full, new VerdaText(this.scene, 300, -4, completed, { ...STYLE, fontSize: '42px', color: '#ffffff' })];
    }
    const rest = this.picture('chapter-banner-background').setX(RIBBON);
    return [full, rest.setCrop(played * rest.width, 0, rest.width, rest.height)];
  }

  private picture(key: string) {
    return new Phaser.GameObjects.Image(this.scene, 0, 0, ...findPicture(this.scene, key));
  }
}
