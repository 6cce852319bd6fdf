/*
 * Plays segmented bars and a combo bar on a stage and looks at what their events lead to: flashing
 * lines, words that come and go, waking and falling asleep. Animations advance only by play(), so
 * each wait must outlast the change before it. The stage is made anew for each test.
 */
import Phaser from 'phaser';
import { beforeEach, expect, test, vi } from 'vitest';
import type { Hub } from '../../core/Hub';
import { play, stage } from '../../engine/stage';
import { silenceLog } from '../popups/popupStage';
import { ComboBar } from './ComboBar';
import { SegmentedFillBar } from './SegmentedFillBar';

const addToQueue = vi.fn();
let scene: Phaser.Scene;

beforeEach(async () => {
  addToQueue.mockClear();
  silenceLog(); // there are no pictures
  scene = await stage(Phaser.Scene, { popUpManager: { addToQueue } });
});

test('lines stand at the borders and light up when the fill crosses them', async () => {
  const bar = new SegmentedFillBar({ scene, parts: 4, value: 10 });
  const { displayWidth } = bar.fillBar;
  expect(bar.partMarkers.map(({ x }) => Math.round((100 * x) / displayWidth))).toEqual([-25, 0, 25]);
  const flashes = bar.partMarkers.map(marker => vi.spyOn(marker, 'flash'));
  void bar.animateToValue(30);
  // From 10 to 30 is 20 percent of the bar and takes 500 of the 2500 ms, so 600 is enough.
  await play(600);
  void bar.animateToValue(10);
  await play(600);
  // With 4 parts, 10 lies in part 1 and 30 in part 2. Only the border at 25 is crossed, once
  // upwards and once downwards.
  expect(flashes.map(({ mock }) => mock.calls.flat())).toEqual([[true, false], [], []]);
  expect(new SegmentedFillBar({ scene }).partMarkers).toEqual([]);
});

test('the words of a part appear once the fill has reached it', async () => {
  const partsTexts = ['One', 'Two'];
  const bar = new SegmentedFillBar({ scene, parts: 2, partsTexts, shouldHideTextPartsOnFill: true });
  const shown = () => bar.textObjectsArray.map(({ alpha }) => Math.round(alpha));
  expect(shown()).toEqual([0, 0]);
  void bar.animateToValue(40);
  await play(1600);
  expect(shown()).toEqual([1, 0]);
  void bar.animateToValue(80);
  await play(1600);
  expect(shown()).toEqual([1, 1]);
  // 80 lies in the second of two parts and 40 in the first, so falling back takes away the second
  // word alone.
  void bar.animateToValue(40);
  await play(2600);
  expect(shown()).toEqual([1, 0]);
});

test('a combo wakes the combo bar, which drains while the clock runs, and falls asleep again', async () => {
  const emitter = new Phaser.Events.EventEmitter();
  const bar = new ComboBar({ scene, emitter });
  const onEmpty = vi.fn();
  bar.on(ComboBar.Events.EMPTY, onEmpty);
  void bar.addCumulativeValue(1);
  emitter.emit('combo', 0); // no compliment
  await play(1600);
  expect(bar.alpha).toBe(0.5);
  void bar.addCumulativeValue(1);
  emitter.emit('combo', 1);
  await play(1600);
  expect(bar.alpha).toBeCloseTo(1);
  expect(bar.initialAlpha).toBe(1);
  // For these 20 seconds the clock is held, and the bar must not run empty. After the release, 7
  // seconds are enough to drain it.
  const letTimeRun = (scene.game as Hub).hold('clock', scene);
  await play(20_000);
  letTimeRun();
  expect(onEmpty).not.toHaveBeenCalled();
  await play(7000);
  expect(bar.alpha).toBeCloseTo(0.5);
  expect(bar).toMatchObject({ initialAlpha: 0.5, value: 0, cumulativeValue: 0 });
  expect(onEmpty).toHaveBeenCalledOnce();
  bar.destroy();
  // The emitter belongs to the caller and outlives the bar, so the bar has to take its listener
  // off.
  expect(emitter.listenerCount('combo')).toBe(0);
});
