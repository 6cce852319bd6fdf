import Phaser from 'phaser';
import { SoundEffects } from '../../core/sound/SoundEffects';
import { LIGHT } from '../../engine/lightTint';
import { findPicture } from '../findPicture';
import { SpritesheetKey } from '../SpritesheetKey';
import { FontFamily } from '../texts/FontFamily';
import type { TextStyle } from '../texts/TextStyles';
import { exclamationBadge } from './BlinkingExclamationMark';
import { ButtonColor } from './ButtonColor';
import type { ButtonGenericConfig, ButtonSlices } from './ButtonConfig';
import { ButtonGeneric } from './ButtonGeneric';
import type { ButtonLight } from './ButtonLight';

export interface ButtonConfig extends ButtonGenericConfig {
  light?: ButtonLight;
  lightColor?: number;
  /** Where the light is drawn, when not in the button. */
  lightsContainer?: Phaser.GameObjects.Container;
  parentContainer?: Phaser.GameObjects.Container;
  hasSilverBorder?: boolean;
  /** The outline's frame, for buttons on a ground of another colour. */
  ninesliceStrokeFrame?: string;
  /** Glints now and then, and throws sparks when pressed. */
  shouldGlow?: boolean;
  /** Replaces the usual sound, also for a button that does nothing else. */
  pressSound?: (scene: Phaser.Scene) => void;
}

const GlowStyle = {
  /** Glints that fly off a button whose press is a reward. */
  Sparkles: {
    frame: ['image_shine_particles_1', 'image_shine_particles_3', 'image_shine_particles_5'],
    lifespan: { min: 350, max: 700 },
    speed: { min: 120, max: 320 },
    rotate: { min: 0, max: 360 },
    scale: { start: 0.9, end: 0, ease: 'Quad.easeIn' },
    tint: 0xffefa8,
    blendMode: 'ADD',
    emitting: false,
  },
};
const SPARKS = 18;

/** The engine's empty picture: a button with the empty key is only a place to tap. */
const NO_PICTURE = '__DEFAULT';

const Color = { ...ButtonColor, TEAL: { button: 0xfee6ca, shadow: '#333333', stroke: '' } };

/** The everyday button. It is complete when it is constructed. */
export class Button extends ButtonGeneric {
  static override readonly Color = Color;
  static readonly GlowStyle = GlowStyle;

  declare readonly config: ButtonConfig;

  constructor(config: ButtonConfig) {
    super({
      nineslice: slicesOf(config),
      style: styleOf(config),
      exclamationMarkConfig: exclamationBadge,
      ...config,
      texture: config.texture === '' ? NO_PICTURE : config.texture,
    });
    this.on(ButtonGeneric.Events.PRESSED, () => (config.pressSound ?? SoundEffects.buttonPress)(this.scene));
    config.parentContainer?.add(this);
    this.initialize();
    if (config.light) this.createLight(config.light);
    if (!config.shouldGlow) return;
    this.initializeGlow();
    this.particles = this.createSparkles();
  }

  protected override get reactsToTaps(): boolean {
    return super.reactsToTaps || this.config.pressSound !== undefined;
  }

  private createSparkles() {
    const { scene, width, height } = this;
    if (!scene.textures.exists(SpritesheetKey.PARTICLES)) return undefined;
    const edge = new Phaser.Geom.Rectangle(-width / 2, -height / 2, width, height);
    const emitZone = { type: 'edge', source: edge, quantity: SPARKS } as const;
    const emitter = scene.add.particles(0, 0, SpritesheetKey.PARTICLES, { ...GlowStyle.Sparkles, emitZone });
    this.add(emitter);
    return { explodeParticles: () => emitter.explode(SPARKS), destroy: () => emitter.destroy() };
  }

  private createLight({ isOver, intensity, size }: ButtonLight) {
    const { lightColor = 0xffffff, lightsContainer } = this.config;
    const light = this.scene.add.image(0, 0, ...findPicture(this.scene, 'glow_light'));
    light
      .setTint(lightColor)
      .setAlpha(intensity)
      .setTintMode(LIGHT)
      .setScale((size * this.height) / light.height);
    if (lightsContainer) {
      lightsContainer.add(light.setPosition(this.x, this.y));
      this.once('destroy', () => light.destroy());
    } else if (isOver) this.add(light);
    else this.addAt(light, 0);
  }
}

/** The body with its outline 17 units wider all round. */
function slicesOf({ buttonWidth, buttonHeight, hasSilverBorder, ninesliceStrokeFrame }: ButtonConfig): ButtonSlices {
  const width = buttonWidth || 250;
  const height = buttonHeight || 100;
  return {
    texture: SpritesheetKey.POPUPS_AND_BUTTONS,
    buttonFrame: 'button_nineslice',
    shineFrame: 'buttonShine_nineslice',
    width,
    height,
    leftWidth: 45,
    rightWidth: 45,
    strokeFrame: ninesliceStrokeFrame ?? 'buttonStroke_nineslice',
    strokeWidth: width + 34,
    strokeHeight: height + 34,
    strokeLeftWidth: 70,
    strokeRightWidth: 70,
    borderFrame: hasSilverBorder ? 'buttonFrame_nineslice' : undefined,
    borderWidth: width + 26,
    borderHeight: height + 26,
    borderLeftWidth: 66,
    borderRightWidth: 66,
  };
}

function styleOf({ color = ButtonColor.GREEN, buttonFontSize }: ButtonConfig): TextStyle {
  const { stroke, shadow } = color;
  return {
    fontFamily: FontFamily.DEFAULT,
    fontSize: `${buttonFontSize || 75}px`,
    color: stroke ? '#ffffff' : '#402925', // without an outline, white would be lost on the light body
    ...(stroke && { stroke, strokeThickness: 8 }),
    shadow: { offsetX: 0, offsetY: 4, color: `${shadow}66`, blur: 3, stroke: true, fill: true }, // the body shines through
    padding: { bottom: 8 }, // the face's middle lies above the body's
  };
}
