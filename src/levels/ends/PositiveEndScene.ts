import { MusicPlaylist } from '../../content/MusicPlaylist';
import type { PendingReward } from '../../core/save/defaultSave';
import { SoundEffects } from '../../core/sound/SoundEffects';
import type { Button } from '../../ui/buttons/Button';
import { GlobalEvents } from '../../ui/GlobalEvents';
import { SpritesheetKey } from '../../ui/SpritesheetKey';
import { TextStyles } from '../../ui/texts/TextStyles';
import type { EndOfSceneConfig } from '../LevelConfigGetter';
import { addAmount } from './addAmount';
import { ChapterLevels, thumbnailKey } from './ChapterLevels';
import { RewardChest } from './RewardChest';
import { WaysOn } from './WaysOn';

const { END_OF_SCENE } = SpritesheetKey;
const { DenyReason } = GlobalEvents;

/** A level is won: what it earned pours in, and the next place waits. After a chapter's last level its chest opens. */
export class PositiveEndScene extends WaysOn {
  protected readonly comboRewards: readonly number[];
  protected readonly chapterLevels: number;
  positiveEndOfSceneResolved = false;
  private treasureChestReward?: PendingReward;
  private chest!: RewardChest;

  constructor(config: EndOfSceneConfig) {
    super(config);
    this.comboRewards = [...config.comboRewards];
    this.chapterLevels = this.hub.chapterManager.currentChapterLevels ?? 1;
    void this.playSequence();
  }

  private async playSequence() {
    const { hub, scene } = this;
    hub.timelineLogger.log('PositiveEnd');
    this.emitter.on(GlobalEvents.PLAY_GAME_AVAILABILITY_REQUESTED, this.answerPlayAvailability, this);
    await this.playSteps(
      this.chooseCollectionLevel,
      this.createChapterChest,
      this.saveLevelReward,
      this.callLevelCompleted,
      this.letWinSettle,

      this.createAndAnimateBackground,
      () => hub.popUpManager.destroyAll(true),
      this.setScenesToSleep,
      () => this.heldInput.giveBack(),
      this.showPopUpFeedback,
      this.createThumbnails,
      this.unloadLevel,
      () => void this.loadNextLevel(),
      () => SoundEffects.reward(scene),
      this.createGui,
      this.restHeader,
      this.showLevelRewardPopup,
      this.showCollectionCard,
      this.showPinataUnlock,

      this.createGlowParticles,
      this.showLevelClearHeadline,
      this.showThumbnails,
      this.showChest,
      this.comboBonus,
      () => this.thumbs?.won?.animateUpperIcon(),
      this.showMinigameUnlock,
      this.showDailyChallengeUnlock,
      this.playSongAgain,
      this.checkToGiveBonusSunsPopup,

      ...(this.isFinalLevel
        ? [this.openChapterChest, this.createFinalButtons]
        : [this.createNavigationButtons, this.createAdForCoinsButton, () => this.createContinueButton()]),
      () => hub.calculateEconomy(),
      this.setupEvents,
      this.wakeHeader,
    );
    this.positiveEndOfSceneResolved = true;
  }

  // ---- the win ----

  /** It stands for the chapter's treasure, and is opened after the last level. */
  private createChapterChest() {
    const value = this.hub.economy.getValue('chapter_completed_coin_reward');
    const reward = { type: 'coins', value, texture: 'coin' };
    if (this.isFinalLevel) this.treasureChestReward = this.promise([reward]);
    const place = { x: this.centerX, y: 510, scale: 0.55 };
    this.chest = new RewardChest({ scene: this.scene, ...place, reward, entry: this.treasureChestReward });
    this.add(this.chest);
  }

  /** Before anything is shown: the page may be closed at any moment. */
  callLevelCompleted() {
    const { hub } = this;
    hub.chapterManager.increaseLevel(true);
    this.takeCollectionCard(); // the level reached may have brought new ones
    hub.playedLevel = true;
    hub.playerData.save(); // at the end of the story no level is counted, but the rewards are
    hub.saveToServer();
  }

  private answerPlayAvailability() {
    const reason = !this.positiveEndOfSceneResolved
      ? DenyReason.END_OF_SCENE_UNRESOLVED
      : !this.hasEnoughSuns && DenyReason.NOT_ENOUGH_SUNS;
    if (reason) this.emitter.emit(GlobalEvents.PLAY_GAME_DENIED, reason);
  }

  /** Where the story ends, the player stays at its last level. */
  override unloadLevel() {
    const { chapterManager } = this.hub;
    if (chapterManager.lastChapterAndLevelCompleted) return;
    super.unloadLevel();
    if (!this.isFinalLevel) return;
    for (let i = 1; i <= this.chapterLevels; i++) this.imagesToUnload.push(thumbnailKey(this.chapter, i));
  }

  // ---- the chapter's levels ----

  private createThumbnails() {
    const { scene, centerX, chapter, level, chapterLevels } = this;
    this.thumbs = new ChapterLevels(scene, centerX, 750, chapter, level, chapterLevels);
    this.add(this.thumbs.setAlpha(0));
  }

  private async showThumbnails() {
    const { thumbs } = this;
    if (!thumbs) return;
    this.bringToTop(thumbs.setAlpha(1));
    await Promise.all(thumbs.list.map(element => this.animateIncoming({ element })));
  }

  private showChest() {
    this.bringToTop(this.chest).chest.initialize();
    void this.animateIncoming({ element: this.chest });
    SoundEffects.swoosh(this.scene);
  }

  private showLevelClearHeadline() {
    this.showHeadline('level_clear', 290, 0.75, 100, 42);
  }

  private showHeadline(frame: string, y: number, scale: number, textY: number, fontSize: number) {
    const { scene, chapter } = this;
    const words = `${scene.game.localization.system.chapter} ${chapter}`;
    this.headline = scene.add.container(this.centerX, y, [
      scene.add.image(0, 0, END_OF_SCENE, frame).setScale(scale),
      scene.add.text(0, textY, words, TextStyles.SCENES.HIDDEN).setOrigin(0.5).setFontSize(fontSize),
    ]);
    this.add(this.headline);
    SoundEffects.swoosh(scene);
    void this.animateIncoming({ element: this.headline });
  }

  private playSongAgain() {
    const { song } = this.scene;
    if (song) void MusicPlaylist.playSong(this.scene, song.key, { ...song.extra, volume: 0.2 });
  }

  // ---- the chapter's treasure ----

  private async openChapterChest() {
    const { scene, gui, chest } = this;
    SoundEffects.swoosh(scene);
    await this.animateOutgoing(this.headline);
    SoundEffects.swoosh(scene);
    await Promise.all((this.thumbs?.list ?? []).map(element => this.animateOutgoing(element)));
    await this.waitForFlyingResources();
    await this.animateAlpha(this.comboBonusGroup, false, 300);
    await gui.hideAllElements(true, [], false, true);
    await chest.openChest();
    this.addFireworks(1000);
    await chest.showReward(gui);
    void gui.showAllElements();
    await this.createClaimButton();
    void scene.game.music.stop();
    SoundEffects.chapterEnd(scene);
    this.showHeadline('chapter_clear', 540, 1.25, 180, 52);
  }

  /** Ends when the treasure is collected. */
  private async createClaimButton() {
    const { chest, gui } = this;
    const label = this.hub.localization.system.claim;
    const button = await new Promise<Button>(resolve => {
      const buttonCallback = () => resolve(claim.disable());
      const claim = this.makeButton({ x: this.centerX, buttonWidth: 350, label, buttonCallback });
      addAmount(claim, 'coin', chest.reward.value).initializeGlow();
      void this.animateIncoming({ element: claim });
    });
    await chest.collectReward(gui);
    for (const element of [button, chest]) void this.animateOutgoing(element).then(() => element.destroy());
  }

  override destroy(fromScene?: boolean) {
    this.emitter.off(GlobalEvents.PLAY_GAME_AVAILABILITY_REQUESTED, this.answerPlayAvailability, this);
    super.destroy(fromScene);
  }
}
