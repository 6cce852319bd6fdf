import Phaser from 'phaser';
import { beforeEach, expect, test, vi } from 'vitest';
import { SCREEN_LEFT } from '../../device/DeviceScreen';
import { pixel, play, stage, texture } from '../../engine/stage';
import type { Game } from '../../Game';
import { SceneKey } from '../SceneKey';
import { TransitionManager } from './TransitionManager';

const session = { startSession: vi.fn(), endSession: vi.fn() };
let game: Game;
let transition: TransitionManager;
const popUpManager = { destroyAll: vi.fn() };

const topScene = () => game.scene.getScenes(true).at(-1)!.sys.settings.key;

beforeEach(async () => {
  vi.clearAllMocks();
  const scene = await stage(Phaser.Scene, { popUpManager, tracker: { transition: session } });
  game = scene.game as Game;
  texture('transitionSpritesheet', 160, 110, [
    'leaf_2',
    'leaf_3',
    'leaf_4',
    'leaf_5',
    'leaf_6',
    'leaf_8',
    'leaf_9',
    'pink_flower',
    'purple_flower',
  ]);
  transition = new TransitionManager(game);
});

test('the screen is covered before the scenes change, and free again after', async () => {
  const change = vi.fn(() => {
    expect(game.input.enabled).toBe(false);
    game.scene.add('next', Phaser.Scene, true);
  });
  const arrived = vi.fn();

  void transition.in(change);
  expect(popUpManager.destroyAll).toHaveBeenCalledOnce();
  expect([game.isFree, game.input.enabled]).toEqual([false, false]);
  await play(780);
  expect(change).not.toHaveBeenCalled();
  await play(20);
  expect(change).toHaveBeenCalledOnce();
  expect(topScene()).toBe(SceneKey.TRANSITION_MANAGER);
  expect(pixel(640, 360)).not.toBe(0);

  void transition.out(arrived);
  await play(780);
  expect(arrived).not.toHaveBeenCalled();
  expect(transition.transitioning).toBe(true);
  await play(20);
  expect(arrived).toHaveBeenCalledOnce();
  expect(topScene()).toBe('next');
  expect([game.isFree, game.input.enabled]).toEqual([true, true]);
  expect(transition.transitioning).toBe(false);
  expect(pixel(640, 360)).toBe(0);
});

test('a second change is ignored while the first is under way, and possible afterwards, however that ended', async () => {
  const second = vi.fn();
  void transition.in();
  void transition.in(second);
  await play(1000);
  const out = transition.out(() => {
    throw new Error('the new screen has failed');
  });
  await Promise.all([expect(out).rejects.toThrow(), play(1000)]);
  expect(second).not.toHaveBeenCalled();
  void transition.in(second);
  await play(1000);
  expect(second).toHaveBeenCalledOnce();
});

test('a screen that was left meanwhile hears nothing more of its change', async () => {
  const [covered, shown] = [vi.fn(), vi.fn()];
  void transition.in().then(covered);
  await play(400);
  game.events.emit(SCREEN_LEFT);
  await play(600);
  void transition.out().then(shown);
  await play(1000);
  expect([covered.mock.calls.length, shown.mock.calls.length]).toEqual([0, 1]);
});

test('a screen that nothing covers can be shown at once', async () => {
  const arrived = vi.fn();
  await transition.out(arrived);
  expect([arrived.mock.calls.length, game.isFree]).toEqual([1, true]);
});
