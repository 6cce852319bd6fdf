import Phaser from 'phaser';
import { GameConstants } from '../core/GameConstants';
import { SoundEffects } from '../core/sound/SoundEffects';
import { findPicture, type Picture } from '../ui/findPicture';
import { GlobalEvents } from '../ui/GlobalEvents';
import { narrowScreenScale } from '../ui/layout/narrowScreenScale';
import { GlowStyle } from '../ui/popups/GlowStyle';
import { SpritesheetKey } from '../ui/SpritesheetKey';
import { ResourceCounter, type ResourceCounterConfig, type ResourceSource } from './ResourceCounter';
import { WaterFillBar } from './WaterFillBar';

export interface WaterCounterConfig extends ResourceCounterConfig {
  icon: Picture;
  hasTap?: boolean;
}

const { canOfWater: CAN } = GameConstants.valleyFlower;
/** Where the tap's picture has its spout, from left to right. */
const SPOUT = 0.81;
const PULSE = 800;
const WIGGLE = 150;
const SPILL = 3000;

/** The water collected for the valley's flower, in a glass with a tap that pours it out. */
export class WaterCounter extends ResourceCounter {
  readonly fill_bar: WaterFillBar;
  tap?: Phaser.GameObjects.Image;
  tap_glow?: Phaser.GameObjects.Image;
  tapIsClickable = true;
  private pulse?: Phaser.Tweens.Tween;
  protected override readonly counting = { flight: 1600, duration: 1700, ease: 'Quad.easeInOut' };

  constructor({ hasTap = true, ...config }: WaterCounterConfig) {
    super({ animation_icon_texture: 'creature_water', ...config });
    const { scene } = this;
    this.fill_bar = new WaterFillBar({ scene, x: 0, y: 0 });
    this.icon = scene.add.image(0, 0, ...findPicture(scene, config.icon));
    this.add([this.fill_bar, this.icon]);
    if (hasTap) this.createTap();
    this.layOut();
    this.setScale(narrowScreenScale(scene.scale));
    this.write(config.value);
    const { background_center: glass } = this.fill_bar;
    if (glass) this.explainOnTap(glass);
    if (this.canPour) this.startPulse();
  }

  private createTap() {
    const { scene } = this;
    const add = (frame: string) => scene.add.image(0, 13, ...findPicture(scene, [SpritesheetKey.MAIN_MENU_GUI, frame]));
    this.tap_glow = add('tap_glow').setAlpha(0);
    this.tap = add('tap');
    this.tap.setInteractive().on(Phaser.Input.Events.POINTER_DOWN, () => this.addWaterToFlower());
    this.tap.setOrigin(SPOUT, 0.5);
    this.tap_glow.setOrigin(SPOUT, 0.5).setPosition(10, 3); // it is larger all round
    this.add([this.tap_glow, this.tap]);
  }

  /** From the drop over the glass to the tap, whose spout is the counter's place. */
  private layOut() {
    const { fill_bar, icon, tap } = this;
    const { glassWidth } = fill_bar;
    fill_bar.x = -glassWidth / 2 + (tap ? 6 - SPOUT * tap.width : 10);
    icon.x = fill_bar.x - glassWidth / 2 - icon.width / 2;
  }

  protected write(water: number) {
    this.fill_bar.setValue(Math.min(water, CAN));
  }

  /** Unlike the other counters it hears of the gain, which the player holds already. */
  override updateCounter(gain: number, source?: ResourceSource): Promise<void> {
    if (gain > 0) SoundEffects.waterFill(this.scene, 4 * this.water);
    return super.updateCounter(this.water, source);
  }

  // ---- the tap ----

  private get water(): number {
    return this.scene.resourceManager.getResource('water')?.value ?? 0;
  }

  private get canPour(): boolean {
    const { game, parentScene } = this.scene;
    return this.tap !== undefined && this.water >= CAN && game.flowerPackManager.canWaterFlower(parentScene.flower);
  }

  /** The tap calls for a press for as long as there is something to pour. */
  private startPulse() {
    const { tap, tap_glow, scene } = this;
    scene.tweens.add({ targets: tap_glow, alpha: 1, duration: PULSE });
    this.pulse = scene.tweens.add({
      targets: [tap, tap_glow],
      scale: 1.2,
      duration: PULSE,
      yoyo: true,
      repeat: -1,
      onStop: () => scene.tweens.add({ targets: [tap, tap_glow], scale: 1, duration: PULSE }),
    });
  }

  private stopPulse() {
    this.pulse?.stop();
    this.pulse = undefined;
    this.scene.tweens.add({ targets: this.tap_glow, alpha: 0, duration: PULSE });
  }

  /** A press of the tap: pours a can over the flower, if there is one and the flower has room for it. */
  addWaterToFlower() {
    const { scene, emitter } = this;
    if (!this.tap || !this.tapIsClickable || !scene.getPermissionToEnter()) return;
    this.wiggle(this.tap);
    if (!this.canPour) return;
    void scene.hideAllElements(true, this);
    emitter.once(GlobalEvents.FLOWER_FINISHES_GROW, () => scene.showAllElements());
    scene.resourceManager.updateResource('water', -CAN, { isShownElsewhere: true });
    this.openWaterFaucet();
    this.stopPulse();
    emitter.emit(GlobalEvents.WATER_FLOWER, CAN);
  }

  private wiggle(tap: Phaser.GameObjects.Image) {
    this.tapIsClickable = false;
    this.scene.tweens.add({
      targets: tap,
      angle: 10,
      duration: WIGGLE,
      yoyo: true,
      onComplete: () => {
        this.tapIsClickable = true;
      },
    });
  }

  openWaterFaucet() {
    const { scene, fill_bar } = this;
    this.tween?.stop();
    this.updateValue = this.water;
    SoundEffects.openWaterFaucet(scene);
    const stream = scene.time.delayedCall(400, () => this.letWaterRun());
    this.tween = scene.tweens.addCounter({
      from: CAN,
      to: 2 * CAN,
      duration: SPILL,
      ease: 'Quad.easeInOut',
      onUpdate: counter => fill_bar.setValue(counter.getValue() ?? CAN),
      onComplete: () => fill_bar.setValue(0),
    });
    this.once('destroy', () => stream.remove());
  }

  private letWaterRun() {
    const { scene, tap } = this;
    if (!tap?.scene) return;
    const { x, y } = tap.getWorldPoint();
    const mouth = y + (tap.displayHeight / 4) * scene.game.responsiveValue;
    const drops = scene.add.waterTapWaterParticles(x, mouth);
    scene.children.moveBelow(drops, scene.scalingContainer);
    scene.time.delayedCall(SPILL - 400, () => drops.stop());
    drops.once(Phaser.GameObjects.Particles.Events.COMPLETE, () => drops.destroy());
  }

  protected showInfo() {
    const { scene } = this;
    const { case1, case2 } = scene.game.localization.gui.waterComponent;
    const popup = this.explain({
      topImageIcon: 'water',
      glowStyle: GlowStyle.Droplets,
      messageText: this.water >= CAN ? case1 : case2,
    });
    if (!popup) return;
    SoundEffects.openWaterFaucet(scene, false);
    SoundEffects.rain(scene);
  }
}
