import Phaser from 'phaser';
import { ChallengeLevelLoader } from '../../content/ChallengeLevelLoader';
import { canFetchDaily } from '../../content/dailyLevel';
import { SceneKey } from '../../core/SceneKey';
import type { PendingReward, Reward } from '../../core/save/defaultSave';
import { SoundEffects } from '../../core/sound/SoundEffects';
import { tellWhyNot } from '../../hud/setOut';
import type { Picture } from '../../ui/findPicture';
import { offerReward } from '../../ui/popups/offerReward';
import { PopUpBadNews } from '../../ui/popups/PopUpBadNews';
import { untilGone } from '../../ui/popups/popupEnds';
import { SpritesheetKey } from '../../ui/SpritesheetKey';
import { signboard } from '../../ui/texts/signboard';
import type { EndOfSceneConfig } from '../LevelConfigGetter';
import { addBigButton } from './bigButtons';
import { type EndHost, EndScene } from './EndScene';
import { LevelRow } from './LevelRow';
import { addFireworks, animateIncoming, animateOutgoing } from './motions';
import { RewardChest } from './RewardChest';

export interface DailyEndConfig extends EndOfSceneConfig<EndHost> {
  /** Leads home when the board was opened from there: nothing was played then. */
  goBack?: () => void;
}

/** The board of the day: how each of the five levels went, the way on, and the chest for whoever finishes them all. */
export class DailyEndScene extends EndScene {
  /** For finding everything in the level that was just played. */
  private readonly levelReward: Reward[];
  private pendingReward?: PendingReward;
  private readonly goBack?: () => void;
  private readonly loader: ChallengeLevelLoader;
  private row!: LevelRow;
  private chest!: RewardChest;
  private headline?: Phaser.GameObjects.Image;

  constructor(config: DailyEndConfig) {
    super(config);
    const { reward: value } = config;
    this.levelReward = value ? [{ type: 'coins', value, texture: 'coin' }] : [];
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
    const { hub, levelCompleted, corners, allFinished } = this;
    hub.timelineLogger.log('DailyEnd');
    this.denyPlayGameAvailability();
    await hub.holdWhile('input', this, () =>
      this.playSteps(
        this.keepRewards,
        this.letWinSettle,
        this.createAndAnimateBackground,
        () => hub.popUpManager.destroyAll(true),
        () => this.loader.loadThumbnails().catch(() => {}), // frames stay empty
        this.createThumbnails,
        this.removeLevelScenes,
      ),
    );
    await this.playSteps(
      () => levelCompleted && this.celebrate(),
      this.createGui,
      this.showResult,
      this.createGlowParticles,
      this.createHeadline,
      () => this.row.show(),
      () => this.chest.land(),
      () => this.fromMenu || this.row.lastReached?.animateUpperIcon(),
      ...(allFinished
        ? [this.openChest, () => hub.saveToServer(), this.changeToMainMenuScene]
        : [
            () => corners.createCancelButton(() => this.changeToMainMenuScene(), { texture: 'btn_home' }),
            this.createContinueButton,
            () => hub.calculateEconomy(),
            this.setupEvents,
            () => this.row.upcoming?.colorize(),
          ]),
    );
  }

  private celebrate() {
    SoundEffects.reward(this.scene);
    addFireworks(this);
  }

  /** Before anything is shown: the page may be closed at any moment. Whichever level came last finishes the day. */
  private keepRewards() {
    if (this.levelReward.length) this.pendingReward = this.promise(this.levelReward);
    this.chest = RewardChest.ofCoins(this, 'daily_challenge_coin_reward', this.allFinished && !this.fromMenu);
    this.hub.playerData.save();
  }

  // ---- the result ----

  private async showResult() {
    if (this.fromMenu) return;
    const { gui: scene, levelReward: rewards, pendingReward: inGlobal } = this;
    const { timesUp: messageText } = this.hub.localization.levelScene;
    const result = inGlobal
      ? offerReward({ scene, rewards, inGlobal, backgroundTexture: 'transparent_placeholder' })
      : new PopUpBadNews({ scene, messageText, shouldAddToManager: false });
    await untilGone(result);
  }

  private createHeadline() {
    if (this.fromMenu) return;
    const { scene, centerX, levelCompleted } = this;
    const picture: Picture = levelCompleted ? [SpritesheetKey.END_OF_SCENE, 'level_clear'] : 'time_ran_out';
    this.headline = scene.add.image(centerX, 240, ...signboard(scene, picture)).setScale(0.75);
    this.add(this.headline);
    SoundEffects.swoosh(this.scene);
    void animateIncoming({ element: this.headline });
  }

  /** Any of the day's levels can be played again. */
  private createThumbnails() {
    const { days, fromMenu } = this;
    const { slots } = days.modeCalculator;
    const pictures = slots.map((_, i) => `challenge_level${i + 1}_thumbnail`);
    this.row = new LevelRow(this, pictures, days.nextSlot - 1, slot => ({
      progress: slots[slot - 1]!.progress,
      isReplayable: true,
      callback: () => this.play(slot),
      ...(fromMenu && { previouslyPlayed: slot < days.nextSlot }), // nothing pops in
    }));
  }

  private async openChest() {
    await animateOutgoing(this.headline);
    await this.row.leave();
    await this.chest.treat(this);
  }

  // ---- the ways on ----

  private async createContinueButton() {
    if (!this.row.upcoming) {
      for (const level of this.row.list) level.callForReplay();
      return;
    }
    const buttonCallback = () => this.continueChallenge();
    const { continue: label } = this.hub.localization.system;
    await animateIncoming({ element: addBigButton(this, { buttonWidth: 470, label, buttonCallback }) });
  }

  private async continueChallenge() {
    const { days, hub } = this;
    await hub.holdWhile('input', this, () => this.waitForFlyingResources());
    if (!hub.api?.isReady()) this.globalPlayerData.forceSync = true;
    if (days.nextSlot > days.getLevel()) void days.incrementLevel();
    await this.play(days.getLevel());
  }

  /** Any of the day's levels; the place that the player has come to stays. */
  private play(slot: number) {
    const { hub, loader, days } = this;
    return hub.holdWhile('input', this, async () => {
      try {
        if (!days.isMissing(slot)) await loader.loadLevel(slot);
        else if (!canFetchDaily(hub, slot)) throw new Error('its files are not to be had');
      } catch (error) {
        console.error(this.TAG, error);
        tellWhyNot(this.gui);
        return;
      }
      void hub.transition.in(() => this.leaveForLevel(slot));
    });
  }

  private leaveForLevel(slot: number) {
    const { hub, days } = this;
    if (days.isMissing(slot) || this.exits.shouldDownload()) days.openDownloadScene(slot);
    else hub.changeScene(SceneKey.DAILY_CHALLENGE, { slot });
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
