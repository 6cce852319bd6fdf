import type Phaser from 'phaser';
import { beforeEach, expect, test, vi } from 'vitest';
import { SceneKey } from '../core/SceneKey';
import { asset, play, texture } from '../engine/stage';
import type { Game } from '../Game';
import { popupStage, silenceLog, tapOn } from '../ui/popups/popupStage';
import { MemoryMiniGame } from './memory/MemoryMiniGame';

const CLAIM_TIME = 3000;
const coins = { id: 0, name: 'coins', iconKey: 'coin' };
const updateResource = vi.fn();
const changeScene = vi.fn();
let game: Game;
let scene: MemoryMiniGame;

/** Like the leaves, without them. */
const transition = {
  transitioning: false,
  async in(change: () => void) {
    transition.transitioning = true;
    game.popUpManager.destroyAll();
    change();
  },
  async out(done: () => void) {
    game.enableInput();
    transition.transitioning = false;
    done();
  },
};

beforeEach(async () => {
  silenceLog();
  vi.clearAllMocks();
  transition.transitioning = false;
  const session = { startSession() {}, endSession() {}, increment: vi.fn() };
  ({ game } = await popupStage({
    transition,
    changeScene,
    tracker: { minigames: session, loader: { startDynamicLoadingSession() {}, endDynamicLoadingSession() {} } },
    music: { stop: async () => {}, bring: async () => false },
    resourceManager: { getResource: () => coins, hasResource: () => true, updateResource },
    global: { rewardsToClaim: [], minigames: { memory: { vertical: 2, horizontal: 4, tiles_match: 2, wins: 1 } } },
  }));
  const tiles = Array.from({ length: 9 }, (_, i) => `memory_tile${i + 1}`);
  for (const set of [1, 2, 3]) texture(`memory${set}`, 200, 200, tiles);
  await asset('memory_card', 134, 178, ['memory_card_front', 'memory_card_back', 'memory_card_logo']);
  for (const key of ['help', 'highlight', 'score_box_centered']) texture(key, 100, 100);
  const rewards = [{ id: 0, value: 40 }];
  scene = game.scene.add('memoryMiniGame', new MemoryMiniGame({ game, rewards }), true) as MemoryMiniGame;
  await play(1500);
});

async function turnPairs(count: number) {
  const sorted = [...scene.game_box.cards].sort((a, b) => a.id.localeCompare(b.id));
  for (const card of sorted.slice(0, 2 * count)) {
    tapOn(card as Phaser.GameObjects.Image & { getWorldPoint(): { x: number; y: number } });
    await play(300);
  }
}

async function claim() {
  await play(500);
  tapOn(
    (game.popUpManager.activePopups[0] as unknown as { btn_claim: Phaser.GameObjects.Container }).btn_claim as never,
  );
  await play(CLAIM_TIME);
}

test('cards that differ turn back; all pairs found win coins, once, and lead home', async () => {
  const [first] = scene.game_box.cards;
  const other = scene.game_box.cards.find(({ id }) => id !== first!.id);
  for (const card of [first, other]) {
    tapOn(card as never);
    await play(300);
  }
  expect(game.input.enabled).toBe(false);
  await play(800);
  expect([first!.visual_back, other!.visual_back, game.input.enabled]).toEqual([true, true, true]);

  await turnPairs(4);
  await play(4500);
  expect(scene.game_completed).toBe(true);
  await claim();
  expect(updateResource.mock.calls).toEqual([['coins', 40]]);
  expect(changeScene.mock.calls).toEqual([[SceneKey.MAIN_MENU]]);
  expect(game.playerData.getGlobal().minigames.memory.wins).toBe(2);
});

test('whoever leaves after the last pair, while its points still fly, is paid as well', async () => {
  await turnPairs(4);
  tapOn(scene.cancelButton);
  await play(100);
  expect([scene.game_completed, changeScene.mock.calls.length]).toEqual([true, 0]);
  await claim();
  expect([updateResource.mock.calls.length, changeScene.mock.calls.length]).toEqual([1, 1]);
});

test('points that would be lost are asked for first; without any the way out is free', async () => {
  await turnPairs(1);
  await play(4000);
  tapOn(scene.cancelButton);
  await play(500);
  const { close_confirm } = scene;
  expect(close_confirm!.messageText).toContain('Memory');
  expect(changeScene).not.toHaveBeenCalled();
  tapOn(close_confirm!.btn_confirm);
  await play(500);
  expect([changeScene.mock.calls.length, updateResource.mock.calls.length]).toEqual([1, 0]);
});
