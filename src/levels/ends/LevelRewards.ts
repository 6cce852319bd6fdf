import type { CollectionItem } from '../../collections/CollectionItem';
import { CollectionLoader } from '../../collections/CollectionLoader';
import { SceneKey } from '../../core/SceneKey';
import type { PendingReward, Reward } from '../../core/save/defaultSave';
import { SoundEffects } from '../../core/sound/SoundEffects';
import { MinigameComponent } from '../../minigames/MinigameComponent';
import { PinataPopup } from '../../prizes/pinata/PinataPopup';
import { askForFeedback } from '../../services/prompts/askForFeedback';
import { ClaimRewardPopup } from '../../ui/popups/ClaimRewardPopup';
import { PopUpConfirm } from '../../ui/popups/PopUpConfirm';
import { PopUpMessage } from '../../ui/popups/PopUpMessage';
import { PopupEvents } from '../../ui/popups/PopupEvents';
import { untilClosing } from '../../ui/popups/popupEnds';
import { RewardClaim } from '../../ui/popups/RewardClaim';
import { TextStyles } from '../../ui/texts/TextStyles';
import { CardFind } from './CardFind';
import { EndScene } from './EndScene';
import { bringsCard, chooseCardLevel, levelReward } from './rewardRules';

const NOTE_TIME = 2000;
const FADE = 1000;

/** What a won level earns, and what it opens. */
export abstract class LevelRewards extends EndScene {
  levelReward: Reward[] = [];
  /** Something new was offered on this screen. */
  inclusiveShowed = false;
  comboBonusGroup?: Phaser.GameObjects.Container;
  private pendingReward?: PendingReward;
  private pendingBonus?: PendingReward;
  private card?: CollectionItem;
  protected abstract readonly comboRewards: readonly number[];
  /** Levels of the won level's chapter. */
  protected abstract readonly chapterLevels: number;
  /** Whether a level of the day can be opened. */
  protected abstract loadNextChallenge(): Promise<boolean>;

  /** Each chapter collects its water anew. */
  saveLevelReward() {
    if (this.level === 1) {
      this.hub.resourceManager.replaceResourceValue('water', 0);
      this.globalPlayerData.resources.water = 0;
    }
    this.levelReward = levelReward(this.level, this.chapterLevels);
    this.pendingReward = this.promise(this.levelReward);
    const points = this.comboRewards.reduce((sum, combo) => sum + combo, 0);
    const bonus = Math.floor(points * this.hub.constant.comboBarRewardMultiplier);
    if (bonus) this.pendingBonus = this.promise([{ type: 'coins', value: bonus, texture: 'coin' }]);
  }

  async showLevelRewardPopup() {
    const popup = new ClaimRewardPopup({
      scene: this.gui,
      rewards: this.levelReward,
      inGlobal: this.pendingReward,
      backgroundTexture: 'transparent_placeholder',
      shouldAddToManager: false,
    });
    void popup.initialize();
    await untilClosing(popup);
  }

  /** Quick finds are worth coins. */
  async comboBonus() {
    const { scene, hub, gui, pendingBonus } = this;
    if (!pendingBonus) return;
    const claim = new RewardClaim(hub, pendingBonus.rewards);
    claim.keep(pendingBonus);
    await this.waitForMilliseconds(500);
    const style = TextStyles.SCENES.HIDDEN;
    const coin = scene.add.image(5, 50, 'coin').setOrigin(0, 0.5).setScale(0.5);
    const group = scene.add.container(this.centerX - 600 / hub.aspectRatioModifier, 540, [
      scene.add.image(0, -100, 'comboIcon'),
      scene.add.text(0, 0, hub.localization.levelScene.comboBonus, style).setOrigin(0.5).setFontSize(38),
      scene.add.text(-5, 50, `+${pendingBonus.rewards[0]?.value}`, style).setOrigin(1, 0.5).setFontSize(38),
      coin,
    ]);
    this.comboBonusGroup = group;
    this.add(group);
    gui.objectToAnimateResourceFrom = coin;
    claim.pay();
    SoundEffects.swoosh(scene);
    await this.animateIncoming({ element: group });
  }

  private get won() {
    const { level, chapter = 0, chapterLevels: levels, globalLevel } = this;
    return { level, chapter, levels, globalLevel };
  }

  chooseCollectionLevel() {
    chooseCardLevel(this.globalPlayerData.collectionData, this.won, this.hub.constant);
  }

  /** Some levels hide a picture card. It goes into the album with the win, long before it is shown. */
  protected takeCollectionCard() {
    const { hub, won, chapter = 0 } = this;
    const { collectionData } = this.globalPlayerData;
    if (!bringsCard(collectionData, won, hub.constant)) return;
    collectionData.wasCollectedForChapter = chapter;
    this.card = hub.collection.collect.random();
  }

  async showCollectionCard() {
    const { hub, scene, gui, card } = this;
    if (!card) return;
    await this.waitForFlyingResources();
    void gui.hideAllElements();
    const loader = new CollectionLoader(scene);
    const canBeShown = await loader.loadItemImages(card).then(
      () => true,
      () => false,
    );
    if (canBeShown) {
      this.inclusiveShowed = true;
      await new CardFind(this, card).show();
      await this.explainCollections();
      void this.showNotification(hub.localization.collections.cardFoundNote);
    } else console.error(this.TAG, 'a card without its picture went into the album', card.key);
    void gui.showAllElements();
    loader.unloadItemImages(card);
    loader.destroy();
  }

  /** With the very first card. */
  private async explainCollections() {
    const { collectionData } = this.globalPlayerData;
    if (collectionData.wasShownEndOfSceneWalkthrough) return;
    collectionData.wasShownEndOfSceneWalkthrough = true;
    const { whereToFind: messageText, open: yesLabel } = this.hub.localization.collections;
    const popup = new PopUpConfirm({
      scene: this.gui,
      messageText,
      yesLabel,
      hasOneOption: true,
      hasCharacter: false,
      confirmButtonCustomWidth: 400,
    });
    let album: Promise<void> | undefined;
    popup.once(PopupEvents.CONFIRM, () => {
      album = this.openCollections();
    });
    await untilClosing(popup);
    await album;
  }

  async showPopUpFeedback() {
    if (!this.isFinalLevel) await askForFeedback(this.scene, this.globalLevel);
  }

  /** The pinata has stars enough: it may be broken here, or later in the valley. */
  async showPinataUnlock() {
    const { hub, gui } = this;
    const { pinataUnlockConfiguration, global_level } = this.globalPlayerData;
    if (global_level !== pinataUnlockConfiguration.requiredLevel) return;
    await this.waitForMilliseconds(300);
    this.inclusiveShowed = true;
    void gui.hideAllElements();
    const reward = { type: 'coins', value: hub.economy.getValue('pinata_coin_reward'), texture: 'coin' };
    const { pinataEvents } = new PinataPopup({ scene: gui, isInclusive: true, rewards: [reward] });
    const isBroken = await new Promise<boolean>(resolve => {
      pinataEvents
        .once(PinataPopup.REWARD_CLAIMED, () => resolve(true))
        .once(PinataPopup.DESTROY, () => resolve(false));
    });
    void gui.showAllElements();
    const { pinata, pinataLater } = hub.localization.levelScene.unlocked;
    if (isBroken) await this.showValleyHint('pinataUnlocked', pinata);
    else await this.tell(pinataLater);
    await this.waitForMilliseconds(300);
  }

  private tell(messageText: string) {
    return untilClosing(new PopUpMessage({ scene: this.gui, messageText, hasCharacter: false }));
  }

  /** A new small game may be played at once; the next level waits until it is over. */
  async showMinigameUnlock() {
    const { hub, scene, gui } = this;
    if (this.isFinalLevel) return;
    if (this.globalLevel > hub.constant.minigame.unlockLevels[0]!)
      this.globalPlayerData.unlocked_elements.minigames = true;
    const offer = new MinigameComponent({ scene, isInclusive: true, shouldCreateButton: false });
    if (!offer.canShowInclusivePopup) return;
    await this.waitForFlyingResources();
    await offer.checkToShowInclusivePopup();
    for (const { name, value: gain } of hub.resourcesToCollect) {
      const amount = hub.resourceManager.getResource(name)?.value ?? 0;
      if (name === 'coins') void gui.coins?.setAndUpdateDummyValue(amount, gain, 1500);
    }
    hub.resourcesToCollect = [];
    await this.waitForMilliseconds(1000);
    this.inclusiveShowed = true;
    const { hooks, levelScene } = hub.localization;
    void this.showNotification(hooks.minigameAvailable);
    await this.showValleyHint('newMinigameUnlocked', levelScene.unlocked.minigames);
  }

  /** Offered once in a run of the game, where the story pauses anyway. */
  async showDailyChallengeUnlock() {
    const { hub, globalLevel } = this;
    const { constant, dailyChallengeManager: days } = hub;
    if (!(this.isFinalLevel || this.inclusiveShowed) || globalLevel < constant.dailyChallengeUnlockLevel) return;
    if (hub.inclusiveDailyChallengeShowed || hub.playedChallengeToday) return;
    days.setForDay(); // midnight may have passed since the game was started
    if (days.isLocked() || days.hasBegun || !(await this.loadNextChallenge())) return;
    this.inclusiveShowed = hub.inclusiveDailyChallengeShowed = true;
    this.globalPlayerData.unlocked_elements.challenge = true;
    hub.playerData.save();
    if (await this.offerDailyChallenge()) {
      await hub.transition.in(() => this.leaveFor(SceneKey.DAILY_CHALLENGE));
      return;
    }
    const { hooks, levelScene } = hub.localization;
    void this.showNotification(hooks.challengeAvailable);
    await this.showValleyHint('newChallengeUnlocked', levelScene.unlocked.challenge);
  }

  private async offerDailyChallenge(): Promise<boolean> {
    const popup = new PopUpConfirm({
      scene: this.gui,
      messageText: this.hub.localization.levelScene.unlocked.offerChallenge,
      panelDecor: PopUpConfirm.PanelDecor.GNOME,
      characterKey: PopUpConfirm.Character.VIOLET,
    });
    let isAccepted = false;
    popup.once(PopupEvents.CONFIRM, () => {
      isAccepted = true;
    });
    await untilClosing(popup);
    return isAccepted;
  }

  /** Where the player finds it later; told on the first two occasions. */
  private async showValleyHint(
    what: 'newMinigameUnlocked' | 'pinataUnlocked' | 'newChallengeUnlocked',
    messageText: string,
  ) {
    const flags = this.globalPlayerData.walkthroughPopups.hiddenScene;
    const [once, twice] = [`${what}ShownOnce`, `${what}ShownTwice`] as const;
    if (flags[once] && flags[twice]) return;
    flags[twice] = flags[once];
    flags[once] = true;
    await this.tell(messageText);
  }

  /** A short note in the corner; ends when it begins to fade. */
  async showNotification(text: string, x = 1420, y = 980, delay = 0) {
    await this.waitForMilliseconds(delay);
    const { scene } = this;
    const note = scene.add.container(x / this.hub.aspectRatioModifier, y, [
      scene.add.image(0, 0, 'hook_dialog_box_small').setScale(1.45),
      scene.add.text(0, 0, text, TextStyles.POPUP.HOOK_NARROW).setOrigin(0.5),
    ]);
    this.add(note);
    void this.animateAlpha(note, true, FADE);
    await this.waitForMilliseconds(NOTE_TIME);
    void this.animateAlpha(note, false, FADE).then(() => note.destroy());
  }
}
