import type Phaser from 'phaser';
import { PopupEvents } from './PopupEvents';

type Popup = Phaser.Events.EventEmitter;

/** Ends as soon as a popup starts to close, whether the player did it or something swept it away. */
export const untilClosing = (popup: Popup): Promise<void> =>
  new Promise(resolve => {
    popup.once(PopupEvents.CANCEL, () => resolve()).once(PopupEvents.DESTROY, () => resolve());
  });

/** Ends when nothing of a popup is on the screen any more. */
export const untilGone = (popup: Popup): Promise<void> =>
  new Promise(resolve => {
    popup.once(PopupEvents.DESTROY, () => resolve());
  });

/** The same, with the answer: whether the player said yes. */
export async function isConfirmed(question: Popup): Promise<boolean> {
  let isConfirmed = false;
  question.once(PopupEvents.CONFIRM, () => {
    isConfirmed = true;
  });
  await untilGone(question);
  return isConfirmed;
}
