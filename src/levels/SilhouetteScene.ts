import type { LevelSceneConfig } from '../content/startLevelScene';
import { LevelMode } from '../core/LevelMode';
import { HiddenObjectScene } from './HiddenObjectScene';
import { introduceMode } from './Introduction';
import { silhouetteLimit } from './levelRules';

/** The list shows only the shapes of what to find. */
export class SilhouetteScene extends HiddenObjectScene {
  readonly timelineName = 'Silhouette';

  constructor(config: LevelSceneConfig) {
    super(config, LevelMode.SILHOUETTE);
  }

  protected override get itemLimit() {
    return silhouetteLimit(this.globalLevel, this.getItems);
  }

  protected override get introduction() {
    return introduceMode(this.game, 'silhouette', 'explanationSilhouette', 34);
  }
}
