import Phaser from 'phaser';
import { beforeEach, expect, type Mock, test } from 'vitest';
import { SceneKey } from '../core/SceneKey';
import { pixel, play } from '../engine/stage';
import type { Game } from '../Game';
import { tapOn } from '../ui/popups/popupStage';
import { MemoryMiniGame } from './memory/MemoryMiniGame';
import { claim, miniGameStage } from './miniGameStage';

let game: Game;
let scene: MemoryMiniGame;
let updateResource: Mock;
let changeScene: Mock;

beforeEach(async () => {
  const memory = { vertical: 2, horizontal: 4, tiles_match: 2, wins: 1 };
  ({ game, scene, updateResource, changeScene } = await miniGameStage(MemoryMiniGame, { memory }));
});

async function turnPairs(count: number) {
  const sorted = [...scene.game_box.cards].sort((a, b) => a.id.localeCompare(b.id));
  for (const card of sorted.slice(0, 2 * count)) {
    tapOn(card as never);
    await play(300);
  }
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
  await claim(game);
  expect(updateResource.mock.calls).toEqual([['coins', 40, undefined]]);
  expect(changeScene.mock.calls).toEqual([[SceneKey.MAIN_MENU]]);
  expect(game.playerData.getGlobal().minigames.memory.wins).toBe(2);
});

test('a card turns also while a found one flies over it', async () => {
  await turnPairs(1);
  const found = scene.game_box.cards.find(card => !card.visual_back)!;
  const hidden = scene.game_box.cards.find(card => card.visual_back)!;
  found.setPosition(hidden.x, hidden.y);
  tapOn(hidden as never);
  await play(300);
  expect(hidden.visual_back).toBe(false);
});

test.each([
  ['leaves', () => tapOn(scene.cancelButton)],
  ['puts the phone away', () => game.events.emit(Phaser.Core.Events.HIDDEN)],
])('whoever %s after the last pair, while its points still fly, is paid as well', async (_, go) => {
  await turnPairs(4);
  go();
  expect(game.playerData.getGlobal().rewardsToClaim).toHaveLength(1); // also when the game never comes back
  await play(100);
  expect([scene.game_completed, changeScene.mock.calls.length]).toEqual([true, 0]);
  await claim(game);
  expect([updateResource.mock.calls.length, changeScene.mock.calls.length]).toEqual([1, 1]);
});

test('points that would be lost are asked for first; without any the way out is free', async () => {
  await turnPairs(1);
  await play(4000);
  for (const pause of [80, 500]) {
    tapOn(scene.cancelButton); // a double tap asks once
    await play(pause);
  }
  expect(game.popUpManager.activePopups).toHaveLength(1);
  const { close_confirm } = scene;
  expect(close_confirm!.config.messageText).toContain('Memory');
  expect(changeScene).not.toHaveBeenCalled();
  tapOn(close_confirm!.btn_confirm);
  await play(500);
  expect([changeScene.mock.calls.length, updateResource.mock.calls.length]).toEqual([1, 0]);
});

test('a score without a picture of its own has a plate drawn for it, which goes with it', () => {
  const { score } = scene;
  score.box!.destroy();
  score.createBox(undefined, 1);
  const { box } = score;
  const { width, height } = score.config;
  expect([box!.width, box!.height]).toEqual([Math.ceil(width), Math.ceil(height)]);
  box!.setVisible(true).setAlpha(1);
  expect(pixel(box!.x - 0.3 * box!.displayWidth, box!.y)).not.toBe(pixel(box!.x, 5));
  score.cleanUp();
  expect(scene.textures.exists(box!.texture?.key ?? 'empty_scorebox_background')).toBe(false);
});
