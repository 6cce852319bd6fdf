import { beforeEach, expect, test, vi } from 'vitest';
import type { BaseScene } from '../../core/BaseScene';
import { play, texture } from '../../engine/stage';
import { popupStage, silenceLog } from '../../ui/popups/popupStage';
import { PopUpFacebook } from './PopUpFacebook';

beforeEach(silenceLog);

const yes = async () => {};
const no = (reason: object) => () => Promise.reject(reason);
const failure = (message: string, code?: string) => Object.assign(new Error(message), { code });

test.each([
  ['login', yes, yes, 'Successfully logged in!', true],
  ['login', yes, no(failure('', 'USER_CANCELLED')), 'The popup was canceled', false],
  ['login', yes, no(failure('Login cancelled')), 'The popup was canceled', false],
  ['login', yes, no(failure('net::ERR_FAILED')), 'No Internet connection', false],
  ['login', yes, () => new Promise(() => {}), 'No Internet connection', false],
  ['logout', yes, yes, 'Successfully logged out!', false],
  ['logout', no({ code: 0, data: null }), yes, 'Unable to log out!', true],
] as const)(
  '%s ends in a clear message, and only then the popup closes (%#)',
  async (mode, server, phone, text, isIn) => {
    const facebook = { login: vi.fn(phone), logout: vi.fn(phone) };
    const { scene } = await popupStage({
      facebook,
      api: { desynchronize: server, facebook_id: '1' },
      constant: { facebook: { permissions: [] } },
      playerData: { getGlobal: () => ({}) },
    });
    for (const key of ['success', 'fail']) texture(key, 100, 100);
    const popup = new PopUpFacebook(scene as BaseScene, mode, false);
    await Promise.resolve();
    popup.onCancel();
    expect(popup.scene).toBe(scene);
    scene.time.timeScale = 1000; // the wait for an answer that never comes takes minutes
    await play(500);
    expect([popup.info_text1.text, popup.loggedIn]).toEqual([text, isIn]);
    expect(facebook.logout.mock.calls.length).toBe(mode === 'logout' && !isIn ? 1 : 0);
    popup.onCancel();
    await play(1000);
    expect(popup.scene).toBeUndefined();
  },
);
