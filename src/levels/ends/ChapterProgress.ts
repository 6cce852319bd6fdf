import type Phaser from 'phaser';
import { SoundEffects } from '../../core/sound/SoundEffects';
import { SpritesheetKey } from '../../ui/SpritesheetKey';
import { signboard } from '../../ui/texts/signboard';
import { TextStyles } from '../../ui/texts/TextStyles';
import type { EndScene } from './EndScene';
import { LevelRow } from './LevelRow';
import { addFireworks, animateIncoming, animateOutgoing } from './motions';
import { RewardChest } from './RewardChest';

/** How far a won level brings its chapter: the chapter's name, its levels, and the chest that its last one opens. */
export class ChapterProgress {
  row?: LevelRow;
  private headline?: Phaser.GameObjects.Container;
  private chest!: RewardChest;

  constructor(
    private readonly end: EndScene,
    /** In this chapter. */
    readonly levels: number,
  ) {}

  /** Keys of the levels' small pictures. */
  get pictures(): string[] {
    return Array.from({ length: this.levels }, (_, i) => `chapter${this.end.chapter}_level${i + 1}_thumbnail`);
  }

  createChest() {
    const { end } = this;
    this.chest = RewardChest.ofCoins(end, 'chapter_completed_coin_reward', end.isFinalLevel);
  }

  createThumbnails() {
    this.row = new LevelRow(this.end, this.pictures, this.end.level);
  }

  async show() {
    this.showHeadline('level_clear', 290, 0.75, 100, 42);
    await this.row?.show();
    this.chest.land();
  }

  private showHeadline(frame: string, y: number, scale: number, textY: number, fontSize: number) {
    const { scene, chapter, centerX, hub } = this.end;
    const words = hub.localization.system.chapter.replace('#', `${chapter}`);
    this.headline = scene.add.container(centerX, y, [
      scene.add.image(0, 0, ...signboard(scene, [SpritesheetKey.END_OF_SCENE, frame])).setScale(scale),
      scene.add.text(0, textY, words, TextStyles.SCENES.HIDDEN).setOrigin(0.5).setFontSize(fontSize),
    ]);
    this.end.add(this.headline);
    SoundEffects.swoosh(scene);
    void animateIncoming({ element: this.headline });
  }

  hideHeadline() {
    return animateOutgoing(this.headline);
  }

  /** After the last level the chest has the stage for itself. */
  async makeRoom() {
    const { scene } = this.end;
    SoundEffects.swoosh(scene);
    await this.hideHeadline();
    SoundEffects.swoosh(scene);
    await this.row?.leave();
  }

  async openChest() {
    const { end, chest } = this;
    const { scene, hub } = end;
    await chest.treat(end, () => addFireworks(end, 1000));
    void hub.music.stop();
    SoundEffects.chapterEnd(scene);
    this.showHeadline('chapter_clear', 540, 1.25, 180, 52);
  }
}
