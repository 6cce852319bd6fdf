import { beforeEach, expect, test } from 'vitest';
import type { BaseScene } from '../../core/BaseScene';
import { play, texture } from '../../engine/stage';
import type { PopUpConfirm } from '../../ui/popups/PopUpConfirm';
import { PopupGeneric } from '../../ui/popups/PopupGeneric';
import { popupStage, silenceLog, tapOn } from '../../ui/popups/popupStage';
import { FacebookButton } from './FacebookButton';

beforeEach(silenceLog);

test.each([
  ['is sure', 'btn_confirm', async () => {}, 'Login with Facebook', true],
  ['thinks again', 'btn_cancel', async () => {}, 'Logout from Facebook', false],
  ['has no connection', 'btn_confirm', () => Promise.reject(), 'Logout from Facebook', false],
] as const)(
  'signing out asks first: who %s reads what the button does next',
  async (_, answer, server, label, isOut) => {
    let isLoggedIn = true;
    const logout = async () => {
      isLoggedIn = false;
    };
    const { scene } = await popupStage({
      facebook: { isLoggedIn: () => (isLoggedIn ? Promise.resolve(true) : Promise.reject(false)), logout },
      api: { desynchronize: server },
      playerData: { getGlobal: () => ({}) },
    });
    for (const key of ['success', 'fail', 'fb_logo']) texture(key, 50, 50);
    const button = new FacebookButton({ scene: scene as BaseScene, x: 300, y: 60, isLoggedIn: true });
    scene.add.existing(button);
    for (let presses = 0; presses < 2; presses++) void button.onConnect(); // the second one does nothing
    await play(500);
    const open = () => scene.children.list.filter(child => child instanceof PopupGeneric) as PopUpConfirm[];
    expect(open().length).toBe(1);
    tapOn(open()[0]![answer]);
    await play(1000);
    open()[0]?.onCancel();
    await play(1000);
    expect([button.description_text!.text.trim(), !isLoggedIn, open().length]).toEqual([label, isOut, 0]);
  },
);
