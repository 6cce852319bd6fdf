/*
 * Drags a list of five cards with a simulated mouse on a fresh scene and checks where it stops,
 * what shows through its window and how its size follows its cards. The screen is 1280 wide, so
 * with the first card at 640 the list may rest from -160 to 640. Glides and springs take 1000 ms
 * each, and the waits are chosen to outlast them.
 */
import Phaser from 'phaser';
import { beforeEach, expect, test, vi } from 'vitest';
import { mouse, pixel, play, stage } from '../../engine/stage';
import { SlidingContainer, type SlidingContainerConfig } from './SlidingContainer';

let scene: Phaser.Scene;
const { Orientation } = SlidingContainer;

beforeEach(async () => {
  scene = await stage(Phaser.Scene);
});

/** Five cards, 200 apart, the first one in the middle of the screen. */
function make(config: Partial<SlidingContainerConfig> = {}) {
  const children = [0, 1, 2, 3, 4].map(i => scene.add.rectangle(i * 200, 0, 180, 300, 0xffffff));
  const window = { maskWidth: 800, maskHeight: 400 };
  const place = { x: 640, y: 360, orientation: Orientation.HORIZONTAL };
  const list = new SlidingContainer({ scene, ...place, ...window, children, ...config });
  scene.add.existing(list);
  return list;
}

/** Drags in two steps; the last one sets the speed. */
async function drag(from: number, by: number, lastStep: number) {
  mouse('mousedown', from, 360);
  mouse('mousemove', from + by - lastStep, 360);
  await play(20);
  mouse('mousemove', from + by, 360);
  mouse('mouseup', from + by, 360);
}

test('glides on after a drag', async () => {
  const list = make();
  await drag(800, -200, -4);
  await play(1040);
  // The speed is scaled from the screen to a width of 1920, hence 1.5, and the glide covers 40
  // times that: 240 further left from 440, to 200.
  expect(list.x).toBeCloseTo(640 - 200 - 40 * 1.5 * 4, 0);
});

test('springs back from its ends, with a card in the middle', async () => {
  const list = make();
  await drag(640, 200, 10);
  await play(1100);
  expect(list.x).toBeCloseTo(640, 0);
  await drag(900, -500, -60);
  await play(2200);
  expect(list.x).toBeCloseTo(640 - 800, 0);
});

test('stops at the edges of the screen when it knows its length', async () => {
  const list = make({ x: 240, contentLength: 1600 });
  await drag(640, 200, 10);
  await play(1100);
  expect(list.x).toBeCloseTo(240, 0);
  await drag(900, -500, -60);
  await play(2200);
  // With a known length the list may move only by what does not fit on the screen, 1600 - 1280 =
  // 320.
  expect(list.x).toBeCloseTo(240 - (1600 - 1280), 0);
});

test('pulled past its end by a finger that leaves it and rests, it springs back as well', async () => {
  const list = make({ maskHeight: 300 });
  mouse('mousedown', 640, 360);
  mouse('mousemove', 900, 360);
  // This move leaves the window, which ends at 510, so the list stays at 900 while the finger goes
  // on.
  mouse('mousemove', 900, 700);
  await play(200);
  mouse('mouseup', 900, 700);
  await play(1100);
  expect(list.x).toBeCloseTo(640, 0);
});

test('many small drags do not pull it away from the screen', async () => {
  const list = make();
  // Less than a twentieth of the screen, 64, counts as little. The first drag leaves the list 60
  // past its end; the second makes it 120, and it springs back.
  for (const rest of [60, 0]) {
    await drag(640, 60, 30);
    await play(1100);
    expect(list.x).toBeCloseTo(640 + rest, 0);
  }
});

test('a small drag, or one from outside, leaves it where it is', async () => {
  const list = make();
  await drag(700, -60, -30);
  await play(500);
  expect(list.x).toBe(580);
  // The window spans 240 to 1040, so a press at 1100 starts no drag.
  await drag(1100, -300, -30);
  await play(500);
  expect(list.x).toBe(580);
});

test('a finger that rests before it lifts stops the list', async () => {
  const list = make();
  mouse('mousedown', 800, 360);
  mouse('mousemove', 600, 360);
  // A rest of more than 100 ms before the release takes away the speed.
  await play(200);
  mouse('mouseup', 600, 360);
  await play(1000);
  expect(list.x).toBe(440);
});

test('settles on the card nearest to the middle', async () => {
  const list = make({ shouldSnapToCenterPosition: true });
  await drag(800, -190, -1);
  await play(2200);
  // The glide ends at 390, where the second card is 50 short of the middle, and settling adds
  // those 50.
  expect(list.x).toBeCloseTo(440, 0);
});

test('shows only through its window', () => {
  make({ x: 240 });
  // Cards lie under all four points, so only the window's edges at 240 and 1040 decide what shows.
  expect([pixel(230, 360), pixel(250, 360), pixel(1030, 360), pixel(1050, 360)].map(Boolean)).toEqual([
    false,
    true,
    true,
    false,
  ]);
});

test('cuts the cards at the edges when asked to', () => {
  const list = make({ x: 0, shouldCropRatherThanMask: true, children: [] });
  const cards = [0, 500].map(x => {
    const background = scene.add.image(0, 0, '__WHITE').setDisplaySize(180, 300);
    return Object.assign(scene.add.container(x, 0, background), { background });
  });
  // The spies must be in place before the cards are added, because adding already crops them.
  const crops = cards.map(({ background }) => vi.spyOn(background, 'setCrop'));
  list.add(cards);
  const half = 850 / (1280 / 1920) / 2 - 90; // the right card lies inside
  expect(half).toBeGreaterThan(500);
  expect(crops.map(crop => crop.mock.lastCall)).toEqual([
    [0, 0, 180, 300],
    [0, 0, 180, 300],
  ]);
  list.x = half - 500 + 1;
  // Removing nothing still refreshes the list and crops again. The card is 1 past the limit of
  // 547.5, so 1.2 is cut from 180.
  list.remove([]);
  expect(crops[1]!.mock.lastCall![2]).toBeCloseTo(178.8);
});

test('a card can be shown first, and cards that leave are forgotten', () => {
  const list = make();
  // Must be asked before the list is placed; afterwards both methods return undefined.
  expect(list.getPositionOnChildIndex(2)).toEqual({ x: 240, y: 360 });
  expect(list.setPositionOnChildIndex(2)).toBe(true);
  expect(list.x).toBe(240);
  expect(list.setPositionOnChildIndex(0)).toBeUndefined();
  // The first card's 180 plus the 800 between the first and last cards.
  expect(list.width).toBe(980);
  list.remove(list.list[4]!, true);
  expect(list.width).toBe(780);
  expect(() => make({ orientation: undefined as never })).toThrow('try "HORIZONTAL"');
});
