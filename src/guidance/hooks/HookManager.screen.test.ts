import Phaser from 'phaser';
import { beforeEach, expect, test, vi } from 'vitest';
import { play } from '../../engine/stage';
import type { Game } from '../../Game';
import { Button } from '../../ui/buttons/Button';
import { popupStage, silenceLog, tapOn } from '../../ui/popups/popupStage';
import { Tooltip } from '../../ui/tooltips/Tooltip';
import { copyElement } from './copyElement';
import type { HookConfig } from './HookItem';
import { type HookedScene, HookList, isShown } from './HookList';
import { HookManager } from './HookManager';
import { InstantHook } from './InstantHook';

const IDLE = 5000;

class Screen extends Phaser.Scene {
  readonly emitter = new Phaser.Events.EventEmitter();
  visibilityCounter = 0;
  /** It is its own display. */
  readonly gui = this;
  button!: Button;
}

class Hooks extends HookList {
  private get button() {
    return (this.scene as unknown as Screen).button;
  }

  override createList(): HookConfig[] {
    return this.hook('play', isShown(this.button), this.button);
  }

  override createInstantHook(name: InstantHook): HookConfig {
    return { name, scene: this.scene, reference: this.button, message: 'Look!', repeat: 1 };
  }
}

let scene: Screen;
let game: Game;
let manager: HookManager;
const buttonCallback = vi.fn();
const copies = () => scene.children.list.filter(object => object instanceof Phaser.GameObjects.Image).length;

beforeEach(async () => {
  silenceLog();
  buttonCallback.mockReset();
  ({ scene, game } = await popupStage({ walkthroughManager: { runningWalkthrough: false } }, Screen));
  scene.button = new Button({ scene, x: 600, y: 300, label: 'Play', buttonCallback });
  const hooked = scene as unknown as HookedScene;
  manager = new HookManager(hooked, IDLE, new Hooks(hooked));
});

test.each<[string, () => void]>([
  ['the player taps it', () => tapOn(scene.button)],
  ['the display is hidden', () => scene.emitter.emit('hide_gui_elements')],
  ['the screen does something else', () => manager.destroy()],
])('a button shines when nobody does anything, and is itself again when %s', async (_, interrupt) => {
  await play(IDLE - 100);
  expect(copies()).toBe(0);
  await play(500);
  expect(copies()).toBeGreaterThan(0);

  const release = vi.spyOn(game.dynamicTextureManager, 'releaseTexture');
  interrupt();
  expect([copies(), release.mock.calls.length]).toEqual([0, 1]);
  await play(3000);
  expect([copies(), scene.button.scale]).toEqual([0, 1]);
});

test('what swings keeps still while its picture shines over it, and then swings on', async () => {
  scene.tweens.add({ targets: scene.button, angle: 90, duration: 100_000 });
  await play(IDLE + 500);
  const { angle } = scene.button;
  await play(500);
  expect([copies() > 0, scene.button.angle]).toEqual([true, angle]);
  tapOn(scene.button);
  await play(500);
  expect(scene.button.angle).toBeGreaterThan(angle);
});

test.each([45, 135, -135])('on a windmill that has turned by %i° the picture lies as the wheel does', angle => {
  const wheel = scene.add.image(0, 0, '__WHITE');
  scene.add.container(600, 300, [wheel]).setAngle(angle);
  expect(copyElement(wheel).getWorldTransformMatrix().rotationNormalized).toBeCloseTo(0);
});

test('a tap on the shining button presses it once, and the next hook waits for the whole idle time', async () => {
  await play(IDLE + 600);
  tapOn(scene.button);
  expect(buttonCallback).toHaveBeenCalledOnce();
  await play(IDLE - 100);
  expect(copies()).toBe(0);
  await play(500);
  expect([copies() > 0, buttonCallback.mock.calls.length]).toEqual([true, 1]);
});

test('behind another layer nothing shines, even when a popup over it closes', async () => {
  scene.emitter.emit('hide_gui_elements');
  scene.visibilityCounter = 1;
  scene.emitter.emit('show_gui_elements');
  await play(2 * IDLE);
  expect(copies()).toBe(0);

  scene.visibilityCounter = 0;
  scene.emitter.emit('show_gui_elements');
  await play(IDLE + 500);
  expect(copies()).toBeGreaterThan(0);
});

test('a display that has just come back counts, although it is still fading in', async () => {
  scene.button.alpha = 0;
  scene.emitter.emit('show_gui_elements');
  scene.button.alpha = 1;
  await play(IDLE + 500);
  expect(copies()).toBeGreaterThan(0);
});

test('what is new is introduced at once and one after the other, whatever the player taps', async () => {
  const tooltips = () => scene.children.list.filter(object => object instanceof Tooltip).length;
  const first = manager.showInstant(InstantHook.INTRODUCE_TIMER);
  const both = manager.showInstant(InstantHook.INTRODUCE_FLASH_HINT);
  await play(1000);
  tapOn(scene.button);
  expect([buttonCallback.mock.calls.length, tooltips(), copies() > 0]).toEqual([1, 1, true]);
  await play(4000);
  await first;
  expect(tooltips()).toBe(1);
  await play(4000);
  await both;
  expect([tooltips(), copies()]).toEqual([0, 0]);
});
