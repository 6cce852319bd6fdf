import type { Placed } from '../layout/ScreenQuadrant';

export const PointerType = { HAND: 1, ARROW: 2 } as const;

export interface TooltipConfig {
  scene: Phaser.Scene;
  /** With both, the tooltip stands here and not at its target. */
  x?: number;
  y?: number;
  /** Without a text only the pointer shows. */
  messageText?: string;
  objectToPointTo?: Placed;
  xToPointTo?: number;
  yToPointTo?: number;
  /** At its side, however high or low the target is: what grows there, and the counters above, stay in sight. */
  standsBeside?: boolean;
  /** Between the target and the capsule. */
  distanceOffset?: number;
  /** How far the arrow stands out from the capsule. */
  pointerDistanceOffset?: number;
  showPointerOnly?: boolean;
  /** Waits at the front of the queue. */
  isPriority?: boolean;
  /** Before the queue shows it, in ms. */
  delay?: number;
  shouldUseBitmapFont?: boolean;
  /** Null: an arrow, where there is something to point at. */
  pointerType?: (typeof PointerType)[keyof typeof PointerType] | null;
  /** Leaves a bright spot on the target. */
  shouldDarkenTheBackground?: boolean;
  /** False: the owner calls `initialize`. */
  shouldAddToTooltipManager?: boolean;
  shouldCloseAllPreviousTooltips?: boolean;
  button1_label?: string;
  button1_callback?: () => void;
  button2_label?: string;
  button2_callback?: () => void;
}
