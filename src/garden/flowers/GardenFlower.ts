import Phaser from 'phaser';
import { translate } from '../../core/translate';
import { ColourNode } from '../../engine/ColourNode';
import { CreatureObject } from '../../engine/figures/CreatureObject';
import { LIGHT } from '../../engine/lightTint';
import { ParticleUtils } from '../../engine/ParticleUtils';
import { TintPipeline } from '../../engine/TintPipeline';
import { findPicture } from '../../ui/findPicture';
import { PopUpConfirm } from '../../ui/popups/PopUpConfirm';
import { isConfirmed } from '../../ui/popups/popupEnds';
import type { Tooltip } from '../../ui/tooltips/Tooltip';
import { type GardenEmitter, GardenEvents } from '../GardenEvents';
import { GardenManager } from '../GardenManager';
import type { GardenScene } from '../GardenScene';
import type { GrowPoint } from '../pots/GrowPoint';
import { explainElement } from '../tending/explainElement';
import { FlowerMenu } from './FlowerMenu';
import { HEALTHY, isSick, keepInRange } from './flowerHealth';
import { HealthBar } from './HealthBar';
import { UnplantFlowerPopup } from './UnplantFlowerPopup';
import { WateringPrompt } from './WateringPrompt';

export interface GardenFlowerConfig {
  scene: GardenScene;
  emitter: GardenEmitter;
  /** Picture and figure. */
  texture: string;
  growPoint: GrowPoint;
  scaleX: number;
  scaleY: number;
  speed: number;
  id: number;
  flowerPackId: number;
  unique: boolean;
  category: number;
  shop_bought: boolean;
  timeFirstPlanted?: number;
  timeLastTended?: number;
  timeLastChecked: number;
  maxHealth?: number;
}

type Glow = Phaser.GameObjects.Particles.ParticleEmitter;

/** Milliseconds of water for each point of health. */
const MENDING = 30;
const SICK_LOOK = { name: 'sick_tint', tint: 0xff7711 };

/** Motes gather around a flower, most of them close to it. */
const around = (width: number, height: number): Phaser.Types.GameObjects.Particles.RandomZoneSource => ({
  getRandomPoint(point) {
    const angle = Math.random() * Phaser.Math.TAU;
    const reach = (1 - Math.random()) ** -0.1;
    point.x = (reach * Math.cos(angle) * width) / 1.4;
    point.y = (reach * Math.sin(angle) * height) / 1.4 - 60;
  },
});

/** A flower that stands in the garden and sways. */
export class GardenFlower extends CreatureObject {
  declare scene: GardenScene;

  readonly key: string;
  readonly id: number;
  readonly flowerPackId: number;
  readonly label: string;
  readonly unique: boolean;
  readonly shop_bought: boolean;
  readonly category: number;
  readonly timeFirstPlanted: number;
  readonly timeLastTended: number;
  readonly timeLastChecked: number;
  readonly maxHealth: number;
  /** Whoever needs it thirsty tells it so. */
  health = HEALTHY;
  isSelected = false;
  growPoint: GrowPoint;
  /** Its size without the correction for this screen. */
  scaleXToSave = 1;
  scaleYToSave = 1;

  private readonly emitter: GardenEmitter;
  private isBeingUnplanted = false;
  private glow?: Glow;
  private flies?: Glow;
  private redGlow?: Phaser.GameObjects.Image;
  private menu?: FlowerMenu;
  private healthBar?: HealthBar;
  private prompt?: WateringPrompt;
  private tooltip?: Tooltip;
  private mending?: Promise<void>;
  private stopMending?: () => void;

  constructor({ growPoint, emitter, texture, ...config }: GardenFlowerConfig) {
    const { x, y } = growPoint;
    super({ ...config, texture, x, y });
    this.key = texture;
    this.emitter = emitter;
    this.id = config.id;
    this.flowerPackId = config.flowerPackId;
    this.unique = config.unique;
    this.shop_bought = config.shop_bought;
    this.category = config.category;
    this.timeFirstPlanted = config.timeFirstPlanted ?? Date.now();
    this.timeLastTended = config.timeLastTended ?? Date.now();
    this.timeLastChecked = config.timeLastChecked;
    const data = new GardenManager(config.scene).getPackFlowerByCreatureKey(texture);
    this.label = data ? translate(config.scene, data.name) : '';
    this.maxHealth = config.maxHealth ?? HEALTHY;
    this.growPoint = growPoint;
    growPoint.add(this);
  }

  get isSick(): boolean {
    return isSick(this.health);
  }

  /** What tooltips point at: stem and blossom, without the air around them. */
  override getBounds<Output extends Phaser.Geom.Rectangle>(output?: Output): Output {
    const bounds = output ?? (new Phaser.Geom.Rectangle() as Output);
    return bounds.setTo(this.x - 25, this.y - 150, 50, 150) as Output;
  }

  // ---- health ----

  setHealth(health: number = HEALTHY) {
    this.health = keepInRange(health);
    if (this.isSick) this.setUnhealthy();
    else this.setHealthy();
  }

  setUnhealthy() {
    const { scene, x, y } = this;
    TintPipeline.create({ item: this, ...SICK_LOOK });
    this.setActiveAnimation('unhealty');
    this.flies ??= scene.add.glowParticles(x, y, around(30, 80), undefined, 0);
    if (this.redGlow) return;
    this.redGlow = scene.add.image(x, y - 80, ...findPicture(scene, 'glow_light'));
    this.redGlow.setScale(1.2, 3.3).setTint(0xff0000).setTintMode(LIGHT);
    scene.children.moveBelow(this.redGlow, this as Phaser.GameObjects.GameObject);
  }

  setHealthy() {
    ColourNode.reset(this);
    this.redGlow?.destroy();
    this.redGlow = undefined;
    this.setActiveAnimation('default');
    this.flies = fade(this.flies);
  }

  /** Gets better for as long as water is poured; ends when it is well. */
  mend(): Promise<void> {
    if (!this.scene) return Promise.resolve();
    if (this.mending) return this.mending;
    this.showHealthBar();
    if (this.health === this.maxHealth) return Promise.resolve();
    this.mending = this.drink().then(isWell => {
      this.mending = undefined;
      if (!isWell) return;
      if (!this.isSelected) this.hideHealthBar();
      this.scene.game.tracker.garden.increment('flowerWatered');
      this.setHealth(this.maxHealth);
    });
    return this.mending;
  }

  /** False when the flower went away meanwhile. */
  private drink(): Promise<boolean> {
    const { health: from, maxHealth: to } = this;
    return new Promise(resolve => {
      const counter = this.scene.tweens.addCounter({
        from,
        to,
        duration: MENDING * (to - from),
        onUpdate: ({ progress }) => this.recover(Math.ceil(from + (to - from) * progress)),
        onComplete: () => resolve(true),
        onStop: () => resolve(false),
      });
      this.stopMending = () => counter.stop();
    });
  }

  private recover(health: number) {
    const wasSick = this.isSick;
    this.health = health;
    this.healthBar?.show(health); // a tap may have taken it away, or brought another one
    if (wasSick && !this.isSick) this.setHealthy();
  }

  private showHealthBar() {
    this.healthBar ??= new HealthBar(this.scene, this, this.health, this.maxHealth);
  }

  private hideHealthBar() {
    this.healthBar?.leave();
    this.healthBar = undefined;
  }

  // ---- being tapped ----

  select() {
    if (this.isSelected || this.isBeingUnplanted) return;
    this.emitter.emit(GardenEvents.Garden.FLOWER_DESELECTED);
    this.menu?.destroy();
    this.hideHealthBar();
    this.createGlow();
    this.menu = new FlowerMenu({
      scene: this.scene,
      ...{ x: this.x, y: this.y, name: this.label },
      canMove: new GardenManager(this.scene).getNumberOfAvailableGrowPoints() > 0,
      onUnplant: () => this.askToUnplant(),
      onMove: () => this.relocate(),
    });
    this.showHealthBar();
    this.isSelected = true;
  }

  deselect() {
    if (!this.isSelected || !this.scene) return;
    this.isSelected = false;
    this.glow = fade(this.glow);
    this.closeMenu();
  }

  createGlow() {
    this.glow ??= this.scene.add.glowParticles(this.x, this.y, around(50, 120));
  }

  private closeMenu() {
    this.menu?.close();
    this.menu = undefined;
    this.hideHealthBar();
  }

  // ---- moving and leaving ----

  /** Waits half seen where it is; the player chooses another place. */
  private relocate() {
    const { scene } = this;
    if (!this.isSelected || scene.game.flowerIsBeingPlanted) return;
    scene.flowerToRelocate = this;
    this.glow = fade(this.glow);
    scene.tweens.add({ targets: this, alpha: 0.25, duration: 300 });
    this.emitter.emit(GardenEvents.Shop.FLOWER_PICKED, this.key);
    this.closeMenu();
  }

  private async askToUnplant() {
    if (!this.isSelected || this.isBeingUnplanted) return;
    if (!(await isConfirmed(new UnplantFlowerPopup(this)))) return;
    if (!this.shop_bought && !(await this.isSureToLose())) return;
    this.unplant();
    this.deselect();
  }

  /** The valley grows each of its flowers only once. */
  private isSureToLose(): Promise<boolean> {
    const { gui: scene, activeCharacter: characterKey, game } = this.scene;
    const { loseUnique: messageText } = game.localization.garden;
    const characterExpression = PopUpConfirm.CharacterExpression.SAD;
    return isConfirmed(new PopUpConfirm({ scene, characterKey, characterExpression, messageText }));
  }

  /** The save forgets it at once; its pot is free when nobody sees it any more. */
  unplant() {
    const { scene, growPoint } = this;
    if (this.isBeingUnplanted) return;
    if (!growPoint) {
      console.warn('[GAR-FLW] - ', 'NO GROW POINT WAS ASSOCIATED WITH THE FLOWER');
      return;
    }
    this.isBeingUnplanted = true;
    scene.game.playerData.deleteGardenFlower(this);
    this.emitter.emit(GardenEvents.Garden.FLOWER_UNPLANTED, this);
    this.removeEffects();
    const onComplete = () => {
      growPoint.flush();
      this.destroy();
    };
    if (this.visible) scene.tweens.add({ targets: this, y: this.y - 50, alpha: 0, duration: 1000, onComplete });
    else onComplete(); // it stands somewhere else already
  }

  // ---- thirst ----

  createWateringPrompt() {
    const { scene, emitter, growPoint } = this;
    const number = scene.growPoints.indexOf(growPoint);
    this.prompt ??= new WateringPrompt(scene, emitter, this, number, () => void this.tooltip?.hideAndDestroy());
  }

  showTooltip(delay: number) {
    const wording = { distanceOffset: 1 };
    this.tooltip ??= explainElement(this, 'wateringFlowerTooltipShown', 'flowerTendWalkthrough', delay, wording);
  }

  private removeEffects() {
    ColourNode.reset(this);
    this.redGlow?.destroy();
    this.redGlow = undefined;
    this.glow = fade(this.glow);
    this.flies = fade(this.flies);
  }

  override destroy(fromScene?: boolean) {
    if (!fromScene && this.scene) {
      this.stopMending?.();
      this.removeEffects();
      this.hideHealthBar();
      this.menu?.destroy();
      this.prompt?.destroy();
    }
    super.destroy(fromScene);
  }
}

function fade(glow?: Glow): undefined {
  if (glow) ParticleUtils.destroy(glow);
}
