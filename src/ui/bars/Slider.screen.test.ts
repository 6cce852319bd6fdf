/*
 * Drags the handle of a GlowSlider, first by calling onDrag with positions and then with mouse
 * events through a scaled container. Both ways check the value given to the callback and where the
 * handle or its glow ends up.
 */
import Phaser from 'phaser';
import { expect, test } from 'vitest';
import { mouse, stage, texture } from '../../engine/stage';
import { GlowSlider } from './GlowSlider';
import type { SliderConfig } from './Slider';

async function make(config: Partial<SliderConfig> = {}) {
  const scene = await stage(Phaser.Scene, { isNight: true });
  texture('line', 400, 10);
  texture('handle', 40, 40);
  const place = { scene, x: 600, y: 300, sliderWidth: 400, isHorizontal: true };
  return new GlowSlider({ ...place, lineTexture: 'line', handleTexture: 'handle', initialValue: 0.25, ...config });
}

test.each<[Partial<SliderConfig>, number, number, number]>([
  [{}, -250, 0, -200],
  [{}, 0, 0.5, 0],
  [{}, 260, 1, 200],
  [{}, -66.6, 0.33, -66.6],
  [{ snapCenter: true }, 30, 0.5, 0],
  [{ snapCenter: true }, 41, 0.6, 41],
  [{ snapCenter: true, snapPoints: 10 }, 37, 0.6, 40],
  [{ isHorizontal: false }, 100, 0.75, 100],
])('%o dragged to %f gives %f', async (config, to, value, position) => {
  const values: number[] = [];
  const slider = await make({ callback: given => values.push(given), ...config });
  // The same number serves as x and y, so one row format fits both directions.
  slider.onDrag(slider.scene.input.activePointer, to, to);
  expect(values).toEqual([value]);
  expect(slider.isHorizontal ? slider.handle.x : slider.handle.y).toBeCloseTo(position);
});

test('the handle follows the finger on a small screen too, and the glow the handle', async () => {
  const values: number[] = [];
  const slider = await make({ callback: given => values.push(given) });
  const panel = slider.scene.add.container(600, 300, slider.setPosition(0, 0));
  slider.scene.add.container(0, 0, panel).setScale(0.5); // as popups are
  mouse('mousedown', 270, 150); // beside the handle, which is small there
  // At half scale, 350 on the screen is 700 inside, 100 right of the slider's centre: 300 / 400 =
  // 0.75.
  mouse('mousemove', 350, 175);
  mouse('mouseup', 350, 175);
  expect(values.at(-1)).toBe(0.75);
  expect(slider.light).toMatchObject({ x: 100, y: 0, alpha: 0.8 });
  expect(slider.list.indexOf(slider.light)).toBe(1);
});
