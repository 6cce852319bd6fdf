/*
 * Puts one centred text into a container, so that popping scales and fades the container while the
 * dots change only the words inside. Showing and hiding share one tween, and the later call stops
 * the earlier one. The kind of text is made in a step of its own, which the second class replaces
 * to use other letters.
 */
import Phaser from 'phaser';
import { moveDots } from './moveDots';
import type { TextStyle } from './TextStyles';
import { VerdaText } from './VerdaText';

export interface AnimatedTextConfig {
  scene: Phaser.Scene;
  x: number;
  y: number;
  text: string;
  style?: TextStyle;
  maxWidth?: number;
  alwaysVisible?: boolean;
  initiallyVisible?: boolean;
  shouldAnimateThreeDots?: boolean;
}

const DEFAULT_STYLE = { font: '45px boogaloo', color: '#ffffff', stroke: '#000', strokeThickness: 2 };
const SHADOW = '#1a223c';

/** A line of text that pops in and out, and may say with moving dots that something goes on. */
export class AnimatedText extends Phaser.GameObjects.Container {
  readonly maxWidth?: number;
  readonly alwaysVisible: boolean;
  readonly shouldAnimateThreeDots: boolean;
  /** To this it pops in, however small it was made to fit at first. */
  readonly initialScale: number;
  /** Without the moving dots. */
  initialText: string;
  readonly textObject: Phaser.GameObjects.Text | VerdaText;
  private tween?: Phaser.Tweens.Tween;
  private dotTimer?: Phaser.Time.TimerEvent;

  constructor(config: AnimatedTextConfig) {
    super(config.scene, config.x, config.y);
    this.maxWidth = config.maxWidth;
    this.alwaysVisible = config.alwaysVisible ?? false;
    this.shouldAnimateThreeDots = config.shouldAnimateThreeDots ?? false;
    // Has to be read before `fit`, which may lower the scale; here it's still the 1 of a new
    // container.
    this.initialScale = this.scale;
    this.initialText = config.text;
    // A given style replaces the default as a whole. An override of `createText` runs inside this
    // constructor, before fields of its subclass are set, so it can't rely on them.
    this.textObject = this.createText(config.text, config.style ?? DEFAULT_STYLE).setOrigin(0.5);
    this.add(this.textObject);
    this.fit();
    // `alwaysVisible` decides whenever it's given, even as false; `initiallyVisible` counts only
    // without it. Scale and alpha start at 0 so that `show` has something to grow from.
    if (!(config.alwaysVisible ?? config.initiallyVisible ?? true)) this.setVisible(false).setScale(0).setAlpha(0);
    this.animateThreeDots();
    this.scene.add.existing(this);
  }

  setText(text: string): this {
    // The moving dots ask for these words at their steps; without this line they would bring the
    // old ones back.
    this.initialText = text;
    this.textObject.setText(text);
    return this;
  }

  show(): void {
    this.setVisible(true);
    this.animate({ scale: this.initialScale, alpha: 1, duration: 500 });
  }

  hide(): void {
    // Only shrinks and fades: `visible` stays true.
    if (!this.alwaysVisible) this.animate({ scale: 0, alpha: 0, duration: 1000 });
  }

  animateThreeDots(): void {
    if (this.shouldAnimateThreeDots) this.dotTimer = moveDots(this.scene, this.textObject, () => this.initialText);
  }

  override destroy(fromScene?: boolean): void {
    // Timer and tween belong to the scene and would go on working on a destroyed text.
    this.dotTimer?.remove();
    this.tween?.stop();
    super.destroy(fromScene);
  }

  protected createText(text: string, style: TextStyle): Phaser.GameObjects.Text | VerdaText {
    return this.scene.add.text(0, 0, text, style).setShadow(0, -2, SHADOW, 0, true, true);
  }

  private fit() {
    const { maxWidth, textObject } = this;
    // Only ever shrinks: a text 200 wide with a `maxWidth` of 50 gets the scale 0.25, a narrower
    // one keeps 1.
    if (maxWidth && textObject.displayWidth > maxWidth) this.setScale(maxWidth / textObject.displayWidth);
  }

  private animate(look: { scale: number; alpha: number; duration: number }) {
    // Otherwise a running `hide` of 1000 ms would still pull towards 0 after a `show` of 500 ms
    // had ended.
    this.tween?.stop();
    this.tween = this.scene.tweens.add({ targets: this, ease: 'Back.easeOut', ...look });
  }
}

/** The same with the letters and icons of the glyph sheet. */
export class AnimatedVerdaText extends AnimatedText {
  protected override createText(text: string, style: TextStyle): VerdaText {
    return new VerdaText(this.scene, 0, 0, text, style).setShadow(0, -2, SHADOW);
  }
}
