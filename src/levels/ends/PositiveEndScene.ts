import Phaser from 'phaser';
import { LevelAssetLoader } from '../../content/LevelAssetLoader';
import { MusicPlaylist } from '../../content/MusicPlaylist';
import { canFetchLevel, isStoryOver, lacksSuns } from '../../content/nextLevel';
import { SceneKey } from '../../core/SceneKey';
import { SoundEffects } from '../../core/sound/SoundEffects';
import { spendSuns } from '../../hud/spendSuns';
import { askForFeedback } from '../../services/prompts/askForFeedback';
import { GlobalEvents } from '../../ui/GlobalEvents';
import { PopUpMessage } from '../../ui/popups/PopUpMessage';
import type { EndOfSceneConfig } from '../LevelConfigGetter';
import { ButtonsOn } from './ButtonsOn';
import { thumbnailKey } from './ChapterLevels';
import { EndScene } from './EndScene';
import { playFinalLevelFlower } from './FinalFlower';
import { HiddenCard } from './HiddenCard';
import { LevelRewards } from './LevelRewards';
import { Novelties } from './Novelties';
import { checkToGiveBonusSunsPopup, openGardenPopUp } from './sunsAtEnd';
import { WonChapter } from './WonChapter';

const { DenyReason } = GlobalEvents;

/** A level is won: what it earned pours in, and the next place waits. After a chapter's last level its chest opens. */
export class PositiveEndScene extends EndScene {
  positiveEndOfSceneResolved = false;
  private readonly levelAssetLoader = new LevelAssetLoader(this.scene);
  private readonly chapterWon = new WonChapter(this, this.hub.chapterManager.currentChapterLevels ?? 1);
  private readonly rewards = new LevelRewards(this);
  private readonly card = new HiddenCard(this, this.chapterWon.levels);
  private readonly novelties = new Novelties(this, this.levelAssetLoader);
  private readonly buttons = new ButtonsOn(this, () => this.continueToNextLevel());

  constructor(config: EndOfSceneConfig) {
    super(config);
    this.once(Phaser.GameObjects.Events.DESTROY, () => this.levelAssetLoader.destroy());
    void this.playSequence([...config.comboRewards]);
  }

  private async playSequence(comboRewards: readonly number[]) {
    const { hub, scene, chapterWon, rewards, card, novelties, buttons, corners } = this;
    hub.timelineLogger.log('PositiveEnd');
    this.hear(GlobalEvents.PLAY_GAME_AVAILABILITY_REQUESTED, () => this.answerPlayAvailability());
    await this.playSteps(
      // The win counts before anything is shown: the page may be closed at any moment.
      () => card.chooseCollectionLevel(),
      () => chapterWon.createChapterChest(),
      () => rewards.saveLevelReward(chapterWon.levels, comboRewards),
      this.callLevelCompleted,

      this.letWinSettle,
      this.createAndAnimateBackground,
      () => hub.popUpManager.destroyAll(true),
      this.setScenesToSleep,
      () => this.heldInput.giveBack(),
      () => this.isFinalLevel || askForFeedback(scene, this.globalLevel),
      () => chapterWon.createThumbnails(),
      this.unloadLevel,
      () => void (hub.chapterManager.lastChapterAndLevelCompleted || this.levelAssetLoader.load()),

      () => SoundEffects.reward(scene),
      this.createGui,
      () => rewards.showLevelRewardPopup(),
      async () => {
        novelties.inclusiveShowed = await card.showCollectionCard();
      },
      () => novelties.showPinataUnlock(),

      this.createGlowParticles,
      () => chapterWon.showLevelClearHeadline(),
      () => chapterWon.showThumbnails(),
      () => chapterWon.showChest(),
      () => rewards.comboBonus(),
      () => chapterWon.thumbs?.won?.animateUpperIcon(),
      () => novelties.showMinigameUnlock(),
      () => novelties.showDailyChallengeUnlock(),
      this.playSongAgain,
      () => checkToGiveBonusSunsPopup(this),

      ...(this.isFinalLevel
        ? [
            () => chapterWon.makeRoom(),
            () => rewards.hideComboBonus(),
            () => chapterWon.openChapterChest(),
            () => buttons.createFinalButtons(),
          ]
        : [
            () => SoundEffects.swoosh(scene),
            () => corners.createAll(),
            this.checkSunsForNextLevel,
            () => buttons.createAdForCoinsButton(),
            () => buttons.createContinueButton(),
          ]),
      () => hub.calculateEconomy(),
      this.setupEvents,
    );
    this.positiveEndOfSceneResolved = true;
  }

  // ---- the win ----

  private callLevelCompleted() {
    const { hub } = this;
    hub.chapterManager.increaseLevel(true);
    this.card.takeCollectionCard(); // the level reached may have brought new ones
    hub.playedLevel = true;
    hub.playerData.save(); // at the end of the story no level is counted, but the rewards are
    hub.saveToServer();
  }

  private answerPlayAvailability() {
    const reason = this.positiveEndOfSceneResolved ? lacksSuns(this.hub) : DenyReason.END_OF_SCENE_UNRESOLVED;
    if (reason) this.emitter.emit(GlobalEvents.PLAY_GAME_DENIED, reason);
  }

  /** Where the story ends, the player stays at its last level. */
  private unloadLevel() {
    const { exits, chapter, chapterWon } = this;
    if (this.hub.chapterManager.lastChapterAndLevelCompleted) return;
    exits.unloadLevel();
    if (!this.isFinalLevel) return;
    for (let i = 1; i <= chapterWon.levels; i++) exits.imagesToUnload.push(thumbnailKey(chapter, i));
  }

  private playSongAgain() {
    const { song } = this.scene;
    if (song) void MusicPlaylist.playSong(this.scene, song.key, { ...song.extra, volume: 0.2 });
  }

  // ---- on to the next level ----

  protected override setupEvents() {
    super.setupEvents();
    this.hear(GlobalEvents.PLAY_GAME_REQUESTED, () => {
      this.gui.levelListPopUp?.onCancel();
      void this.continueToNextLevel();
    });
  }

  /** Whatever goes wrong, the player can press again. */
  async continueToNextLevel() {
    try {
      await this.goOn();
    } catch (error) {
      void Promise.reject(error); // the page reports it
      if (this.isOpen) this.apologise();
    }
  }

  private async goOn() {
    const { hub, gui, exits, buttons, chapterWon } = this;
    const { upcoming } = chapterWon.thumbs ?? {};
    if (isStoryOver(hub)) {
      const messageText = hub.localization.system.newLevelsComingSoon;
      return buttons.makeRoomFor(new PopUpMessage({ scene: gui, messageText }));
    }
    this.heldInput.hold();
    await this.waitForFlyingResources();
    await this.waitForMilliseconds(500);
    if (!hub.api?.isReady()) this.globalPlayerData.forceSync = true;
    this.removeLevelScenes();
    if (!this.checkSunsForNextLevel()) return;
    const isLoaded = await this.levelAssetLoader.isLevelThere();
    if (exits.isLeaving) return;
    if (!isLoaded && !(exits.shouldDownload() && canFetchLevel(hub))) return this.apologise();
    void hub.music.stop();
    void upcoming?.colorize();
    await spendSuns(gui, upcoming?.topPlaceholder ?? buttons.continueButton);
    await this.waitForMilliseconds(500);
    if (this.isFinalLevel)
      await this.playSteps(
        () => buttons.remove(),
        () => chapterWon.hideHeadline(),
        () => playFinalLevelFlower(this),
      );
    exits.changeToScene(SceneKey.LEVEL_SCENE);
  }

  private checkSunsForNextLevel(): boolean {
    if (!lacksSuns(this.hub)) return true;
    this.heldInput.giveBack();
    openGardenPopUp(this, this.hub.localization.system.notEnoughSuns);
    return false;
  }

  private apologise() {
    void this.buttons.makeRoomFor(this.exits.showLoadingFailed());
  }
}
