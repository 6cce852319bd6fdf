import Phaser from 'phaser';
import { SoundEffects } from '../../core/sound/SoundEffects';
import { animate } from '../../engine/animate';
import { LIGHT } from '../../engine/lightTint';
import { findPicture } from '../../ui/findPicture';
import type { Tooltip } from '../../ui/tooltips/Tooltip';
import { type GardenEmitter, GardenEvents } from '../GardenEvents';
import type { GardenScene } from '../GardenScene';
import { explainElement } from './explainElement';

interface DirtSpotConfig {
  scene: GardenScene;
  x: number;
  y: number;
  /** The garden's sheet of dirt. */
  texture: string;
  frame: string;
  emitter: GardenEmitter;
  dirtIndex: number;
}

/** Something that lies about, until it is swept away with a tap. */
export class DirtSpot extends Phaser.GameObjects.Image {
  /** Its place among all that can be untidy. */
  readonly dirtIndex: number;
  readonly redPulsatingGlow: Phaser.GameObjects.Image;
  private readonly emitter: GardenEmitter;
  private tooltip?: Tooltip;

  constructor({ scene, x, y, texture, frame, emitter, dirtIndex }: DirtSpotConfig) {
    super(scene, x, y, ...findPicture(scene, [texture, frame]));
    this.dirtIndex = dirtIndex;
    this.emitter = emitter;
    scene.add.existing(this);
    this.redPulsatingGlow = this.createGlow(scene);
    for (const below of [this.redPulsatingGlow, scene.background]) scene.children.sendToBack(below); // no glow covers dirt
    this.setInteractive().once(Phaser.Input.Events.POINTER_DOWN, () => void this.clean());
  }

  private createGlow({ add, tweens }: Phaser.Scene) {
    const { x, y, width, height } = this;
    const glow = add.image(x, y, ...findPicture(this.scene, 'glow_light'));
    glow
      .setDisplaySize(3 * width, 3 * height)
      .setTint(0xff0000)
      .setTintMode(LIGHT)
      .setAlpha(0);
    tweens.add({
      targets: glow,
      alpha: 1,
      yoyo: true,
      repeat: -1,
      ease: 'Quad.easeIn',
      delay: 4000 + 3000 * Math.random(),
      duration: 2000 + 500 * Math.random(),
      repeatDelay: 500 + 1500 * Math.random(),
    });
    return glow;
  }

  showTooltip(delay: number) {
    this.tooltip ??= explainElement(this, 'cleanDirtTooltipShown', 'cleanDirt', delay);
  }

  /** Ends when nothing is left of it. */
  async clean() {
    const { scene, x, y, emitter } = this;
    this.disableInteractive();
    void this.tooltip?.hideAndDestroy();
    SoundEffects.cleanGardenDirt(scene);
    scene.add.starsGlitterParticles(x, y, this);
    emitter.emit(GardenEvents.TendGarden.CALL_TENDING_TASK, null, this);
    await animate(scene, { targets: this, alpha: 0, duration: 1500, ease: 'Quad.easeIn' });
    this.destroy();
  }

  override destroy(fromScene?: boolean) {
    if (!fromScene) this.scene?.tweens.killTweensOf(this.redPulsatingGlow);
    this.redPulsatingGlow?.destroy();
    super.destroy(fromScene);
  }
}
