import Phaser from 'phaser';
import { SoundEffects } from '../../core/sound/SoundEffects';
import { animate } from '../../engine/animate';
import { evenOut } from '../../ui/texts/evenOut';
import { TextStyles } from '../../ui/texts/TextStyles';
import type { EndScene } from './EndScene';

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
const NOTE = { x: 600, y: 540, time: 2000 };
const BURSTS = ['confettiExplosion', 'flowerExplosion', 'sparkExplosion'] as const;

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

/** A short note on the right, above all buttons; ends when it has been read and is gone. */
export async function showNotification(end: EndScene, text: string) {
  const { scene } = end;
  const note = scene.add.container(end.centerX + NOTE.x / end.hub.aspectRatioModifier, NOTE.y, [
    scene.add.image(0, 0, 'hook_dialog_box_small').setScale(1.45),
    evenOut(scene.add.text(0, -5, text, TextStyles.POPUP.HOOK_NARROW).setOrigin(0.5)),
  ]);
  end.add(note);
  void animateAlpha(note);
  await end.untilSeenFor(NOTE.time);
  await animateAlpha(note, false);
  note.destroy();
}

/** They go on until the screen is left. */
export function addFireworks(end: EndScene, maxDelay = 3000) {
  const { scene, centerX } = end;
  const sound = SoundEffects.fireworks(scene, { loop: true, volume: 0.3 });
  let next: Phaser.Time.TimerEvent;
  const schedule = () => {
    next = scene.time.delayedCall(Math.random() * maxDelay, () => {
      const burst = Phaser.Utils.Array.GetRandom([...BURSTS]);
      end.addAt(scene.add[burst](2 * centerX * Math.random(), 1080 * Math.random()), 0); // behind words and buttons
      schedule();
    });
  };
  schedule();
  end.once(Phaser.GameObjects.Events.DESTROY, () => {
    next.remove();
    sound?.destroy();
  });
}
