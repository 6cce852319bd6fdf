import Phaser from 'phaser';
import type { DailyChallengeManager } from '../../content/DailyChallengeManager';
import { hubOf } from '../../core/hubOf';
import { SpritesheetKey } from '../../ui/SpritesheetKey';
import { LevelThumbnail } from './LevelThumbnail';

const { END_OF_SCENE } = SpritesheetKey;

/** The day's levels side by side, with how each of them went. Any of them can be played again. */
export class DayLevels extends Phaser.GameObjects.Container {
  declare list: LevelThumbnail[];
  private readonly nextSlot: number;

  constructor(
    scene: Phaser.Scene,
    x: number,
    y: number,
    { modeCalculator: { slots: levels }, nextSlot: next }: DailyChallengeManager,
    fromMenu: boolean,
    play: (slot: number) => unknown,
  ) {
    super(scene, x, y);
    this.nextSlot = next;
    const room = (320 - 15 * levels.length) / hubOf(scene).aspectRatioModifier;
    for (const [i, { progress }] of levels.entries()) {
      const slot = i + 1;
      const isPlayed = slot < next;
      const thumbnail = new LevelThumbnail({
        scene,
        x: (slot - (levels.length + 1) / 2) * room,
        y: 0,
        backgroundTexture: `challenge_level${slot}_thumbnail`,
        mask_texture: [END_OF_SCENE, 'lvl_frame_mask'],
        frame_texture: [END_OF_SCENE, isPlayed ? 'lvl_frame_green' : 'lvl_frame_gray'],
        grayscale: !isPlayed,
        previouslyPlayed: slot < (fromMenu ? next : next - 1), // after a level, its sign pops in
        progress,
        isReplayable: true,
        callback: () => play(slot),
        scaleFactor: 0.75,
        scaleToSet: (0.85 * room) / 320,
      });
      thumbnail.isNextLevel = slot === next;
      this.add(thumbnail);
    }
    scene.add.existing(this);
  }

  get lastPlayed(): LevelThumbnail | undefined {
    return this.list[this.nextSlot - 2];
  }

  get upcoming(): LevelThumbnail | undefined {
    return this.list.find(({ isNextLevel }) => isNextLevel);
  }
}
