/*
 * Drives a `ScrollableCamera` on a real scene with mouse, touch and wheel events, and also calls
 * its moves for hints and its drift directly. Most tests start from `open`, which replaces the
 * main camera and records in `heard` the pan and zoom events that follow.
 */
import Phaser from 'phaser';
import { expect, test } from 'vitest';
import { draw, mouse, play, stage, touch } from '../../engine/stage';
import { ScrollableCamera } from './ScrollableCamera';

/** Looks at a picture that is wider than the screen. */
async function open() {
  const scene = await stage(Phaser.Scene);
  const customBounds = new Phaser.Geom.Rectangle(-900, -360, 1800, 720);
  const camera = ScrollableCamera.replaceMainCamera({ scene, customBounds });
  const heard: string[] = [];
  const { PAN_START, PAN_END, ZOOM_START, ZOOM_END } = ScrollableCamera.Events;
  // The pan update is left out, since it is sent on every update of the scene and would swamp the
  // list.
  for (const event of [PAN_START, PAN_END, ZOOM_START, ZOOM_END]) camera.on(event, () => heard.push(event));
  draw();
  return { camera, heard, canvas: scene.game.canvas };
}

test('the picture follows the finger, but never past its edge', async () => {
  const { camera, heard } = await open();
  const { scrollX } = camera;
  mouse('mousedown', 600, 300);
  mouse('mousemove', 500, 300);
  expect(camera.scrollX).toBe(scrollX + 100);
  // The view starts at -640 and can go no further right than -380, so only 260 of the 600 pixels
  // dragged have an effect.
  mouse('mousemove', 0, 300);
  mouse('mouseup', 0, 300);
  mouse('mousemove', 300, 300);
  expect([camera.worldView.right, heard]).toEqual([900, ['camera-pan-start', 'camera-pan-end']]);
});

// A second report of the same touch event that found the span unchanged would give a ratio of 1,
// which ends the zoom. The camera therefore pinches once per event.
test('a pinch is one zoom, however the fingers are reported', async () => {
  const { camera, heard, canvas } = await open();
  touch('touchstart', 1, 600, 300);
  touch('touchstart', 2, 700, 300);
  const { left, top } = canvas.getBoundingClientRect();
  // The gap grows by 8 pixels a round, from 100 to 148, so each ratio stays below 1.1, beyond
  // which a step is ignored as a jump.
  for (let i = 1; i < 7; i++) {
    const changedTouches = [600 - 4 * i, 700 + 4 * i].map((x, finger) => {
      const place = { clientX: left + x, clientY: top + 300, pageX: left + x, pageY: top + 300 };
      return new Touch({ identifier: finger + 1, target: canvas, ...place });
    });
    canvas.dispatchEvent(new TouchEvent('touchmove', { changedTouches, touches: changedTouches, cancelable: true }));
    await play(20);
  }
  expect(camera.zoom).toBeGreaterThan(1.3);
  touch('touchend', 1, 600, 300);
  touch('touchend', 2, 700, 300);
  expect(heard.filter(event => event.startsWith('zoom'))).toEqual(['zoom-start', 'zoom-end']);
});

// The mouse is 260 pixels into the right picture, and the left one zooms at its own spot 260
// pixels in. A `deltaY` of -300 gives a factor of 1.12, used twice: 1.2544.
test('the wheel shows the same in two pictures side by side', async () => {
  const scene = await stage(Phaser.Scene);
  const half = { scene, customBounds: new Phaser.Geom.Rectangle(-900, -360, 1800, 720), width: 640 };
  const left = ScrollableCamera.replaceMainCamera(half);
  const right = new ScrollableCamera({ ...half, x: 640 });
  scene.cameras.addExisting(right);
  mouse('mousemove', 900, 300);
  scene.game.canvas.dispatchEvent(new WheelEvent('wheel', { deltaY: -300, cancelable: true }));
  await play(600);
  expect(left.zoom).toBeGreaterThan(1.1);
  expect(left.scrollX).toBeCloseTo(right.scrollX);
});

test('a hint takes a picture that drifts, zoomed in, where it wants it, and leaves it there', async () => {
  const { camera } = await open();
  camera.setZoom(2);
  camera.startAutoScroll('right');
  camera.positionCamera(400);
  await play(1100);
  camera.unlock();
  await play(200);
  draw();
  // The left end at -900 plus the offset of 400 gives -500; the wait after `unlock` would show any
  // drift that was left.
  expect([camera.worldView.x, camera.worldView.y, camera.zoom]).toEqual([-500, -360, 1]);
});

test('a picture drifts no faster on a screen that shows more frames a second', async () => {
  const { camera } = await open();
  const drift = (rate: number) => {
    const start = camera.scrollX;
    camera.startAutoScroll('right');
    // The frames are fed in by hand. Speed grows in steps, so the two sums differ slightly, about
    // 18.45 against 18.3 pixels, hence the rounding to whole ones.
    for (let frame = 0; frame < rate; frame++) camera.updateAutoScroll(0, 1000 / rate);
    return camera.scrollX - start;
  };
  expect(drift(120)).toBeCloseTo(drift(60), 0);
});

test('without a picture there is nothing to look at', async () => {
  const scene = await stage(Phaser.Scene);
  // The constructor throws before the old main camera is removed.
  expect(() => ScrollableCamera.replaceMainCamera({ scene })).toThrow('boundsPicture');
});
