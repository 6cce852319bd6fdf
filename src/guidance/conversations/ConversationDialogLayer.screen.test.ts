import Phaser from 'phaser';
import { beforeEach, expect, test } from 'vitest';
import { CreatureCharacter } from '../../engine/figures/CreatureCharacter';
import { play, tap } from '../../engine/stage';
import type { Game } from '../../Game';
import { popupStage, silenceLog } from '../../ui/popups/popupStage';
import { ConversationDialogLayer } from './ConversationDialogLayer';
import type { ConversationMessage } from './ConversationMessage';

const say = (id: 2 | 5, ...others: (2 | 5)[]): ConversationMessage => ({
  name: `${id}`,
  text: 'Hello!',
  characters: [id, ...others].map(one => ({ id: one, position: 'Left', animation: 0, speaker: one === id })),
});

let scene: Phaser.Scene;
let game: Game;
let layer: ConversationDialogLayer;
let isOver: boolean;
beforeEach(async () => {
  silenceLog();
  ({ scene, game } = await popupStage());
  layer = new ConversationDialogLayer(scene);
  isOver = false;
  void layer.play([say(2), say(5)]).then(() => {
    isOver = true;
  });
});

const people = () => layer.list.filter(object => object instanceof CreatureCharacter).map(({ alpha }) => alpha);

test('each tap brings the next line, and nobody misses one by tapping too early', async () => {
  for (let i = 0; i < 9; i++) {
    await play(100);
    tap(600, 300);
  }
  await play(400);
  expect([game.inPopUp, game.input.enabled, people()]).toEqual([true, true, [1]]);

  tap(600, 300);
  await play(1000);
  expect([isOver, people()]).toEqual([false, [1]]); // Florian has come, Jasmine has gone

  tap(600, 300);
  await play(1000);
  expect([isOver, game.inPopUp, game.input.enabled, scene.children.length]).toEqual([true, false, true, 0]);
});

test('at whatever moment a player taps, one tap that the game takes is one line', async () => {
  const random = new Phaser.Math.RandomDataGenerator(['impatient']);
  let taken = 0;
  while (!isOver) {
    await play(random.between(20, 400));
    if (game.input.enabled && !isOver) taken++;
    tap(600, 300);
  }
  expect(taken).toBe(2);
});

test.each([100, 700, 1500])('who leaves %i ms into a conversation gets the input back', async time => {
  await play(time);
  game.scene.remove(scene.sys.settings.key);
  expect([isOver, game.inPopUp, game.input.enabled]).toEqual([false, false, true]);
});
