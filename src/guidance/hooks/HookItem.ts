import Phaser from 'phaser';
import type { BaseScene } from '../../core/BaseScene';
import { CreatureObject } from '../../engine/figures/CreatureObject';
import { wait } from '../../engine/wait';
import { shineOver } from '../../ui/shineOver';
import { Tooltip } from '../../ui/tooltips/Tooltip';
import { copyElement, type HookElement } from './copyElement';
import { moveIn, moveOut, pulse } from './hookTweens';

export interface HookConfig {
  name: string;
  /** Where it shows. */
  scene: BaseScene;
  /** What swells and shines. */
  reference?: HookElement;
  /** Or a figure that comes up from below and shows how something is done. */
  figure?: { texture: string; x: number; y: number; scale: number };
  /** How far it swells. */
  scale_up?: number;
  /** The measure of the whole play. */
  duration?: number;
  /** Plays left; -1 is for ever. */
  repeat?: number;
  /** Said in a tooltip at the element, or at this point. */
  message?: string;
  x?: number;
  y?: number;
  /** The next tap closes the tooltip. */
  closesWithTap?: boolean;
}

const TALK = 2000;

/** Draws the eye to one thing on the screen. */
export class HookItem {
  repeat: number;
  private readonly duration: number;
  private readonly scaleUp: number;
  private item?: Phaser.GameObjects.GameObject;

  constructor(private readonly config: HookConfig) {
    this.repeat = config.repeat ?? -1;
    this.duration = config.duration ?? 1000;
    this.scaleUp = config.scale_up ?? 1.1;
  }

  /** Ends when all is as it was, also when it is hidden in the middle. */
  async startAnimation(): Promise<void> {
    this.hide();
    if (this.repeat > 0) this.repeat -= 1;
    const { reference, figure } = this.config;
    const isThere = reference?.scene !== undefined;
    await Promise.all([this.speak(), isThere ? this.playCopy(reference) : figure && this.playFigure(figure)]);
    this.hide();
  }

  hide() {
    this.item?.destroy();
    this.item = undefined;
  }

  private async playCopy(reference: HookElement) {
    const { duration, scaleUp } = this;
    const copy = copyElement(reference);
    this.item = copy;
    void shineOver(copy, 0.25, 0.05 * duration);
    await pulse(copy, 0.35 * duration, scaleUp);
    await pulse(copy, 0.35 * duration, scaleUp);
    if (copy.scene) await shineOver(copy, 0.5, 0.15 * duration);
    copy.destroy();
  }

  private async playFigure({ texture, x, y, scale }: NonNullable<HookConfig['figure']>) {
    const { duration, scaleUp } = this;
    const { scene } = this.config;
    const below = y + 0.1 * scene.scale.height;
    const figure = new CreatureObject({ scene, texture, x, y: below, scaleX: scale, scaleY: scale }).setAlpha(0);
    this.item = figure;
    await moveIn(figure, y, 0.2 * duration);
    await pulse(figure, 0.35 * duration, scaleUp);
    await pulse(figure, 0.25 * duration, scaleUp);
    await moveOut(figure, below, 0.2 * duration);
    figure.destroy();
  }

  /** The tooltip keeps its time, even when the rest is hidden. */
  private async speak() {
    const { scene, reference, message, x, y, closesWithTap } = this.config;
    if (!message) return;
    const tooltip = new Tooltip({
      scene,
      objectToPointTo: reference,
      xToPointTo: x,
      yToPointTo: y,
      messageText: message,
      shouldDarkenTheBackground: true,
      shouldAddToTooltipManager: false,
    });
    void tooltip.initialize();
    const close = () => tooltip.hideAndDestroy();
    if (closesWithTap) scene.input.once(Phaser.Input.Events.POINTER_DOWN, close);
    await wait(scene, this.duration + TALK);
    scene.input.off(Phaser.Input.Events.POINTER_DOWN, close);
    await close();
  }
}
