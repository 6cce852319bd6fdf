import Phaser from 'phaser';
import { findPicture } from '../findPicture';

export interface NinesliceConfig {
  scene: Phaser.Scene;
  x?: number;
  y?: number;
  texture: string;
  frame?: string;
  width: number;
  height: number;
  leftWidth?: number;
  rightWidth?: number;
  topHeight?: number;
  bottomHeight?: number;
  /** Clear margin round the drawn panel. */
  voidOffset?: number;
  /** An opening starts from the size divided by this. */
  animationStrength?: number;
  /** A closing ends at the size divided by this. */
  destructionStrength?: number;
  /** Of a whole opening, in ms. */
  animationDuration?: number;
}

const TAG = '[9SL-QB]';

/** A stretched picture that unfolds when it opens and swells a little as it fades. */
export class AnimatedNineslice extends Phaser.GameObjects.NineSlice {
  readonly initialWidth: number;
  readonly initialHeight: number;
  readonly voidOffset?: number;
  readonly animationStrength: number;
  readonly destructionStrength: number;
  readonly animationDuration: number;
  private sizing?: Phaser.Tweens.Tween;

  constructor(config: NinesliceConfig) {
    const { scene, x = 0, y = 0, texture, frame, width, height } = config;
    const { leftWidth = 0, rightWidth = 0, topHeight = 0, bottomHeight = 0 } = config;
    const picture = findPicture(scene, frame === undefined ? texture : [texture, frame]);
    super(scene, x, y, ...picture, width, height, leftWidth, rightWidth, topHeight, bottomHeight);
    this.initialWidth = width;
    this.initialHeight = height;
    this.voidOffset = config.voidOffset;
    this.animationStrength = config.animationStrength ?? 1.15;
    this.destructionStrength = config.destructionStrength ?? 0.96;
    this.animationDuration = config.animationDuration ?? 300;
    scene.add.existing(this);
  }

  get innerWidth(): number {
    return this.inner('innerWidth', this.width);
  }

  get innerHeight(): number {
    return this.inner('innerHeight', this.height);
  }

  /** Grows tall, then wide; resolves in between, when there is room for what lies on the panel. */
  async open(): Promise<void> {
    const { initialWidth: width, initialHeight: height, animationStrength } = this;
    const duration = this.animationDuration / 2;
    this.width = width / animationStrength; // not by setSize: the touch area keeps its full size
    this.height = height / animationStrength;
    this.setAlpha(0);
    const isTall = await this.resize({ height, alpha: 0.5, ease: 'Cubic.easeIn', duration });
    if (isTall) void this.resize({ width, alpha: 1, ease: 'Back.easeOut', duration });
  }

  /** Swells and fades; resolves when the first third of an opening's time is over. */
  async close(): Promise<void> {
    const width = this.initialWidth / this.destructionStrength;
    const height = this.initialHeight / this.destructionStrength;
    const duration = this.animationDuration / 3;
    const isWide = await this.resize({ width, alpha: 0.5, ease: 'Cubic.easeIn', duration });
    if (isWide) void this.resize({ height, alpha: 0, ease: 'Back.easeOut', duration });
  }

  override destroy(fromScene?: boolean): void {
    this.sizing?.stop();
    super.destroy(fromScene);
  }

  /** Takes the place of the change before. False when it was stopped in turn. */
  private resize(change: Omit<Phaser.Types.Tweens.TweenBuilderConfig, 'targets'>): Promise<boolean> {
    this.sizing?.stop();
    return new Promise(resolve => {
      const ends = { onComplete: () => resolve(true), onStop: () => resolve(false) };
      this.sizing = this.scene?.tweens.add({ targets: this, ...change, ...ends });
      if (!this.sizing) resolve(false);
    });
  }

  private inner(name: string, size: number): number {
    if (this.voidOffset !== undefined) return size - 2 * this.voidOffset;
    console.warn(TAG, `Please provide voidOffset in config for the nineslice to calculate the ${name}`);
    return 0;
  }
}
