import Phaser from 'phaser';
import { expect, onTestFinished, test } from 'vitest';
import { stage } from '../engine/stage';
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
