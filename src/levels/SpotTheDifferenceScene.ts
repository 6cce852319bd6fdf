import type { LevelSceneConfig } from '../content/startLevelScene';
import { LevelMode } from '../core/LevelMode';
import { HiddenObjectScene } from './HiddenObjectScene';
import { introduceMode } from './Introduction';
import { LevelLessons } from './LevelLessons';

/** The picture twice, each with some of the items: every difference counts. */
export class SpotTheDifferenceScene extends HiddenObjectScene {
  readonly timelineName = 'SpotTheDifference';
  protected override readonly wantedAtOnce = Number.POSITIVE_INFINITY;

  constructor(config: LevelSceneConfig) {
    super(config, LevelMode.SPOT_THE_DIFFERENCE);
  }

  protected override get introduction() {
    const introduction = introduceMode(this.game, 'spotTheDifference', 'explanationSpotTheDifference');
    return { ...introduction, whenRead: () => new LevelLessons(this).teachToScroll() };
  }
}
