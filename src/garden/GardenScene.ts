import { GameScene } from '../core/GameScene';
import { SceneKey } from '../core/SceneKey';

/** The player's gardens. As long as nothing can be planted, it leads back to the menu. */
export class GardenScene extends GameScene {
  create() {
    this.game.timelineLogger.log('Garden');
    this.game.changeScene(SceneKey.MAIN_MENU);
  }
}
