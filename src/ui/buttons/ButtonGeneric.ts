import Phaser from 'phaser';
import { isChinese } from '../../engine/chineseLines';
import { unlessGone } from '../../engine/unlessGone';
import { findPicture, type Picture } from '../findPicture';
import { threeSlice } from '../panels/threeSlice';
import { shineOver } from '../shineOver';
import { PrintedText } from '../texts/PrintedText';
import type { TextStyle } from '../texts/TextStyles';
import { ButtonColor } from './ButtonColor';
import type { ButtonAnimation, ButtonGenericConfig } from './ButtonConfig';
import { ButtonLight } from './ButtonLight';
import { ExclamationMark } from './ExclamationMark';
import { InputShape, setHitArea } from './hitArea';

type Pointer = Phaser.Input.Pointer;
const Events = { PRESSED: 'pressed', DEPRESSED: 'depressed' } as const;

const TAG = '[BTN-GEN]';
const TAG_LOOK = 'background: #ccaaff; color: yellow;';
const log = (level: 'warn' | 'error', text: string) => console[level](`%c${TAG}`, TAG_LOOK, text);

const PRESS: ButtonAnimation = { ease: 'Expo.easeOut', duration: 250 };
const DEPRESS: ButtonAnimation = { ease: 'Quad.easeOut', duration: 500 };

/**
 * A control that gives under the finger: a picture or a drawn body, a label, a badge and a glint now and then.
 * A subclass that sets fields in `initialize` has to `declare` them, as `Button` calls it while constructing.
 */
export class ButtonGeneric extends Phaser.GameObjects.Container {
  static readonly Color: typeof ButtonColor = ButtonColor;
  static readonly Light = ButtonLight;
  static readonly Events = Events;
  static readonly InputShape = InputShape;

  /** For widgets that draw a matching decoration under a button. */
  readonly __scaleOffset = 0.86;
  readonly __buttonCurvatureOffset = 0.85;

  readonly config: ButtonGenericConfig;
  readonly button_width: number;
  readonly button_height: number;
  readonly startingScale: number;
  readonly animationScale: number;
  readonly buttonFontSize: number;
  color: ButtonColor;
  label: string;
  style?: TextStyle;
  isActive: boolean;
  buttonCallback?: () => unknown;
  referenceClass: unknown;

  button_body!: Phaser.GameObjects.Image | Phaser.GameObjects.NineSlice;
  button_body_shine?: Phaser.GameObjects.NineSlice;
  button_stroke?: Phaser.GameObjects.NineSlice & { initialScale?: number };
  description_text?: PrintedText;
  exclamationMark?: ExclamationMark;
  particles?: { explodeParticles(): void; destroy(): void };

  minScale?: number;
  scale_tween?: Phaser.Tweens.Tween;
  strokeCounterTween?: Phaser.Tweens.Tween;
  shineOverInterval?: Phaser.Time.TimerEvent;
  clicked_button_x?: number;
  clicked_button_y?: number;
  private pressPointer?: Pointer;
  /** With the finger, it tells this press from every later one. */
  private pressTime?: number;
  private squash?: Promise<void>;
  private pulseTween?: Phaser.Tweens.Tween;

  constructor(config: ButtonGenericConfig) {
    super(config.scene, config.x ?? 0, config.y ?? 0);
    this.scene.add.existing(this);
    this.config = config;
    this.button_width = config.nineslice?.width ?? (config.buttonWidth || 250);
    this.button_height = config.nineslice?.height ?? (config.buttonHeight || 100);
    this.startingScale = config.scale || 1;
    this.animationScale = config.animationScale || 0.91;
    this.buttonFontSize = config.buttonFontSize || 75;
    this.color = config.color ?? ButtonColor.GREEN;
    this.label = config.label ?? '';
    this.style = config.style;
    this.isActive = config.isActive ?? true;
    this.buttonCallback = config.buttonCallback;
    this.referenceClass = config.referenceClass ?? this;
    if (typeof this.color.button !== 'number')
      throw new Error('Color for the button must be defined as an object, saved as enum ex: ButtonGeneric.Color.GREEN');
    this.setScale(this.startingScale);
    if (this.hasPicture) this.generateButtonImage();
  }

  /** The picture that shows the button; without one it is drawn. */
  get bodyKey(): Picture {
    const { texture, labelIsCached = true } = this.config;
    if (texture) return texture;
    const name = labelIsCached ? [this.label] : [];
    const look = labelIsCached ? [] : [this.button_height, this.color.button];
    return ['btn', ...name, this.button_width, ...look].join('_');
  }

  initialize(): void {
    if (!this.scene) throw new Error('You must provide a scene for the button');
    if (!this.button_body) this.drawBody();
    this.generateDescriptionText();
  }

  generateButtonImage(): void {
    const image = this.scene.add.image(0, 0, ...findPicture(this.scene, this.bodyKey));
    if (image.texture.key === '__DEFAULT') image.setDisplaySize(this.button_height, this.button_height); // a gap to tap
    this.add(image);
    this.takeBody(image);
  }

  /** Puts a label onto the button, which the caller may move. An earlier one stays. */
  generateDescriptionText(x = 0, y = 0, text?: string): PrintedText | undefined {
    if (!this.label) return undefined;
    if (!this.style) {
      log('warn', `Please provide a text style object for the button "${this.label}"`);
      return undefined;
    }
    const label = new PrintedText(this.scene, x, y, `  ${text ?? this.label}  `, this.style);
    const { shouldContainLabel = true, labelContainmentPadding = 20 } = this.config;
    if (shouldContainLabel) {
      const room = this.button_width - labelContainmentPadding + Math.abs(x);
      const largest = isChinese(label.text) ? 0.85 : 1; // its signs are higher than capitals
      label.setFontSize(this.buttonFontSize * Math.min(largest, room / label.width));
    }
    this.add(label);
    this.description_text = label;
    return label;
  }

  setText(text: string): void {
    if (this.description_text?.scene) this.description_text.setText(` ${text} `);
  }

  setColor(color: ButtonColor = ButtonColor.GREEN): this {
    this.color = color;
    this.button_body?.setTint(color.button);
    return this;
  }

  setTexture(key: string): this {
    this.button_body.setTexture(key);
    return this;
  }

  /** A press that has switched the button off left it squashed: now it may spring back. */
  enable(): this {
    this.isActive = true;
    if (!this.pressPointer?.isDown) void this._releaseButton();
    return this;
  }

  disable(): this {
    this.isActive = false;
    return this;
  }

  resetButton(): void {
    this.setScale(this.startingScale);
  }

  /** A glint over the body now and every `period` ms. */
  initializeGlow(period = 6000): void {
    this.repeat(period, () => this.glint());
  }

  initializeGlowAndPulse(period = 6000): void {
    this.repeat(period, () => {
      this.initializePulse();
      this.glint();
    });
  }

  stopGlow(): void {
    this.shineOverInterval?.remove();
    this.shineOverInterval = undefined;
  }

  initializePulse(): void {
    if (this.squash || this.scale_tween?.isPlaying()) return; // it would bring back the scale under the finger
    const { scaleX, scaleY } = this;
    const back = { targets: this, scaleX, scaleY, duration: 175 };
    const onComplete = () => {
      this.pulseTween = this.scene?.tweens.add(back);
    };
    this.pulseTween = this.scene.tweens.add({
      targets: this,
      duration: 350,
      scaleX: { value: 1.1 * scaleX, ease: 'Back.easeIn' },
      scaleY: { value: 1.1 * scaleY, ease: 'Back.easeInOut' },
      onComplete,
    });
  }

  createExclamationMark(x = 0, y = 0, glow = false): void {
    const { exclamationMarkConfig } = this.config;
    if (this.exclamationMark || !exclamationMarkConfig || !this.visible || this.alpha === 0) return;
    if (glow) this.initializeGlow();
    const mark = new ExclamationMark({ ...exclamationMarkConfig, scene: this.scene, x, y, scale: 1 / this.scale });
    mark.once(Phaser.GameObjects.Events.DESTROY, () => {
      this.exclamationMark = undefined;
    });
    this.add(mark);
    this.exclamationMark = mark;
  }

  removeExclamationMark(): void {
    this.exclamationMark?.hideAndDestroy();
    this.stopGlow();
  }

  /** Makes the button tappable through `target`, when there is something to do. */
  addInput(target: Phaser.GameObjects.GameObject = this): void {
    if (!this.reactsToTaps) return;
    setHitArea(this, target);
    const { shouldAnimate = true } = this.config;
    if (!shouldAnimate) {
      target.on('pointerdown', () => this.isActive && this.runCallback());
      return;
    }
    target.on('pointerdown', (pointer: Pointer) => this._pressButton(pointer));
    target.on('pointerout', () => this._releaseButton());
    target.on('pointerup', (pointer: Pointer) => {
      try {
        this.click(pointer);
      } finally {
        void this._releaseButton();
      }
    });
  }

  override destroy(fromScene?: boolean): void {
    this.stopGlow();
    for (const tween of [this.scale_tween, this.strokeCounterTween, this.pulseTween]) tween?.stop();
    this.particles?.destroy();
    super.destroy(fromScene);
  }

  protected get reactsToTaps(): boolean {
    return this.buttonCallback !== undefined;
  }

  /** Squashes the button. Ends when it is down, or at once when the press was refused. */
  protected async _pressButton(pointer: Pointer): Promise<void> {
    this.forgetPress();
    if (!this.acceptsPress()) return;
    this.pressPointer = pointer;
    this.pressTime = pointer.downTime;
    this.clicked_button_x = pointer.x;
    this.clicked_button_y = pointer.y;
    for (const tween of [this.scale_tween, this.strokeCounterTween, this.pulseTween]) tween?.stop();
    this.minScale ??= this.scale * this.animationScale;
    const squashed = Math.max(this.scale * this.animationScale, this.minScale);
    const strokeScale = ((this.button_stroke?.scale ?? 1) * this.scale) / squashed; // it keeps its size on the screen
    this.animateTo(squashed, strokeScale, this.config.pressButtonSettings ?? PRESS);
    this.squash = ending(this.scale_tween!);
    this.particles?.explodeParticles();
    this.emit(Events.PRESSED);
    await this.squash;
  }

  protected async _releaseButton(): Promise<void> {
    const { squash } = this;
    if (!this.isActive || !squash) return;
    await unlessGone(this, squash);
    if (this.squash !== squash) return; // released or pressed anew
    this.squash = undefined;
    const scale = Math.min(this.scale / this.animationScale, this.startingScale);
    this.animateTo(scale, this.button_stroke?.initialScale ?? 1, this.config.depressButtonSettings ?? DEPRESS);
  }

  private get hasPicture(): boolean {
    const { bodyKey } = this;
    return Boolean(this.config.texture) || (typeof bodyKey === 'string' && this.scene.textures.exists(bodyKey));
  }

  private drawBody() {
    const slices = this.config.nineslice;
    if (!slices?.texture) {
      log(
        'error',
        'Nineslice texture is missing for the ninesslice button creating, add it as config.ninesliceTexture to the button',
      );
      return;
    }
    const { shouldCreateStroke, shouldHaveBorder = true } = this.config;
    const { buttonFrame, shineFrame, width, height, leftWidth, rightWidth } = slices;
    if (shouldCreateStroke) {
      const { strokeFrame, strokeWidth, strokeHeight, strokeLeftWidth, strokeRightWidth } = slices;
      const stroke = this.addSlice(strokeFrame, strokeWidth, strokeHeight, strokeLeftWidth, strokeRightWidth);
      this.button_stroke = stroke && Object.assign(stroke, { initialScale: stroke.scale });
    }
    const body = this.addSlice(buttonFrame, width, height, leftWidth, rightWidth)!.setTint(this.color.button);
    this.button_body_shine = this.addSlice(shineFrame, width, height, leftWidth, rightWidth);
    if (shouldHaveBorder) {
      const { borderFrame, borderWidth, borderHeight, borderLeftWidth, borderRightWidth } = slices;
      this.addSlice(borderFrame, borderWidth, borderHeight, borderLeftWidth, borderRightWidth);
    }
    this.takeBody(body);
  }

  private addSlice(frame?: string, width = 0, height = 0, leftWidth = 0, rightWidth = 0) {
    if (!frame) return undefined;
    const { texture } = this.config.nineslice!;
    const slice = threeSlice(this.scene, { texture, frame, width, height, leftWidth, rightWidth });
    this.add(slice);
    return slice;
  }

  private takeBody(body: Phaser.GameObjects.Image | Phaser.GameObjects.NineSlice) {
    this.button_body = body;
    this.setSize(body.displayWidth, body.displayHeight);
    this.addInput();
  }

  private acceptsPress(): boolean {
    const { input } = this.scene;
    if (input.manager.pointers.filter(({ isDown }) => isDown).length > 1) return false;
    if (!this.visible) return false;
    if (this.alpha < 0.99) {
      // some easings end a hair below 1
      log('warn', 'Only fully visible buttons can be pressed');
      return false;
    }
    return this.isActive;
  }

  private click(pointer: Pointer) {
    if (pointer !== this.pressPointer || pointer.downTime !== this.pressTime) return;
    const { width, height } = this.button_body;
    const isDrag =
      Math.abs(pointer.x - this.clicked_button_x!) > width || Math.abs(pointer.y - this.clicked_button_y!) > height;
    this.forgetPress();
    if (!isDrag && this.isActive) this.runCallback();
  }

  private forgetPress() {
    this.pressPointer = undefined;
    this.clicked_button_x = undefined;
    this.clicked_button_y = undefined;
  }

  private runCallback() {
    this.buttonCallback?.call(this.referenceClass);
  }

  private animateTo(scale: number, strokeScale: number, settings: ButtonAnimation) {
    const { tweens } = this.scene;
    const { button_stroke } = this;
    this.scale_tween = tweens.add({ targets: this, scale, ...settings });
    if (button_stroke)
      this.strokeCounterTween = tweens.add({ targets: button_stroke, scale: strokeScale, ...settings });
  }

  private repeat(delay: number, callback: () => void) {
    this.stopGlow();
    this.shineOverInterval = this.scene.time.addEvent({ delay, callback, loop: true });
    callback();
  }

  private glint() {
    void shineOver(this.button_body, 0.75, 150);
  }
}

function ending(tween: Phaser.Tweens.Tween): Promise<void> {
  const { TWEEN_COMPLETE, TWEEN_STOP } = Phaser.Tweens.Events;
  return new Promise(resolve => {
    tween.once(TWEEN_COMPLETE, resolve).once(TWEEN_STOP, resolve);
  });
}

const engineVisible = Object.getOwnPropertyDescriptor(Phaser.GameObjects.Container.prototype, 'visible')!;

// The engine's types name it as a plain member, which a class may not override with an accessor.
Object.defineProperty(ButtonGeneric.prototype, 'visible', {
  get(this: ButtonGeneric) {
    return engineVisible.get!.call(this) && Boolean(this.button_body?.visible);
  },
  set(this: ButtonGeneric, visible: boolean) {
    engineVisible.set!.call(this, visible);
    for (const child of this.list) Object.assign(child, { visible });
  },
});
