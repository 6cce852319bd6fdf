import { expect, test } from 'vitest';
import { play } from '../engine/stage';
import { tapOn } from '../ui/popups/popupStage';
import { displayStage } from './displayStage';

const texture: [string, string] = ['', ''];
const notificationManager = { removeLocal() {}, async setEnumNotification() {} };

test('the big button tells the price of a level only while it offers one, and takes no taps while it changes', async () => {
  const hub = { notificationManager, economy: { getValue: () => 22 } };
  const { gui, game } = await displayStage({ playButton: { texture, shouldCreateIcon: true } }, {}, hub);
  const button = gui.playButton!;
  const price = () => button.sunsCostText?.text.trim();
  expect(price()).toBe('22');
  const changed = button.setText(button.states.GROW);
  expect(game.input.enabled).toBe(false);
  await play(1100);
  await changed;
  expect([button.central_text.text, price(), game.input.enabled]).toEqual([' GROW ', undefined, true]);
  void button.setText(button.states.PLAY);
  await play(1100);
  expect(price()).toBe('22');
});

test.each([
  ['calls for a visit until it is pressed', [], true],
  ['is quiet when every flower was seen', ['iris'], false],
])('the book of flowers %s', async (_, acknowledged, calls) => {
  const hub = { notificationManager, flowerPackManager: { getAllFlowers: () => [{ key: 'iris' }] } };
  const progress = { flowerpedia: { visits: 0, acknowledged } };
  const { gui } = await displayStage({ flowerpedia: { x: 300, y: 300, texture } }, {}, hub, progress);
  const button = gui.flowerpedia!;
  expect(button.exclamationMark !== undefined).toBe(calls);
  tapOn(button);
  await play(2500);
  expect(button.exclamationMark).toBeUndefined();
});
