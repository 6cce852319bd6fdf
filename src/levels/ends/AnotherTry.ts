import { MusicPlaylist } from '../../content/MusicPlaylist';
import { lacksSuns, priceOfLevel } from '../../content/nextLevel';
import { HiddenSceneEvents } from '../../core/HiddenSceneEvents';
import { spendSuns } from '../../hud/spendSuns';
import { Button } from '../../ui/buttons/Button';
import { PopUpMessage } from '../../ui/popups/PopUpMessage';
import { TextStyles } from '../../ui/texts/TextStyles';
import { addAmount } from './addAmount';
import type { EndScene } from './EndScene';
import { animateIncoming } from './motions';
import { showResumeOverlay } from './showResumeOverlay';
import { openGardenPopUp } from './sunsAtEnd';

const LOOK = { y: 850, scale: 1.1, buttonWidth: 400 };
const MORE_TIME = 30;

/** A lost level once more from the start, for suns, or on with it, for an advert. */
export class AnotherTry {
  constructor(private readonly end: EndScene) {}

  private addChoice(xOffset: number, label: string, buttonCallback: () => unknown): Button {
    const { end } = this;
    const button = new Button({ scene: end.scene, x: end.centerX + xOffset, ...LOOK, label, buttonCallback });
    end.add(button);
    return button;
  }

  // ---- from the start ----

  /** From the garden's level on it has its price. */
  async createReplayButton(xOffset = 0) {
    const { hub, globalLevel } = this.end;
    const isFree = globalLevel < hub.constant.garden.unlockLevel;
    const button = this.addChoice(xOffset, hub.localization.system.replay, () => this.replay(button, isFree));
    if (!isFree) addAmount(button, 'sun', priceOfLevel(hub));
    await animateIncoming({ element: button });
  }

  private async replay(button: Button, isFree: boolean) {
    const { end } = this;
    const { hub, exits } = end;
    if (exits.isLeaving) return;
    if (!isFree && lacksSuns(hub)) return openGardenPopUp(end, hub.localization.levelScene.visitGardenForSuns);
    end.heldInput.hold();
    if (!isFree) await spendSuns(end.gui, button);
    if (exits.isLeaving) return; // the next try stays paid
    await hub.transition.in(() => {
      end.removeGui();
      end.scene.restartScene();
    });
  }

  // ---- on with it ----

  async createWatchAdButton(xOffset = 0) {
    const { end } = this;
    const { watchAd, add30Seconds } = end.hub.localization.system;
    const button = this.addChoice(xOffset, watchAd, () => this.onWatchAdButton());
    const caption = end.scene.add.text(button.x, button.y + 80, add30Seconds, TextStyles.SCENES.HIDDEN_SMALL);
    end.add(caption.setOrigin(0.5));
    void animateIncoming({ element: caption });
    await animateIncoming({ element: button });
  }

  private async onWatchAdButton() {
    const { hub, gui, exits, heldInput, TAG } = this.end;
    heldInput.hold(); // nobody goes home while the film is coming
    try {
      await hub.admob!.rewarded.show();
    } catch (error) {
      console.warn(TAG, error);
      heldInput.giveBack();
      new PopUpMessage({ scene: gui, messageText: hub.localization.system.ads.failed, hasCharacter: false });
      return;
    }
    hub.tracker.general.increment('watchedRewardedAd');
    hub.tracker.general.increment('adForTime');
    hub.tracker.level.increment('timesAddTime');
    try {
      await this.resumeLevel();
    } catch (error) {
      console.error(TAG, error);
      heldInput.giveBack();
      exits.changeToMainMenuScene();
    }
  }

  private async resumeLevel() {
    const { end } = this;
    const { scene, emitter } = end;
    const addTime = () => emitter.emit(HiddenSceneEvents.SCENE_TIMER_UPDATE, MORE_TIME);
    await showResumeOverlay(scene, end.backgroundTexture, addTime);
    if (scene.song) void MusicPlaylist.loopSong(scene, scene.song.key, scene.song.extra);
    end.heldInput.giveBack();
    end.removeGui();
    for (const { sys } of end.scenesToRemove) if (sys.isSleeping()) sys.wake();
    scene.levelCompleted = undefined; // it may end again
    emitter.emit(HiddenSceneEvents.LEVEL_RESUMED);
    end.destroy();
  }
}
