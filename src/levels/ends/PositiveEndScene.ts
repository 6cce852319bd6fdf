import type Phaser from 'phaser';
import { LevelAssetLoader } from '../../content/LevelAssetLoader';
import { MusicPlaylist } from '../../content/MusicPlaylist';
import type { PendingReward } from '../../core/save/defaultSave';
import { SoundEffects } from '../../core/sound/SoundEffects';
import { AdForCoinsButton } from '../../prizes/adForCoins/AdForCoinsButton';
import { AdForCoinsPopup } from '../../prizes/adForCoins/AdForCoinsPopup';
import { watchAdForCoins } from '../../prizes/adForCoins/watchAdForCoins';
import { Button, type ButtonConfig } from '../../ui/buttons/Button';
import { GlobalEvents } from '../../ui/GlobalEvents';
import type { Placed } from '../../ui/layout/ScreenQuadrant';
import { PopUpMessage } from '../../ui/popups/PopUpMessage';
import { PopupEvents } from '../../ui/popups/PopupEvents';
import { SpritesheetKey } from '../../ui/SpritesheetKey';
import { TextStyles } from '../../ui/texts/TextStyles';
import type { EndOfSceneConfig } from '../LevelConfigGetter';
import { addAmount } from './addAmount';
import { beside } from './EndScene';
import { FinalFlower } from './FinalFlower';
import { LevelRewards } from './LevelRewards';
import { LevelThumbnail } from './LevelThumbnail';
import { RewardChest } from './RewardChest';

const { END_OF_SCENE } = SpritesheetKey;
const { DenyReason } = GlobalEvents;
const BUTTONS_Y = 980;
/** How far from the middle, and how wide, when coins are offered beside the next level. */
const BESIDE = {
  wide: { continue: { x: -264, buttonWidth: 470 }, ad: { x: 220, buttonWidth: 330 } },
  narrow: { continue: { x: -181, buttonWidth: 430 }, ad: { x: 235, buttonWidth: 290 } },
};
const POUR = 3000;

/** A level is won: what it earned pours in, and the next place waits. After a chapter's last level its chest opens. */
export class PositiveEndScene extends LevelRewards {
  protected readonly comboRewards: readonly number[];
  protected readonly chapterLevels: number;
  positiveEndOfSceneResolved = false;
  private readonly levelAssetLoader: LevelAssetLoader;
  private loading?: Promise<void>;
  private treasureChestReward?: PendingReward;
  private chest!: RewardChest;
  private thumbs!: Phaser.GameObjects.Container;
  private headline?: Phaser.GameObjects.Container;
  private continueButton?: Button;
  private valleyButton?: Button;
  private adForCoinsButton?: Button;

  constructor(config: EndOfSceneConfig) {
    super(config);
    this.comboRewards = [...config.comboRewards];
    this.chapterLevels = this.hub.chapterManager.currentChapterLevels ?? 1;
    this.levelAssetLoader = new LevelAssetLoader(this.scene);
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

      this.createAndAnimateBackground,
      () => hub.popUpManager.destroyAll(true),
      this.createThumbnails,
      this.setScenesToSleep,
      this.unloadLevel,
      () => void this.loadNextLevel(),
      () => SoundEffects.reward(scene),
      () => hub.enableInput(),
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
      () => this.wonThumbnail?.animateUpperIcon(),
      this.showMinigameUnlock,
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
    for (let i = 1; i <= this.chapterLevels; i++) this.imagesToUnload.push(this.thumbnailKey(i));
  }

  // ---- the chapter's levels ----

  private thumbnailKey(level: number) {
    return `chapter${this.chapter}_level${level}_thumbnail`;
  }

  private createThumbnails() {
    const { scene, level, chapterLevels: levels } = this;
    const { aspectRatioModifier } = scene.game;
    const spacing = (320 - 15 * levels) / aspectRatioModifier;
    const scaleToSet = ((0.85 / aspectRatioModifier) * (320 - 15 * levels)) / 320;
    this.thumbs = scene.add.container(this.centerX, 750).setAlpha(0);
    for (let i = 1; i <= levels; i++) {
      const thumbnail = new LevelThumbnail({
        scene,
        x: (i - (levels + 1) / 2) * spacing,
        y: 0,
        backgroundTexture: this.thumbnailKey(i),
        mask_texture: [END_OF_SCENE, 'lvl_frame_mask'],
        frame_texture: [END_OF_SCENE, i <= level ? 'lvl_frame_green' : 'lvl_frame_gray'],
        grayscale: i > level,
        previouslyPlayed: i < level,
        scaleFactor: 0.75,
        scaleToSet,
      });
      thumbnail.isNextLevel = i === level + 1;
      this.thumbs.add(thumbnail);
    }
    this.add(this.thumbs);
  }

  private get thumbnails() {
    return this.thumbs.list as LevelThumbnail[];
  }

  private get wonThumbnail() {
    return this.thumbnails[this.level - 1];
  }

  private get nextThumbnail() {
    return this.thumbnails.find(({ isNextLevel }) => isNextLevel);
  }

  private async showThumbnails() {
    this.bringToTop(this.thumbs.setAlpha(1));
    await Promise.all(this.thumbnails.map(element => this.animateIncoming({ element })));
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
    if (song) MusicPlaylist.playSong(this.scene, song.key, { ...song.extra, volume: 0.2 });
  }

  // ---- the chapter's treasure ----

  private async openChapterChest() {
    const { scene, gui, chest } = this;
    SoundEffects.swoosh(scene);
    await this.animateOutgoing(this.headline);
    SoundEffects.swoosh(scene);
    await Promise.all(this.thumbnails.map(element => this.animateOutgoing(element)));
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
    button.destroy();
    chest.destroy();
  }

  // ---- the ways on ----

  private makeButton(look: Omit<ButtonConfig, 'scene'>): Button {
    const button = new Button({ scene: this.scene, y: BUTTONS_Y, scale: 1.1, ...look });
    this.add(button);
    return button;
  }

  private createNavigationButtons() {
    SoundEffects.swoosh(this.scene);
    void this.createCancelButton();
    void this.createObjectivesButton();
    const hasFlowers = this.hub.flowerPackManager.getFlowers().length > 0;
    if (hasFlowers) void this.createSeeGardenButton(1830, 971);
    void this.createLevelListButton(hasFlowers ? beside(1830, this.gui) : 1830, 981);
    this.createCollectionsButton();
    this.checkSunsForNextLevel();
  }

  /** Beside the button that leads on. */
  private createAdForCoinsButton() {
    const { scene, hub } = this;
    if (!AdForCoinsButton.shouldShow(hub)) return;
    const coins = hub.economy.getValue('rewarded_ad_coin_reward');
    const { x, buttonWidth } = this.beside.ad;
    const button: Button = new AdForCoinsButton({
      scene,
      x: this.centerX + x,
      y: BUTTONS_Y,
      scale: 1.1,
      buttonWidth,
      color: Button.Color.BLUE,
      label: '🎬',
      buttonCallback: () => this.offerAdForCoins(button, coins),
    });
    this.add(addAmount(button, 'coin', `+${coins}`));
    void this.animateIncoming({ element: button });
    this.adForCoinsButton = button;
  }

  private async offerAdForCoins(button: Button, coins: number) {
    button.disable(); // one offer at a time
    const isKnown = this.globalPlayerData.adForCoins.timesWatched >= 2;
    const wasWatched = await (isKnown ? watchAdForCoins(this.gui, coins) : this.explainAdForCoins());
    if (!this.isOpen) return;
    button.enable();
    if (!wasWatched) return;
    button.destroy();
    if (this.continueButton) void this.tween(this.continueButton, { x: this.centerX, duration: 300 });
  }

  private async explainAdForCoins(): Promise<boolean> {
    const popup = new AdForCoinsPopup(this.gui);
    let wasWatched = false;
    popup.once(PopupEvents.CONFIRM, () => {
      wasWatched = true;
    });
    await this.closing(popup);
    return wasWatched;
  }

  private get beside() {
    const { width, height } = this.scene.scale;
    return width / height < 1.6 ? BESIDE.narrow : BESIDE.wide;
  }

  private async createContinueButton(
    place = this.adForCoinsButton ? this.beside.continue : { x: 0, buttonWidth: 470 },
  ) {
    const label = this.hub.localization.system.continue;
    this.continueButton = this.makeButton({
      ...place,
      x: this.centerX + place.x,
      label,
      buttonCallback: () => this.continueToNextLevel(),
    });
    addAmount(this.continueButton, 'sun', this.price);
    await this.animateIncoming({ element: this.continueButton });
  }

  private async createFinalButtons() {
    this.valleyButton = this.makeButton({
      x: this.centerX - 300,
      buttonWidth: 450,
      color: Button.Color.PURPLE,
      label: this.hub.localization.system.toValley,
      buttonCallback: () => this.changeToMainMenuScene(),
    });
    void this.animateIncoming({ element: this.valleyButton });
    await this.createContinueButton({ x: 300, buttonWidth: 450 });
  }

  override setupEvents() {
    super.setupEvents();
    this.emitter.on(GlobalEvents.PLAY_GAME_REQUESTED, this.onPlayRequested, this);
  }

  private onPlayRequested() {
    this.levelListPopUp?.onCancel();
    void this.continueToNextLevel();
  }

  // ---- the next level ----

  /** Loads it behind this screen. It ends when that is done, whatever came of it. */
  loadNextLevel(): Promise<void> {
    const { levelAssetLoader, hub } = this;
    if (levelAssetLoader.loadedForChapter || hub.chapterManager.lastChapterAndLevelCompleted) return Promise.resolve();
    const load = async () => {
      await levelAssetLoader.loadForChapter();
      await levelAssetLoader.start();
      this.loading = undefined;
    };
    this.loading ??= load();
    return this.loading;
  }

  /** What failed before is tried once more. */
  private async isLevelLoaded(): Promise<boolean> {
    await this.loading;
    await this.loadNextLevel();
    return this.levelAssetLoader.loadedForChapter;
  }

  private get isNextLevelPaid(): boolean {
    const { usedSunsForLevel, global_level } = this.globalPlayerData;
    return usedSunsForLevel === global_level;
  }

  private checkSunsForNextLevel(): boolean {
    if (this.isNextLevelPaid || this.hasEnoughSuns) return true;
    this.hub.enableInput();
    this.openGardenPopUp(this.hub.localization.system.notEnoughSuns);
    return false;
  }

  /** Each level is paid once, also when it could not be opened after that. */
  override async useSuns(flyTarget: Placed, isFree = this.isNextLevelPaid): Promise<boolean> {
    const save = this.globalPlayerData;
    if (!isFree && this.hasEnoughSuns) save.usedSunsForLevel = save.global_level; // written with the payment
    return super.useSuns(flyTarget, isFree);
  }

  async continueToNextLevel() {
    const { hub, gui } = this;
    if (hub.chapterManager.lastChapterAndLevelCompleted) {
      new PopUpMessage({ scene: gui, messageText: hub.localization.system.newLevelsComingSoon });
      return;
    }
    hub.disableInput();
    await this.waitForFlyingResources();
    await this.waitForMilliseconds(500);
    if (!hub.api?.isReady()) this.globalPlayerData.forceSync = true;
    this.removeLevelScenes();
    if (!this.checkSunsForNextLevel()) return;
    if (!(await this.isLevelLoaded())) {
      if (this.isOpen) this.showLoadingFailed();
      return;
    }
    void hub.music.stop();
    void this.nextThumbnail?.colorize();
    await this.useSuns(this.nextThumbnail?.topPlaceholder ?? this.continueButton!);
    await this.waitForMilliseconds(500);
    if (this.isFinalLevel) await this.playSteps(this.playFinalLevelFlower);
    if (this.isOpen) this.changeToLevelScene();
  }

  /** The chapter's water goes to the valley's flower. */
  private async playFinalLevelFlower() {
    const { scene, gui, hub } = this;
    void this.animateOutgoing(this.valleyButton);
    void this.animateOutgoing(this.continueButton);
    await this.animateOutgoing(this.headline);
    const record = hub.flowerPackManager.currentFlowerData;
    if (!record || !hub.flowerPackManager.canWaterFlower(record)) return;
    const flower = new FinalFlower(scene, gui, record);
    await flower.appear();
    void gui.hideAllElements(true, gui.water);
    const grown = flower.drink();
    await this.waitForMilliseconds(POUR);
    if (grown) {
      void this.createSeeGardenButton(1830, 971);
      void this.showNotification(`${grown} will be planted in the garden`);
      await this.waitForMilliseconds(POUR);
    }
    await flower.leave();
  }

  override destroy(fromScene?: boolean) {
    const { PLAY_GAME_AVAILABILITY_REQUESTED, PLAY_GAME_REQUESTED } = GlobalEvents;
    this.emitter.off(PLAY_GAME_AVAILABILITY_REQUESTED, this.answerPlayAvailability, this);
    this.emitter.off(PLAY_GAME_REQUESTED, this.onPlayRequested, this);
    this.levelAssetLoader.destroy();
    super.destroy(fromScene);
  }
}
