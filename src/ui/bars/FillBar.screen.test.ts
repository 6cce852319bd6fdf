import Phaser from 'phaser';
import { beforeEach, expect, test } from 'vitest';
import { pixel, play, stage, texture } from '../../engine/stage';
import { FillBar, type FillBarConfig } from './FillBar';

let scene: Phaser.Scene;
const { Events } = FillBar;

beforeEach(async () => {
  scene = await stage(Phaser.Scene);
  const names = ['fill', 'shine', 'background', 'glass'].flatMap(name => [`${name}_center`, `${name}_side`]);
  const frames = [...names, 'frame_center', 'frame_side', 'mask_side'].map(name => `fillBar_${name}`);
  texture('fillBar_spritesheet', 28, 56, frames);
});

/** A bar and the list of what it reports. */
function make(config: Partial<FillBarConfig> = {}) {
  const bar = new FillBar({ scene, x: 600, y: 300, hasFrameInVDStyle: false, shouldGlow: false, ...config });
  const reports: string[] = [];
  for (const event of Object.values(Events))
    bar.on(event, (...with_: unknown[]) => reports.push([event, ...with_].join(' ')));
  return { bar, reports };
}

test('a change too small to be seen moves and reports nothing', () => {
  const { bar, reports } = make();
  bar.setValue(50.2);
  const { x } = bar.fillBar;
  bar.setValue(50.25);
  expect(bar.fillBar.x).toBe(x);
  expect(bar.value).toBe(50.25);
  expect(reports).toEqual(['not-empty']);
});

test('a bar filled while it has yet to grow shows its value in the end', () => {
  const { bar } = make();
  bar.setScale(0);
  bar.setValue(50);
  expect(bar.fillBar.x).toBeCloseTo(bar.fillBar.displayWidth / 2);
});

test.each([720, 768, 1080])(
  'on a screen %i high, the garden bar counts its parts and reports once that it is full',
  height => {
    const { bar, reports } = make({ width: 400, scale: (0.8 * height) / 1080, parts: 5, normalizingValue: 5 });
    const parts = [1, 2, 3, 4, 5, 5].map(tended => {
      bar.setValue(tended);
      return bar._getCurrentPartWhereValueIs();
    });
    bar.setValue(0);
    bar.setValue(0);
    expect(parts).toEqual([1, 2, 3, 4, 5, 5]);
    expect(reports.filter(report => report !== 'not-empty')).toEqual(['full 100', 'empty']);
  },
);

test('an animated change tells the parts it passes, and the bar drains again', async () => {
  const { bar, reports } = make({ parts: 4, value: 10, coolDownTime: 0 });
  let hasArrived = false;
  void bar.animateToValue(60).then(() => {
    hasArrived = true;
  });
  await play(1400);
  expect(hasArrived).toBe(true);
  expect(reports.filter(report => report !== 'not-empty')).toEqual([
    'started 10',
    'at-part-treshold 2 true',
    'at-part-treshold 3 true',
    'finished',
  ]);
});

test('what is added while the bar still rises is not lost', async () => {
  const { bar } = make();
  for (let finds = 0; finds < 3; finds++) {
    void bar.addValue(10);
    await play(100);
  }
  await play(1000);
  expect(bar.value).toBeCloseTo(30);
  void bar.addValue(10);
  await play(1000);
  expect(bar.value).toBeCloseTo(40);
});

test('with a cool-down it drains as long as it is full', async () => {
  const { bar, reports } = make({ coolDownTime: 2500, shouldHideIfValueIsZero: true });
  expect(bar.alpha).toBe(0);
  void bar.animateToValue(60, 'Linear', 1000);
  await play(640);
  expect(bar.value).toBeCloseTo(60, -1);
  await play(1440);
  expect(bar.value).toBeGreaterThan(0);
  await play(100);
  expect(reports).toEqual(expect.arrayContaining(['finished', 'cooldown-started 60', 'empty', 'cooldown-ended']));
  await play(1100);
  expect(bar.alpha).toBe(0);
});

test('a full bar asked to fill up says so at once; amounts are in the callers units', async () => {
  const { bar, reports } = make({ value: 5, normalizingValue: 5 });
  await bar.animateToValue(9);
  expect(reports).toEqual(['full 5']);
  void bar.reduceValue(2, false);
  expect(bar.value).toBe(60);
  void bar.addCumulativeValue(1, false);
  void bar.addCumulativeValue(1, false);
  expect(bar.value).toBe(40);
});

test.each([
  [0, [false, false, false]],
  [50, [true, true, false]],
  [100, [true, true, true]],
])('at %i percent the fill is where it belongs', (value, filled) => {
  const { bar } = make({ value, shouldCreateGlass: false });
  const seen = [460, 590, 740].map(x => pixel(x, 300) !== 0);
  expect(seen).toEqual(filled);
  expect(pixel(600 - bar.fillBar.displayWidth / 2 - 4, 300)).toBe(0); // nothing sticks out on the left
});

test('whoever colours the fill colours all of it', () => {
  const { bar } = make({ shouldCreateGlass: false, color: FillBar.Color.YELLOW });
  bar.setValue(60);
  bar.fillBar.setTint(0xff0000);
  const shown = [455, 500, 600].map(x => pixel(x, 300)); // its left end, beside that, and near the right one
  expect(shown.map(colour => [colour >> 16 > 0, colour & 0xffff])).toEqual(shown.map(() => [true, 0]));
});

test('the fill is back after the graphics card has lost it', () => {
  const { bar } = make({ value: 100, shouldCreateGlass: false });
  bar.fillBar.clear().render();
  expect(pixel(600, 300)).toBe(0);
  scene.renderer.emit(Phaser.Renderer.Events.RESTORE_WEBGL);
  expect(pixel(600, 300)).not.toBe(0);
});

test('nothing is left of a bar that went away while it moved', async () => {
  const before = scene.textures.getTextureKeys().length;
  const { bar } = make({ value: 100, shouldFlashWhenFull: true });
  void bar.animateToValue(0);
  await play(100);
  let isGone = false;
  void bar.destroyWithAnimation().then(() => {
    isGone = true;
  });
  await play(400);
  expect(isGone).toBe(true);
  expect(scene.tweens.getTweens()).toEqual([]);
  expect(scene.textures.getTextureKeys()).toHaveLength(before);
});
