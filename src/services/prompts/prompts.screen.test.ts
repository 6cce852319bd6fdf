import type Phaser from 'phaser';
import { expect, onTestFinished, test, vi } from 'vitest';
import type { BaseScene } from '../../core/BaseScene';
import { settings } from '../../core/settings';
import { play } from '../../engine/stage';
import type { PopUpMessage } from '../../ui/popups/PopUpMessage';
import { popupStage, silenceLog, tapOn } from '../../ui/popups/popupStage';
import { askForFeedback } from './askForFeedback';

type Labelled = Phaser.GameObjects.Container & { label?: string };

const form = 'feedback form';
test.each<[string, boolean, string[], string]>([
  ['nothing to say', true, ['No, thanks'], ''],
  ['something to tell', false, ['Give Feedback', 'No', 'Yes'], form],
  ['something to tell and nowhere to write', false, ['Give Feedback', 'No', 'Yes'], 'Thank you for your feedback!'],
  ['something to tell at a desk', true, ['Give Feedback', 'No', 'Yes'], 'Thank you for your feedback!'],
  ['no time', false, ['Give Feedback', 'No', 'No'], 'Thank you for your feedback!'],
  ['a good time', true, ['Give Feedback', 'Yes', 'Ok, sure'], 'Thank you for your feedback!'],
])('a player with %s is asked once', async (_, isDesktop, answers, end) => {
  silenceLog();
  if (end === form) settings.feedbackUrl = 'https://feedback.example';
  onTestFinished(() => void Object.assign(settings, { feedbackUrl: '' }));
  const opened: string[] = [];
  const { scene, game } = await popupStage({
    deviceType: { isDesktop: () => isDesktop, isAndroid: () => !isDesktop, isIOS: () => false },
    openFeedbackForm: vi.fn(async () => void opened.push(form)),
  });
  const popup = () => game.popUpManager.activePopups[0] as PopUpMessage | undefined;
  const isAsked = vi.fn();
  void askForFeedback(scene as BaseScene, 12).then(isAsked);
  for (const answer of answers) {
    await play(800);
    const button = (popup()!.panel.list as Labelled[]).find(({ label }) => label === answer);
    for (const target of [button, button]) tapOn(target); // nothing is asked twice
    await play(1200);
  }
  expect(popup()?.config.messageText ?? opened[0] ?? '').toBe(end);
  popup()?.onCancel();
  await play(1000);
  expect(isAsked).toHaveBeenCalled();
  await askForFeedback(scene as BaseScene, 13);
  await play(500);
  expect(popup()).toBeUndefined();
});
