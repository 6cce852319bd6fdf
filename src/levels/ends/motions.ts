import type Phaser from 'phaser';
import { animate } from '../../engine/animate';

/** Whatever can fade and grow. */
export type Widget = Phaser.GameObjects.GameObject & { alpha: number; scale: number; y: number };

export interface Incoming {
  element: Widget | undefined;
  yToAdd?: number;
  scaleToComeFrom?: number;
  alphaToComeFrom?: number;
  scaleToSet?: number;
  alphaToSet?: number;
}

const LANDING = 600;
const FADE = 1000;

/** Lands an element: by default it shrinks from double its size while it fades in. */
export async function animateIncoming(incoming: Incoming): Promise<void> {
  const { element, yToAdd = 0, scaleToComeFrom = 2, alphaToComeFrom = 0 } = incoming;
  if (!element?.scene) {
    console.warn('there is nothing to land');
    return;
  }
  const { alphaToSet: alpha = element.alpha, scaleToSet: scale = element.scale } = incoming;
  Object.assign(element, { alpha: alphaToComeFrom, scale: scaleToComeFrom });
  const motion = { alpha, scale, y: element.y + yToAdd, duration: LANDING, ease: 'Expo.easeOut' };
  await animate(element.scene, { targets: element, ...motion });
}

/** The same backwards. */
export async function animateOutgoing(element: Widget | undefined) {
  if (!element?.scene) return;
  const { alpha: alphaToComeFrom, scale: scaleToComeFrom } = element;
  await animateIncoming({ element, alphaToComeFrom, scaleToComeFrom, alphaToSet: 0, scaleToSet: 0 });
}

/** An element fades while it sinks. */
export function animateAway(element: Widget, yToAdd: number) {
  const { alpha: alphaToComeFrom, scale: scaleToComeFrom } = element;
  return animateIncoming({ element, yToAdd, alphaToComeFrom, scaleToComeFrom, alphaToSet: 0 });
}

export async function animateAlpha(
  targets: Widget | (Widget | undefined)[] | undefined,
  isFadingIn = true,
  duration = FADE,
  alpha = 1,
) {
  const shown = [targets].flat().filter(target => target?.scene) as Widget[];
  if (!shown.length) return;
  for (const target of shown) target.alpha = isFadingIn ? 0 : alpha;
  await animate(shown[0]!.scene, { targets: shown, alpha: isFadingIn ? alpha : 0, duration });
}
