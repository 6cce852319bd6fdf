import Phaser from 'phaser';
import { MusicPlaylist } from '../../content/MusicPlaylist';
import { isLevelPaid, lacksSuns, priceOfLevel } from '../../content/nextLevel';
import { HiddenSceneEvents } from '../../core/HiddenSceneEvents';
import { unitOf } from '../../core/hubOf';
import { animate } from '../../engine/animate';
import { blurImage } from '../../engine/blurImage';
import { spendSuns } from '../../hud/setOut';
import { addAmount } from '../../ui/buttons/addAmount';
import type { Button } from '../../ui/buttons/Button';
import { PopUpBadNews } from '../../ui/popups/PopUpBadNews';
import { PrintedText } from '../../ui/texts/PrintedText';
import { TextStyles } from '../../ui/texts/TextStyles';
import type { HiddenObjectScene } from '../HiddenObjectScene';
import { addBigButton } from './bigButtons';
import { animateIncoming } from './motions';
import type { NegativeEndScene } from './NegativeEndScene';

const LOOK = { y: 850, buttonWidth: 400 };
const MORE_TIME = 30;
const DIMMED = 0.35;
const UNCOVERING = 1000;

/** A lost level once more from the start, for suns, or on with it, for an advert. */
export class AnotherTry {
  constructor(private readonly end: NegativeEndScene) {}

  // ---- from the start ----

  async createReplayButton(x = 0) {
    const { end } = this;
    const { hub } = end;
    const buttonCallback = () => this.replay(button);
    const button: Button = addBigButton(end, { ...LOOK, x, label: hub.localization.system.replay, buttonCallback });
    if (!isLevelPaid(hub)) addAmount(button, 'sun', priceOfLevel(hub));
    await animateIncoming({ element: button });
  }

  private async replay(button: Button) {
    const { end } = this;
    const { hub, exits } = end;
    if (lacksSuns(hub)) {
      void exits.openGardenPopUp(hub.localization.levelScene.visitGardenForSuns);
      return;
    }
    await hub.holdWhile('input', end, async () => {
      await spendSuns(end.gui, button);
      await hub.transition.in(() => {
        end.removeGui();
        end.scene.restartScene();
      });
    });
  }

  // ---- on with it ----

  async createWatchAdButton(x = 0) {
    const { end } = this;
    const { watchAd, add30Seconds } = end.hub.localization.system;
    const button = addBigButton(end, { ...LOOK, x, label: watchAd, buttonCallback: () => this.onWatchAdButton() });
    const caption = end.scene.add.text(button.x, button.y + 80, add30Seconds, TextStyles.SCENES.HIDDEN_SMALL);
    end.add(caption.setOrigin(0.5));
    void animateIncoming({ element: caption });
    await animateIncoming({ element: button });
  }

  /** Nobody goes home while the film is coming. */
  private onWatchAdButton() {
    return this.end.hub.holdWhile('input', this.end, async () => {
      const { hub, gui, exits, TAG } = this.end;
      try {
        await hub.admob!.rewarded.show();
      } catch (error) {
        console.warn(TAG, error);
        const messageText = hub.localization.system.ads.failed;
        new PopUpBadNews({ scene: gui, messageText, hasCharacter: false });
        return;
      }
      hub.tracker.general.increment('watchedRewardedAd');
      hub.tracker.general.increment('adForTime');
      hub.tracker.level.increment('timesAddTime');
      try {
        await this.resumeLevel();
      } catch (error) {
        console.error(TAG, error);
        exits.changeToMainMenuScene();
      }
    });
  }

  /** The level stays hidden, and asleep, until the player is back from the advert and taps: nobody shall lose seconds. */
  private async resumeLevel() {
    const { end } = this;
    const { scene, hub, scenesToRemove } = end;
    const { width, height } = scene.scale;
    const [x, y] = [width / 2, height / 2];
    const picture = scene.add.image(x, y, end.backgroundTexture);
    picture.setScale(Math.max(width / picture.width, height / picture.height));
    await blurImage(picture, 1);
    const dark = scene.add.image(x, y, '__WHITE').setTint(0).setAlpha(DIMMED).setDisplaySize(width, height);
    const { pressAnywhereToResume } = hub.localization.system.ads;
    const text = new PrintedText(scene, x, y, pressAnywhereToResume, TextStyles.WALKTHROUGH.DEFAULT);
    scene.add.existing(text.setScale(unitOf(scene)));
    hub.hold('layer', dark);
    dark.setInteractive().once(Phaser.Input.Events.POINTER_DOWN, () => {
      for (const { sys } of scenesToRemove) if (sys.isSleeping()) sys.wake();
      void this.uncover(scene, [picture, dark, text]);
    });
    end.removeGui();
    end.destroy();
  }

  private async uncover(scene: HiddenObjectScene, cover: Phaser.GameObjects.GameObject[]) {
    const { gui, emitter, song } = scene;
    if (song) void MusicPlaylist.loopSong(scene, song.key, song.extra);
    scene.levelCompleted = undefined; // it may end again
    emitter.emit(HiddenSceneEvents.LEVEL_RESUMED);
    gui.timer?.setAlpha(0);
    await animate(scene, { targets: cover, alpha: 0, duration: UNCOVERING });
    for (const part of cover) part.destroy();
    gui.introduceTimer(true, scene);
    emitter.emit(HiddenSceneEvents.SCENE_TIMER_UPDATE, MORE_TIME);
  }
}
