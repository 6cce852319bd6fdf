import Phaser from 'phaser';
import { beforeEach, expect, test, vi } from 'vitest';
import { asset, draw, mouse, play, stage, tap, texture, touch } from '../../engine/stage';
import { silenceLog } from '../popups/popupStage';
import { SpritesheetKey } from '../SpritesheetKey';
import { Button } from './Button';
import { ButtonGeneric } from './ButtonGeneric';

const buttonCallback = vi.fn();
let scene: Phaser.Scene;

beforeEach(async () => {
  buttonCallback.mockClear();
  silenceLog();
  scene = await stage(Phaser.Scene);
  const frames = ['button_nineslice', 'buttonShine_nineslice', 'buttonStroke_nineslice'];
  await asset(SpritesheetKey.POPUPS_AND_BUTTONS, 100, 100, frames);
});

const make = (config: Partial<ConstructorParameters<typeof Button>[0]> = {}) =>
  new Button({ scene, x: 600, y: 300, label: 'Start', buttonCallback, ...config });

test('gives under the finger, acts when it is lifted and springs back', async () => {
  const button = make({ shouldCreateStroke: true, referenceClass: 'the shop' }).setAlpha(0);
  scene.tweens.add({ targets: button, alpha: 1, duration: 100, ease: 'Expo.easeOut' }); // ends a little short of 1
  await play(200);
  mouse('mousedown', 600, 300);
  await play(100);
  mouse('mouseup', 600, 300);
  expect(buttonCallback.mock.contexts).toEqual(['the shop']);
  expect(button.scale).toBeLessThan(0.95);
  const strokeOnScreen = button.scale * button.button_stroke!.scale;
  expect(strokeOnScreen).toBeCloseTo(button.button_stroke!.initialScale!, 1);
  await play(200); // the squash ends first
  expect(button.scale).toBeLessThan(0.95);
  await play(600);
  expect(button.scale).toBeCloseTo(1);
});

test('quick taps each count and never squash it further', async () => {
  const button = make();
  let least = 1;
  for (let i = 0; i < 5; i++) {
    tap(600, 300);
    await play(60);
    least = Math.min(least, button.scale);
  }
  expect(buttonCallback).toHaveBeenCalledTimes(5);
  expect(least).toBeGreaterThan(0.9099);
  await play(900);
  expect(button.scale).toBeCloseTo(1);
});

test.each<[string, (button: Button) => void]>([
  ['hidden', button => button.setVisible(false)],
  ['half faded', button => button.setAlpha(0.5)],
  ['disabled', button => button.disable()],
])('refuses a press while %s', async (_, refuse) => {
  const button = make();
  refuse(button);
  tap(600, 300);
  await play(300);
  expect(buttonCallback).not.toHaveBeenCalled();
  expect(button.scale).toBe(1);
});

test.each([
  ['with its press', 600],
  ['with something else when the finger left it', 100],
])('a button that was busy %s springs back when it is ready again', async (_, end) => {
  const button = make();
  mouse('mousedown', 600, 300);
  button.disable();
  mouse('mousemove', end, 300);
  mouse('mouseup', end, 300);
  await play(900);
  expect(button.scale).toBeLessThan(0.95);
  button.enable();
  await play(900);
  expect(button.scale).toBeCloseTo(1);
});

test('a press is over once its finger was lifted elsewhere', async () => {
  make();
  mouse('mousedown', 600, 300);
  mouse('mousemove', 600, 600);
  mouse('mouseup', 600, 600); // thought better of it
  mouse('mousedown', 300, 300);
  mouse('mousemove', 600, 300);
  mouse('mouseup', 600, 300); // a swipe that ends on the button
  expect(buttonCallback).not.toHaveBeenCalled();
});

test('sliding off and back on still clicks, a long drag does not', async () => {
  texture('wide', 300, 60);
  make({ texture: 'wide' });
  for (const [press, release] of [
    [600, 640],
    [750, 440],
  ] as const) {
    mouse('mousedown', press, 300);
    mouse('mousemove', 600, 600);
    mouse('mousemove', release, 300);
    mouse('mouseup', release, 300);
    expect(buttonCallback).toHaveBeenCalledOnce();
  }
});

test('two fingers press nothing, and only the finger that pressed clicks', async () => {
  make();
  draw();
  touch('touchstart', 1, 100, 100);
  touch('touchstart', 2, 600, 300);
  touch('touchend', 2, 600, 300);
  touch('touchend', 1, 100, 100);
  expect(buttonCallback).not.toHaveBeenCalled();
  touch('touchstart', 1, 600, 300);
  touch('touchstart', 2, 100, 100);
  touch('touchmove', 2, 600, 300);
  touch('touchend', 2, 600, 300);
  expect(buttonCallback).not.toHaveBeenCalled();
  touch('touchend', 1, 600, 300);
  expect(buttonCallback).toHaveBeenCalledOnce();
});

test('the area to tap is a little larger than the body', async () => {
  const { x, width, height } = make().input!.hitArea;
  expect([x, width, Math.round(height)]).toEqual([-13.5, 275, 110]);
});

test('without label and picture it is a plain coloured body; with the empty key only a place to tap', () => {
  const bodies = [undefined, ''].map(texture => make({ label: undefined, texture }).button_body!);
  expect(bodies.map(body => (body as Phaser.GameObjects.Image).texture.key === '__DEFAULT')).toEqual([false, true]);
});

test('the picture of its own is found by label and width, or by size and colour', async () => {
  expect(make({ buttonWidth: 400 }).bodyKey).toBe('btn_Start_400');
  expect(make({ labelIsCached: false }).bodyKey).toBe('btn_250_100_4324885');
  expect(() => make({ color: 0xff0000 as never })).toThrow('must be defined as an object');
});

test('a long label fits into the body', async () => {
  const label = make({ label: 'Watch an ad and go on' }).description_text!;
  expect(label.width).toBeLessThan(250);
});

test('a button with only a sound can be tapped; one without a picture too', async () => {
  const pressSound = vi.fn();
  make({ buttonCallback: undefined, pressSound });
  tap(600, 300);
  expect(pressSound).toHaveBeenCalledWith(scene);
  new ButtonGeneric({ scene, x: 100, y: 100, texture: 'never loaded', buttonCallback });
  tap(100, 100);
  make({ label: undefined, x: 300 });
  tap(300, 300);
  expect(buttonCallback).toHaveBeenCalledTimes(2);
});

test('one badge at a time, none on a hidden button, and nothing is left of it', async () => {
  const button = make().setVisible(false) as Button;
  button.createExclamationMark();
  expect(button.exclamationMark).toBeUndefined();
  button.setVisible(true);
  button.createExclamationMark(50, -20, true);
  const badge = button.exclamationMark;
  button.createExclamationMark();
  expect(badge).toMatchObject({ x: 50, y: -20 });
  expect(button.exclamationMark).toBe(badge);
  await play(1200);
  const temporary = () => scene.textures.getTextureKeys().filter(key => key.startsWith('temp_'));
  expect(temporary()).toEqual([]);
  button.removeExclamationMark();
  await play(1200);
  expect(button.exclamationMark).toBeUndefined();
  button.destroy();
  await play(20);
  expect(scene.tweens.getTweens()).toEqual([]);
});
