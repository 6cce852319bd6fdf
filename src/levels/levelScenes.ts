import type { LevelScenes } from '../content/startLevelScene';
import { LevelMode } from '../core/LevelMode';
import { BlackAndWhiteScene } from './BlackAndWhiteScene';
import { LevelScene } from './LevelScene';
import { OneItemScene } from './OneItemScene';
import { SilhouetteScene } from './SilhouetteScene';
import { SpotTheDifferenceScene } from './SpotTheDifferenceScene';

/** Which scene plays which mode. */
export const levelScenes: LevelScenes = {
  [LevelMode.NORMAL.key]: LevelScene,
  [LevelMode.ONE_ITEM.key]: OneItemScene,
  [LevelMode.SILHOUETTE.key]: SilhouetteScene,
  [LevelMode.SPOT_THE_DIFFERENCE.key]: SpotTheDifferenceScene,
  [LevelMode.BLACK_AND_WHITE.key]: BlackAndWhiteScene,
};
