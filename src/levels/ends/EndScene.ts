import { CollectionsButton } from '../../collections/CollectionsButton';
import { CollectionsLayout } from '../../collections/screens/CollectionsLayout';
import { SceneKey } from '../../core/SceneKey';
import type { PendingReward, Reward } from '../../core/save/defaultSave';
import { SoundEffects } from '../../core/sound/SoundEffects';
import { fillUpSuns, priceOfLevel } from '../../core/worldRules';
import type { GuiScene } from '../../hud/GuiScene';
import { SeeGardenButton } from '../../hud/SeeGardenButton';
import { ObjectivesOpener } from '../../objectives/screen/ObjectivesOpener';
import { Button, type ButtonConfig } from '../../ui/buttons/Button';
import { animateResourceToPosition } from '../../ui/flights/animateResourceToPosition';
import { GlobalEvents } from '../../ui/GlobalEvents';
import type { Placed } from '../../ui/layout/ScreenQuadrant';
import { ClaimRewardPopup } from '../../ui/popups/ClaimRewardPopup';
import { PopUpConfirm } from '../../ui/popups/PopUpConfirm';
import { PopUpMessage } from '../../ui/popups/PopUpMessage';
import { PopupEvents } from '../../ui/popups/PopupEvents';
import { untilClosing } from '../../ui/popups/popupEnds';
import { SpritesheetKey } from '../../ui/SpritesheetKey';
import { Glyph } from '../../ui/texts/Glyph';
import { showFloatingValue } from '../../ui/texts/showFloatingValue';
import { TextStyles } from '../../ui/texts/TextStyles';
import { addAmount } from './addAmount';
import { EndExits } from './EndExits';
import { LevelThumbnail, type LevelThumbnailConfig } from './LevelThumbnail';

const { MAIN_MENU_GUI, GARDEN, END_OF_SCENE } = SpritesheetKey;
const CHOICE = { y: 850, scale: 1.1, buttonWidth: 400 };

/** The place next to a corner button: on every screen they stand equally close. */
export const beside = (x: number, { scalingContainer: space }: GuiScene) =>
  x + (x < 960 ? 145 : -145) * (space.scaleFactorWidth / space.scaleFactorHeight);

/** What all ends of a level offer: the buttons, and paying for the next run. */
export abstract class EndScene extends EndExits {
  levelList?: Button;
  collectionsButton?: Button;
  objectivesButton?: Button;

  /** While nothing can be played, whoever asks is refused. */
  denyPlayGameAvailability() {
    this.emitter.on(GlobalEvents.PLAY_GAME_AVAILABILITY_REQUESTED, this.onPlayGameAvailabilityRequested, this);
  }

  protected onPlayGameAvailabilityRequested() {
    this.emitter.emit(GlobalEvents.PLAY_GAME_DENIED);
  }

  /** A level as a small picture. */
  createFramedPictureAtPosition(look: Omit<LevelThumbnailConfig, 'scene' | 'mask_texture'>) {
    return new LevelThumbnail({ scene: this.scene, mask_texture: [END_OF_SCENE, 'lvl_frame_mask'], ...look });
  }

  /** Promises a reward without writing it: the write that counts the win keeps both. */
  protected promise(rewards: Reward[]): PendingReward {
    const entry = { rewards };
    this.globalPlayerData.rewardsToClaim.push(entry);
    return entry;
  }

  // ---- corner buttons, which come and go with the counters ----

  private addToGui(x: number, y: number, config: Omit<ButtonConfig, 'scene'>): Promise<Button> {
    return this.landOnGui(new Button({ scene: this.gui, x, y, ...config }));
  }

  private async landOnGui(button: Button): Promise<Button> {
    this.gui.elements.push(button);
    this.gui.scalingContainer.add(button);
    await this.animateIncoming({ element: button });
    return button;
  }

  protected get homeLook(): Pick<ButtonConfig, 'texture' | 'scale'> {
    return { scale: 1.2, texture: [GARDEN, this.hub.isNight ? 'btn_home_night' : 'btn_home_day'] };
  }

  async createCancelButton() {
    await this.addToGui(110, 969, { ...this.homeLook, buttonCallback: () => this.goHome() });
  }

  protected goHome() {
    if (!this.levelCompleted) this.scene.measure.discard('timesClosedAfterFailed');
    this.changeToMainMenuScene();
  }

  async createLevelListButton(x: number, y: number) {
    const buttonCallback = () => void this.gui.openLevelList();
    await this.addToGui(x, y, { texture: 'level-list-button', buttonCallback });
  }

  get levelListPopUp() {
    return this.gui.levelListPopUp;
  }

  createCollectionsButton() {
    if (this.globalLevel < this.hub.constant.collections_unlock_level) return;
    const { gui: scene } = this;
    const buttonCallback = () => void this.openCollections();
    const texture = [MAIN_MENU_GUI, 'btn_collections'] as const;
    void this.landOnGui(new CollectionsButton({ scene, x: 109, y: 92, texture, buttonCallback }));
  }

  /** Ends when the album is closed. */
  async openCollections() {
    await untilClosing(new CollectionsLayout(this.gui, this.background?.texture.key));
  }

  async createObjectivesButton() {
    const { gui } = this;
    const texture = [MAIN_MENU_GUI, 'btn_objectives'] as const;
    const landing = this.addToGui(beside(110, gui), 971, { texture, buttonCallback: () => this.openObjectives() });
    gui.objectivesButton = await landing;
    gui.showObjectivesExclamationMark();
  }

  openObjectives() {
    this.gui.objectivesButton?.removeExclamationMark();
    void new ObjectivesOpener().open(this.scene, true, this.gui);
  }

  async createSeeGardenButton(x: number, y: number) {
    const { gui: scene, emitter } = this;
    const texture = [MAIN_MENU_GUI, 'seeGarden_small'] as const;
    const buttonCallback = () => this.changeToScene(SceneKey.GARDEN_SCENE);
    await this.landOnGui(
      new SeeGardenButton({ scene, emitter, x, y, scale: 1.2, texture, isSmall: true, buttonCallback }),
    );
  }

  // ---- another try ----

  /** From the garden's level on another try has its price. */
  async createReplayButton(xOffset = 0) {
    const { game } = this.scene;
    const isFree = this.globalLevel < game.constant.garden.unlockLevel;
    const button = this.addChoice(xOffset, game.localization.system.replay, () => this.replay(button, isFree));
    if (!isFree) addAmount(button, 'sun', this.price);
    await this.animateIncoming({ element: button });
  }

  private async replay(button: Button, isFree: boolean) {
    if (this.isLeaving || !(await this.useSuns(button, isFree))) return;
    if (this.isLeaving) return; // the next try stays paid
    this.heldInput.hold();
    await this.hub.transition.in(() => {
      this.removeGui();
      this.scene.restartScene();
    });
  }

  async createWatchAdButton(xOffset = 0) {
    const { watchAd, add30Seconds } = this.hub.localization.system;
    const button = this.addChoice(xOffset, watchAd, () => this.onWatchAdButton());
    const caption = this.scene.add.text(button.x, button.y + 80, add30Seconds, TextStyles.SCENES.HIDDEN_SMALL);
    this.add(caption.setOrigin(0.5));
    void this.animateIncoming({ element: caption });
    await this.animateIncoming({ element: button });
  }

  private addChoice(xOffset: number, label: string, buttonCallback: () => unknown): Button {
    const button = new Button({ scene: this.scene, x: this.centerX + xOffset, ...CHOICE, label, buttonCallback });
    this.add(button);
    return button;
  }

  // ---- suns ----

  /** What a level costs. */
  protected get price(): number {
    return priceOfLevel(this.hub);
  }

  protected get hasEnoughSuns(): boolean {
    return (this.hub.resourceManager.getResource('suns')?.value ?? 0) >= this.price;
  }

  /** Pays for a run and lets the suns fly there. False when the player has too few. After it, input stays off. */
  async useSuns(flyTarget: Placed, isFree = false): Promise<boolean> {
    if (isFree) return true;
    if (!this.hasEnoughSuns) {
      this.openGardenPopUp();
      return false;
    }
    const { hub, gui, price, globalPlayerData: save } = this;
    this.heldInput.hold();
    save.usedSunsForLevel = save.global_level; // written with the payment
    hub.resourceManager.updateResource('suns', -price);
    SoundEffects.sunsSpent(gui);
    await this.waitForMilliseconds(300);
    void showFloatingValue(gui, -price, Glyph.SUN, flyTarget);
    await animateResourceToPosition({
      scene: gui,
      icon_texture: 'creature_suns',
      amount: -price,
      animationStartingObject: gui.suns?.icon,
      animationDestinationObject: flyTarget,
    });
    return true;
  }

  openGardenPopUp(messageText = this.hub.localization.levelScene.visitGardenForSuns) {
    const { goToGarden: yesLabel } = this.hub.localization.mainMenu.play;
    const look = { hasOneOption: true, yesLabel, confirmButtonCustomWidth: 320 };
    const popup = new PopUpConfirm({ scene: this.gui, messageText, ...look });
    popup.once(PopupEvents.CONFIRM, () => this.changeToScene(SceneKey.GARDEN_SCENE));
  }

  /** A gift, once, for who has run short. */
  async checkToGiveBonusSunsPopup() {
    const { hub, gui, globalPlayerData: save } = this;
    fillUpSuns(hub);
    const { giftedAfterSomeTime: value, minimumSunsTresholdForGift: threshold } = hub.constant.suns;
    if (!value || save.bonusSunsGifted || save.resources.suns >= threshold) return;
    save.bonusSunsGifted = true;
    this.heldInput.giveBack();
    new PopUpMessage({ scene: gui, messageText: hub.localization.levelScene.sunsGift });
    await untilClosing(new ClaimRewardPopup({ scene: gui, rewards: [{ type: 'suns', texture: 'sun', value }] }));
  }

  override destroy(fromScene?: boolean) {
    const { PLAY_GAME_AVAILABILITY_REQUESTED } = GlobalEvents;
    this.emitter.off(PLAY_GAME_AVAILABILITY_REQUESTED, this.onPlayGameAvailabilityRequested, this);
    super.destroy(fromScene);
  }
}
