import type { PendingReward, Reward } from '../../core/save/defaultSave';
import { SoundEffects } from '../../core/sound/SoundEffects';
import { MinigameComponent } from '../../minigames/MinigameComponent';
import { GlobalEvents } from '../../ui/GlobalEvents';
import { ClaimRewardPopup } from '../../ui/popups/ClaimRewardPopup';
import { PopUpMessage } from '../../ui/popups/PopUpMessage';
import { TextStyles } from '../../ui/texts/TextStyles';
import { EndScene } from './EndScene';
import { chooseCardLevel, levelReward } from './rewardRules';

const LONGEST_FLIGHT = 2000;
const NOTE_TIME = 2000;
const FADE = 1000;

/** What a won level earns, and what it opens. */
export abstract class LevelRewards extends EndScene {
  levelReward: Reward[] = [];
  /** Something new was offered on this screen. */
  inclusiveShowed = false;
  comboBonusGroup?: Phaser.GameObjects.Container;
  private pendingReward?: PendingReward;
  protected abstract readonly comboRewards: readonly number[];
  /** Levels of the won level's chapter. */
  protected abstract readonly chapterLevels: number;

  /** Promises a reward without writing it: the write that counts the win keeps both. */
  protected promise(rewards: Reward[]): PendingReward {
    const entry = { rewards };
    this.globalPlayerData.rewardsToClaim.push(entry);
    return entry;
  }

  /** Each chapter collects its water anew. */
  saveLevelReward() {
    if (this.level === 1) {
      this.hub.resourceManager.replaceResourceValue('water', 0);
      this.globalPlayerData.resources.water = 0;
    }
    this.levelReward = levelReward(this.level, this.chapterLevels);
    this.pendingReward = this.promise(this.levelReward);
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
    await this.closing(popup);
  }

  /** Quick finds are worth coins. */
  async comboBonus() {
    const { scene, hub, gui } = this;
    const points = this.comboRewards.reduce((sum, combo) => sum + combo, 0);
    const bonus = Math.floor(points * hub.constant.comboBarRewardMultiplier);
    if (bonus < 1) return;
    await this.waitForMilliseconds(500);
    const style = TextStyles.SCENES.HIDDEN;
    const coin = scene.add.image(5, 50, 'coin').setOrigin(0, 0.5).setScale(0.5);
    const group = scene.add.container(this.centerX - 600 / hub.aspectRatioModifier, 540, [
      scene.add.image(0, -100, 'comboIcon'),
      scene.add.text(0, 0, hub.localization.levelScene.comboBonus, style).setOrigin(0.5).setFontSize(38),
      scene.add.text(-5, 50, `+${bonus}`, style).setOrigin(1, 0.5).setFontSize(38),
      coin,
    ]);
    this.comboBonusGroup = group;
    this.add(group);
    gui.objectToAnimateResourceFrom = coin;
    hub.resourceManager.updateResource('coins', bonus);
    SoundEffects.swoosh(scene);
    await this.animateIncoming({ element: group });
  }

  /** Before the story goes on. */
  chooseCollectionLevel() {
    const { level, chapter = 0, chapterLevels: levels, globalLevel } = this;
    chooseCardLevel(this.globalPlayerData.collectionData, { level, chapter, levels, globalLevel }, this.hub.constant);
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
    void this.showNotification('New minigame available!');
    await this.showValleyHint('newMinigameUnlocked', 'You can find the minigames basket in the valley.');
  }

  /** Where the player finds it later; told on the first two occasions. */
  private async showValleyHint(what: 'newMinigameUnlocked', messageText: string) {
    const flags = this.globalPlayerData.walkthroughPopups.hiddenScene;
    const [once, twice] = [`${what}ShownOnce`, `${what}ShownTwice`] as const;
    if (flags[once] && flags[twice]) return;
    flags[twice] = flags[once];
    flags[once] = true;
    await this.closing(new PopUpMessage({ scene: this.gui, messageText, hasCharacter: false }));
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

  /** Ends when nothing is on its way to a counter any more. */
  waitForFlyingResources(): Promise<void> {
    if (!this.hub.resourcesCurrentlyFlying) return Promise.resolve();
    return new Promise(resolve => {
      this.emitter.once(GlobalEvents.RESOURCES_FINISHED_FLYING_TO_GUI, () => resolve());
      void this.waitForMilliseconds(LONGEST_FLIGHT).then(resolve);
    });
  }
}
