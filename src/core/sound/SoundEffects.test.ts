import type Phaser from 'phaser';
import { afterEach, expect, test, vi } from 'vitest';
import { inTune } from './inTune';
import { SoundEffects } from './SoundEffects';

const play = vi.fn();
const scene = { game: { SFX: { play } } } as unknown as Phaser.Scene;
const detuned = () => play.mock.calls.map(([, config]) => config.detune);

afterEach(() => {
  play.mockClear();
  vi.useRealTimers();
});

test.each([
  ['2026-10-29', [0, -200, 300, 2200, 0]],
  ['2026-10-30', [0, -400, 100, 2000, 0]],
])('finds climb the scale of the day: %s', (day, expected) => {
  vi.useFakeTimers({ now: new Date(`${day}T12:00`) });
  for (const finds of [0, 1, 4, 15, 16]) SoundEffects.itemFound(scene, finds);
  expect(detuned()).toEqual(expected);
});

test('the wheel clicks lower as it turns, the water rises as it fills', () => {
  SoundEffects.wheelClick(scene);
  SoundEffects.wheelClick(scene, 30);
  SoundEffects.waterFill(scene, 200);
  expect(detuned()).toEqual([-100, -200, 0]);
});

test('what the mini-games play faster or slower stays in the scale of their songs', () => {
  const halfTones = [0.8, 1, 1.1, 1.4, 1.8, 1.95].map(rate => 12 * Math.log2(inTune(rate)));
  expect(halfTones.map(Math.round)).toEqual([-5, 0, 3, 5, 10, 12]);
});

test('a surround click wanders from ear to ear', () => {
  SoundEffects.playSurroundToneClick(scene, 'wood', 1, 50);
  expect(play).toHaveBeenCalledTimes(5);
  expect(play).toHaveBeenNthCalledWith(3, 'wood', { pan: 0.7, volume: 0.14, rate: 0.5, delay: 1.1, detune: 50 });
});
