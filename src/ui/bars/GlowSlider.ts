/*
 * Lays a tinted picture under the handle of a slider and moves it along. The picture takes its
 * place and size from the handle, so it is created after the parent's constructor has run.
 */
import type Phaser from 'phaser';
import { hubOf } from '../../core/hubOf';
import { findPicture } from '../findPicture';
import { Slider, type SliderConfig } from './Slider';

/** A slider with a warm glow under its handle. */
export class GlowSlider extends Slider {
  readonly lightColor = 0xffaa00;
  light!: Phaser.GameObjects.Image;

  constructor(config: SliderConfig) {
    super(config);
    this.createLight();
  }

  createLight(): void {
    const { scene, handle } = this;
    const { isNight } = hubOf(scene);
    this.light = scene.add
      .image(handle.x, handle.y, ...findPicture(scene, 'glow_light'))
      .setScale((2 * handle.width) / handle.height)
      .setOrigin(handle.originX, handle.originY)
      .setTint(this.lightColor)
      .setAlpha(isNight ? 0.8 : 0.5);
    this.addAt(this.light, 1);
  }

  /**
   * The parent goes first: the light copies the position the handle has just been given.
   */
  override changeHandlePosition(value: number): void {
    super.changeHandlePosition(value);
    this.light.setPosition(this.handle.x, this.handle.y);
  }
}
