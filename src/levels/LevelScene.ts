import type { LevelSceneConfig } from '../content/startLevelScene';
import { LevelMode } from '../core/LevelMode';
import { HiddenObjectScene } from './HiddenObjectScene';

/** The plain hunt: four items at a time, all of the level's. */
export class LevelScene extends HiddenObjectScene {
  readonly timelineName = 'Level';

  constructor(config: LevelSceneConfig) {
    super(config, LevelMode.NORMAL);
  }
}
