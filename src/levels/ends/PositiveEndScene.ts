import Phaser from 'phaser';
import { LevelAssetLoader } from '../../content/LevelAssetLoader';
import { MusicPlaylist } from '../../content/MusicPlaylist';
import { lacksSuns, whereToContinue } from '../../content/nextLevel';
import { SoundEffects } from '../../core/sound/SoundEffects';
import { lookForWay, spendSuns, tellWhyNot } from '../../hud/setOut';
import { askForFeedback } from '../../services/prompts/askForFeedback';
import { GlobalEvents } from '../../ui/GlobalEvents';
import { PopUpMessage } from '../../ui/popups/PopUpMessage';
import type { HiddenObjectScene } from '../HiddenObjectScene';
import type { EndOfSceneConfig } from '../LevelConfigGetter';
import { ChapterProgress } from './ChapterProgress';
import { ContinueButtons } from './ContinueButtons';
import { EndScene } from './EndScene';
import { playFinalLevelFlower } from './FinalFlower';
import { LevelCard } from './LevelCard';
import { LevelRewards } from './LevelRewards';
import { Novelties } from './Novelties';

const { DenyReason } = GlobalEvents;

/** A level is won: what it earned pours in, and the next place waits. After a chapter's last level its chest opens. */
export class PositiveEndScene extends EndScene {
  declare scene: HiddenObjectScene;
  positiveEndOfSceneResolved = false;
  private readonly levelAssetLoader = new LevelAssetLoader(this.scene);
  private readonly progress = new ChapterProgress(this, this.hub.chapterManager.currentChapterLevels ?? 1);
  private readonly rewards = new LevelRewards(this);
  private readonly card = new LevelCard(this, this.progress.levels);
  private readonly novelties = new Novelties(this, this.card, this.levelAssetLoader);
  private readonly buttons = new ContinueButtons(this, () => this.continueToNextLevel());

  constructor(config: EndOfSceneConfig) {
    super(config);
    this.once(Phaser.GameObjects.Events.DESTROY, () => this.levelAssetLoader.destroy());
    void this.playSequence([...config.comboRewards]);
  }

  private async playSequence(comboRewards: readonly number[]) {
    const { hub, scene, progress, rewards, card, novelties, buttons, corners } = this;
    hub.timelineLogger.log('PositiveEnd');
    this.hear(GlobalEvents.PLAY_GAME_AVAILABILITY_REQUESTED, () => this.answerPlayAvailability());
    await hub.holdWhile('input', this, () =>
      this.playSteps(
        // The win counts before anything is shown: the page may be closed at any moment.
        () => card.chooseCollectionLevel(),
        () => progress.createChest(),
        () => rewards.saveLevelReward(progress.levels, comboRewards),
        this.callLevelCompleted,

        this.letWinSettle,
        this.createAndAnimateBackground,
        () => hub.popUpManager.destroyAll(true),
        this.setScenesToSleep,
      ),
    );
    await this.playSteps(
      () => this.isFinalLevel || askForFeedback(scene, this.globalLevel),
      () => progress.createThumbnails(),
      this.unloadLevel,
      () => void (hub.chapterManager.lastChapterAndLevelCompleted || this.levelAssetLoader.load()),

      () => SoundEffects.reward(scene),
      this.createGui,
      () => rewards.showLevelRewardPopup(),
      () => card.showCollectionCard(),
      () => novelties.showPinataUnlock(),

      this.createGlowParticles,
      () => progress.show(),
      () => rewards.comboBonus(),
      () => progress.row?.lastReached?.animateUpperIcon(),
      () => novelties.showMinigameUnlock(),
      () => novelties.showDailyChallengeUnlock(),
      this.playSongAgain,
      this.checkToGiveBonusSunsPopup,

      ...(this.isFinalLevel
        ? [
            () => progress.makeRoom(),
            this.waitForFlyingResources,
            () => rewards.hideComboBonus(),
            () => progress.openChest(),
            () => buttons.createFinalButtons(),
          ]
        : [
            () => SoundEffects.swoosh(scene),
            () => corners.createAll(),
            () => lacksSuns(hub) && this.tellOfMissingSuns(),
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
    const { hub, rewards, card } = this;
    // At the end of the story no level is counted, but the rewards are.
    hub.playerData.saveTogether(() => {
      rewards.emptyGlass();
      hub.chapterManager.increaseLevel(true);
      card.takeCollectionCard(); // the level reached may have brought new ones
      hub.playedLevel = true;
    });
    hub.saveToServer();
  }

  private answerPlayAvailability() {
    const reason = this.positiveEndOfSceneResolved ? lacksSuns(this.hub) : DenyReason.END_OF_SCENE_UNRESOLVED;
    if (reason) this.emitter.emit(GlobalEvents.PLAY_GAME_DENIED, reason);
  }

  /** Where the story ends, the player stays at its last level. */
  private unloadLevel() {
    const { exits, progress } = this;
    if (this.hub.chapterManager.lastChapterAndLevelCompleted) return;
    exits.unloadLevel();
    if (this.isFinalLevel) exits.imagesToUnload.push(...progress.pictures);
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
      await this.hub.holdWhile('input', this, () => this.goOn());
    } catch (error) {
      reportError(error);
      tellWhyNot(this.gui);
    }
  }

  private async goOn() {
    const { hub, gui, exits, buttons, progress } = this;
    const goal = whereToContinue(hub);
    if (goal !== 'level' && goal !== 'download') {
      const messageText = hub.localization.system.newLevelsComingSoon;
      new PopUpMessage({ scene: gui, messageText });
      return;
    }
    await this.waitForFlyingResources();
    await this.waitForMilliseconds(500);
    this.removeLevelScenes();
    if (lacksSuns(hub)) {
      void this.tellOfMissingSuns();
      return;
    }
    const way = await lookForWay(gui, this.levelAssetLoader, goal);
    if (!way) return void tellWhyNot(gui);
    void hub.music.stop();
    const upcoming = progress.row?.upcoming;
    void upcoming?.colorize();
    await spendSuns(gui, upcoming?.topPlaceholder ?? buttons.continueButton);
    await this.waitForMilliseconds(500);
    if (this.isFinalLevel) await this.playSteps(this.waterValleyFlower);
    exits.changeToScene(...way);
  }

  private async waterValleyFlower() {
    this.buttons.remove();
    await this.progress.hideHeadline();
    await playFinalLevelFlower(this);
  }

  private tellOfMissingSuns() {
    return this.exits.openGardenPopUp(this.hub.localization.system.notEnoughSuns);
  }
}
