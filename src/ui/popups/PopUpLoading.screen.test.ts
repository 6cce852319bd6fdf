import { expect, test, vi } from 'vitest';
import { play, tap } from '../../engine/stage';
import { PopUpLoading } from './PopUpLoading';
import { popupStage, silenceLog } from './popupStage';

test('the player may tap while waiting, and still close the popup afterwards', async () => {
  silenceLog();
  const { scene, game } = await popupStage();
  const popup = new PopUpLoading(scene, false, false);
  const cancelled = vi.fn();
  popup.on(PopUpLoading.Events.CANCEL, cancelled);
  await play(500);
  for (const x of [20, 640]) tap(x, 300);
  await play(500);
  expect(cancelled).not.toHaveBeenCalled();

  popup.removeLoader();
  popup.changeText('', 'Try again later');
  expect([popup.info_text1.text, popup.info_text2.text]).toEqual(['Loading', 'Try again later']);
  popup.makeCloseable();
  tap(20, 300);
  await play(1000);
  expect([cancelled.mock.calls.length, popup.scene, game.inPopUp]).toEqual([1, undefined, false]);
  expect(scene.tweens.getTweens()).toEqual([]);
  expect(scene.time).toMatchObject({ _active: [] }); // no timer ticks on
});
