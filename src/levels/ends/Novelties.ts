import type { LevelAssetLoader } from '../../content/LevelAssetLoader';
import { SceneKey } from '../../core/SceneKey';
import { MinigameComponent } from '../../minigames/MinigameComponent';
import { isFreeToPlay } from '../../minigames/unlocks';
import { PinataPopup } from '../../prizes/pinata/PinataPopup';
import { PopUpConfirm } from '../../ui/popups/PopUpConfirm';
import { PopUpMessage } from '../../ui/popups/PopUpMessage';
import { isConfirmed, untilGone } from '../../ui/popups/popupEnds';
import type { EndScene } from './EndScene';
import type { LevelCard } from './LevelCard';

/** What a won level opens: it may be tried here, or later in the valley. */
export class Novelties {
  /** Something new was offered on this screen. */
  private inclusiveShowed = false;

  constructor(
    private readonly end: EndScene,
    private readonly card: LevelCard,
    private readonly levelAssetLoader: LevelAssetLoader,
  ) {}

  /** The pinata has stars enough to be broken. */
  async showPinataUnlock() {
    const { end } = this;
    const { pinataUnlockConfiguration, global_level } = end.globalPlayerData;
    if (global_level !== pinataUnlockConfiguration.requiredLevel) return;
    await end.waitForFlyingResources();
    await end.waitForMilliseconds(300);
    this.inclusiveShowed = true;
    const isBroken = await end.withoutCounters(this.offerPinata());
    const { pinata, pinataLater } = end.hub.localization.levelScene.unlocked;
    if (isBroken) await this.showValleyHint('pinataUnlocked', pinata);
    else await this.tell(pinataLater);
    await end.waitForMilliseconds(300);
  }

  /** Whether the player has broken it. */
  private offerPinata(): Promise<boolean> {
    const { hub, gui } = this.end;
    const reward = { type: 'coins', value: hub.economy.getValue('pinata_coin_reward'), texture: 'coin' };
    const pinata = new PinataPopup({ scene: gui, isInclusive: true, rewards: [reward] });
    void this.end.makeRoomFor(untilGone(pinata));
    return new Promise(resolve => {
      pinata.pinataEvents
        .once(PinataPopup.REWARD_CLAIMED, () => resolve(true))
        .once(PinataPopup.DESTROY, () => resolve(false));
    });
  }

  private tell(messageText: string) {
    return untilGone(new PopUpMessage({ scene: this.end.gui, messageText, hasCharacter: false }));
  }

  /** A new small game may be played at once; the next level waits until it is over. */
  async showMinigameUnlock() {
    const { end } = this;
    const { hub, gui } = end;
    if (end.isFinalLevel) return;
    if (end.globalLevel > hub.constant.minigame.unlockLevels[0]!)
      end.globalPlayerData.unlocked_elements.minigames = true;
    const offer = new MinigameComponent({ scene: gui, isInclusive: true, shouldCreateButton: false });
    if (!offer.canShowInclusivePopup) return;
    await end.waitForFlyingResources();
    await end.withoutCounters(offer.checkToShowInclusivePopup());
    const gains = hub.resourcesToCollect;
    for (const { name, value: gain } of gains) {
      const amount = hub.resourceManager.getResource(name)?.value ?? 0;
      if (name === 'coins') void gui.coins?.setAndUpdateDummyValue(amount, gain, 1500);
    }
    hub.resourcesToCollect = [];
    if (gains.length) await end.waitForMilliseconds(1000);
    this.inclusiveShowed = true;
    const { hooks, levelScene } = hub.localization;
    await this.showValleyHint('newMinigameUnlocked', levelScene.unlocked.minigames);
    const { minigames, global_level } = end.globalPlayerData;
    if (isFreeToPlay(minigames, global_level, hub.constant.minigame)) end.note(hooks.minigameAvailable);
  }

  /** Offered once in a run of the game, where the story pauses anyway. */
  async showDailyChallengeUnlock() {
    const { end, levelAssetLoader } = this;
    const { hub } = end;
    const { constant, dailyChallengeManager: days } = hub;
    const isPause = end.isFinalLevel || this.card.wasShown || this.inclusiveShowed;
    if (!isPause || end.globalLevel < constant.dailyChallengeUnlockLevel) return;
    if (hub.inclusiveDailyChallengeShowed || hub.playedChallengeToday) return;
    days.setForDay(); // midnight may have passed since the game was started
    if (days.isLocked() || days.hasBegun || !(await levelAssetLoader.isChallengeThere())) return;
    this.inclusiveShowed = hub.inclusiveDailyChallengeShowed = true;
    end.globalPlayerData.unlocked_elements.challenge = true;
    hub.playerData.save();
    if (await end.withoutCounters(this.offerDailyChallenge())) {
      await hub.transition.in(() => end.exits.leaveFor(SceneKey.DAILY_CHALLENGE));
      return;
    }
    const { hooks, levelScene } = hub.localization;
    await this.showValleyHint('newChallengeUnlocked', levelScene.unlocked.challenge);
    end.note(hooks.challengeAvailable);
  }

  private offerDailyChallenge(): Promise<boolean> {
    const { hub, gui: scene } = this.end;
    const popup = new PopUpConfirm({
      scene,
      messageText: hub.localization.levelScene.unlocked.offerChallenge,
      panelDecor: PopUpConfirm.PanelDecor.GNOME,
      characterKey: PopUpConfirm.Character.VIOLET,
    });
    return isConfirmed(popup);
  }

  /** Where the player finds it later; told on the first two occasions. */
  private async showValleyHint(
    what: 'newMinigameUnlocked' | 'pinataUnlocked' | 'newChallengeUnlocked',
    messageText: string,
  ) {
    const flags = this.end.globalPlayerData.walkthroughPopups.hiddenScene;
    const [once, twice] = [`${what}ShownOnce`, `${what}ShownTwice`] as const;
    if (flags[once] && flags[twice]) return;
    flags[twice] = flags[once];
    flags[once] = true;
    await this.tell(messageText);
  }
}
