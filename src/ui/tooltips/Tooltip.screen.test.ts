/*
 * Drives tooltips on a real stage with simulated time and taps, and checks where they stand, what
 * closes them and what they leave behind. Most tests skip the queue by spreading `now` into the
 * config and call `initialize` themselves; the first one goes through the manager. The stretches
 * passed to `play` are tuned to the durations in Tooltip.ts, so a change of timing there can break
 * a test here without any change in behaviour.
 */
import Phaser from 'phaser';
import { beforeEach, expect, test, vi } from 'vitest';
import { draw, play, tap } from '../../engine/stage';
import type { Game } from '../../Game';
import { PopUpMessage } from '../popups/PopUpMessage';
import { popupStage, silenceLog, tapOn } from '../popups/popupStage';
import type { SceneEmitter } from '../SceneEmitter';
import { Tooltip } from './Tooltip';
import type { TooltipConfig } from './TooltipConfig';

let scene: Phaser.Scene & { emitter: SceneEmitter };
let game: Game;

beforeEach(async () => {
  silenceLog();
  const stage = await popupStage();
  game = stage.game;
  // The tooltip looks for an `emitter` on its scene to hear that the display is cleared, so the
  // stage's plain scene is given one.
  scene = Object.assign(stage.scene, { emitter: new Phaser.Events.EventEmitter() });
});

/**
 * The default target lies towards the lower right, and the tooltip joins the queue with the
 * default delay of 1800 ms unless `config` says otherwise.
 */
function make(config: Partial<TooltipConfig> = {}) {
  const tooltip = new Tooltip({ scene, xToPointTo: 1200, yToPointTo: 650, messageText: 'Water me', ...config });
  const closed = vi.fn();
  tooltip.on(Tooltip.Events.CLOSED_BY_PLAYER, closed);
  return { tooltip, closed };
}
const now = { shouldAddToTooltipManager: false };

test('a tooltip waits for its turn, opens towards the middle and closes by a late tap on it', async () => {
  const { tooltip, closed } = make();
  const next = make({ delay: 100 }).tooltip;
  // 20 ms short of the default delay. The next 700 ms bring it to 2480, past the 600 ms that the
  // capsule needs to unfold.
  await play(1780);
  expect(tooltip.isInitialized).toBe(false);
  await play(700);
  expect([tooltip.x < 1200, tooltip.y < 650, tooltip.pointer!.angle]).toEqual([true, true, expect.closeTo(45)]);
  expect(tooltip.background).toMatchObject({ width: tooltip.capsuleWidth, height: tooltip.capsuleHeight, alpha: 1 });
  // Too early: the capsule listens only about 1500 ms after it was initialized, near 3300, and
  // this tap comes at 2480. The pair of taps at 3480 counts, but as one closing.
  tapOn(tooltip);
  await play(1000);
  expect(closed).not.toHaveBeenCalled();
  tapOn(tooltip);
  tapOn(tooltip);
  // Long enough for 600 ms of folding and then the 100 ms that the next tooltip waits.
  await play(800);
  expect([closed.mock.calls.length, tooltip.scene, next.isInitialized]).toEqual([1, undefined, true]);
});

test('what grows above its target stays in sight, where that is wished', () => {
  const { tooltip } = make({ ...now, yToPointTo: 500, standsBeside: true });
  void tooltip.initialize();
  // `standsBeside` drops the vertical part of the cell, so the capsule keeps the height of its
  // target.
  expect([tooltip.x < 1200, tooltip.y]).toEqual([true, 500]);
});

test('a button runs its callback and closes the tooltip', async () => {
  const [later, show] = [vi.fn(), vi.fn()];
  const labels = { button1_label: 'Later', button1_callback: later, button2_label: 'Show me', button2_callback: show };
  const { tooltip, closed } = make({ ...now, ...labels });
  void tooltip.initialize();
  await play(1500);
  // The buttons began beneath the background and were brought to the top halfway through their
  // slide; the stroke stays at the bottom.
  expect(tooltip.list.slice(0, 2)).toEqual([tooltip.buttonStroke, tooltip.background]);
  // Half the distance between two buttons: 183.75 * 0.55 = 101.0625, to the left for the first.
  expect(tooltip.button1).toMatchObject({ x: expect.closeTo(-101.0625), y: tooltip.initialButtonsY, alpha: 1 });
  tapOn(tooltip.button2);
  await play(800);
  expect([later, show, closed].map(({ mock }) => mock.calls.length)).toEqual([0, 1, 1]);
});

test('the clock rests while the player reads, until the next tap, be it on a button of the display', async () => {
  const display = game.scene.add('display', new Phaser.Scene('display'), true)!;
  // An interactive object in another scene can keep a press from the scenes below it, so the
  // tooltip has to listen on the input of each active scene.
  display.add.zone(900, 100, 99, 99).setInteractive();
  void make(now).tooltip.initialize();
  await play(100);
  const reading = game.clockRests;
  tap(900, 100);
  expect([reading, game.clockRests]).toEqual([true, false]);
});

test('a hand leaves the tap that it asks for to its target, however late that comes', async () => {
  const target = scene.add.zone(300, 300, 80, 80).setInteractive();
  const pressed = vi.fn();
  target.on('pointerdown', pressed);
  const pointing = { objectToPointTo: target, messageText: undefined, pointerType: Tooltip.PointerType.HAND };
  void make({ ...now, ...pointing }).tooltip.initialize();
  await play(3000);
  tap(310, 310);
  expect(pressed).toHaveBeenCalledOnce();
});

test('whoever hears of its end may end it', async () => {
  const { tooltip } = make(now);
  // `hideAndDestroy` goes on after this event with a tooltip that has lost its scene, and must
  // neither throw nor destroy it twice.
  tooltip.once(Tooltip.Events.CLOSED_BY_PLAYER, () => tooltip.destroy());
  await expect(tooltip.hideAndDestroy()).resolves.toBeUndefined();
});

test.each([
  ['a popup opens over it', () => new PopUpMessage({ scene, messageText: 'Hello' })],
  ['a layer covers it', () => game.hold('layer', scene.add.zone(0, 0, 9, 9))],
  ['the display is cleared', () => scene.emitter.emit('hide_gui_elements')],
])('it goes when %s', async (_, open) => {
  const beneath = game.hold('layer', scene); // as in a shop, where it explains what is on sale
  const { tooltip } = make(now);
  void tooltip.initialize();
  await play(700);
  // Layers may close and other holds may come and go without harm. The count falls from 1 to 0
  // here, so the layer opened later raises it again and is noticed.
  beneath();
  game.hold('input', tooltip)();
  expect(tooltip.isActive).toBe(true);
  open();
  await play(800);
  expect(tooltip.scene).toBeUndefined();
});

test('a pointer without words goes at the next tap anywhere', async () => {
  const target = scene.add.zone(300, 300, 80, 80);
  const { tooltip, closed } = make({
    ...now,
    objectToPointTo: target,
    messageText: undefined,
    pointerType: Tooltip.PointerType.HAND,
  });
  void tooltip.initialize();
  await play(100);
  expect([tooltip.pointer?.x, tooltip.background?.alpha, game.hook_blocker]).toEqual([300, 0, true]);
  tap(900, 100);
  await play(500);
  expect([closed.mock.calls.length, tooltip.scene, game.hook_blocker]).toEqual([1, undefined, false]);
});

test.each([
  [100, 440, 180],
  [900, 440, 90],
  [900, 260, 90],
])(
  '%i pixels away from a target in the middle, %i pixels down, a tooltip is still on the screen',
  async (distanceOffset, yToPointTo, angle) => {
    const { tooltip } = make({ ...now, xToPointTo: 800, yToPointTo, distanceOffset });
    // The tooltip keeps itself within the camera's view only once there is one, and that takes a
    // drawn frame.
    draw();
    await play(50);
    void tooltip.initialize();
    // The arrow points up or down depending on the half of the screen that the target is in; the
    // absolute value accepts both.
    expect(Math.abs(tooltip.pointer!.angle)).toBeCloseTo(angle);
    expect(tooltip.x + (tooltip.capsuleWidth / 2) * tooltip.scale).toBeLessThan(scene.scale.width);
    const reach = (tooltip.capsuleHeight / 2) * tooltip.scale - 0.01;
    expect([tooltip.y >= reach, tooltip.y <= scene.scale.height - reach]).toEqual([true, true]);
  },
);

test('words without a pointer of their own get an arrow where they are about something', async () => {
  const about = { objectToPointTo: scene.add.zone(300, 300, 80, 80), xToPointTo: undefined, yToPointTo: undefined };
  const arrows = [about, { ...about, objectToPointTo: undefined, x: 640, y: 360 }].map(config => {
    // Null asks for an arrow only if there is a target. The second config has just a place to
    // stand, so it gets none, and no error is logged either.
    const { tooltip } = make({ ...now, ...config, pointerType: null });
    void tooltip.initialize();
    return Boolean(tooltip.pointer);
  });
  expect(arrows).toEqual([true, false]);
  expect(console.error).not.toHaveBeenCalled();
});

// The ages fall before initialization, into the first and the second step of unfolding (0 to 300
// and 300 to 600 ms), and into the return of the button (850 to 1100 ms).
test.each([0, 20, 400, 1000])('hidden after %i ms, a tooltip leaves nothing behind', async age => {
  const listeners = scene.input.listenerCount('pointerdown');
  const { tooltip, closed } = make({ ...now, shouldDarkenTheBackground: true, button1_label: 'Okay' });
  if (age) void tooltip.initialize();
  await play(age);
  void tooltip.hideAndDestroy();
  void tooltip.hideAndDestroy();
  await play(2000);
  expect([closed.mock.calls.length, scene.children.length, scene.tweens.getTweens().length]).toEqual([1, 0, 0]);
  expect(scene.input.listenerCount('pointerdown')).toBe(listeners);
});
