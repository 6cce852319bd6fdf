import { GameScene } from '../core/GameScene';
import { SceneKey } from '../core/SceneKey';

/** The way into the game. As long as there is no valley to stay in, it leads on to the next level. */
export class MainMenuScene extends GameScene {
  create() {
    this.game.timelineLogger.log('MainMenu');
    this.game.isColdStarted = false;
    this.game.canLeaveGame = true;
    this.game.changeScene(SceneKey.LEVEL_SCENE);
  }
}
