import type Phaser from 'phaser';
import { beforeEach, expect, test, vi } from 'vitest';
import { play, tap } from '../engine/stage';
import type { Game } from '../Game';
import { PopupAbstract, type PopupAbstractConfig } from './PopupAbstract';
import { popupStage } from './popupStage';

const { CANCEL, DESTROY, OPENED } = PopupAbstract.Events;
let scene: Phaser.Scene;
let game: Game;

beforeEach(async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  ({ scene, game } = await popupStage());
});

function open(config: Partial<PopupAbstractConfig> = {}) {
  const popup = new PopupAbstract({ scene, ...config });
  const told: string[] = [];
  for (const event of [OPENED, CANCEL, DESTROY]) popup.on(event, () => told.push(event));
  popup.initialize();
  return { popup, told };
}
const beside = () => tap(20, 700);
const onPanel = () => tap(640, 300);

test('a popup opens, closes by taps beside and on the panel, and tells each step once', async () => {
  const { told } = open();
  await play(500);
  expect([told, game.inPopUp]).toEqual([[OPENED], true]);
  beside();
  onPanel();
  await play(50);
  beside();
  await play(500);
  expect([told, game.inPopUp]).toEqual([[OPENED, CANCEL, DESTROY], false]);
});
