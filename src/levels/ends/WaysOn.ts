import type Phaser from 'phaser';
import { LevelAssetLoader } from '../../content/LevelAssetLoader';
import { SoundEffects } from '../../core/sound/SoundEffects';
import { translate } from '../../core/translate';
import { isLevelPaid } from '../../core/worldRules';
import { AdForCoinsButton } from '../../prizes/adForCoins/AdForCoinsButton';
import { AdForCoinsPopup } from '../../prizes/adForCoins/AdForCoinsPopup';
import { watchAdForCoins } from '../../prizes/adForCoins/watchAdForCoins';
import { Button, type ButtonConfig } from '../../ui/buttons/Button';
import { GlobalEvents } from '../../ui/GlobalEvents';
import type { Placed } from '../../ui/layout/ScreenQuadrant';
import { PopUpMessage } from '../../ui/popups/PopUpMessage';
import { PopupEvents } from '../../ui/popups/PopupEvents';
import { untilClosing } from '../../ui/popups/popupEnds';
import { addAmount } from './addAmount';
import type { ChapterLevels } from './ChapterLevels';
import { beside } from './EndScene';
import { FinalFlower } from './FinalFlower';
import { LevelRewards } from './LevelRewards';

const BUTTONS_Y = 980;
/** How far from the middle, and how wide, when coins are offered beside the next level. */
const BESIDE = {
  wide: { continue: { x: -264, buttonWidth: 470 }, ad: { x: 220, buttonWidth: 330 } },
  narrow: { continue: { x: -181, buttonWidth: 430 }, ad: { x: 235, buttonWidth: 290 } },
};
const POUR = 3000;

/** Where a won level leads: the next one loads behind the screen, is paid with suns, and opens. */
export abstract class WaysOn extends LevelRewards {
  protected thumbs?: ChapterLevels;
  protected headline?: Phaser.GameObjects.Container;
  private readonly levelAssetLoader = new LevelAssetLoader(this.scene);
  private loading?: Promise<void>;
  private continueButton?: Button;
  private valleyButton?: Button;
  private adForCoinsButton?: Button;

  protected makeButton(look: Omit<ButtonConfig, 'scene'>): Button {
    const button = new Button({ scene: this.scene, y: BUTTONS_Y, scale: 1.1, ...look });
    this.add(button);
    return button;
  }

  protected createNavigationButtons() {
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
  protected createAdForCoinsButton() {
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
    await untilClosing(popup);
    return wasWatched;
  }

  private get beside() {
    const { width, height } = this.scene.scale;
    return width / height < 1.6 ? BESIDE.narrow : BESIDE.wide;
  }

  protected async createContinueButton(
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

  protected async createFinalButtons() {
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

  protected async loadNextChallenge(): Promise<boolean> {
    const { levelAssetLoader } = this;
    await this.loading;
    await levelAssetLoader.loadForChallenge();
    await levelAssetLoader.start();
    return levelAssetLoader.loadedForChallenge;
  }

  /** What failed before is tried once more. */
  private async isLevelLoaded(): Promise<boolean> {
    await this.loading;
    if (!this.isOpen) return false;
    await this.loadNextLevel();
    return this.levelAssetLoader.loadedForChapter;
  }

  /** The next level's files were missing or broken, and the way on leads past the server. */
  private get canBeFetched(): boolean {
    const { chapterManager } = this.hub;
    return this.shouldDownload() && chapterManager.getChaptersQueue().includes(chapterManager.currentChapter);
  }

  private get isNextLevelPaid(): boolean {
    return isLevelPaid(this.hub);
  }

  private checkSunsForNextLevel(): boolean {
    if (this.isNextLevelPaid || this.hasEnoughSuns) return true;
    this.heldInput.giveBack();
    this.openGardenPopUp(this.hub.localization.system.notEnoughSuns);
    return false;
  }

  /** Each level is paid once, also when it could not be opened after that. */
  override useSuns(flyTarget: Placed, isFree = this.isNextLevelPaid): Promise<boolean> {
    return super.useSuns(flyTarget, isFree);
  }

  /** Whatever goes wrong, the player can press again. */
  async continueToNextLevel() {
    try {
      await this.goOn();
    } catch (error) {
      void Promise.reject(error); // the page reports it
      if (this.isOpen) this.showLoadingFailed();
    }
  }

  /** The buttons go while a message is open, so that the words below it can be read. */
  private async makeRoomFor(message: PopUpMessage) {
    const { continueButton, valleyButton, adForCoinsButton } = this;
    const buttons = [continueButton, valleyButton, adForCoinsButton].filter(button => button !== undefined);
    void this.animateAlpha(buttons, false, 200);
    await untilClosing(message);
    if (this.isOpen) await this.animateAlpha(buttons, true, 200);
  }

  protected override showLoadingFailed() {
    const message = super.showLoadingFailed();
    void this.makeRoomFor(message);
    return message;
  }

  private async goOn() {
    const { hub } = this;
    if (hub.chapterManager.lastChapterAndLevelCompleted || hub.flowerPackManager.lastFlowerPackAndFlowerCompleted) {
      const messageText = hub.localization.system.newLevelsComingSoon;
      await this.makeRoomFor(new PopUpMessage({ scene: this.gui, messageText }));
      return;
    }
    this.heldInput.hold();
    await this.waitForFlyingResources();
    await this.waitForMilliseconds(500);
    if (!hub.api?.isReady()) this.globalPlayerData.forceSync = true;
    this.removeLevelScenes();
    if (!this.checkSunsForNextLevel()) return;
    const isLoaded = await this.isLevelLoaded();
    if (this.isLeaving) return;
    if (!isLoaded && !this.canBeFetched) {
      this.showLoadingFailed();
      return;
    }
    void hub.music.stop();
    void this.thumbs?.upcoming?.colorize();
    await this.useSuns(this.thumbs?.upcoming?.topPlaceholder ?? this.continueButton!);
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
      void this.showNotification(hub.localization.levelScene.flowerGrown.replace('#', translate(scene, grown)));
      await this.waitForMilliseconds(POUR);
    }
    await flower.leave();
  }

  override destroy(fromScene?: boolean) {
    this.emitter.off(GlobalEvents.PLAY_GAME_REQUESTED, this.onPlayRequested, this);
    this.levelAssetLoader.destroy();
    super.destroy(fromScene);
  }
}
