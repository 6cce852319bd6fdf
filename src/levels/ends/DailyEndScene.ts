import Phaser from 'phaser';
import { ChallengeLevelLoader } from '../../content/ChallengeLevelLoader';
import { canFetchDaily } from '../../content/dailyLevel';
import { SceneKey } from '../../core/SceneKey';
import type { PendingReward, Reward } from '../../core/save/defaultSave';
import { SoundEffects } from '../../core/sound/SoundEffects';
import { Button } from '../../ui/buttons/Button';
import type { Picture } from '../../ui/findPicture';
import { ClaimRewardPopup } from '../../ui/popups/ClaimRewardPopup';
import { PopUpMessage } from '../../ui/popups/PopUpMessage';
import { untilClosing } from '../../ui/popups/popupEnds';
import { SpritesheetKey } from '../../ui/SpritesheetKey';
import { signboard } from '../../ui/texts/signboard';
import type { EndOfSceneConfig } from '../LevelConfigGetter';
import { addAmount } from './addAmount';
import { addFireworks } from './addFireworks';
import { DayLevels } from './DayLevels';
import { EndScene } from './EndScene';
import { animateIncoming, animateOutgoing } from './motions';
import { RewardChest } from './RewardChest';

export interface DailyEndConfig extends EndOfSceneConfig {
  /** Leads home when the board was opened from there: nothing was played then. */
  goBack?: () => void;
}

const { END_OF_SCENE } = SpritesheetKey;
const BUTTONS_Y = 980;

const coins = (value: number): Reward => ({ type: 'coins', value, texture: 'coin' });

/** The board of the day: how each of the five levels went, the way on, and the chest for whoever finishes them all. */
export class DailyEndScene extends EndScene {
  /** For finding everything in the level that was just played. */
  private readonly levelReward: Reward[];
  private pendingReward?: PendingReward;
  private readonly goBack?: () => void;
  private readonly loader: ChallengeLevelLoader;
  private thumbs!: DayLevels;
  private readonly treasure = coins(this.hub.economy.getValue('daily_challenge_coin_reward'));
  private treasureChest!: RewardChest;
  private treasureChestReward?: PendingReward;
  private headline?: Phaser.GameObjects.Image;

  constructor(config: DailyEndConfig) {
    super(config);
    this.levelReward = config.reward ? [coins(config.reward)] : [];
    this.goBack = config.goBack;
    this.loader = new ChallengeLevelLoader(this.scene);
    this.once(Phaser.GameObjects.Events.DESTROY, () => this.loader.destroy());
    void this.playSequence();
  }

  private get days() {
    return this.hub.dailyChallengeManager;
  }

  private get allFinished(): boolean {
    return this.days.modeCalculator.isChallengeFinised();
  }

  private get fromMenu(): boolean {
    return this.goBack !== undefined;
  }

  private async playSequence() {
    const { hub, levelCompleted } = this;
    hub.timelineLogger.log('DailyEnd');
    this.denyPlayGameAvailability();
    await this.playSteps(
      this.keepRewards,
      this.letWinSettle,
      this.createChest,
      this.createAndAnimateBackground,
      () => hub.popUpManager.destroyAll(true),
      () => this.loader.loadThumbnails().catch(() => {}), // frames stay empty
      this.createThumbnails,
      this.removeLevelScenes,
      () => levelCompleted && this.celebrate(),
      () => this.heldInput.giveBack(),
      this.createGui,
      this.showResult,
      this.createGlowParticles,
      this.createHeadline,
      this.showThumbnails,
      this.showChest,
      () => this.fromMenu || this.thumbs.lastPlayed?.animateUpperIcon(),
      ...(this.allFinished
        ? [this.openChest, this.createClaimButton]
        : [
            () => this.corners.createCancelButton(() => this.changeToMainMenuScene(), { texture: 'btn_home' }),
            this.createContinueButton,
            () => hub.calculateEconomy(),
            this.setupEvents,
            () => this.thumbs.upcoming?.colorize(),
          ]),
    );
  }

  private celebrate() {
    SoundEffects.reward(this.scene);
    addFireworks(this);
  }

  /** Before anything is shown: the page may be closed at any moment. Whichever level came last finishes the day. */
  private keepRewards() {
    if (this.fromMenu) return;
    if (this.levelReward.length) this.pendingReward = this.promise(this.levelReward);
    if (this.allFinished) this.treasureChestReward = this.promise([this.treasure]);
    this.hub.playerData.save();
  }

  // ---- the result ----

  private async showResult() {
    if (this.fromMenu) return;
    const { gui: scene, levelReward: rewards, pendingReward: inGlobal } = this;
    const isQueued = { shouldAddToManager: false };
    if (!inGlobal) {
      const characterExpression = PopUpMessage.CharacterExpression.SAD;
      const { timesUp: messageText } = this.hub.localization.levelScene;
      await untilClosing(new PopUpMessage({ scene, messageText, characterExpression, ...isQueued }));
      return;
    }
    const look = { backgroundTexture: 'transparent_placeholder', ...isQueued };
    const popup = new ClaimRewardPopup({ scene, rewards, inGlobal, ...look });
    void popup.initialize();
    await untilClosing(popup);
  }

  private createHeadline() {
    if (this.fromMenu) return;
    const { scene, centerX, levelCompleted } = this;
    const picture: Picture = levelCompleted ? [END_OF_SCENE, 'level_clear'] : 'time_ran_out';
    this.headline = scene.add.image(centerX, 240, ...signboard(scene, picture)).setScale(0.75);
    this.add(this.headline);
    SoundEffects.swoosh(this.scene);
    void animateIncoming({ element: this.headline });
  }

  // ---- the day's levels ----

  private createThumbnails() {
    const { scene, centerX, days, fromMenu } = this;
    this.thumbs = new DayLevels(scene, centerX, 750, days, fromMenu, slot => this.play(slot));
    this.add(this.thumbs.setAlpha(0));
  }

  private async showThumbnails() {
    this.bringToTop(this.thumbs.setAlpha(1));
    await Promise.all(this.thumbs.list.map(element => animateIncoming({ element })));
  }

  // ---- the chest ----

  private createChest() {
    const { scene, centerX: x, treasure: reward, treasureChestReward: entry } = this;
    this.treasureChest = new RewardChest({ scene, x, y: 510, scale: 0.55, reward, entry });
    this.add(this.treasureChest);
  }

  private showChest() {
    this.bringToTop(this.treasureChest).treasureChest.initialize();
    void animateIncoming({ element: this.treasureChest });
    SoundEffects.swoosh(this.scene);
  }

  private async openChest() {
    const { gui, treasureChest } = this;
    await animateOutgoing(this.headline);
    await Promise.all(this.thumbs.list.map(element => animateOutgoing(element)));
    await this.waitForFlyingResources();
    await gui.hideAllElements(true, [], false, true);
    await treasureChest.openChest();
    await treasureChest.showReward(gui);
    void gui.showAllElements();
  }

  /** The only way on from here. */
  private async createClaimButton() {
    const { treasureChest, gui, hub } = this;
    const button = this.makeButton(hub.localization.system.claim, 350, () => void claim());
    addAmount(button, 'coin', treasureChest.reward.value);
    const claim = async () => {
      button.disable();
      await treasureChest.collectReward(gui);
      hub.saveToServer();
      this.changeToMainMenuScene();
    };
    await animateIncoming({ element: button });
  }

  private makeButton(label: string, buttonWidth: number, buttonCallback: () => unknown) {
    const look = { x: this.centerX, y: BUTTONS_Y, scale: 1.1, buttonWidth };
    const button = new Button({ scene: this.scene, ...look, label, buttonCallback });
    this.add(button);
    return button;
  }

  // ---- the ways on ----

  private async createContinueButton() {
    if (this.days.nextSlot > this.thumbs.list.length) return; // what is left is to be played again
    const button = this.makeButton(this.hub.localization.system.continue, 470, () => this.continueChallenge());
    await animateIncoming({ element: button });
  }

  private async continueChallenge() {
    const { days } = this;
    this.heldInput.hold();
    await this.waitForFlyingResources();
    if (!this.hub.api?.isReady()) this.globalPlayerData.forceSync = true;
    if (days.nextSlot > days.getLevel()) void days.incrementLevel();
    await this.play(days.getLevel());
  }

  /** Any of the day's levels; the place that the player has come to stays. */
  private async play(slot: number) {
    const { hub, loader, days } = this;
    this.heldInput.hold();
    try {
      if (!days.isMissing(slot)) await loader.loadLevel(slot);
      else if (!this.exits.shouldDownload() || !canFetchDaily(hub, slot))
        throw new Error('its files are not to be had');
    } catch (error) {
      console.error(this.TAG, error);
      this.exits.showLoadingFailed();
      return;
    }
    void hub.transition.in(() => this.leaveForLevel(slot));
  }

  private leaveForLevel(slot: number) {
    const { hub, days } = this;
    if (this.exits.shouldDownload()) days.openDownloadScene(slot);
    else hub.changeScene(SceneKey.DAILY_CHALLENGE, slot);
    for (const other of [1, 2, 3, 4, 5]) if (other !== slot) days.unloadLevel(other);
  }

  changeToMainMenuScene() {
    void this.hub.transition.in(() => {
      const { hub, days, goBack } = this;
      this.removeGui();
      if (goBack) {
        goBack();
        return;
      }
      hub.changeScene(SceneKey.MAIN_MENU);
      // The next levels take the place of these. After midnight home may have seen to that already.
      if (days.modeCalculator.isChallengeFinised()) void days.incrementLevel();
    });
  }
}
