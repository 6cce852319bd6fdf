import type Phaser from 'phaser';
import { isAlive } from '../../engine/isAlive';
import { PopupEvents } from './PopupEvents';

type Popup = Phaser.GameObjects.GameObject;

// Like every wait, these never end when the scene closes with the popup.

const untilOneOf = (popup: Popup, ...events: string[]): Promise<void> =>
  new Promise(resolve => {
    for (const event of events) popup.once(event, () => isAlive(popup) && resolve());
  });

/** Ends as soon as a popup starts to close, whether the player did it or something swept it away. */
export const untilClosing = (popup: Popup) => untilOneOf(popup, PopupEvents.CANCEL, PopupEvents.DESTROY);

/** Ends when nothing of a popup, or of another layer, is on the screen any more. */
export const untilGone = (popup: Popup) => untilOneOf(popup, PopupEvents.DESTROY);

/** The same, with the answer: whether the player said yes. */
export async function isConfirmed(question: Popup): Promise<boolean> {
  let answer = false;
  question.once(PopupEvents.CONFIRM, () => {
    answer = true;
  });
  await untilGone(question);
  return answer;
}
