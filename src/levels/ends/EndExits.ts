import { MusicPlaylist } from '../../content/MusicPlaylist';
import { unloadLevel } from '../../content/storyLevel';
import { whyNotLoaded } from '../../content/whyNotLoaded';
import { HiddenSceneEvents } from '../../core/HiddenSceneEvents';
import { leadingTo } from '../../core/leadingTo';
import { SceneKey } from '../../core/SceneKey';
import { GlobalEvents } from '../../ui/GlobalEvents';
import { PopUpMessage } from '../../ui/popups/PopUpMessage';
import { EndStage } from './EndStage';
import { showResumeOverlay } from './showResumeOverlay';

const MORE_TIME = 30;

/** The ways out of the end of a level: on to the next one, home, to the garden, or back into the level. */
export abstract class EndExits extends EndStage {
  /** Pictures that are still shown, and no longer needed when the next scene is up. */
  protected readonly imagesToUnload: string[] = [];

  /** From now on buttons and counters may ask for another scene. */
  setupEvents() {
    this.emitter.on(GlobalEvents.SCENE_CHANGE_REQUESTED, this.changeToScene, this);
  }

  /** Something new has to be fetched before the game goes on. Where nothing can be fetched, nobody waits for it. */
  shouldDownload(): boolean {
    const { deviceType, chapterManager, flowerPackManager, dailyChallengeManager, collection } = this.hub;
    if (deviceType.isDesktop() || !this.hub.api?.isReady() || !this.hub.network.isOnline()) return false;
    const queues = [
      chapterManager.getChaptersQueue(),
      flowerPackManager.getPacksQueue(),
      dailyChallengeManager.getQueue(),
      collection.registry.getSegmentIdsForDownload(),
    ];
    return queues.some(queue => queue.length > 0);
  }

  changeToMainMenuScene() {
    this.changeToScene(SceneKey.MAIN_MENU);
  }

  /** The leaves are closing, or have closed: nothing may be bought any more. */
  protected get isLeaving(): boolean {
    return !this.isOpen || this.hub.transition.transitioning;
  }

  /** Home and garden need nothing of the next level: there the way is always open. */
  changeToScene(key: SceneKey) {
    if (!this.isOpen) return;
    void this.hub.transition.in(() => this.leaveFor(key));
  }

  changeToLevelScene() {
    void this.hub.transition.in(() => this.onLevelTransitionIn());
  }

  /** The screen is covered. */
  protected onLevelTransitionIn(): unknown {
    return this.leaveFor(SceneKey.LEVEL_SCENE);
  }

  protected leaveFor(key: SceneKey) {
    const { hub, imagesToUnload } = this;
    if (this.shouldDownload()) hub.changeScene(SceneKey.DOWNLOAD_SCENE, ...leadingTo(key));
    else hub.changeScene(key);
    for (const image of imagesToUnload) if (hub.textures.exists(image)) hub.textures.remove(image);
  }

  unloadLevel() {
    unloadLevel(this.hub, this.imagesToUnload);
  }

  protected showLoadingFailed() {
    this.heldInput.giveBack();
    const messageText = whyNotLoaded(this.hub);
    const characterExpression = PopUpMessage.CharacterExpression.SAD;
    return new PopUpMessage({ scene: this.gui, messageText, characterExpression });
  }

  // ---- back into the level ----

  /** Who watches an advert gets more time for the same level. */
  async onWatchAdButton() {
    const { hub } = this;
    this.heldInput.hold(); // nobody goes home while the film is coming
    try {
      await hub.admob!.rewarded.show();
    } catch (error) {
      console.warn(this.TAG, error);
      this.heldInput.giveBack();
      new PopUpMessage({ scene: this.gui, messageText: hub.localization.system.ads.failed, hasCharacter: false });
      return;
    }
    hub.tracker.general.increment('watchedRewardedAd');
    hub.tracker.general.increment('adForTime');
    if (!this.fromDaily) hub.tracker.level.increment('timesAddTime');
    try {
      await this.resumeLevel();
    } catch (error) {
      console.error(this.TAG, error);
      this.heldInput.giveBack();
      this.changeToMainMenuScene();
    }
  }

  private async resumeLevel() {
    const { scene, emitter } = this;
    const addTime = () => emitter.emit(HiddenSceneEvents.SCENE_TIMER_UPDATE, MORE_TIME);
    await showResumeOverlay(scene, this.backgroundTexture, addTime);
    if (scene.song) void MusicPlaylist.loopSong(scene, scene.song.key, scene.song.extra);
    this.heldInput.giveBack();
    this.removeGui();
    this.wakeScenes();
    scene.levelCompleted = undefined; // it may end again
    emitter.emit(HiddenSceneEvents.LEVEL_RESUMED);
    this.destroy();
  }

  override destroy(fromScene?: boolean) {
    this.emitter.off(GlobalEvents.SCENE_CHANGE_REQUESTED, this.changeToScene, this);
    super.destroy(fromScene);
  }
}
