import type { Game } from '../Game';
import { Button } from '../ui/buttons/Button';
import { PopUpBadNews } from '../ui/popups/PopUpBadNews';
import { PopUpConfirm } from '../ui/popups/PopUpConfirm';
import { PopupEvents } from '../ui/popups/PopupEvents';
import { isConfirmed, untilGone } from '../ui/popups/popupEnds';
import type { GuiScene } from './GuiScene';

const COUNTDOWN = 3;

/** Two questions and a countdown stand between a player and the end of all progress. Ends with the last of them. */
export async function deleteData(scene: GuiScene) {
  const { deletePrompt, deletePrompt2, deletePrompt3 } = scene.game.localization.settings;
  const characterExpression = PopUpConfirm.CharacterExpression.SAD; // no petals
  const plain = { scene, hasCharacter: false, characterExpression, shouldAddToManager: false };
  if (!(await isConfirmed(new PopUpConfirm({ ...plain, messageText: deletePrompt })))) return;
  const sharper = { shouldAnimateCreation: false, confirmButtonColor: Button.Color.RED };
  if (!(await isConfirmed(new PopUpConfirm({ ...plain, ...sharper, messageText: deletePrompt2 })))) return;
  await countDown(scene, deletePrompt3);
}

/** A tap stops it. */
function countDown(scene: GuiScene, warning: string): Promise<void> {
  const text = (count: number) => `${warning}\n${count}`;
  const message = new PopUpBadNews({
    scene,
    messageText: text(COUNTDOWN),
    bottomMessage: '', // nobody shall think that a tap goes on with it
    hasCharacter: false,
    shouldAnimateCreation: false,
    shouldAddToManager: false,
  });
  let count = COUNTDOWN;
  const timer = scene.time.addEvent({
    delay: 1000,
    loop: true,
    callback: () => {
      count -= 1;
      if (count >= 0) message.centralText.setText(text(count));
      else {
        timer.remove();
        void erase(scene.game, message);
      }
    },
  });
  message.once(PopupEvents.CANCEL, () => timer.remove());
  return untilGone(message);
}

/** The player may come back to the settings, where the countdown has nothing to say any more. */
function erase(game: Game, countdown: PopUpBadNews) {
  return game.transition.in(() => {
    countdown.destroy();
    void game.clearData();
  });
}
