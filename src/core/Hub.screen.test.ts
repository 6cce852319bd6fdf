import Phaser from 'phaser';
import { expect, onTestFinished, test } from 'vitest';
import { play, stage } from '../engine/stage';
import { wait } from '../engine/wait';
import { hubOf } from './hubOf';

test('what is measured by the screen follows one that grows', async () => {
  const game = hubOf(await stage(Phaser.Scene));
  const { width, height } = game.config;
  onTestFinished(() => void Object.assign(game.config, { width, height }));
  const measure = () => [game.responsiveValue, game.aspectRatioModifier].map(value => value.toFixed(2));
  const before = measure();
  Object.assign(game.config, { width: 2400, height: 1080 });
  expect([before, measure()]).toEqual([
    ['0.67', '1.00'],
    ['1.00', '0.77'],
  ]);
});

test('whoever needs quiet has it until it gives it back itself', async () => {
  const scene = await stage(Phaser.Scene);
  const game = hubOf(scene);
  const state = () => [game.input.enabled, game.isFree, game.clockRests];
  const [seed, leaves] = [game.hold('input', scene), game.hold('input', scene)];
  seed();
  seed();
  expect(state()).toEqual([false, false, false]);
  leaves();
  expect(state()).toEqual([true, true, false]);
  const closeLayer = game.hold('layer', scene);
  expect(state()).toEqual([true, false, true]);
  closeLayer();
  expect(state()).toEqual([true, true, false]);
});

test.each<[string, (scene: Phaser.Scene, picture: Phaser.GameObjects.Image) => void]>([
  ['is destroyed', (_, picture) => picture.destroy()],
  ['is on a screen that closes', scene => scene.scene.remove()],
  ['is on a screen that begins anew', scene => scene.scene.restart()],
  ['is on a screen that falls asleep', scene => scene.scene.sleep()],
])('what somebody forgets to give back is free when it %s', async (_, end) => {
  const scene = await stage(Phaser.Scene);
  const game = hubOf(scene);
  const picture = scene.add.image(0, 0, '__WHITE');
  game.hold('input', picture);
  game.hold('popup', picture);
  expect(game.isFree).toBe(false);
  end(scene, picture);
  await play(20);
  expect([game.isFree, game.input.enabled]).toEqual([true, true]);
  game.hold('input', picture); // a late step of something that is over
  expect(game.isFree).toBe(true);
});

test.each([
  ['is done', () => Promise.resolve('done'), 'done'],
  ['fails', () => Promise.reject(new Error('offline')), 'offline'],
])('quiet lasts as long as the work, which %s', async (_, end, outcome) => {
  const scene = await stage(Phaser.Scene);
  const game = hubOf(scene);
  const work = game
    .holdWhile('input', scene, () => wait(scene, 100).then(end))
    .catch(({ message }) => message as string);
  await play(80);
  expect(game.input.enabled).toBe(false);
  await play(40);
  expect([await work, game.input.enabled]).toEqual([outcome, true]);
});
