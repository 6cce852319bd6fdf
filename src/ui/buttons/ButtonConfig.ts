import type Phaser from 'phaser';
import type { Picture } from '../findPicture';
import type { TextStyle } from '../texts/TextStyles';
import type { ButtonColor } from './ButtonColor';
import type { ExclamationMarkConfig } from './ExclamationMark';

export type ButtonAnimation = Pick<Phaser.Types.Tweens.TweenBuilderConfig, 'ease' | 'duration'>;

/** Body, shine, outline and border of a drawn button, all stretched sideways from frames of one atlas. */
export interface ButtonSlices {
  texture: string;
  buttonFrame: string;
  width: number;
  height: number;
  leftWidth: number;
  rightWidth: number;
  shineFrame?: string;
  strokeFrame?: string;
  strokeWidth?: number;
  strokeHeight?: number;
  strokeLeftWidth?: number;
  strokeRightWidth?: number;
  borderFrame?: string;
  borderWidth?: number;
  borderHeight?: number;
  borderLeftWidth?: number;
  borderRightWidth?: number;
}

export interface ButtonGenericConfig {
  scene: Phaser.Scene;
  x?: number;
  y?: number;
  buttonWidth?: number;
  buttonHeight?: number;
  color?: ButtonColor;
  label?: string;
  /** Whether a picture of the label's own may stand for the drawn body. */
  labelIsCached?: boolean;
  buttonFontSize?: number;
  texture?: Picture;
  nineslice?: ButtonSlices;
  style?: TextStyle;
  buttonCallback?: () => unknown;
  /** The receiver of the callback. */
  referenceClass?: unknown;
  shouldAnimate?: boolean;
  scale?: number;
  animationScale?: number;
  pressButtonSettings?: ButtonAnimation;
  depressButtonSettings?: ButtonAnimation;
  interactionSizeMultiplier?: number;
  interactionXOffset?: number;
  interactionYOffset?: number;
  rectangleInputWidthAdd?: number;
  rectangleInputHeightAdd?: number;
  hasAdvancedInput?: boolean;
  inputShape?: string;
  polygonPointsInput?: Phaser.Types.Math.Vector2Like[];
  debugInput?: boolean;
  shouldContainLabel?: boolean;
  labelContainmentPadding?: number;
  shouldCreateStroke?: boolean;
  shouldHaveBorder?: boolean;
  exclamationMarkConfig?: Omit<ExclamationMarkConfig, 'scene'>;
  isActive?: boolean;
}
