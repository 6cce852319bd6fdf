import { SceneKey } from '../core/SceneKey';
import { PopUpMessage } from '../ui/popups/PopUpMessage';
import type { ConnectionInfo } from './NetworkMonitor';

const PLACES: readonly string[] = [SceneKey.LEVEL_SCENE, SceneKey.MAIN_MENU];

/** Told about every loss and return of the connection. */
export class NetworkStateHandler {
  constructor(private readonly game: { scene: Pick<Phaser.Scenes.SceneManager, 'getScenes'> }) {}

  online(info: ConnectionInfo) {
    console.log('connection success from NetworkManager:', info);
  }

  offline(info: ConnectionInfo) {
    console.log('lost connection from NetworkManager:', info);
  }

  /** Tells the player, in the valley or in a level. */
  showMessage({ active_state }: ConnectionInfo) {
    const scene = this.game.scene.getScenes(true).find(({ sys }) => PLACES.includes(sys.settings.key));
    if (scene) new PopUpMessage({ scene, messageText: active_state });
  }
}
