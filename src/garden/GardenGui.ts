import Phaser from 'phaser';
import { SceneKey } from '../core/SceneKey';
import { fadeAway } from '../engine/fadeAway';
import type { GuiConfig } from '../hud/GuiConfig';
import { GuiScene } from '../hud/GuiScene';
import { Button, type ButtonConfig } from '../ui/buttons/Button';
import { GlobalEvents } from '../ui/GlobalEvents';
import { PopUpMessage } from '../ui/popups/PopUpMessage';
import { SpritesheetKey } from '../ui/SpritesheetKey';
import { Tooltip } from '../ui/tooltips/Tooltip';
import { BadgeManager } from './BadgeManager';
import { CollectSunsButton } from './CollectSunsButton';
import { type GardenEmitter, GardenEvents } from './GardenEvents';
import { GardenManager } from './GardenManager';
import type { GardenScene } from './GardenScene';
import { FlowerShop } from './shop/FlowerShop';
import { WayToPlay } from './WayToPlay';

export interface GardenGuiConfig {
  /** The gardener who speaks here. */
  activeCharacter: string;
}

type Placing = Omit<ButtonConfig, 'scene' | 'texture' | 'buttonCallback'>;

const { Shop, Garden } = GardenEvents;
const { POINTER_DOWN, POINTER_UP } = Phaser.Input.Events;
const FADE = 200;

/** The garden's display: its suns, its shop, and the ways out. */
export class GardenGui extends GuiScene {
  declare readonly emitter: GardenEmitter;
  declare readonly parentScene: GardenScene;

  override activeCharacter: string;
  gardenManager!: GardenManager;
  badgeManager!: BadgeManager;
  flowerShop?: FlowerShop;
  btn_home!: Button;
  btn_collectSuns!: CollectSunsButton;
  btn_gardenShop!: Button;
  btn_play_level!: Button;
  btn_change_left?: Button;
  btn_change_right?: Button;
  btn_plantConfirm?: Button;
  btn_plantCancel?: Button;
  private readonly wayToPlay = new WayToPlay(this);

  constructor(config: GuiConfig & GardenGuiConfig) {
    super(config);
    this.activeCharacter = config.activeCharacter;
  }

  override create() {
    this.gardenManager = new GardenManager(this);
    this.game.gardenIterator = this.gardenManager.getSelectedGardenId();
    this.createHomeButton();
    this.createSunsButton();
    this.createBadgeManager();
    this.createShopButton();
    this.createPlayButton();
    this.checkToCreateGardenChangeButtons();
    super.create();
    if (this.stars) Object.assign(this.stars.setAlpha(0), { shouldBeExcludedFromFading: true }); // only the shop needs them
  }

  protected override setupEvents() {
    super.setupEvents();
    this.wayToPlay.listen();
    this.input.on(POINTER_UP, () => this.emitter.emit(Garden.TOOL_SEND_TO_INITIAL_POSITION));
  }

  // ---- buttons ----

  private createButton(frame: string, place: Placing, buttonCallback: () => void): Button {
    return new Button({ ...place, scene: this, texture: [SpritesheetKey.GARDEN, frame], buttonCallback });
  }

  private createHomeButton() {
    const look = this.game.isNight ? 'btn_home_night' : 'btn_home_day';
    const leave = () => this.wayToPlay.leaveFor(SceneKey.MAIN_MENU);
    this.btn_home = this.addWidget(this.createButton(look, { x: 109, y: 823, scale: 1.13 }, leave));
  }

  private createSunsButton() {
    const buttonCallback = () => this.parentScene.help.closeSunsTooltip();
    const place = { x: 960, y: 990, scale: 0.9, interactionSizeMultiplier: 1.2 };
    this.btn_collectSuns = this.addWidget(new CollectSunsButton({ ...place, scene: this, label: ' ', buttonCallback }));
  }

  createBadgeManager() {
    this.badgeManager = new BadgeManager(this);
    this.badgeManager.initCheck();
  }

  private createShopButton() {
    const button = this.createButton('btn_gardenShop', { x: 1821, y: 978, scale: 0.9 }, () => this.openShop());
    const { coins, suns } = this.game.playerData.getGlobal().resources;
    if (coins > 60 && suns < 44) button.initializeGlowAndPulse(2000);
    else if (coins > 60 && suns < 70) button.initializeGlow(2000);
    this.btn_gardenShop = this.addWidget(button);
  }

  private createPlayButton() {
    const play = () => this.emitter.emit(GlobalEvents.PLAY_GAME_REQUESTED, true);
    this.btn_play_level = this.addWidget(this.createButton('btn_play_round', { x: 109, y: 980, scale: 0.85 }, play));
  }

  /** With a second garden come the ways between them. */
  checkToCreateGardenChangeButtons() {
    if (this.btn_change_left || this.gardenManager.getGardenData().gardens.length < 2) return;
    const go = (step: number) => this.game.isFree && this.emitter.emit(Garden.CHANGE_GARDEN, step);
    const arrow = (x: number, step: number) =>
      this.addWidget(this.createButton('arrow_right', { x, y: 540, scale: 1.35 }, () => void go(step)));
    this.btn_change_left = arrow(79, -1);
    this.btn_change_left.button_body.setScale(-1, 1);
    this.btn_change_right = arrow(1841, 1);
  }

  // ---- planting ----

  /** While a flower looks for a place, the player says yes or no to it. */
  createPlantingButtons() {
    void this.hideAllElements();
    const end = (event: typeof Shop.FLOWER_PLANT_REQUESTED | typeof Shop.FLOWER_PLANT_CANCELED) => () => {
      this.emitter.emit(event);
      void this.showAllElements();
      for (const button of buttons) button.disable();
      fadeAway(this, buttons, FADE);
      this.btn_plantConfirm = this.btn_plantCancel = undefined;
    };
    const yes = { x: 1060, y: 940, scale: 1.2 };
    this.btn_plantConfirm = this.createButton('btn_plant', yes, end(Shop.FLOWER_PLANT_REQUESTED));
    const no = { x: 860, y: 940, scale: 1.25, texture: 'btn_cancel' };
    this.btn_plantCancel = new Button({ ...no, scene: this, buttonCallback: end(Shop.FLOWER_PLANT_CANCELED) });
    const buttons = [this.btn_plantConfirm, this.btn_plantCancel];
    for (const button of buttons) button.setAlpha(0);
    this.scalingContainer.add(buttons);
    this.tweens.add({ targets: buttons, alpha: 1, duration: FADE });
  }

  private openShop() {
    const { game, parentScene: garden, activeCharacter: characterKey, emitter } = this;
    if (!game.isFree || game.inPlantPositionPicking || game.flowerIsBeingPlanted) return;
    if (garden.gardenIsFull) {
      const { isFull: messageText } = game.localization.garden.gardens;
      new PopUpMessage({ scene: this, characterKey, messageText });
      return;
    }
    this.btn_gardenShop.stopGlow();
    garden.help.closeFirstFlowerTooltip();
    emitter.emit(Garden.FLOWER_DESELECTED);
    const close = { texture: 'btn_cancel', callback: () => void shop.close() };
    const shop = new FlowerShop({ gui: this, scene: this, emitter, close });
    this.flowerShop = shop.once(Phaser.GameObjects.Events.DESTROY, () => {
      this.flowerShop = undefined;
    });
    garden.paintBackground(shop.background!);
  }

  /** Nothing but the garden, until the next tap. */
  takeBreak() {
    void this.hideAllElements(true, this.btn_collectSuns, true);
    const { width, height } = this.scale;
    const tooltip = new Tooltip({
      scene: this,
      ...{ x: width / 2, y: height / 2, pointerType: null },
      messageText: this.game.localization.garden.help.resume,
      shouldCloseAllPreviousTooltips: true,
      shouldAddToTooltipManager: false,
    });
    void tooltip.initialize();
    this.time.delayedCall(3000, () => void tooltip.hideAndDestroy());
    this.input.once(POINTER_DOWN, () => {
      void tooltip.hideAndDestroy();
      void this.showAllElements();
    });
  }
}
