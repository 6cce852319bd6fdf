import Phaser from 'phaser';
import { hubOf } from '../../core/hubOf';
import { SpritesheetKey } from '../../ui/SpritesheetKey';
import { LevelThumbnail } from './LevelThumbnail';

const { END_OF_SCENE } = SpritesheetKey;

/** Key of a level's small picture. */
export const thumbnailKey = (chapter: number | undefined, level: number) => `chapter${chapter}_level${level}_thumbnail`;

/** The levels of a chapter side by side: those behind the player framed in green, those ahead still grey. */
export class ChapterLevels extends Phaser.GameObjects.Container {
  declare list: LevelThumbnail[];

  constructor(
    scene: Phaser.Scene,
    x: number,
    y: number,
    chapter: number | undefined,
    private readonly wonLevel: number,
    levels: number,
  ) {
    super(scene, x, y);
    const room = (320 - 15 * levels) / hubOf(scene).aspectRatioModifier;
    for (let level = 1; level <= levels; level++) {
      const isReached = level <= wonLevel;
      const thumbnail = new LevelThumbnail({
        scene,
        x: (level - (levels + 1) / 2) * room,
        y: 0,
        backgroundTexture: thumbnailKey(chapter, level),
        mask_texture: [END_OF_SCENE, 'lvl_frame_mask'],
        frame_texture: [END_OF_SCENE, isReached ? 'lvl_frame_green' : 'lvl_frame_gray'],
        grayscale: !isReached,
        previouslyPlayed: level < wonLevel,
        scaleFactor: 0.75,
        scaleToSet: (0.85 * room) / 320,
      });
      thumbnail.isNextLevel = level === wonLevel + 1;
      this.add(thumbnail);
    }
    scene.add.existing(this);
  }

  get won(): LevelThumbnail | undefined {
    return this.list[this.wonLevel - 1];
  }

  /** None after the chapter's last level. */
  get upcoming(): LevelThumbnail | undefined {
    return this.list.find(({ isNextLevel }) => isNextLevel);
  }
}
