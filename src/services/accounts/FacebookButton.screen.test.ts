import { beforeEach, expect, test } from 'vitest';
import type { BaseScene } from '../../core/BaseScene';
import { play, texture } from '../../engine/stage';
import type { PopUpConfirm } from '../../ui/popups/PopUpConfirm';
import type { PopUpMessage } from '../../ui/popups/PopUpMessage';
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

test.each([
  ['nobody can say who they are', '2', 'Logout from Facebook', 'other devices right now'],
  ['they are not believed', null, 'Login with Facebook', 'Log back in'],
])('somebody else signs in, and %s: they hear it, and spoil no garden', async (_, known, label, message) => {
  const facebook = { id: '2' as string | null, isLoggedIn: () => Promise.reject(false), login: async () => {} };
  let canLeave = true;
  const getByFacebookId = async () => {
    canLeave = scene.game.input.enabled;
    facebook.id = api.facebook_id = known;
    throw { code: 2, data: { message: '' } };
  };
  const device = { getByFacebookId };
  const api = { initialized: true, isReady: () => api.initialized, facebook_id: '1' as string | null, device };
  const tracker = { general: { set() {} } };
  const { scene } = await popupStage({ facebook, api, tracker, constant: { facebook: { permissions: [] } } });
  for (const key of ['success', 'fb_logo']) texture(key, 50, 50);
  const button = new FacebookButton({ scene: scene as BaseScene, x: 300, y: 60 });
  scene.add.existing(button);
  void button.onConnect();
  await play(1000);
  const popup = () => scene.children.list.find(child => child instanceof PopupGeneric) as PopUpMessage;
  popup().onCancel();
  await play(1000);
  expect(popup().centralText.text.replace(/\s/g, ' ')).toContain(message);
  popup().onCancel();
  await play(1000);
  expect([api.initialized, canLeave, button.description_text!.text.trim()]).toEqual([false, false, label]);
});
