/*
 * Draws a bar whose fill slides through a tube, and runs its filling, draining, flashing, showing
 * and hiding. FillBarScale turns the callers' values into percentages. Animated changes go through
 * animateToValue, whose one tween feeds setValue step by step; setValue moves the fill and the
 * glow and emits the events. listen() answers some of those events by showing, hiding, flashing or
 * resetting the cumulative sum. With a coolDownTime, arriving at a value starts a drain to 0
 * through that same tween, so rising and draining replace each other.
 */
import Phaser from 'phaser';
import { unitOf } from '../../core/hubOf';
import { drawLasting } from '../../engine/drawLasting';
import { LIGHT } from '../../engine/lightTint';
import { findPicture } from '../findPicture';
import type { TextStyle } from '../texts/TextStyles';
import { FillBarColor, fillBarColors } from './FillBarColor';
import { FillBarScale } from './FillBarScale';
import { pieceOf, TubeFill } from './TubeFill';

type Image = Phaser.GameObjects.Image;
type Glow = Image & { previousX: number };
type Ease = string | ((progress: number) => number);

export interface FillBarConfig {
  scene: Phaser.Scene;
  x?: number;
  y?: number;
  width?: number;
  scale?: number;
  /** `value` and `maxValue` count in the same units as `normalizingValue`, which fills the bar. */
  value?: number;
  /**
   * The highest goal of an animation. Left out, it equals normalizingValue; when lower, the bar
   * counts as full before the tube is: 80 of 100 is full at 80 percent.
   */
  maxValue?: number;
  normalizingValue?: number;
  parts?: number;
  /** Above 0 the bar drains again after each change. */
  coolDownTime?: number;
  coolDownDelay?: number;
  /**
   * Has an effect only with a coolDownTime above 0, as the end of the drain is what hides the bar
   * again.
   */
  shouldHideIfValueIsZero?: boolean;
  shouldFlashWhenFull?: boolean;
  color?: FillBarColor;
  hasBackground?: boolean;
  shouldCreateGlass?: boolean;
  /** A frame in the bar's colour. It covers the ends of the fill, which then is drawn only once. */
  shouldCreateFrame?: boolean;
  hasFrameInVDStyle?: boolean;
  shouldGlow?: boolean;
  /** Pixels of the fill to a pixel of the canvas. */
  resolution?: number;
  hasFinalGlassBall?: boolean;
  partsTexts?: (string | undefined)[];
  finalBallText?: string;
  textStyle?: TextStyle;
  shouldHideTextPartsOnFill?: boolean;
}

const Events = {
  STARTED: 'started',
  FINISHED: 'finished',
  COOLDOWN_STARTED: 'cooldown-started',
  COOLDOWN_ENDED: 'cooldown-ended',
  FULL: 'full',
  EMPTY: 'empty',
  NOT_EMPTY: 'not-empty',
  AT_PART_TRESHOLD: 'at-part-treshold',
  RESOURCE_COLLECTED: 'resource-collected',
} as const;

/** The rounded glass tube whose fill slides in from the left. */
export class FillBar extends Phaser.GameObjects.Container {
  static readonly Color = fillBarColors;
  static readonly Events = Events;

  readonly config: FillBarConfig;
  readonly barWidth: number;
  readonly scaleToSet: number;
  readonly initialScale: number;
  readonly resolution: number;
  readonly parts: number;
  readonly coolDownTime: number;
  readonly partsTexts: string[];
  color: FillBarColor = fillBarColors.GREEN;

  /** In percent, exactly as it was set. */
  value = 0;
  atPart: number;
  isAscending = false;
  previousNormalizedValue: number;
  previousPixelToSet?: number;
  /** Counts up from the last time the bar was empty. */
  cumulativeValue = 0;

  readonly fillBar: TubeFill;
  readonly glowLight?: Glow;
  background_center?: Image;
  glass_center?: Image;
  private readonly background: Image[];
  private readonly glass: Image[];
  private readonly frame: Image[];
  protected readonly scaling: FillBarScale;

  /** While the bar rises: to where. */
  private goal?: number;
  protected valueTween?: Phaser.Tweens.Tween;
  private visibilityTween?: Phaser.Tweens.Tween;
  private scaleTween?: Phaser.Tweens.Tween;
  private flashTween?: Phaser.Tweens.Tween;

  constructor(config: FillBarConfig) {
    super(config.scene, config.x ?? 0, config.y ?? 0);
    this.config = config;
    this.scene.add.existing(this);
    this.barWidth = config.width ?? 300;
    this.scaleToSet = this.initialScale = config.scale ?? 1;
    this.coolDownTime = config.coolDownTime ?? 0;
    this.partsTexts = [...(config.partsTexts ?? []), config.finalBallText].filter(text => text !== undefined);
    this.scaling = new FillBarScale(config.normalizingValue, config.maxValue, config.parts);
    this.parts = this.scaling.parts;
    this.previousNormalizedValue = this.scaling.toPercentage(config.value ?? 0);
    this.atPart = this.scaling.partOf(this.previousNormalizedValue);
    this.resolution = (config.resolution ?? 0.75) * unitOf(this.scene);
    this.takeColor(config.color ?? fillBarColors.GREEN);

    const { hasBackground, shouldCreateGlass = true, hasFrameInVDStyle = true, shouldCreateFrame } = config;
    // Children are drawn in the order they are added: background, fill, glass, frames and, last,
    // the glow. Moving a block here changes what covers what.
    this.background = hasBackground ? this.addPieces('background') : [];
    const density = this.resolution * this.scaleToSet;
    this.fillBar = new TubeFill(this.scene, this.barWidth, density, Boolean(shouldCreateFrame));
    this.add([this.fillBar, this.fillBar.end]);
    this.glass = shouldCreateGlass ? this.addPieces('glass') : [];
    if (hasFrameInVDStyle) this.addPieces('frame', '_vd');
    this.frame = shouldCreateFrame ? this.addPieces('frame') : [];
    [this.background_center] = this.background;
    [this.glass_center] = this.glass;
    for (const piece of this.glass) piece.setAlpha(0.7);
    this.tintPieces();
    if (config.shouldGlow ?? true) this.glowLight = this.createGlow();

    drawLasting(this.scene, this, () => this.fillBar.paint(this.color.fillColor));
    // The listeners come before the first value, so that a bar which starts full can flash. The
    // glow exists by now as well and gets its size from that value; created later, it would stay
    // at scale 0 until the fill moved.
    this.listen();
    this.setValue(config.value);
    this.setScale(this.scaleToSet);
    if (this.hidesWhenEmpty && this.value === 0) void this.hide(true);
    this.checkCoolDown();
  }

  /** The width of the whole glass tube. */
  get glassWidth(): number {
    return this.glass.reduce((width, piece) => width + piece.displayWidth, 0);
  }

  /** Shows a value at once. Where it lies between two steps on the screen, nothing moves. */
  setValue(raw = 0): void {
    const before = this.value;
    const isFirst = this.previousPixelToSet === undefined;
    this.value = this.scaling.toPercentage(raw);
    this.isAscending = this.value > this.previousNormalizedValue;
    this.previousNormalizedValue = this.value;

    const steps = (this.barWidth * this.scaleToSet) / 100; // not by its scale of now: it may just be growing
    // Rounds to whole steps. At width 300 and scale 1 a percent has 3 steps: 50.1 gives 150.3, so
    // step 150, shown as 50; 50.2 gives 150.6, so step 151, shown as about 50.33.
    const shown = Math.round(this.value * steps) / steps;
    const pixel = Math.round((shown / 100) * this.fillBar.displayWidth);
    const hasMoved = pixel !== this.previousPixelToSet;
    this.previousPixelToSet = pixel;
    if (hasMoved) {
      this.fillBar.slideTo(shown, this.color.fillColor);
      this.moveGlow(shown / 100);
    }

    // The first call counts as a change even when the value is the field's own 0, so that a bar
    // starting empty reports EMPTY.
    const hasChanged = isFirst || this.value !== before;
    if (hasChanged && this.scaling.isFull(this.value)) this.emit(Events.FULL, this.value);
    if (hasChanged && this.value === 0) this.emit(Events.EMPTY);
    // Tied to movement on the screen, unlike the two above: a change too small to move the fill
    // stays silent here.
    if (hasMoved && this.value !== 0) this.emit(Events.NOT_EMPTY);
  }

  /** Ends when the bar has arrived; never, when a newer change takes over. */
  animateToValue(
    target = 0,
    ease: Ease = 'Cubic.easeOut',
    duration = 2500,
    delay = 1,
    isCoolDown = false,
  ): Promise<void> {
    if (!this.scene) return Promise.resolve();
    const from = this.scaling.toRaw(this.value);
    const to = Phaser.Math.Clamp(target, 0, this.scaling.maxValue);
    // There is no way to go, but adding to a full bar still counts: FULL goes out again, and a
    // drain still waiting in its delay begins that delay anew.
    if (from === to && to === this.scaling.maxValue) {
      this.emit(Events.FULL, from);
      this.checkCoolDown();
      return Promise.resolve();
    }
    // Stopping skips onComplete: the promise of the old change stays open, and neither its closing
    // event nor its drain follows.
    this.valueTween?.stop();
    // Kept for rises only. An addition during a drain thus counts from the value of the moment and
    // not from the 0 ahead.
    this.goal = to > from ? to : undefined;
    return new Promise(resolve => {
      // The duration shrinks with the distance, which keeps the average speed alike: with
      // normalizingValue 200, going from 50 to 100 is 25 percent and takes 625 of the 2500 ms.
      this.valueTween = this.scene.tweens.addCounter({
        from,
        to,
        ease,
        delay,
        duration: (duration * this.scaling.toPercentage(Math.abs(from - to))) / 100,
        onStart: () => this.emit(isCoolDown ? Events.COOLDOWN_STARTED : Events.STARTED, from),
        onUpdate: tween => {
          this.setValue(tween.getValue() ?? to);
          this.checkPart();
        },
        onComplete: () => {
          // The order counts. The goal goes first, so that further additions start from the value
          // reached. The drain starts before the closing event, so that a listener which begins a
          // new change replaces the drain and not the reverse.
          this.goal = undefined;
          resolve();
          this.checkCoolDown();
          this.emit(isCoolDown ? Events.COOLDOWN_ENDED : Events.FINISHED);
        },
      });
    });
  }

  /**
   * While the bar rises from 10 to 30, adding 5 leads to 35, wherever the fill is just then.
   */
  addValue(amount: number, animate = true, ease: Ease = 'Cubic.easeOut', duration = 2500, delay = 1) {
    return this.change(this.aim + amount, animate, ease, duration, delay);
  }

  reduceValue(amount: number, animate = true, ease: Ease = 'Linear', duration = 2500, delay = 1) {
    return this.change(this.aim - amount, animate, ease, duration, delay);
  }

  /** Adds to what was added since the bar was last empty, even if it has drained a little. */
  addCumulativeValue(amount: number, animate = true, ease: Ease = 'Cubic.easeOut', duration = 2500, delay = 1) {
    // Add 1, let the bar drain to 0.6 and add 1 again: the goal is 2, not 1.6. The sum itself
    // isn't clamped, only the goal of the animation.
    this.cumulativeValue += amount;
    return this.change(this.cumulativeValue, animate, ease, duration, delay);
  }

  /** Drains the bar; a full one takes the whole time. */
  coolDown(time = 2500, delay = 0): Promise<void> {
    this.isAscending = false;
    // At 40 percent and a time of 5000 the drain takes 2000 ms, after the delay.
    return this.animateToValue(0, 'Linear', time, delay, true);
  }

  show(): Promise<void> {
    return this.appear({ scale: this.scaleToSet, alpha: 1, ease: 'Back.easeOut' });
  }

  hide(instant = false): Promise<void> {
    const scale = 0.8 * this.scaleToSet;
    if (!instant) return this.appear({ scale, alpha: 0, ease: 'Cubic.easeOut' });
    this.setScale(scale).setAlpha(0);
    return Promise.resolve();
  }

  /** The bar jumps up and its fill lights up, when it is one that does so. */
  flash(onStart: () => void = () => {}): void {
    if (!this.config.shouldFlashWhenFull || !this.scene) return;
    this.scaleTween?.stop();
    this.scaleTween = this.scene.tweens.add({
      targets: this,
      scale: { from: 1.05 * this.initialScale, to: this.initialScale },
      duration: 1000,
      ease: 'Quad.easeIn',
      onStart: () => {
        this.flashFill(1);
        onStart();
        if (this.glowLight) this.bringToTop(this.glowLight);
      },
    });
  }

  /** Adds the fill's own colour to it once more. */
  flashFill(alpha = this.value / 400): void {
    // By default a bar at 100 percent starts with 0.25 of its colour and one at 40 percent with
    // 0.1; flash() asks for all of it. The strength falls to 0, where the tint is black and adds
    // nothing.
    const { fillBar, color, scene } = this;
    this.flashTween?.stop();
    fillBar.setTintMode(Phaser.TintModes.ADD);
    this.flashTween = scene.tweens.addCounter({
      from: alpha,
      to: 0,
      duration: 1000,
      onUpdate: tween => {
        fillBar.setTint(dim(color.fillColor, tween.getValue() ?? 0));
      },
      onComplete: () => {
        fillBar.clearTint();
      },
    });
  }

  setColor(color: FillBarColor): void {
    if (!this.takeColor(color)) return;
    this.tintPieces();
    if (!this.frame.length) this.fillBar.paint(color.fillColor);
  }

  getPartWidth(): number {
    return this.fillBar.displayWidth / this.parts;
  }

  /** Measured from the left end; the final ball has a place of its own beyond the bar. */
  getPartsCentersPositions(): number[] {
    // At a displayWidth of 300 and 4 parts the centres are 37.5, 112.5, 187.5 and 262.5; the ball
    // adds 337.5, past the end at 300.
    const count = this.parts + (this.config.hasFinalGlassBall ? 1 : 0);
    return Array.from({ length: count }, (_, i) => (i + 0.5) * this.getPartWidth());
  }

  _getCurrentPartWhereValueIs(): number {
    return this.scaling.partOf(this.value);
  }

  /** Shrinks away first. */
  destroyWithAnimation(): Promise<void> {
    if (!this.scene) return Promise.resolve();
    // Taken now, because destroy() clears this.scene and the timer is started after it.
    const { tweens, time } = this.scene;
    if (this.glowLight)
      tweens.add({ targets: this.glowLight, scale: this.glowLight.scale / 2, alpha: 0, duration: 600 });
    return new Promise(resolve => {
      const onComplete = () => {
        this.destroy();
        time.delayedCall(30, resolve);
      };
      tweens.add({ targets: this, scale: 0.8, alpha: 0, duration: 300, ease: 'Quad.easeIn', onComplete });
    });
  }

  override destroy(fromScene?: boolean): void {
    for (const tween of [this.valueTween, this.visibilityTween, this.scaleTween, this.flashTween]) tween?.stop();
    // The children's tweens must go before super.destroy, which empties the list they are found
    // by. At a second call the scene is already gone.
    if (this.scene) this.scene.tweens.killTweensOf(this.list);
    super.destroy(fromScene);
  }

  private get hidesWhenEmpty(): boolean {
    return Boolean(this.config.shouldHideIfValueIsZero && this.coolDownTime > 0);
  }

  private listen() {
    if (this.hidesWhenEmpty) {
      this.on(Events.STARTED, () => this.show());
      this.on(Events.COOLDOWN_ENDED, () => this.hide());
    }
    this.on(Events.EMPTY, () => {
      this.cumulativeValue = 0;
    });
    this.on(Events.FULL, () => this.flash());
  }

  /** What is still on its way counts as there. */
  private get aim(): number {
    return this.goal ?? this.scaling.toRaw(this.value);
  }

  private change(raw: number, animate: boolean, ease: Ease, duration: number, delay: number): Promise<void> {
    if (animate) return this.animateToValue(raw, ease, duration, delay);
    if (this.scene) this.setValue(raw);
    return Promise.resolve();
  }

  private appear(look: { scale: number; alpha: number; ease: string }): Promise<void> {
    if (!this.scene) return Promise.resolve();
    this.visibilityTween?.stop();
    return new Promise(resolve => {
      const onComplete = () => resolve();
      this.visibilityTween = this.scene.tweens.add({ targets: this, duration: 1000, ...look, onComplete });
    });
  }

  private checkPart() {
    const part = this._getCurrentPartWhereValueIs();
    if (part === this.atPart) return;
    this.atPart = part;
    this.emit(Events.AT_PART_TRESHOLD, part, this.isAscending);
  }

  private checkCoolDown() {
    // An empty bar must not drain: a finished coolDown ends up here again, and without the check
    // it would restart itself for ever.
    if (this.coolDownTime > 0 && this.value !== 0) void this.coolDown(this.coolDownTime, this.config.coolDownDelay);
  }

  private takeColor(color: FillBarColor): boolean {
    if (color instanceof FillBarColor) this.color = color;
    else console.warn('Color must be an instance of Color');
    return color instanceof FillBarColor;
  }

  /** A stretched middle and one side picture at both its ends. */
  private addPieces(name: string, style = ''): Image[] {
    // The sides touch the middle from outside: at barWidth 300 and with sides 20 wide, the pieces
    // reach from -170 to 170. The middle comes first in the result, which background_center and
    // glass_center rely on.
    const add = (part: string) => this.scene.add.image(0, 0, ...pieceOf(this.scene, `${name}_${part}${style}`));
    const center = add('center');
    center.setDisplaySize(this.barWidth, center.height);
    const left = add('side')
      .setOrigin(1, 0.5)
      .setX(-this.barWidth / 2);
    const right = add('side')
      .setOrigin(0, 0.5)
      .setX(this.barWidth / 2)
      .setFlipX(true);
    this.add([center, left, right]);
    return [center, left, right];
  }

  private tintPieces() {
    for (const piece of this.background) piece.setTint(this.color.backgroundColor);
    for (const piece of this.frame) piece.setTint(this.color.frameColor);
  }

  private createGlow(): Glow {
    const { color, fillBar } = this;
    const x = fillBar.x - fillBar.displayWidth / 2 + 20;
    const glow = this.scene.add.image(x, 0, ...findPicture(this.scene, 'glow_light'));
    this.add(glow.setTint(dim(color.fillColor, 0.5)).setScale(0).setTintMode(LIGHT));
    return Object.assign(glow, { shouldKeepToParent: true, isGlowLight: true, previousX: x });
  }

  private moveGlow(part: number) {
    if (!this.glowLight) return;
    const { displayWidth: width, displayHeight: height, x } = this.fillBar;
    // Strongest at exactly full: 0.4 gives 0.4, 1 gives 1, and an overfull 1.2 drops back to 0.8.
    const intensity = part < 1 ? part : 2 - part;
    // The picture grows and brightens with the intensity. Its centre stays between the left end
    // and three quarters of the bar: from -150 to 75 at width 300.
    this.glowLight
      .setDisplaySize((width * 100 * intensity) / 35, (height * 100 * intensity) / 25)
      .setAlpha(intensity)
      .setX(Phaser.Math.Clamp(x + (width - width * intensity) / 2 - width, -width / 2, width / 4));
  }
}

/**
 * Multiplies each channel; GetColor then shifts them together, which drops fractions. 0x41fe15 at
 * 0.5 becomes 32.5, 127 and 10.5, and so 0x207f0a.
 */
function dim(color: number, part: number): number {
  const { red, green, blue } = Phaser.Display.Color.IntegerToColor(color);
  return Phaser.Display.Color.GetColor(red * part, green * part, blue * part);
}
