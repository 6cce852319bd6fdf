import Phaser from 'phaser';
import { HiddenSceneEvents, type HintKind } from '../core/HiddenSceneEvents';
import { LIGHT } from '../engine/lightTint';
import { HIGHLIGHT_PARTICLE_TEXTURE, itemGlowConfig, itemSparkleConfig } from '../engine/particlePresets';
import type { Game } from '../Game';
import { Tooltip } from '../ui/tooltips/Tooltip';
import type { HiddenScene } from './HiddenScene';
import { growthOf, hitSize } from './levelRules';

export interface ClickableItemConfig {
  scene: HiddenScene;
  x: number;
  y: number;
  texture: string;
  scale_modifier: number;
  hit_width: number;
  hit_height: number;
  item_id: number;
  debug?: boolean;
}

const PULSE = 1000;
/** The first time, the new hint itself is announced before. */
const AFTER_NEWS = 4000;

/** One hidden thing in the picture: knows whether a tap hits it, glows for hints, and goes when it is found. */
export class ClickableItem extends Phaser.GameObjects.Image {
  static readonly SHOW_AUTOHINT = 'show_autohint_particles';
  static readonly HIDE_AUTOHINT = 'hide_autohint_particles';

  declare scene: HiddenScene;
  readonly item_id: number;
  readonly scale_modifier: number;
  readonly hit_width: number;
  readonly hit_height: number;
  readonly START_SCALE: number;
  itemGlow?: Phaser.GameObjects.Image;
  glowParticles?: Phaser.GameObjects.Particles.ParticleEmitter;
  bodyGlowTween?: Phaser.Tweens.Tween;
  growTween?: Phaser.Tweens.Tween;
  /** A tap on it pays the auto hint's coins. */
  give_reward_on_collect = false;
  animation_is_destroyed = false;
  private debugRect?: Phaser.GameObjects.Rectangle;

  constructor({ scene, x, y, texture, scale_modifier, hit_width, hit_height, item_id, debug }: ClickableItemConfig) {
    super(scene, x, y, texture);
    this.item_id = item_id;
    this.scale_modifier = scale_modifier;
    this.setScale(scale_modifier);
    const growth = this.growth();
    this.setScale(scale_modifier * growth);
    this.hit_width = hitSize(hit_width, growth);
    this.hit_height = hitSize(hit_height, growth);
    this.START_SCALE = this.scale;
    scene.add.existing(this);
    if (debug || this.hub.debugHiddenItems) this.showHitBox();
    this.on(ClickableItem.SHOW_AUTOHINT, this.showAutoHintParticles, this);
    const shown = this.hub.playerData.getGlobal().auto_hint_tooltip_count ?? 0;
    if (scene.isNormalMode && shown < this.hub.constant.hints.auto_hint_tooltip_count)
      this.on(ClickableItem.SHOW_AUTOHINT, this.openTooltip, this);
  }

  private get hub(): Game {
    return this.scene.game;
  }

  get isGlowing() {
    return this.itemGlow !== undefined;
  }

  /** Beginners see small items larger. */
  private growth() {
    const { constant, playerData } = this.hub;
    if (playerData.getGlobal().global_level > constant.scaled_items_max_level) return 1;
    return growthOf(this.displayWidth, this.displayHeight, this.scene.scale.baseSize.height);
  }

  private showHitBox() {
    const [width, height] = [this.hit_width * this.scale_modifier, this.hit_height * this.scale_modifier];
    this.debugRect = this.scene.add.rectangle(this.x, this.y, width, height, 0x00ff00, 0.3);
    if (this.hub.debugHiddenItems) this.setTint(0xff00ff).setTintMode(Phaser.TintModes.FILL);
  }

  checkInteraction(x: number, y: number): boolean {
    const isHit = this.liesAt(x, y);
    if (isHit) this.giveReward();
    return isHit;
  }

  liesAt(x: number, y: number): boolean {
    const { hit_width, hit_height, scale_modifier } = this;
    return (
      Math.abs(x - this.x) * 2 <= hit_width * scale_modifier && Math.abs(y - this.y) * 2 <= hit_height * scale_modifier
    );
  }

  giveReward() {
    if (!this.give_reward_on_collect) return;
    this.give_reward_on_collect = false;
    const { worldView, zoom } = this.scene.cameras.main;
    const coins = this.hub.economy.getValue('particle_hint_item_found_coins');
    console.log(`give reward: ${coins} coins`);
    const from = { x: (this.x - worldView.x) * zoom, y: (this.y - worldView.y) * zoom };
    if (this.scene.isSpotTheDifference) void this.destroyingAnimation(false);
    this.hub.resourceManager.updateResource('coins', coins, { from });
    this.hub.playerData.save();
  }

  interactWith() {
    this.scene?.emitter.emit(HiddenSceneEvents.OBJECT_CLICKED, this.item_id, this.x, this.y);
  }

  /** Ends every highlight and, unless told otherwise, lets the item shrink away. */
  async destroyingAnimation(includingItem = true): Promise<void> {
    if (!this.scene) throw new Error('this scene was no present');
    if (this.animation_is_destroyed) return;
    this.hideTarget(true);
    if (!includingItem) return;
    this.animation_is_destroyed = true;
    this.scene.tweens.killTweensOf(this);
    await new Promise<void>(resolve => {
      this.once(Phaser.GameObjects.Events.DESTROY, () => resolve());
      this.scene.tweens.add({
        targets: this,
        scale: 0.75,
        alpha: 0,
        duration: 250,
        onComplete: () => resolve(),
      });
    });
  }

  createBodyGlow() {
    if (this.itemGlow) return;
    this.itemGlow = this.scene.add
      .image(this.x, this.y, this.texture.key, this.frame.name)
      .setScale(this.scale)
      .setAlpha(0)
      .setTintMode(LIGHT);
    this.parentContainer?.add(this.itemGlow);
  }

  showTarget(repeat = -1, withGlowParticles = false, scale = 1.2, kind?: HintKind) {
    if (!this.scene || !this.visible) return;
    this.hideTarget(true);
    this.createBodyGlow();
    if (withGlowParticles) this.createGlowParticles();
    this.emit(ClickableItem.SHOW_AUTOHINT, kind);
    this.scene.tweens.killTweensOf(this);
    this.growTween = this.scene.tweens.add({
      targets: this,
      scale: { from: this.START_SCALE, to: this.START_SCALE * scale },
      duration: PULSE,
      ease: 'Sine.easeInOut',
      yoyo: true,
      repeat,
    });
    this.addBodyGlowTween(kind, scale, true, repeat);
  }

  private createGlowParticles() {
    const { width, height } = this.scene.scale;
    const factor = 0.8 * (1 + (width / height - 1.77) / 2);
    const [wide, high] = [this.displayWidth * factor, this.displayHeight * factor];
    const source = {
      getRandomPoint: (point: Phaser.Types.Math.Vector2Like) => {
        const angle = Math.random() * Phaser.Math.TAU;
        const radius = (1 - Math.random()) ** -0.1; // on the ellipse and, ever more rarely, further out
        point.x = (radius * Math.cos(angle) * wide) / 1.4;
        point.y = (radius * Math.sin(angle) * high) / 1.4;
      },
    };
    this.glowParticles = this.scene.add.glowParticles(this.x, this.y, source);
    this.parentContainer?.add(this.glowParticles);
  }

  addBodyGlowTween(kind?: HintKind, scale = 1.2, yoyo = true, repeat = -1, ease = 'Sine.easeInOut', duration = PULSE) {
    if (!this.itemGlow) return;
    const keepsSize = kind === 'auto_hint' || kind === 'walkthrough';
    this.scene.tweens.killTweensOf(this.itemGlow);
    this.bodyGlowTween = this.scene.tweens.add({
      targets: this.itemGlow,
      scale: this.START_SCALE * (keepsSize ? 1 : scale + 0.1),
      alpha: 1,
      yoyo,
      repeat,
      ease,
      duration,
      onComplete: () => this.hideTarget(),
    });
  }

  hideTarget(notify = false) {
    if (!this.scene) return;
    this.setScale(this.START_SCALE);
    this.bodyGlowTween?.remove();
    this.bodyGlowTween = undefined;
    const particles = this.glowParticles;
    particles?.once(Phaser.GameObjects.Particles.Events.COMPLETE, () => particles.destroy()).stop();
    this.itemGlow?.destroy();
    this.itemGlow = undefined;
    this.glowParticles = undefined;
    if (notify) this.emit(ClickableItem.HIDE_AUTOHINT);
  }

  private showAutoHintParticles(kind?: HintKind) {
    if (kind !== 'auto_hint') return;
    this.give_reward_on_collect = true;
    const emitters = [itemSparkleConfig(this), itemGlowConfig(this)].map(config =>
      this.scene.add.particles(this.x, this.y, HIGHLIGHT_PARTICLE_TEXTURE, config),
    );
    const [above, below] = emitters;
    const { parentContainer } = this;
    parentContainer?.addAt(above!, parentContainer.getIndex(this) + 1);
    parentContainer?.addAt(below!, parentContainer.getIndex(this));
    for (const emitter of emitters) emitter.once(Phaser.GameObjects.Particles.Events.COMPLETE, () => emitter.destroy());
    this.once(ClickableItem.HIDE_AUTOHINT, () => {
      for (const emitter of emitters) emitter.stop();
    });
  }

  private openTooltip(kind?: HintKind) {
    if (kind !== 'auto_hint') return;
    const global = this.hub.playerData.getGlobal();
    const tooltip = new Tooltip({
      scene: this.scene,
      objectToPointTo: this,
      distanceOffset: 300,
      messageText: this.hub.localization.levelScene.autoHintInfo,
      delay: global.auto_hint_tooltip_count ? undefined : AFTER_NEWS,
    });
    this.once(Phaser.GameObjects.Events.DESTROY, () => tooltip.hideAndDestroy());
    global.auto_hint_tooltip_count = (global.auto_hint_tooltip_count ?? 0) + 1;
  }

  override destroy(fromScene?: boolean) {
    this.debugRect?.destroy();
    this.itemGlow?.destroy();
    super.destroy(fromScene);
  }
}
