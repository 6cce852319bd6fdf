import Phaser from 'phaser';
import { beforeEach, expect, test } from 'vitest';
import { CreatureCharacter } from '../../engine/figures/CreatureCharacter';
import { play, tap } from '../../engine/stage';
import type { Game } from '../../Game';
import { popupStage, silenceLog } from '../../ui/popups/popupStage';
import { ChapterConversationEmitter } from './ChapterConversationEmitter';
import { ConversationDialogLayer } from './ConversationDialogLayer';
import { ConversationEmitterConfig } from './ConversationEmitterConfig';
import type { ConversationCharacterId } from './ConversationFile';
import { ConversationMessage } from './ConversationMessage';

const say = (id: ConversationCharacterId) =>
  new ConversationMessage([{ id, name: '' }], [{ id, position: 'Left', animation: 0 }], { character: id, text: 'Hi!' });

let scene: Phaser.Scene;
let game: Game;
let isOver: boolean;
beforeEach(async () => {
  silenceLog();
  ({ scene, game } = await popupStage());
  converse(say(2), say(5));
});

function converse(...messages: ConversationMessage[]) {
  isOver = false;
  const conversation = new ChapterConversationEmitter(new ConversationEmitterConfig(scene, messages));
  void conversation.start();
  conversation.once(ChapterConversationEmitter.Events.FINISH, () => {
    isOver = true;
  });
}

const people = () =>
  scene.children.list
    .flatMap(object => (object instanceof ConversationDialogLayer ? object.list : []))
    .filter(object => object instanceof CreatureCharacter)
    .map(({ alpha }) => alpha);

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

test.each([100, 400, 700, 1500])('who leaves %i ms into a conversation gets the input back', async time => {
  await play(time);
  game.scene.remove(scene.sys.settings.key);
  await play(20);
  expect([isOver, game.inPopUp, game.input.enabled]).toEqual([false, false, true]);
});

test('with a stranger among the speakers nobody says a word, and the game goes on', async () => {
  game.scene.remove(scene.sys.settings.key);
  ({ scene, game } = await popupStage());
  converse(say(2), say(9 as ConversationCharacterId));
  await play(20);
  expect([isOver, game.inPopUp, game.input.enabled, scene.children.length]).toEqual([true, false, true, 0]);
});
