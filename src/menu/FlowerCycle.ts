import Phaser from 'phaser';
import { SceneKey } from '../core/SceneKey';
import { SoundEffects } from '../core/sound/SoundEffects';
import { unlessGone } from '../engine/unlessGone';
import { FlowerManager } from '../flower/FlowerManager';
import { GrowingFlower } from '../flower/GrowingFlower';
import { Photograph } from '../flower/Photograph';
import { PolaroidCamera } from '../flower/PolaroidCamera';
import { NotificationKind } from '../services/NotificationKind';
import { findPicture } from '../ui/findPicture';
import { GlobalEvents } from '../ui/GlobalEvents';
import { PopUpConfirm } from '../ui/popups/PopUpConfirm';
import { PopUpMessage } from '../ui/popups/PopUpMessage';
import { PopupEvents } from '../ui/popups/PopupEvents';
import { isConfirmed } from '../ui/popups/popupEnds';
import type { MainMenuScene } from './MainMenuScene';
import { type BigButton, bigButtonFor } from './menuRules';
import { photographPlant } from './photographPlant';
import { showReplantExplanation } from './showReplantExplanation';
import { ThrownSeed } from './ThrownSeed';

const PLACE = { x: 0, y: 305 };
const SUNLIT = [0xffe169, 0xffc93a, 0xffffff];
const PHOTO_SCENE = 'shareScreenshotScene';
const SEED = { x: 1485, y: 730, target_x: 960, target_y: 820, animation_duration: 2000 };

/** The valley's flower from one seed to the next: it's watered, grows up, is picked and photographed. */
export class FlowerCycle {
  flower?: GrowingFlower;
  /** What the big button does next. */
  state: BigButton;
  readonly flowerManager: FlowerManager;
  private flowerGlowParticles?: Phaser.GameObjects.Particles.ParticleEmitter;
  /** From the press of PICK until the next flower stands. */
  private isReplanting = false;

  constructor(private readonly menu: MainMenuScene) {
    this.flowerManager = new FlowerManager(menu);
    void this.createValleyFlower();
    this.state = this.nextState;
    this.flagState();
    menu.emitter
      .on(GlobalEvents.WATER_FLOWER, this.onWater, this)
      .on(GlobalEvents.FLOWER_GROWS, () => SoundEffects.growFlower(menu))
      .on(GlobalEvents.REPLANT_FLOWER, () => void this.replant())
      .on(GlobalEvents.FLOWER_UNPLANTED, () => void this.plantNext().then(() => this.showDisplay()));
  }

  private get game() {
    return this.menu.game;
  }

  private get packs() {
    return this.game.flowerPackManager;
  }

  /** None stands while a seed for new flowers is still to come, and after the last flower of all. */
  private async createValleyFlower() {
    const { packs, menu, flowerManager } = this;
    const record = packs.currentFlowerData;
    if (packs.lastFlowerPackAndFlowerCompleted || !record) return;
    if (!flowerManager.isLoaded) {
      await unlessGone(menu, flowerManager.load()); // the screen that fetched it was left too soon
      if (this.flower) return;
    }
    this.plant(record);
    if (menu.gui) this.refreshPlayButton();
  }

  private plant(flowerData: NonNullable<FlowerManager['currentFlowerData']>) {
    const { menu } = this;
    this.removeFlower();
    this.flowerManager.forgetOtherFlowers();
    try {
      this.flower = new GrowingFlower({ scene: menu, emitter: menu.emitter, flowerData, ...PLACE });
    } catch (error) {
      console.error('The valley stays without a flower:', error);
      return;
    }
    this.flower.parentContainer = menu.spineScalingContainer.scalingSpineContainer;
    menu.spineScalingContainer.add(this.flower.spine_animation);
  }

  private removeFlower() {
    this.flower?.destroy();
    this.flower = undefined;
  }

  // ---- the big button ----

  /** Can the flower take a can of water? */
  get canWater() {
    return this.packs.canWaterFlower(this.flower);
  }

  get water() {
    return this.game.resourceManager.getResource('water')?.value ?? 0;
  }

  private get nextState() {
    return bigButtonFor({
      water: this.water,
      flower: this.packs.currentFlowerData,
      canWater: this.canWater,
      allGrown: Boolean(this.packs.lastFlowerPackAndFlowerCompleted),
    });
  }

  refreshPlayButton() {
    if (!this.isReplanting) this.show(this.nextState);
  }

  private show(state: BigButton) {
    const { playButton } = this.menu.gui;
    const isNew = state !== this.state;
    this.state = state;
    this.flagState();
    if (state === 'PICK') this.createFlowerGlow();
    if (!isNew || !playButton) return;
    void playButton.setText(playButton.states[state]);
    playButton.refreshNotifications();
  }

  private flagState() {
    this.game.flowerNeedsToBeWatered = this.state === 'GROW';
    this.game.flowerNeedsToBePicked = this.state === 'PICK';
  }

  createFlowerGlow() {
    const { menu, flower } = this;
    if (!flower || this.flowerGlowParticles || menu.sceneIsTransitioning) return;
    const unit = menu.game.responsiveValue;
    const { x, y } = flower.spine_animation.getWorldPoint();
    const around = new Phaser.Geom.Ellipse(0, -200 * unit, 250 * unit, 600 * unit);
    this.flowerGlowParticles = menu.add.glowParticles(x, y, around, 350, SUNLIT);
    this.flowerGlowParticles.once(Phaser.GameObjects.Events.DESTROY, this.addHalo());
  }

  /** By day motes alone are hardly seen. Gives the way to put it out. */
  private addHalo() {
    const { menu } = this;
    const halo = menu.add.image(PLACE.x, PLACE.y - 210, ...findPicture(menu, 'glow_light'));
    menu.spineScalingContainer.scalingSpineContainer.addAt(halo.setDisplaySize(640, 860).setTint(SUNLIT[0]!), 0);
    menu.tweens.add({
      targets: halo,
      alpha: { from: 0.5, to: 1 },
      duration: 1600,
      ease: 'Sine.easeInOut',
      yoyo: true,
      repeat: -1,
    });
    return () => halo.destroy();
  }

  /** Waters or picks; a level is the menu's own affair. */
  press() {
    if (this.state === 'GROW') this.menu.gui.water?.addWaterToFlower();
    else if (this.state === 'PICK' && this.menu.getPermissionToEnter()) void this.pick();
  }

  private async onWater() {
    const letPlay = this.game.hold('input', this.menu);
    this.menu.emitter.once(GlobalEvents.FLOWER_FINISHES_GROW, letPlay);
    await undefined; // it takes the water first
    if (this.nextState === 'PICK') this.show('PICK');
    else this.show('PLAY');
  }

  // ---- from the pick to the next flower ----

  private async pick() {
    const { menu, packs } = this;
    this.isReplanting = true;
    this.flowerGlowParticles?.destroy();
    this.flowerGlowParticles = undefined;
    void menu.gui.hideAllElements(true, [], true);
    if (packs.currentFlowerPackIsLast() && packs.currentFlowerIsLastOfPack())
      packs.setLastFlowerPackAndFlowerCompleted(true);
    this.show('PLAY');
    await showReplantExplanation(menu.gui);
    menu.emitter.emit(GlobalEvents.REPLANT_FLOWER);
    void this.game.notificationManager.setEnumNotification(NotificationKind.GARDEN);
  }

  private async replant() {
    const { menu, game } = this;
    this.isReplanting = true;
    game.tasks.trigger({ grow_flower: 1 });
    await game.transition.in();
    await this.photographFlower();
    const shown = game.playerData.getGlobal().walkthroughPopups.garden;
    shown.showFlowerpediaExclamationMark = shown.showFlowerStoreExclamationMark = true;
    menu.emitter.emit(GlobalEvents.FLOWER_PICTURE_WENT_TO_GARDEN);
    await game.transition.out();
    if (!this.packs.lastFlowerPackAndFlowerCompleted) menu.emitter.emit(GlobalEvents.FLOWER_UNPLANTED);
    else this.promiseMore();
  }

  /** Over the covered screen. Meanwhile the next flower is fetched. */
  private async photographFlower() {
    const { game } = this;
    if (this.flower) await photographPlant(this.flower.spine_animation, Photograph.KEY);
    game.transition.transitionManager.rotatingTween?.pause();
    const scene = game.scene.add(PHOTO_SCENE, new Phaser.Scene(PHOTO_SCENE), true)!;
    const camera = new PolaroidCamera(scene);
    const isSeen = new Promise<void>(resolve => camera.onContinue(resolve));
    await camera.takePhoto();
    const nextFlower = this.flowerManager.setNextFlower();
    camera.createButtons();
    game.transition.letAnswer();
    await isSeen;
    this.removeFlower();
    const closing = game.holdWhile('input', scene, () => Promise.all([camera.closePhotograph(), nextFlower]));
    await unlessGone(scene, closing);
    camera.destroy();
    game.scene.remove(PHOTO_SCENE);
  }

  /** The first of those that have just come to the game. Ends when it has sprouted. */
  async plantNewFlower() {
    await unlessGone(this.menu, this.flowerManager.setNextFlower()); // who has left finds it on the next visit
    await this.plantNext();
  }

  private async plantNext() {
    const { menu, game } = this;
    this.isReplanting = true;
    await game.holdWhile('input', menu, async () => {
      await this.throwSeed();
      await this.sprout();
    });
    await this.offerGarden();
    this.isReplanting = false;
    this.refreshPlayButton();
  }

  /** Ends when it has landed. */
  private throwSeed(): Promise<void> {
    const { menu } = this;
    menu.wheelComponent?.closeLayer();
    SoundEffects.seedThrown(menu);
    new ThrownSeed({ scene: menu, emitter: menu.emitter, ...SEED });
    return new Promise(resolve => {
      menu.emitter.once(GlobalEvents.SEED_PLANTED, () => resolve());
    });
  }

  private async sprout(): Promise<void> {
    const record = this.packs.currentFlowerData;
    if (!record) return;
    this.plant(record);
    await this.flower?.sprout();
  }

  /** What was picked waits in the garden. */
  private async showDisplay() {
    const { gui, game } = this.menu;
    await gui.showAllElements();
    const { showFlowerpediaExclamationMark: isNew } = game.playerData.getGlobal().walkthroughPopups.garden;
    if (isNew) gui.seeGarden?.createExclamationMark();
  }

  /** Only to those who have never been there. Ends when the player stays. */
  private async offerGarden(): Promise<void> {
    const { menu, game } = this;
    if (!game.playerData.getGlobal().firstGardenVisit) return;
    const { visitGarden: messageText } = game.localization.mainMenu.play;
    const offer = new PopUpConfirm({ scene: menu.gui, messageText, characterKey: PopUpConfirm.Character.FLORIAN });
    if (await isConfirmed(offer)) await unlessGone(menu, menu.goToScene(SceneKey.GARDEN_SCENE));
  }

  private promiseMore() {
    const { menu, game } = this;
    this.packs.setCurrentFlowerGrowth(0);
    this.isReplanting = false;
    const message = new PopUpMessage({ scene: menu.gui, messageText: game.localization.system.newFlowersComingSoon });
    message.once(PopupEvents.CANCEL, () => void this.showDisplay());
  }

  destroy() {
    this.flowerManager.destroy();
    this.menu.spineScalingContainer.destroy();
  }
}
