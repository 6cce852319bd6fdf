import type Phaser from 'phaser';
import { beforeEach, expect, test, vi } from 'vitest';
import { play } from '../../engine/stage';
import { PopUpConfirm, type PopUpConfirmConfig } from './PopUpConfirm';
import { popupStage, silenceLog, tapOn } from './popupStage';

let scene: Phaser.Scene;

beforeEach(async () => {
  silenceLog();
  ({ scene } = await popupStage());
});

async function ask(config: PopUpConfirmConfig | object = {}) {
  const popup = new PopUpConfirm({ scene, messageText: 'Plant it here?', ...config });
  const told: string[] = [];
  for (const event of ['confirm', 'reject', 'cancel']) popup.on(event, () => told.push(event));
  await play(500);
  return { popup, told };
}

const answers: [
  string,
  PopUpConfirmConfig | object,
  (popup: PopUpConfirm) => Phaser.GameObjects.Container,
  string[],
][] = [
  ['yes', {}, popup => popup.btn_confirm!, ['confirm', 'cancel']],
  ['no', {}, popup => popup.btn_cancel!, ['reject', 'cancel']],
  ['neither', { hasOneOption: true }, popup => popup.btn_cancel!, ['cancel']],
  ['anywhere', { hasNoButtons: true }, popup => popup.panel, ['cancel']],
  ['beside the buttons', {}, popup => popup.panel, []],
];
test.each(answers)('the player taps %s, twice', async (_, config, target, expected) => {
  const { popup, told } = await ask(config);
  const button = target(popup);
  tapOn(button);
  tapOn(button);
  await play(1000);
  expect(told).toEqual(expected);
});

test('a button that does not close may be pressed again', async () => {
  const onDestroy = vi.fn();
  const { popup, told } = await ask({ hasOneOption: true, shouldCloseOnConfirm: false, onDestroy });
  for (let i = 0; i < 2; i++) {
    tapOn(popup.btn_confirm);
    await play(800);
  }
  expect([told, onDestroy.mock.calls.length]).toEqual([['confirm', 'confirm'], 2]);
});

test.each(['btn_confirm', 'btn_cancel'] as const)(
  'a listener that fails does not leave the question standing (%s)',
  async name => {
    const { popup } = await ask();
    const failing = vi.fn(() => {
      throw new Error('a flower is missing');
    });
    popup.on('confirm', failing).on('reject', failing);
    expect(popup[name]!.buttonCallback).toThrow('a flower is missing');
    await play(1000);
    expect(popup.scene).toBeUndefined();
  },
);

test('an answer given while the popup closes comes too late', async () => {
  const { popup, told } = await ask({ hasOneOption: true });
  tapOn(popup.btn_cancel);
  tapOn(popup.btn_confirm);
  expect(told).toEqual(['cancel']);
});

test('a long message keeps clear of the buttons', async () => {
  const { popup } = await ask({ messageText: 'Your garden grows while you are away, and it is thirsty. '.repeat(3) });
  const { bottom } = popup.descriptionText.getBounds();
  expect(bottom).toBeLessThan(popup.btn_confirm!.button_body.getBounds().top);
});
