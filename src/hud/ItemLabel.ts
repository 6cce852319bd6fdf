import Phaser from 'phaser';
import { LevelMode } from '../core/LevelMode';
import { LIGHT } from '../engine/lightTint';
import { findPicture } from '../ui/findPicture';
import { labelScale, mostCommonColour } from './labelRules';

interface Slot {
  width: number;
  height: number;
}

const WHITE = 0xffffff;
const HALF_BRIGHT = 0x808080;
const SHADOW = [0x947caf, 0xf6f2fc, 0xa17ad8, 0xffffff] as const;
const COME = { duration: 500, ease: 'Back.easeOut' };
const GO = 500;
const GLOW = 1000;

/** The picture of one wanted item, or its shadow where only shapes are given away. */
export class ItemLabel extends Phaser.GameObjects.Image {
  readonly item_id: number;
  readonly isSilhouette: boolean;
  readonly isBlackAndWhite: boolean;
  readonly scaleToAnimateTo: number;
  isBeingRemoved = false;
  /** What shines around it while it comes. */
  private glow: Phaser.GameObjects.Image[] = [];

  constructor(
    scene: Phaser.Scene,
    x: number,
    y: number,
    guiKey: string,
    id: number,
    isShown: boolean,
    slot: Slot,
    mode?: string,
  ) {
    super(scene, x, y, ...findPicture(scene, guiKey));
    this.item_id = id;
    this.isSilhouette = mode === LevelMode.SILHOUETTE.name;
    this.isBlackAndWhite = mode === LevelMode.BLACK_AND_WHITE.name;
    this.scaleToAnimateTo = labelScale(this, slot);
    if (this.isSilhouette) this.setTint(...SHADOW).setTintMode(Phaser.TintModes.FILL);
    this.setScale(isShown ? this.scaleToAnimateTo : 0);
    scene.add.existing(this);
  }

  /** Grows into its slot with a glow. */
  async show(): Promise<void> {
    if (this.isBeingRemoved || !this.scene) return;
    const light = this.createLight();
    const copy = this.createBrightCopy();
    this.glow = copy ? [copy, light] : [light];
    const { scaleToAnimateTo: scale, scene } = this;
    scene.tweens.add({ targets: light, scale: 2 * scale, ...COME });
    await this.animate({ targets: copy ? [this, copy] : this, scale, alpha: 1, ...COME, easeParams: [2.3] });
    await this.animate({ targets: this.glow, alpha: 0, duration: GLOW });
    for (const shine of this.glow.splice(0)) shine.destroy();
  }

  /** Shrinks away, with what still shines around it. */
  async remove(): Promise<void> {
    this.isBeingRemoved = true;
    const targets = [this, ...this.glow];
    this.scene.tweens.killTweensOf(targets);
    await this.animate({ targets, scale: 0, alpha: 0, duration: GO });
  }

  /** Ends with the label too. */
  private animate(config: Phaser.Types.Tweens.TweenBuilderConfig): Promise<void> {
    if (!this.scene) return Promise.resolve();
    return new Promise(resolve => {
      this.once(Phaser.GameObjects.Events.DESTROY, () => resolve());
      this.scene.tweens.add({ ...config, onComplete: () => resolve() });
    });
  }

  private createLight() {
    const light = this.scene.add
      .image(this.x, this.y, ...findPicture(this.scene, 'glow_light'))
      .setScale(2 * this.scale)
      .setTintMode(LIGHT)
      .setTint(this.isSilhouette || this.isBlackAndWhite ? WHITE : this.glowColour());
    this.parentContainer.addAt(light, this.parentContainer.getIndex(this));
    return light;
  }

  private createBrightCopy() {
    if (this.isSilhouette || this.isBlackAndWhite) return undefined;
    const { scene, x, y, texture, scale } = this;
    const copy = scene.add.image(x, y, texture.key).setScale(scale).setTintMode(LIGHT).setTint(HALF_BRIGHT);
    this.parentContainer.add(copy);
    return copy;
  }

  private glowColour() {
    const { textures } = this.scene;
    return mostCommonColour(this, (x, y) => textures.getPixel(x, y, this.texture.key));
  }
}
