import Phaser from 'phaser';
import { expect, test } from 'vitest';
import { mouse, play, stage, touch } from '../../engine/stage';
import { SwipeSlider } from './SwipeSlider';

test.each([
  ['vertical', 'y', [0, 1]],
  ['horizontal', 'x', [1, 0]],
] as const)(
  'a %s list follows the finger, less beyond its end, and comes back',
  async (direction, along, [right, down]) => {
    const scene = await stage(Phaser.Scene);
    const slider = new SwipeSlider({ scene, direction, end_index: 1 });
    slider.scale_factor = 1;
    slider.add([100, 300, 500, 700].map(place => scene.add.zone(right * place, down * place, 10, 10)));
    slider.updateMinAndMaxValues();
    const [least, most] = along === 'x' ? [slider.min_X, slider.max_X] : [slider.min_Y, slider.max_Y];
    expect([least, most]).toEqual([-500, 100]);
    const move = (event: Parameters<typeof mouse>[0], way: number) => mouse(event, 300 + right * way, 300 + down * way);
    move('mousedown', 0);
    move('mousemove', 50);
    const near = slider[along];
    move('mousemove', 250);
    expect([near, slider[along]]).toEqual([50, 200]);
    move('mouseup', 250);
    await play(400);
    expect(slider[along]).toBeCloseTo(100);
  },
);

test('a tap far from the one before, with a finger that trembles, leaves the list where it is', async () => {
  const scene = await stage(Phaser.Scene);
  const slider = new SwipeSlider({ scene, end_index: 0 });
  slider.add([100, 600, 1100].map(y => scene.add.zone(0, y, 10, 10)));
  slider.updateMinAndMaxValues();
  await play(20);
  for (const y of [650, 100]) {
    touch('touchstart', 0, 300, y);
    touch('touchmove', 0, 300, y - 3);
    touch('touchend', 0, 300, y - 3);
    await play(20);
  }
  await play(1600);
  expect(Math.abs(slider.y)).toBeLessThan(40);
});
