import Phaser from 'phaser';
import { SpritesheetKey } from '../../ui/SpritesheetKey';
import type { EndScene } from './EndScene';
import { LevelThumbnail, type LevelThumbnailConfig } from './LevelThumbnail';
import { animateIncoming, animateOutgoing } from './motions';

const { END_OF_SCENE } = SpritesheetKey;
const Y = 750;

/** The levels of a chapter, or of a day, side by side: those behind the player framed in green, those ahead still grey. */
export class LevelRow extends Phaser.GameObjects.Container {
  declare list: LevelThumbnail[];

  /** `reached` counts the levels behind the player; the sign of the last one pops in later. */
  constructor(
    end: EndScene,
    pictures: readonly string[],
    private readonly reached: number,
    ofItsOwn: (level: number) => Partial<LevelThumbnailConfig> = () => ({}),
  ) {
    super(end.scene, end.centerX, Y);
    const room = (320 - 15 * pictures.length) / end.hub.aspectRatioModifier;
    for (const [i, backgroundTexture] of pictures.entries()) {
      const isReached = i < reached;
      const thumbnail = new LevelThumbnail({
        scene: end.scene,
        x: (i - (pictures.length - 1) / 2) * room,
        y: 0,
        backgroundTexture,
        mask_texture: [END_OF_SCENE, 'lvl_frame_mask'],
        frame_texture: [END_OF_SCENE, isReached ? 'lvl_frame_green' : 'lvl_frame_gray'],
        grayscale: !isReached,
        previouslyPlayed: i < reached - 1,
        scaleFactor: 0.75,
        scaleToSet: (0.85 * room) / 320,
        ...ofItsOwn(i + 1),
      });
      thumbnail.isNextLevel = i === reached;
      this.add(thumbnail);
    }
    end.add(this.setAlpha(0));
  }

  get lastReached(): LevelThumbnail | undefined {
    return this.list[this.reached - 1];
  }

  /** None after the last level. */
  get upcoming(): LevelThumbnail | undefined {
    return this.list.find(({ isNextLevel }) => isNextLevel);
  }

  async show() {
    this.parentContainer.bringToTop(this.setAlpha(1));
    await Promise.all(this.list.map(element => animateIncoming({ element })));
  }

  async leave() {
    await Promise.all(this.list.map(animateOutgoing));
  }
}
