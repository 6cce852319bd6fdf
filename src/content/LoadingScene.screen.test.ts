import Phaser from 'phaser';
import { expect, test } from 'vitest';
import { popupStage, silenceLog } from '../ui/popups/popupStage';
import { DynamicLoader } from './DynamicLoader';
import { LoadingScene } from './LoadingScene';

const { FILE_LOAD, FILE_LOAD_RETRY } = Phaser.Loader.Events;

test.each([
  ['without a connection', 0, 'Please turn on your Internet connection to continue playing.'],
  ['while the server is in trouble', 502, 'Loading'],
])('%s the player reads what is missing, until the file has come', async (_, status, words) => {
  silenceLog();
  const { game } = await popupStage();
  const scene = game.scene.add('loading', new LoadingScene({ game, key: 'loading' }), true) as LoadingScene;
  scene.loader!.setText('Loading');
  const loader = new DynamicLoader(scene);
  const retry = (times: number) => loader.emit(FILE_LOAD_RETRY, { loader }, { target: { status } }, times);
  const told = [1, 4, 5].map(times => {
    retry(times);
    return scene.loader!.line.text;
  });
  expect(told).toEqual(['Loading', words, words]);
  loader.emit(FILE_LOAD);
  expect(scene.loader!.line.text).toBe('Loading');
});
