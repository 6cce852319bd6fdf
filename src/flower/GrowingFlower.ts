import Phaser from 'phaser';
import { GameConstants } from '../core/GameConstants';
import { hubOf } from '../core/hubOf';
import type { Bone } from '../engine/figures/Bone';
import { SpineAnimation, type SpineAnimationConfig } from '../engine/figures/SpineAnimation';
import type { GuiScene } from '../hud/GuiScene';
import { GlobalEvents } from '../ui/GlobalEvents';
import { explainGrowing } from './explainGrowing';
import { FlowerGrownMessage } from './FlowerGrownMessage';
import { flowerShape } from './flowerShape';
import { BagOfSeedsPopup } from './seeds/BagOfSeedsPopup';
import type { ValleyFlower } from './ValleyFlower';

export interface GrowingFlowerConfig extends Pick<SpineAnimationConfig, 'scene' | 'emitter' | 'x' | 'y'> {
  flowerData: ValleyFlower;
}

const FULL_SIZE = 0.5;
const { leastGrowth } = GameConstants.valleyFlower;
const DELAY = 2000;
const DURATION = 6000;

/** The flower that the player is growing. Water makes it grow, and each growth is saved before it is shown. */
export class GrowingFlower extends SpineAnimation {
  readonly flowerData: ValleyFlower;
  /** The layer in which its screen shows it. */
  parentContainer?: Phaser.GameObjects.Container;
  growDelay = DELAY;
  stemSize = 0;
  leavesSize = 0;
  bloomValue = 0;
  private readonly tweens = new Map<Bone, Phaser.Tweens.Tween>();

  constructor({ flowerData, ...config }: GrowingFlowerConfig) {
    super({ ...config, key: flowerData.key, scale: FULL_SIZE });
    this.flowerData = flowerData;
    this.initialize();
  }

  get stem() {
    return this.animation_body_parts.stem_grow_control;
  }

  get leaves() {
    return this.animation_body_parts.leaf_grow_control;
  }

  get bloom() {
    return this.animation_body_parts.bloom_control;
  }

  private get hub() {
    return hubOf(this.scene);
  }

  private get gui() {
    return (this.scene as { gui?: GuiScene }).gui;
  }

  initialize() {
    this.play();
    this.initFlower();
    this.setupEmitter();
    const missing = leastGrowth - this.flowerData.grow;
    if (missing <= 0) return;
    console.warn(`Flower grow was below ${leastGrowth}, setting to ${leastGrowth}`);
    void this.grow(missing, 0, 0);
  }

  /** Shows how far the player has come with the valley's flowers. */
  openPopUp() {
    if (this.gui) new BagOfSeedsPopup({ scene: this.gui, currentFlower: this });
  }

  initFlower() {
    this.showAt(this.hub.flowerPackManager.currentFlowerGrowth);
  }

  private showAt(growth: number) {
    this.flowerData.grow = growth;
    this.setControllerScales();
    for (const [bone, size] of this.controls) if (bone) Object.assign(bone, { scaleX: size, scaleY: size });
  }

  setupEmitter() {
    this.emitter.on(GlobalEvents.WATER_FLOWER, this.onWater, this);
    this.spine_animation.once(Phaser.GameObjects.Events.DESTROY, () => {
      this.emitter.off(GlobalEvents.WATER_FLOWER, this.onWater, this);
      for (const tween of this.tweens.values()) tween.stop();
    });
  }

  private onWater(amount: number, fast = false) {
    void (fast ? this.grow(amount, 500, 1500) : this.grow(amount, 1700, 2500));
  }

  setControllerScales() {
    ({ leaves: this.leavesSize, stem: this.stemSize, bloom: this.bloomValue } = flowerShape(this.flowerData));
  }

  private get controls() {
    return [
      [this.stem, this.stemSize],
      [this.leaves, this.leavesSize],
      [this.bloom, this.bloomValue],
    ] as const;
  }

  /** Just planted, it comes up to the growth that it has from the start. */
  sprout(): Promise<void> {
    const missing = this.flowerData.grow - leastGrowth;
    this.showAt(leastGrowth);
    return this.grow(missing, 100, 2500);
  }

  /** Ends when it stands still; when more water comes meanwhile, only the later growth ends. */
  async grow(amount = 0, delay = DELAY, duration = DURATION): Promise<void> {
    const { flowerData, scene } = this;
    this.growDelay = delay;
    if (this.scale === 0)
      scene.tweens.add({ targets: this.spine_animation, scale: FULL_SIZE, duration: 1000, ease: 'Sine.easeIn' });
    flowerData.grow = Phaser.Math.Clamp(flowerData.grow + amount, 0, flowerData.maxGrow);
    this.setControllerScales();
    const growing = this.controls.map(([bone, size]) => this.tweenToScale(bone, size, duration));
    scene.time.delayedCall(2 * delay, () => this.emitter.emit(GlobalEvents.FLOWER_GROWS));
    this.hub.flowerPackManager.setCurrentFlowerGrowth(flowerData.grow);
    await Promise.allSettled(growing); // a flower drawn without one of its controls must not hold up the game
    this.emitter.emit(GlobalEvents.FLOWER_FINISHES_GROW); // the display comes back before anything is told
    void FlowerGrownMessage.checkToCongragulate(this.gui);
    this.checkForFinishGrow();
  }

  tweenToScale(bone: Bone | undefined, size: number, duration = DURATION): Promise<void> {
    if (!bone) {
      console.warn('element does not exist');
      return Promise.reject(new Error('the flower has no such bone'));
    }
    this.tweens.get(bone)?.stop();
    return new Promise(resolve => {
      const onComplete = () => resolve();
      const motion = { scaleX: size, scaleY: size, delay: this.growDelay, duration, ease: 'Sine.easeInOut' };
      this.tweens.set(bone, this.scene.tweens.add({ targets: bone, ...motion, onComplete }));
    });
  }

  /** It goes when its screen lets it go, not before. */
  unplant() {}

  /** Only flowers drawn with a bone of that name can look ill. */
  setHealth(value = 0) {
    const health = Phaser.Math.Clamp(value, 1, 125);
    this.flowerData.health = health;
    this.tweenToScale(this.animation_body_parts.health, health / 100).catch(() => {});
  }

  /** After the very first watering the player hears what water is for. */
  checkForFinishGrow() {
    const { hub, gui } = this;
    const { current_flower_pack: pack, current_flower_id: id, walkthroughPopups } = hub.playerData.getGlobal();
    if (walkthroughPopups.mainMenu.flowerGrowExplanationShown || pack !== 1 || id !== 1) return;
    if (hub.isInMainMenu && gui) void explainGrowing(gui);
  }
}
