/*
 * Checks when the different waits end: a motion, a timer, guarded work and the three promises of
 * popupEnds. The helper open starts them all, lets 600 ms pass and records which have ended with
 * what answer. One test closes the popup and expects all of them to end, the other removes what
 * they depend on and expects silence.
 */
import { expect, test, vi } from 'vitest';
import { animate } from '../../engine/animate';
import { play } from '../../engine/stage';
import { unlessGone } from '../../engine/unlessGone';
import { wait } from '../../engine/wait';
import { PopUpConfirm } from './PopUpConfirm';
import { isConfirmed, untilClosing, untilGone } from './popupEnds';
import { popupStage, tapOn } from './popupStage';

/** Everything that can be waited for, and who still waits for it after a while. */
async function open() {
  const { scene, game } = await popupStage();
  const picture = scene.add.image(0, 0, 'coin');
  const popup = new PopUpConfirm({ scene, messageText: 'Well?' });
  const waits = {
    motion: animate(picture, { targets: picture, x: 100, duration: 900 }),
    time: wait(picture, 900),
    work: unlessGone(picture, wait(game.scene.add('other', {}, true)!, 900)),
    closing: untilClosing(popup),
    end: untilGone(popup),
    answer: isConfirmed(popup),
  };
  const ended = vi.fn();
  for (const [name, wait] of Object.entries(waits)) void wait.then(answer => ended(name, answer));
  await play(600);
  return { scene, game, picture, popup, ended: () => ended.mock.calls.map(([name, answer]) => [name, answer]) };
}

type Opened = Awaited<ReturnType<typeof open>>;

test('whoever is there hears of every end, in time', async () => {
  const { popup, ended } = await open();
  tapOn(popup.btn_confirm);
  await play(100);
  // At 700 ms the waits of 900 ms are still running, and the popup is closing but not yet
  // destroyed, so neither end nor answer has come.
  expect(ended()).toEqual([['closing', undefined]]);
  await play(500);
  // The order of these four doesn't matter, only that they have ended by 1200 ms.
  expect(ended().map(([name]) => name)).toEqual(expect.arrayContaining(['motion', 'time', 'work', 'end']));
  expect(ended()).toContainEqual(['answer', true]);
});

test.each([
  ['the screen', ({ scene, game }: Opened) => game.scene.remove(scene.sys.settings.key)],
  ['what waits on it', ({ picture }: Opened) => picture.destroy()],
])('nobody goes on when %s is gone', async (_who, leave) => {
  const opened = await open();
  leave(opened);
  // This goes on to 1600 ms, well past the 900 ms, so a wait that was merely late would show up.
  await play(1000);
  expect(opened.ended()).toEqual([]);
});
