import Phaser from 'phaser';
import type { Price } from '../../core/economy/prices';
import { unitOf } from '../../core/hubOf';
import type { PendingReward, Reward } from '../../core/save/defaultSave';
import { SoundEffects } from '../../core/sound/SoundEffects';
import { animate } from '../../engine/animate';
import { CreatureObject } from '../../engine/figures/CreatureObject';
import type { GuiScene } from '../../hud/GuiScene';
import { RewardClaim } from '../../ui/popups/RewardClaim';
import { SpritesheetKey } from '../../ui/SpritesheetKey';
import { shineOver } from '../../ui/shineOver';
import { untilTaken } from './bigButtons';
import type { EndHost, EndScene } from './EndScene';
import { animateIncoming, animateOutgoing } from './motions';

export interface RewardChestConfig {
  scene: EndHost;
  x: number;
  y: number;
  reward: Reward;
  /** Where the reward waits in the save until it is collected. Without it the chest can't be opened yet. */
  entry?: PendingReward;
  /** Key of the figure that flies out, when it isn't the reward's own. */
  reward_texture?: string;
  scale?: number;
}

const FIGURES: Record<string, string> = {
  coins: 'creature_coin',
  stars: 'creature_star',
  water: 'creature_water',
  suns: 'creature_suns',
};
const MOST_ICONS = 30;
const ICON_SCALE = 0.0125;
const THROW = 1500;
const LONGEST_FLIGHT = 1700;

const { FloatBetween } = Phaser.Math;

/** The treasure for a greater goal: it shakes, bursts open, and pays what it holds when the player takes it. */
export class RewardChest extends Phaser.GameObjects.Container {
  declare scene: EndHost;
  readonly reward: Reward;
  readonly reward_texture: string;
  chest!: Phaser.GameObjects.Image;
  rewardElements: CreatureObject[] = [];
  private readonly claim: RewardClaim;

  /** Stands on the stage from the start, and may be opened once its coins are earned. Those are promised at once. */
  static ofCoins(end: EndScene, value: Price, isEarned: boolean) {
    const reward = { type: 'coins', value: end.hub.economy.getValue(value), texture: 'coin' };
    const entry = isEarned ? end.promise([reward]) : undefined;
    const chest = new RewardChest({ scene: end.scene, x: end.centerX, y: 510, scale: 0.55, reward, entry });
    end.add(chest);
    return chest;
  }

  constructor({ scene, x, y, reward, entry, reward_texture, scale = 1 }: RewardChestConfig) {
    super(scene, x, y);
    this.reward = reward;
    this.reward_texture = reward_texture ?? FIGURES[reward.type] ?? reward.texture;
    this.claim = new RewardClaim(scene.game, entry?.rewards ?? []);
    if (entry) this.claim.keep(entry);
    scene.add.existing(this.setScale(scale));
  }

  initialize() {
    this.chest = this.scene.add.image(0, 0, SpritesheetKey.END_OF_SCENE, 'chest_closed');
    this.add(this.chest);
  }

  land() {
    this.parentContainer.bringToTop(this);
    this.initialize();
    void animateIncoming({ element: this });
    SoundEffects.swoosh(this.scene);
  }

  /** Opens on a stage that was cleared for it. Ends when the player has taken what it holds. */
  async treat(end: EndScene, whenOpen = () => {}) {
    const { gui, hub } = end;
    await end.waitForFlyingResources();
    await gui.hideAllElements(true, [], false, true);
    await this.openChest();
    whenOpen();
    await this.showReward(gui);
    void gui.showAllElements();
    await untilTaken(end, hub.localization.system.claim, this.reward.value);
    await this.collectReward(gui);
    void animateOutgoing(this).then(() => this.destroy());
  }

  async openChest() {
    const { scene, chest } = this;
    SoundEffects.swoosh(scene);
    const onComplete = () => void shineOver(chest);
    scene.tweens.add({ targets: this, scale: 1, duration: 600, ease: 'Back.easeOut', onComplete });
    await this.shake();
    SoundEffects.pinataOpens(scene);
    SoundEffects.coinsCollect(scene);
    chest.setFrame('chest_open');
    scene.tweens.add({ targets: chest, scale: { from: 1.15, to: 1 }, duration: 400, ease: 'Back.easeOut' });
  }

  /** More and more, to the roll of a drum. */
  private shake(): Promise<void> {
    const { scene, chest } = this;
    const { x, y } = chest;
    return new Promise(resolve => {
      scene.tweens.addCounter({
        from: 0,
        to: 3,
        delay: 300,
        duration: 1500,
        onStart: () => SoundEffects.drumRoll(scene),
        onUpdate: counter => {
          const way = counter.getValue() ?? 0;
          chest.setPosition(x + way * Phaser.Math.RND.sign(), y + way * Phaser.Math.RND.sign());
        },
        onComplete: () => {
          chest.setPosition(x, y);
          resolve();
        },
      });
    });
  }

  /** The reward leaps out and falls round the chest. */
  async showReward(gui: GuiScene) {
    this.addAt(this.scene.add.pinataExplosion(0, 0), 0);
    if (!gui.cache.binary.has(this.reward_texture)) {
      console.warn(`There is no figure "${this.reward_texture}" to leap out of the chest`);
      return;
    }
    const count = Phaser.Math.Clamp(this.reward.value, 0, MOST_ICONS);
    this.rewardElements = Array.from({ length: count }, () => this.makeIcon(gui));
    await Promise.all(this.rewardElements.map((icon, i) => this.throwIcon(icon, 10 * i)));
  }

  private makeIcon(scene: GuiScene) {
    const { x, y } = this.getWorldPoint();
    const size = unitOf(scene);
    const speed = FloatBetween(0.1, 0.15);
    const place = { x: x + FloatBetween(-100, 100) * size, y: y + 60 * size };
    const icon = new CreatureObject({ scene, texture: this.reward_texture, speed, ...place });
    return icon.setAngle(FloatBetween(0, 360)).setScale(ICON_SCALE * size);
  }

  private throwIcon(icon: CreatureObject, delay: number): Promise<void> {
    const { tweens } = icon.scene;
    const size = unitOf(icon.scene);
    const { x, y } = this.getWorldPoint();
    const top = y - FloatBetween(150, 300) * size;
    const ground = y + FloatBetween(125, 275) * size;
    const full = icon.scale;
    tweens.add({ targets: icon.setScale(0), scale: full, delay, duration: 300 });
    tweens.add({ targets: icon, angle: 0, x: x + FloatBetween(-400, 400) * size, delay, duration: THROW });
    return new Promise(resolve => {
      tweens.chain({
        targets: icon,
        tweens: [
          { y: top, delay, duration: THROW / 2, ease: 'Quad.easeOut' },
          { y: ground, duration: THROW / 2, ease: 'Quad.easeIn' },
        ],
        onComplete: () => resolve(),
      });
    });
  }

  /** Pays the reward at once; then its icons fly to their counter, if there are any. */
  async collectReward(gui: GuiScene) {
    SoundEffects.coinsCollect(gui);
    this.claim.pay({ delay: LONGEST_FLIGHT - 700 }); // the number moves when the first icons are there
    const counter = gui.counterOf(this.reward.type);
    if (!counter) return;
    const { x, y } = counter.icon.getWorldPoint();
    await Promise.all(this.rewardElements.splice(0).map(icon => this.collectIcon(icon, x, y)));
  }

  private async collectIcon(icon: CreatureObject, x: number, y: number) {
    const delay = FloatBetween(0, 200);
    const duration = FloatBetween(1000, LONGEST_FLIGHT - 200);
    await animate(icon.scene, { targets: icon, x, y, delay, duration, ease: 'Expo.easeInOut' });
    icon.destroy();
  }

  override destroy(fromScene?: boolean) {
    this.claim.release();
    super.destroy(fromScene);
  }
}
