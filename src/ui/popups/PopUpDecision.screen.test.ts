import { expect, test, vi } from 'vitest';
import { play, tap } from '../../engine/stage';
import type { DecisionCard } from './DecisionCard';
import { PopUpConfirm } from './PopUpConfirm';
import { PopUpDecision } from './PopUpDecision';
import { popupStage, silenceLog, tapOn } from './popupStage';

test.each([true, false])('only a confirmed choice closes the decision (sliding: %s)', async isSliding => {
  silenceLog();
  const { scene, game } = await popupStage();
  const decisions = [7, 8].map(id => ({ id, headline: `Save ${id}`, info: 'Level 3', texture: 'coin' }));
  const popup = new PopUpDecision(scene, decisions, isSliding);
  const [chosen, destroyed] = [vi.fn(), vi.fn()];
  popup.on('cancel', chosen).on('destroy', destroyed);
  await play(600);
  for (const x of [20, 640]) tap(x, 100);
  const first = popup.container.list[0] as DecisionCard;
  expect(first.headline.scale).toBe(1); // there is no picture of a card to fit into
  const choose = async (answer: 'btn_cancel' | 'btn_confirm') => {
    tapOn(first.button);
    await play(600);
    const question = scene.children.list.find(child => child instanceof PopUpConfirm)!;
    expect(question.config.messageText).toContain('Save 7? Note');
    tapOn(question[answer]);
    await play(1000);
  };
  await choose('btn_cancel');
  expect([chosen.mock.calls.length, popup.panel.alpha]).toEqual([0, 1]);
  await choose('btn_confirm');
  expect([chosen.mock.calls, destroyed.mock.calls.length, game.inPopUp]).toEqual([[[7]], 1, false]);
});
