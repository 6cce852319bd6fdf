/*
 * Plays simulated mouse and touch input on a fresh scene and checks where the content comes to
 * rest, which rows stay visible and when a click is reported. Waiting between the press and the
 * move matters, because the scroller tells quick swipes from slow ones by time.
 */
import Phaser from 'phaser';
import { beforeEach, expect, test, vi } from 'vitest';
import { mouse, play, stage, touch } from '../../engine/stage';
import { DragScroller } from './DragScroller';

let scene: Phaser.Scene;

beforeEach(async () => {
  scene = await stage(Phaser.Scene);
});

/** A view 400 high in the middle of the screen, with ten rows of 100. */
function make(rows = 10) {
  const area = { width: 400, height: 400 };
  // Ten rows make 1000 of content in a view of 400, so it may rest from -600 to 0.
  const children = Array.from({ length: rows }, (_, i) => scene.add.rectangle(0, i * 100 - 150, 300, 100, 0xffffff));
  const onScreen = { x: 600, y: 360, ...area };
  const view = new DragScroller({
    scene,
    ...onScreen,
    horizontal: false,
    children,
    zone: area,
    mask: onScreen,
    cull: true,
  });
  const onClick = vi.fn();
  view.on(view.Events.CLICK, onClick);
  return { view, children, onClick };
}

async function swipe(by: number, duration: number) {
  mouse('mousedown', 600, 360);
  await play(duration);
  mouse('mousemove', 600, 360 + by);
  mouse('mouseup', 600, 360 + by);
}

test('a drag that hardly moves is a click', async () => {
  const { onClick } = make();
  await swipe(19, 0);
  expect(onClick).toHaveBeenCalledOnce();
  await swipe(-20, 0);
  expect(onClick).toHaveBeenCalledOnce();
});

// A swipe carries on when it takes at most 200 ms and covers a fifth of the view, here 80: -120 in
// 140 ms ends at -240, but -60 stays.
test.each([
  ['past the top it settles back', 10, 80, 300, 0],
  ['past the end too', 10, -5000, 300, -600],
  ['short content always returns', 2, -80, 300, 0],
  ['a quick swipe goes on as far again', 10, -120, 140, -240],
  ['but not past the end', 10, -400, 140, -600],
  ['a slow one stays', 10, -120, 260, -120],
  ['a little one too', 10, -60, 140, -60],
])('%s', async (_, rows, by, duration, rest) => {
  const { view } = make(rows);
  await swipe(by, duration);
  await play(260);
  expect(view.container.y).toBeCloseTo(rest, 0);
});

test('only rows in the view are drawn, and hidden ones stay hidden', async () => {
  const { children } = make();
  children[6]!.visible = false;
  const seen = () => children.flatMap(({ visible }, i) => (visible ? [i] : []));
  await swipe(-300, 300);
  // Rows 2 and 7 only touch the window's edge, which counts as in view.
  expect(seen()).toEqual([2, 3, 4, 5, 7]);
  // Moving the content by hand hides nothing; the next drag runs the culling.
  children[0]!.parentContainer.y = 0;
  await swipe(-1, 300);
  expect(seen()).toEqual([0, 1, 2, 3, 4]);
});

test('a second finger changes nothing', async () => {
  const { view } = make();
  await play(20); // a new object takes input only after a step
  touch('touchstart', 0, 600, 360);
  touch('touchmove', 0, 600, 260);
  touch('touchstart', 1, 700, 300);
  touch('touchmove', 1, 700, 500);
  touch('touchend', 1, 700, 500);
  touch('touchmove', 0, 600, 250);
  expect(view.container.y).toBe(-110);
});

test('the content stays under the finger on a small screen', async () => {
  const { view } = make();
  view.setScale(0.5);
  // At half scale, 50 pixels on the screen are 100 units of the content.
  await swipe(-50, 300);
  expect(view.container.y).toBeCloseTo(-100);
});
