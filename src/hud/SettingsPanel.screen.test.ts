import { expect, onTestFinished, test, vi } from 'vitest';
import { settings } from '../core/settings';
import { mouse, play } from '../engine/stage';
import { GlowSlider } from '../ui/bars/GlowSlider';
import { Button } from '../ui/buttons/Button';
import { PopUpConfirm } from '../ui/popups/PopUpConfirm';
import { PopUpMessage } from '../ui/popups/PopUpMessage';
import { tapOn } from '../ui/popups/popupStage';
import { displayStage } from './displayStage';

async function open(hub = {}) {
  const transition = { in: async (covered: () => void) => covered() };
  const { gui, game, local } = await displayStage({}, {}, { transition, clearData: vi.fn(), ...hub });
  gui.createSettingsPanel();
  await play(500);
  const panel = gui.settingsPanel!;
  const press = async (label: string) => {
    const button = panel.panel.list.find(part => part instanceof Button && part.label === label) as Button;
    for (const pause of [80, 1000]) {
      tapOn(button); // fingers are hasty
      await play(pause);
    }
  };
  const shown = (Type: typeof PopUpConfirm | typeof PopUpMessage) =>
    gui.children.list.find(child => child instanceof Type) as InstanceType<typeof Type> | undefined;
  return { panel, game, gui, local, press, shown };
}

test('sliders change sound and light at once, and the choice stays', async () => {
  const { panel, game, local } = await open();
  const { music } = local.settings;
  const [sound, , , brightness] = panel.panel.list.filter(part => part instanceof GlowSlider);
  for (const slider of [sound!, brightness!]) {
    const { x, y } = slider.handle.getWorldPoint();
    mouse('mousedown', x, y);
    mouse('mousemove', x - 300, y);
    await play(20);
    mouse('mouseup', x - 300, y);
  }
  expect([game.SFX.volume, game.SFX.mute, game.canvas.style.filter]).toEqual([0, true, 'brightness(75%)']);
  const chosen = { SFX: 0, music, brightness: 75 };
  expect(local.settings).toMatchObject(chosen); // the game may end here
  panel.onCancel();
  await play(500);
  expect(local.settings).toMatchObject(chosen);
  game.canvas.style.filter = '';
});

test('only what leads somewhere is offered', async () => {
  const labels = ({ panel }: Awaited<ReturnType<typeof open>>) =>
    panel.panel.list.flatMap(part => (part instanceof Button && part.label ? [part.label] : []));
  expect(labels(await open())).toEqual(['Vibrations On', 'Clear Data', 'Copy ID']);
  settings.privacyPolicyUrl = 'https://privacy.example';
  onTestFinished(() => void Object.assign(settings, { privacyPolicyUrl: '' }));
  expect(labels(await open())).toContain('Privacy Policy');
});

test('whom the law lets change the answer about adverts finds the form, or hears that it does not open', async () => {
  const change = vi.fn(() => Promise.reject(new Error('no connection')));
  const { press, shown } = await open({ admob: { consent: { canChange: () => true, change } } });
  await press('Ad Choices');
  expect(change).toHaveBeenCalled();
  expect((shown(PopUpMessage) as PopUpMessage).centralText.text).toBe('Something went wrong!');
});

test('all data is deleted after two questions and a countdown that a tap stops', async () => {
  const { game, press, shown } = await open();
  const confirmTwice = async () => {
    await press('Clear Data');
    for (let question = 0; question < 2; question++) {
      tapOn((shown(PopUpConfirm) as PopUpConfirm).btn_confirm);
      await play(1000);
    }
  };
  await confirmTwice();
  await play(2500);
  shown(PopUpMessage)!.onCancel();
  await play(3000);
  expect(game.clearData).not.toHaveBeenCalled();
  await confirmTwice();
  await play(4000);
  expect(game.clearData).toHaveBeenCalledOnce();
});
