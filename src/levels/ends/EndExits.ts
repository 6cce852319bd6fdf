import { unloadLevel } from '../../content/storyLevel';
import { SceneKey, type Way } from '../../core/SceneKey';
import { isAlive } from '../../engine/isAlive';
import { countQueued, findMissing } from '../../services/downloads/missingContent';
import { GlobalEvents } from '../../ui/GlobalEvents';
import { PopUpConfirm } from '../../ui/popups/PopUpConfirm';
import { isConfirmed } from '../../ui/popups/popupEnds';
import type { EndScene } from './EndScene';

/** The ways out of the end of a level: on to the next one, home, or to the garden. */
export class EndExits {
  /** Pictures that are still shown, and no longer needed when the next scene is up. */
  readonly imagesToUnload: string[] = [];

  constructor(private readonly end: EndScene) {}

  private get hub() {
    return this.end.hub;
  }

  /** From now on buttons and counters may ask for another scene. */
  setupEvents() {
    this.end.hear(GlobalEvents.SCENE_CHANGE_REQUESTED, (key: SceneKey) => this.changeToScene(key));
  }

  /** Something new has to be fetched before the game goes on. Where nothing can be fetched, nobody waits for it. */
  shouldDownload(): boolean {
    const { hub } = this;
    return Boolean(hub.api?.isReady() && hub.network.isOnline() && countQueued(findMissing(hub)));
  }

  /** Home and garden need nothing of the next level: there the way is always open. */
  changeToScene(...way: Way) {
    if (isAlive(this.end)) void this.hub.transition.in(() => this.leaveFor(...way));
  }

  changeToMainMenuScene() {
    this.changeToScene(SceneKey.MAIN_MENU);
  }

  /** The screen is covered. */
  leaveFor(...way: Way) {
    const { hub, imagesToUnload } = this;
    const [next] = way;
    if (next !== SceneKey.DOWNLOAD_SCENE && this.shouldDownload()) hub.changeScene(SceneKey.DOWNLOAD_SCENE, { next });
    else hub.changeScene(...way);
    for (const image of imagesToUnload) if (hub.textures.exists(image)) hub.textures.remove(image);
  }

  unloadLevel() {
    unloadLevel(this.hub, this.imagesToUnload);
  }

  /** Too few suns for the next run: more of them are in the garden. Ends when the player has read it. */
  async openGardenPopUp(messageText: string): Promise<void> {
    const { goToGarden: yesLabel } = this.hub.localization.mainMenu.play;
    const characterExpression = PopUpConfirm.CharacterExpression.SAD;
    const look = { characterExpression, hasOneOption: true, yesLabel, confirmButtonCustomWidth: 320 };
    const popup = new PopUpConfirm({ scene: this.end.gui, messageText, ...look });
    if (await isConfirmed(popup)) this.changeToScene(SceneKey.GARDEN_SCENE);
  }
}
